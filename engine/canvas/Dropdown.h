#pragma once
#include "Button.h"
#include "CanvasText.h"
#include "ScrollView.h"

namespace Engine
{

// One of the options that a Dropdown lists.
class DropdownRow : public Button
{
public:
	void ShowOption(const std::string& text, bool isChosen);

private:
	std::vector<Ref<CanvasText>> labels; // the mark may lie over one and have another
	Ref<SceneObject> mark;               // shown on the chosen one

	FIELDS(labels, mark)
};

// One of several options. It shows which one, and a tap opens a list with all of them; a tap elsewhere closes that.
//
//     <copy of="Prefabs/canvas/Dropdown" id="year"><Dropdown><options>2001 2002 2003</options></Dropdown></copy>
//     m_Year->Changed.Add(this, &Form::OnYearChanged);       void OnYearChanged(int index)
//
// One row stands in the scene; the others are copies of it. Without a `list` to open, the rows are always there.
class Dropdown : public Selectable
{
public:
	Event<int> Changed;
	Event<bool> Opened; // or closed

	const std::vector<std::string>& Options() const { return options; }
	void SetOptions(std::vector<std::string> texts); // the first one is chosen, unless there are still as many as its number says
	int Value() const { return value; }              // its index
	void SetValue(int index, bool tells = true);
	std::string ChosenText() const; // empty without options

	bool IsOpen() const { return m_IsOpen; }
	void SetOpen(bool isOpen);

	void OnPointerClick(const PointerEvent& event) override;
	void OnSubmit() override;

protected:
	void EnterWorld() override;
	void OnStart() override;
	void OnFrame() override;

private:
	void Choose(int index);
	void Fill();
	void AddRow(DropdownRow& row);
	void LinkRow(size_t index);
	void ShowChoice();
	void ShowRows();

	std::vector<std::string> options;
	int value = 0;
	Ref<CanvasText> caption;
	Ref<SceneObject> list;
	Ref<ScrollView> window; // that the rows are seen through, if there is one
	Ref<DropdownRow> row;

	std::vector<Ref<DropdownRow>> m_Rows;
	bool m_IsOpen = false;

	FIELDS(options, value, caption, list, window, row)
};

}

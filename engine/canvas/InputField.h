#pragma once
#include "CanvasText.h"
#include "CanvasUpdates.h"
#include "Selectable.h"

namespace Engine
{

// A line that the player writes. It hears the keyboard while it is selected; keypads on the screen write into it by Type.
//
//     <copy of="Prefabs/canvas/Field" id="name"><InputField limit="20"/></copy>
//     m_Name->Changed.Add(this, &NameView::OnChanged);       void OnChanged(const std::string& text)
//
// What it shows is two texts with the caret between them, in a line that moves along when it gets longer than its window.
class InputField : public Selectable, public IAwaitsLayout
{
public:
	Event<const std::string&> Changed;
	Event<const std::string&> Submitted; // Enter

	const std::string& Text() const { return text; }
	void SetText(const std::string& value, bool tells = true); // the caret goes to its end
	void Type(std::string_view letters); // at the caret; "\b" takes the letter before it away
	bool IsWriting() const;

	void OnPointerDown(const PointerEvent& event) override;
	void OnSubmit() override;
	void OnMove(MoveDirection direction) override;
	void OnLaidOut() override;

protected:
	void EnterWorld() override;
	void LeaveWorld() override;
	void OnFrame() override;

private:
	void Write(char32_t letter);
	bool Accepts(char32_t letter) const;
	void MoveCaret(bool isForward);
	void Show();
	void ShowCaret();

	std::string text;
	int limit = 0;                // letters; 0: as many as one likes
	bool takesDigitsOnly = false;
	bool hearsAlways = false;     // the only field of its screen needn't be selected
	Ref<CanvasText> before, after; // the caret
	Ref<Graphic> caret;
	Ref<SceneObject> hint;        // shown as long as nothing is written
	Ref<SceneObject> ring;        // shown while the player writes

	size_t m_Caret = 0;           // in bytes
	double m_CaretSince = 0;      // it blinks, but not while one writes

	FIELDS(text, limit, takesDigitsOnly, hearsAlways, before, after, caret, hint, ring)
};

}

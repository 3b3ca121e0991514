/*
 * Keeps the index of the chosen option and shows it in the caption and the rows. A tap or a submit
 * goes to SetOpen, which switches the list on and has ShowRows make and mark the rows; a clicked
 * row goes through Choose to SetValue, and then the list closes. Without a list, the rows are made
 * at the start and SetValue rolls the window to the chosen one. m_Rows grows but never shrinks, so
 * a row keeps its index.
 */
#include "Dropdown.h"
#include "Canvas.h"
#include "EventSystem.h"
#include <utility>

namespace Engine
{

REGISTER(DropdownRow)
REGISTER(Dropdown)

void DropdownRow::ShowOption(const std::string& text, bool isChosen)
{
	for (const auto& each : labels) each->SetText(text);
	if (mark) mark->SetActive(isChosen);
}

void Dropdown::EnterWorld()
{
	Selectable::EnterWorld();
	m_IsOpen = false;
	if (list) list->SetActive(false);
	ShowChoice();
}

void Dropdown::OnStart()
{
	if (!list) ShowRows();
}

// ---- the choice ----

void Dropdown::SetOptions(std::vector<std::string> texts)
{
	options = std::move(texts);
	if (value >= int(options.size())) value = 0;
	// Rows that nobody sees are left as they are; SetOpen brings them up to date through ShowRows.
	if (IsActiveAndEnabled() && (m_IsOpen || !list)) ShowRows();
	else ShowChoice();
}

void Dropdown::SetValue(int index, bool tells)
{
	// With 3 options, 7 becomes 2. Without options it becomes 0, which ChosenText answers with an
	// empty text.
	index = std::clamp(index, 0, std::max(int(options.size()) - 1, 0));
	const bool isNew = std::exchange(value, index) != index;
	if (isNew) ShowChoice();
	if (!list && window && value < int(m_Rows.size())) window->RollTo(window->OffsetInMiddle(m_Rows[value]->Rect()));
	// Comes last, when value and rows already agree, since a listener may ask for them or set
	// another value.
	if (isNew && tells) Changed(value);
}

std::string Dropdown::ChosenText() const { return value < int(options.size()) ? options[value] : ""; }

void Dropdown::Choose(int index)
{
	// Changed is called within SetValue, and a listener may destroy this dropdown or close it.
	const Ref<Dropdown> self(this);
	SetValue(index);
	if (!self || !m_IsOpen) return;
	SetOpen(false);
	Select();
}

// ---- the list ----

void Dropdown::Fill()
{
	if (!row) return;
	// The row from the scene is the first one; copies are put under the same parent.
	if (m_Rows.empty()) AddRow(*row);
	while (m_Rows.size() < options.size()) AddRow(*Copy(*row, row->Owner().Parent()));
	// Rows beyond the options are hidden and kept for a longer list.
	for (size_t i = 0; i < m_Rows.size(); ++i) m_Rows[i]->Owner().SetActive(i < options.size());
	if (list) for (size_t i = 0; i < options.size(); ++i) LinkRow(i);
}

// An open list lies over other controls: keys stay in it.
void Dropdown::LinkRow(size_t index)
{
	Engine::Navigation links;
	links.mode = Engine::Navigation::Mode::Explicit;
	if (index > 0) links.up = m_Rows[index - 1];
	if (index + 1 < options.size()) links.down = m_Rows[index + 1];
	m_Rows[index]->SetNavigation(links);
}

void Dropdown::AddRow(DropdownRow& each)
{
	const int index = int(m_Rows.size());
	m_Rows.emplace_back(&each);
	// The index is copied into the handler and stays right because rows are neither removed nor
	// reordered.
	each.Clicked.Add(this, [this, index] { Choose(index); });
}

void Dropdown::ShowChoice()
{
	if (caption) caption->SetText(ChosenText());
	for (size_t i = 0; i < std::min(m_Rows.size(), options.size()); ++i) m_Rows[i]->ShowOption(options[i], int(i) == value);
}

void Dropdown::SetOpen(bool isOpen)
{
	if (!list || m_IsOpen == isOpen) return;
	m_IsOpen = isOpen;
	// Switched on before ShowRows, which selects a row in it and measures it.
	list->SetActive(isOpen);
	if (isOpen) ShowRows();
	Opened(isOpen);
}

// Rows are made now, so that a list that nobody opens costs nothing.
void Dropdown::ShowRows()
{
	Fill();
	ShowChoice();
	if (value >= int(m_Rows.size())) return;
	if (m_IsOpen && EventSystem::AreKeysUsed()) m_Rows[value]->Select();
	if (!window) return;
	// New rows have no final places yet, and the offset below is reckoned from them.
	Engine::Canvas::LayOutNow((list ? *list : window->Owner()).Need<RectTransform>());
	window->SetOffset(window->OffsetInMiddle(m_Rows[value]->Rect()));
}

// ---- fingers and keys ----

void Dropdown::OnPointerClick(const PointerEvent& event)
{
	// A touch on the list's own ground, between rows or on a bar, must not close it.
	const bool isBesideRows = list && event.touched && event.touched->Owner().IsBelow(*list);
	if (IsInteractable() && !isBesideRows) SetOpen(!m_IsOpen);
}

void Dropdown::OnSubmit()
{
	Selectable::OnSubmit();
	if (IsInteractable()) SetOpen(!m_IsOpen);
}

// Whoever goes on to something else closes it.
void Dropdown::OnFrame()
{
	if (!m_IsOpen) return;
	const EventSystem* system = EventSystem::Current();
	const SceneObject* selected = system ? system->Selected() : nullptr;
	// A press on something that can't be selected clears the selection, so that closes the list
	// too.
	if (!selected || !selected->IsBelow(Owner())) SetOpen(false);
}

}

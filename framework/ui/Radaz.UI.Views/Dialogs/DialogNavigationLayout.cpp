/*
 * Links the buttons of a dialog with its cross for the arrow keys. The group first links its
 * buttons among themselves; then the cross gets its way down and the buttons their way up.
 */
#include "DialogNavigationLayout.h"
#include <Radaz.UI/Navigation/SelectableExtensions.h>

namespace Radaz::UI::Views::Dialogs
{

REGISTER(DialogNavigationLayout)

void DialogNavigationLayout::AddNeeded()
{
	if (!Get<Utilities::CanvasElementEvents>()) Add<Utilities::CanvasElementEvents>();
}

void DialogNavigationLayout::UpdateNavigationLinks()
{
	if (!_buttonNavigationGroup) return;
	_buttonNavigationGroup->UpdateNavigationLinks();
	// Without a cross the links of the group stand as they are.
	if (!_closeButton) return;
	const std::vector<Selectable*> buttons = _buttonNavigationGroup->Selectables();
	Engine::Navigation fromClose = _closeButton->GetNavigation();
	fromClose.mode = Engine::Navigation::Mode::Explicit;
	fromClose.down = Extensions::SelectableExtensions::FindNearestSelectable(*_closeButton, buttons);
	_closeButton->SetNavigation(fromClose);
	for (Selectable* button : buttons)
	{
		// Read back and changed in one direction only, so that the other links of the group
		// survive.
		Engine::Navigation links = button->GetNavigation();
		links.up = _closeButton;
		button->SetNavigation(links);
	}
}

}

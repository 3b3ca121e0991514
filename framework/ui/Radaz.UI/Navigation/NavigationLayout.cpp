/*
 * Sets the links by which the selection moves from control to control. A group links all controls
 * below it when it is asked to; a layout has rules of its own and applies them at once in
 * Initialize, then after each layout its events report. A third component clears the selection on
 * waking.
 */
#include "NavigationLayout.h"
#include "SelectableExtensions.h"
#include <engine/canvas/EventSystem.h>

namespace Radaz::UI::Navigation
{

REGISTER(NavigationGroup)
REGISTER(InitializeFirstSelected)

void NavigationGroup::UpdateNavigationLinks()
{
	using Extensions::SelectableExtensions;
	const std::vector<Selectable*> all = Selectables();
	for (Selectable* each : all)
	{
		// Such a control keeps its setting and gets no links.
		if (each->GetNavigation().mode == Engine::Navigation::Mode::None) continue;
		each->SetNavigation({.mode = Engine::Navigation::Mode::Explicit, .up = SelectableExtensions::FindSelectableOnUp(*each, all), .down = SelectableExtensions::FindSelectableOnDown(*each, all),
			.left = SelectableExtensions::FindSelectableOnLeft(*each, all), .right = SelectableExtensions::FindSelectableOnRight(*each, all)});
	}
}

void NavigationLayout::Initialize(Utilities::CanvasElementEvents* canvasElementEvents)
{
	// Must come while the field still names the former events. It also keeps a second call with
	// the same events from subscribing twice.
	OnDestroy(); // of other events it hears no more
	CanvasElementEvents = canvasElementEvents;
	UpdateNavigationLinks();
	if (CanvasElementEvents) CanvasElementEvents->LayoutCompleted.Add(this, &NavigationLayout::UpdateNavigationLinks);
}

void NavigationLayout::OnDestroy()
{
	if (CanvasElementEvents) CanvasElementEvents->LayoutCompleted.Remove(this, &NavigationLayout::UpdateNavigationLinks);
}

void InitializeFirstSelected::OnWake()
{
	auto* system = Get<EventSystem>();
	if (!system) return;
	system->SetFirstSelected(nullptr);
	system->Select(nullptr);
}

}

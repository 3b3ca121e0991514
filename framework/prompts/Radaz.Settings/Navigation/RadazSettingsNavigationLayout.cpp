/*
 * Joins the navigation groups of the settings list into one path for the arrow keys. Each group
 * links its own selectables first, then the links still empty are filled from the groups above and
 * below and from the two fixed neighbours. It runs again whenever a row opens or closes.
 */
#include "RadazSettingsNavigationLayout.h"
#include <Radaz.UI/Navigation/SelectableExtensions.h>

namespace Radaz::Settings::Navigation
{

REGISTER(RadazSettingsNavigationLayout)

void RadazSettingsNavigationLayout::AddNeeded()
{
	if (!Get<Radaz::UI::Utilities::CanvasElementEvents>()) Add<Radaz::UI::Utilities::CanvasElementEvents>();
}

void RadazSettingsNavigationLayout::Initialize(Radaz::UI::Utilities::CanvasElementEvents* canvasElementEvents)
{
	NavigationLayout::Initialize(canvasElementEvents);
	for (auto* row : Owner().GetAllBelow<Radaz::UI::VUIExpandableLayoutElement>())
	{
		row->Opened.Add(this, &RadazSettingsNavigationLayout::UpdateNavigationLinks);
		row->Closed.Add(this, &RadazSettingsNavigationLayout::UpdateNavigationLinks);
	}
}

void RadazSettingsNavigationLayout::UpdateNavigationLinks()
{
	std::vector<std::vector<Selectable*>> groups;
	for (const auto& group : _navigationGroups)
	{
		// Groups that are left out here don't count as neighbours, so those above and below them
		// are linked directly.
		if (!group || !group->Owner().IsActive()) continue;
		group->UpdateNavigationLinks();
		groups.push_back(group->Selectables());
	}
	const auto nearest = [&](const Selectable& from, size_t group)
	{
		// For the first group i - 1 wraps round to the largest size_t and fails this test, so
		// nothing is linked above it.
		return group < groups.size() ? Radaz::UI::Extensions::SelectableExtensions::FindNearestSelectable(from, groups[group]) : nullptr;
	};
	for (size_t i = 0; i < groups.size(); ++i) for (Selectable* each : groups[i])
	{
		Engine::Navigation links = each->GetNavigation();
		if (links.mode == Engine::Navigation::Mode::None) continue;
		if (!links.up) links.up = nearest(*each, i - 1);
		if (!links.down) links.down = nearest(*each, i + 1);
		if (!links.left) links.left = _leftNavigationSelectable;
		if (!links.right) links.right = _rightNavigationSelectable;
		each->SetNavigation(links);
	}
}

}

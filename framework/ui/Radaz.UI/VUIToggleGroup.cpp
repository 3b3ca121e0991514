/*
 * Listens to a list of toggles and reports when the active one has become another.
 */
#include "VUIToggleGroup.h"

namespace Radaz::UI
{

REGISTER(VUIToggleGroup)

void VUIToggleGroup::AddToggle(Toggle* toggle)
{
	if (!toggle || std::find(_toggles.begin(), _toggles.end(), toggle) != _toggles.end()) return;
	toggle->SetGroup(this);
	toggle->Changed.Add(this, &VUIToggleGroup::OnToggleChanged);
	_toggles.push_back(toggle);
}

void VUIToggleGroup::RemoveToggle(Toggle* toggle)
{
	if (!toggle || !std::erase(_toggles, toggle)) return;
	toggle->SetGroup(nullptr);
	toggle->Changed.Remove(this, &VUIToggleGroup::OnToggleChanged);
}

void VUIToggleGroup::OnToggleChanged(bool)
{
	Toggle* active = GetActiveToggle();
	// Several toggles may report one switch; only a call that finds another active toggle than the
	// last is passed on.
	if (_selectedToggle == active) return;
	_selectedToggle = active;
	ActiveToggleChanged(active);
}

}

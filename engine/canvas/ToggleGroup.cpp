/*
 * Lists the toggles that are shown and turns the others off when one goes on.
 */
#include "ToggleGroup.h"

namespace Engine
{

REGISTER(ToggleGroup)

Toggle* ToggleGroup::Active() const
{
	const auto found = std::ranges::find_if(m_Toggles, &Toggle::IsOn);
	return found == m_Toggles.end() ? nullptr : *found;
}

void ToggleGroup::Add(Toggle& toggle)
{
	if (std::ranges::find(m_Toggles, &toggle) != m_Toggles.end()) return;
	m_Toggles.push_back(&toggle);
	// The newcomer wins over the one that was on. It is listed first, or MayTurnOff would hold the
	// other back.
	if (toggle.IsOn()) TurnOthersOff(toggle);
}

// Only while another one is on, or nobody minds.
bool ToggleGroup::MayTurnOff(const Toggle& toggle) const
{
	return allowsAllOff || !toggle.IsActiveAndEnabled() || std::ranges::any_of(m_Toggles, [&](const Toggle* each) { return each != &toggle && each->IsOn(); });
}

// Their listeners may change the list.
void ToggleGroup::TurnOthersOff(const Toggle& toggle)
{
	const std::vector<Ref<Toggle>> toggles(m_Toggles.begin(), m_Toggles.end());
	// One that a listener has removed meanwhile is skipped.
	for (const Ref<Toggle>& each : toggles) if (each && each != &toggle) each->SetOn(false);
}

}

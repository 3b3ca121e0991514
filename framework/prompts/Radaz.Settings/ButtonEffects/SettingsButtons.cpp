#include "SettingsButtons.h"
#include "../Initialization/SettingsInitializer.h"

namespace Radaz::Settings::UI
{

REGISTER(VUISettingsButton)
REGISTER(InfoMenuButton)

void VUISettingsButton::OnWake()
{
	VUIButton::OnWake();
	Released.Add(this, [this](Radaz::UI::Interfaces::IVUIButton&) { ButtonPressed(); });
}

void VUISettingsButton::ButtonPressed() { Configurations::SettingsFunctionHandler::TriggerFlowAction(ActionKey); }

void InfoMenuButton::OnButtonFire()
{
	UIButton::OnButtonFire();
	Configurations::SettingsFunctionHandler::TriggerFlowAction(ActionKey);
}

}

namespace Radaz::Settings::ButtonEffects
{

REGISTER(DeactivateSuggestedAppsEffect)

Event<>& DeactivateSuggestedAppsEffect::ButtonReleased()
{
	static PerRun<Event<>> s_Released;
	return *s_Released;
}

void DeactivateSuggestedAppsEffect::OnButtonReleased(IVUIButton& button)
{
	VUIButtonEffect::OnButtonReleased(button);
	ButtonReleased()();
}

}

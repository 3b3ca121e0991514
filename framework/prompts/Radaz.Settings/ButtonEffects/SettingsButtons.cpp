/*
 * Leads players to another screen by a flow action, from a canvas or from the world. Both buttons
 * hand their action and gate options to Enter, which triggers the action at once or after a passed
 * gate. The suggested-apps effect only raises an event that its instances share.
 */
#include "SettingsButtons.h"
#include "../Initialization/SettingsInitializer.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>

namespace Radaz::Settings::UI
{

REGISTER(VUISettingsButton)
REGISTER(InfoMenuButton)

namespace
{

using Configurations::SettingsFunctionHandler;

// Behind a question for grown-ups, if the settings' document wants one.
void Enter(const std::string& action, AgeGates::AgeGateChallengeType challenge, bool showLeaving)
{
	if (!Initialization::SettingsInitializer::Configuration().ShouldUseAgeGate) return SettingsFunctionHandler::TriggerFlowAction(action);
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeType = challenge;
	gate.ShowLeavingAgeGate = showLeaving;
	// The action is captured by value: for VUISettingsButton it is a temporary that is gone once
	// Enter returns. Any result but Success triggers nothing.
	gate.Closed.Add([action](AgeGates::AgeGateChallengeResult result)
	{
		if (result == AgeGates::AgeGateChallengeResult::Success) SettingsFunctionHandler::TriggerFlowAction(action);
	});
	gate.ShowAgeGate();
}

}

void VUISettingsButton::OnWake()
{
	VUIButton::OnWake();
	Released.Add(this, [this](Radaz::UI::Interfaces::IVUIButton&) { ButtonPressed(); });
}

void VUISettingsButton::ButtonPressed() { Enter(ActionKey, _ageGateChallengeType, _showLeavingAgeGate); }

void InfoMenuButton::OnButtonFire()
{
	UIButton::OnButtonFire();
	// Added before Enter, so that the properties are in place when a gate opens.
	for (const char* property : {AgeGates::AgeGateTelemetry::EntryPoint, AgeGates::AgeGateTelemetry::AppName}) AgeGates::AgeGateTelemetry::AddProperty(property, "Settings");
	Enter(ActionKey, _ageGateChallengeType, _showLeavingAgeGate);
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

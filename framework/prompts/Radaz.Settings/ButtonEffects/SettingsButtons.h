#pragma once
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.ButtonEffects/VUIButtonEffect.h>
#include <Radaz.UI/VUIButton.h>

namespace Radaz::Settings::UI
{

// Leads to the settings from a canvas; the settings' document says whether a question for grown-ups comes first.
class VUISettingsButton : public Radaz::UI::VUIButton
{
public:
	static constexpr const char* ActionKey = "GO_TO_SETTINGS";
	void ButtonPressed();

protected:
	void OnWake() override;

private:
	AgeGates::AgeGateChallengeType _ageGateChallengeType = AgeGates::AgeGateChallengeType::Default;
	bool _showLeavingAgeGate = true;

	FIELDS(_ageGateChallengeType, _showLeavingAgeGate)
};

// The same in the world, for any screen of that kind:
//
//     <copy of="Prefabs/UI/RoundL" name="Settings"><InfoMenuButton ActionKey="GO_TO_SETTINGS"/><ButtonLook icon="settings" color="white"/></copy>
class InfoMenuButton : public Radaz::UI::Components::UIButton
{
public:
	void OnButtonFire() override;

private:
	AgeGates::AgeGateChallengeType _ageGateChallengeType = AgeGates::AgeGateChallengeType::Default;
	bool _showLeavingAgeGate = true;

	FIELDS(_ageGateChallengeType, _showLeavingAgeGate)
};

}

namespace Radaz::Settings::ButtonEffects
{

// Tells that the player wants no suggested apps any more.
class DeactivateSuggestedAppsEffect : public Radaz::UI::VUIButtonEffect
{
public:
	static Event<>& ButtonReleased();

protected:
	void OnButtonReleased(IVUIButton& button) override;

	FIELDS()
};

}

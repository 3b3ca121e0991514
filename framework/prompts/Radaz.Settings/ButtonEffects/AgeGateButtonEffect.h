/*
 * Declares a button effect whose work sits in overridable hooks. They decide whether a release
 * counts, whether the gate is needed, whether it announces leaving the app, and what each outcome
 * does. By default the preconditions hold, two answers come from the fields, and the outcomes do
 * nothing, so a derived effect gets a result by overriding OnAgeGateSuccess.
 */
#pragma once
#include "../Configurations/SettingsConfiguration.h"
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.UI.ButtonEffects/VUIButtonEffect.h>

namespace Radaz::Settings::ButtonEffects
{

using AgeGates::AgeGateChallengeType;
using Configurations::SettingsConfiguration;
using Radaz::UI::Interfaces::IVUIButton;

// Does something that only grown-ups may: a question for them comes first, unless the scene or a document says _useAgeGate="false".
class AgeGateButtonEffect : public Radaz::UI::VUIButtonEffect, public Configurations::ISettingsConfigurable
{
public:
	SettingsConfiguration* Configuration() const { return _configuration; }
	void SetConfiguration(SettingsConfiguration* configuration) override;
	bool UseAgeGate() const { return _useAgeGate; }
	void SetUseAgeGate(bool isUsed) { _useAgeGate = isUsed; }
	const std::string& AgeGateFlowAction() const { return _ageGateFlowAction; }
	void SetAgeGateFlowAction(std::string action) { _ageGateFlowAction = std::move(action); }

	AgeGateChallengeType ChallengeType() const { return _challengeType; }

	void ShowAgeGate(const Callback<>& onCancel, const Callback<>& onFail, const Callback<>& onSuccess);

protected:
	void OnButtonReleased(IVUIButton& button) override;
	void OnConfigurationUpdated(const Radaz::UI::Configurations::RadazUIConfiguration& configuration) override;

	virtual bool ArePreconditionsSatisfied() { return true; }
	// An override has to ask this version too, or _useAgeGate loses its effect.
	virtual bool NeedsAgeGate() const { return _useAgeGate; }
	virtual bool IsLeavingApp() const { return _showLeavingAgeGate; }
	virtual void OnAgeGateCancellation() {}
	virtual void OnAgeGateFailure() {}
	// Also called directly, without a gate, when NeedsAgeGate is false.
	virtual void OnAgeGateSuccess() {}

private:
	std::string _ageGateFlowAction = "GO_TO_AGE_GATE";
	// Unset until SetConfiguration gets a non-null one, so derived effects check Configuration()
	// before use.
	Ref<SettingsConfiguration> _configuration;
	AgeGateChallengeType _challengeType = AgeGateChallengeType::Default;
	bool _showLeavingAgeGate = true; // it says that the player is about to leave the app
	bool _useAgeGate = true;

	FIELDS(_ageGateFlowAction, _challengeType, _showLeavingAgeGate, _useAgeGate)
};

}

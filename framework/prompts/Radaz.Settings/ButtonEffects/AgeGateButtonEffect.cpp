/*
 * Runs a button's action behind an optional age gate. A release passes the base effect and the
 * preconditions, then goes straight to OnAgeGateSuccess or into a gate whose three outcomes call
 * this object's handlers. The flow action comes from whichever of the two configurations set it
 * last.
 */
#include "AgeGateButtonEffect.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>

namespace Radaz::Settings::ButtonEffects
{

void AgeGateButtonEffect::SetConfiguration(SettingsConfiguration* configuration)
{
	if (!configuration) return;
	_configuration = configuration;
	_ageGateFlowAction = configuration->AgeGateFlowAction();
}

void AgeGateButtonEffect::OnConfigurationUpdated(const Radaz::UI::Configurations::RadazUIConfiguration& configuration)
{
	VUIButtonEffect::OnConfigurationUpdated(configuration);
	const auto* settings = configuration.Find(ConfigID);
	if (!settings) return;
	// Missing or empty settings keep the current values: an entry with only UseAgeGate set to
	// false drops the gate but leaves the flow action alone.
	if (!settings->FlowAction.empty()) _ageGateFlowAction = settings->FlowAction;
	_useAgeGate = settings->UseAgeGate.value_or(_useAgeGate);
}

void AgeGateButtonEffect::OnButtonReleased(IVUIButton& button)
{
	VUIButtonEffect::OnButtonReleased(button);
	if (!ArePreconditionsSatisfied()) return;
	if (!NeedsAgeGate()) OnAgeGateSuccess();
	else ShowAgeGate({this, &AgeGateButtonEffect::OnAgeGateCancellation}, {this, &AgeGateButtonEffect::OnAgeGateFailure}, {this, &AgeGateButtonEffect::OnAgeGateSuccess});
}

void AgeGateButtonEffect::ShowAgeGate(const Callback<>& onCancel, const Callback<>& onFail, const Callback<>& onSuccess)
{
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeType = _challengeType;
	gate.ShowLeavingAgeGate = IsLeavingApp();
	gate.FlowAction = _ageGateFlowAction;
	gate.Cancelled.Add(onCancel);
	gate.Failed.Add(onFail);
	gate.Succeeded.Add(onSuccess);
	gate.ShowAgeGate();
}

}

/*
 * Does the work behind the button effects whose events the header wires up. A release turns the
 * pairs of a FlowButtonEffect into parameters and hands them to the flow with its action. The
 * scale effect measures its target once, when it wakes, and the telemetry effect puts the name of
 * an event together as it is sent.
 */
#include "ButtonEffects.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Types/Errors.h>
#include <Radaz.UI/VUIToggle.h>

namespace Radaz::UI::ButtonEffects
{

REGISTER(FlowButtonEffect)
REGISTER(ScaleButtonEffect)
REGISTER(SoundButtonEffect)
REGISTER(TelemetryButtonEffect)

SharedParameters FlowButtonEffect::ToDictionary(const Pairs& parameters)
{
	if (parameters.empty()) return nullptr;
	const SharedParameters made = Engine::Parameters::Make();
	for (const SerializeableKeyValuePair& each : parameters) if (!made->Add(each.Key(), each.Value())) throw ArgumentError("a button hands over two parameters of one name: " + each.Key(), "parameters");
	return made;
}

void FlowButtonEffect::TriggerFlowAction(const std::string& action, const Pairs& parameters)
{
	if (action.empty()) return;
	// Made before the flow is looked for, so a key that comes twice throws even where no flow
	// runs.
	const SharedParameters handed = ToDictionary(parameters);
	if (!Flow::FlowManager::IsInstanceNull()) Flow::FlowManager::Instance().TriggerAction(action, handed);
}

void FlowButtonEffect::OnButtonReleased(IVUIButton& button)
{
	VUIButtonEffect::OnButtonReleased(button);
	TriggerFlowAction(_action, Parameters);
}

void FlowButtonEffect::OnConfigurationUpdated(const Configurations::RadazUIConfiguration& configuration)
{
	VUIButtonEffect::OnConfigurationUpdated(configuration);
	const ButtonEffectsSettings* settings = configuration.Find(ConfigID);
	// An empty FlowAction leaves _action as it stands, whether it came from the scene or from
	// SetAction().
	if (settings && !settings->FlowAction.empty()) _action = settings->FlowAction;
}

void ScaleButtonEffect::OnWake()
{
	VUIButtonEffect::OnWake();
	if (!TransformToAffect) TransformToAffect = &Owner();
	// Measured only once the target is settled, and before the factor is applied: a scale of 2 and
	// a factor of 0.9 give a _downScale of 1.8, which replaces the one from the scene.
	_initialScale = TransformToAffect->LocalScale();
	if (_useScaleByFactor) _downScale = _initialScale * _scaleByFactor;
}

void SoundButtonEffect::Play(AudioClip* clip) { if (clip) Audio::AudioManager::Instance().PlayUISFX(clip); }

// A tap turns a toggle over after all of its events, so they say what it is about to become.
void TelemetryButtonEffect::Log(const char* type)
{
	if (const auto* toggle = dynamic_cast<const VUIToggle*>(Button.Get())) _parameters["Toggled"] = toggle->IsOn() ? "False" : "True";
	Analytics::RadazTelemetry::LogEvent((_prependUserType ? "Paid." : "") + _eventName + "_" + type, _parameters, _ignoreWhitelist);
}

}

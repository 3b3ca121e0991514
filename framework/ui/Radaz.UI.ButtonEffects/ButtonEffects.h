/*
 * Effects that stand beside a button and answer its events: one triggers a flow action, one
 * changes a size, one plays sounds and one reports to telemetry. The base class finds the button,
 * subscribes to it and calls the handlers overridden here, so an effect overrides just those it
 * needs. What a scene may set is listed in FIELDS; the rest is worked out on waking or filled by
 * code.
 */
#pragma once
#include "VUIButtonEffect.h"
#include <Radaz.Analytics/TelemetryEvent.h>
#include <Radaz.Types/SerializableContainers.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Parameters.h>

namespace Radaz::UI::ButtonEffects
{

// Leads to another screen.
//
//     <FlowButtonEffect _action="GO_TO_HELP"><Parameters><pair _key="PAGE" _value="2"/></Parameters></FlowButtonEffect>
class FlowButtonEffect : public VUIButtonEffect
{
public:
	using SerializeableKeyValuePair = Types::SerializableKeyValuePair<std::string, std::string>;
	using Pairs = std::vector<SerializeableKeyValuePair>;

	// Keys must differ from each other; this is checked when the button is released, not when the
	// pairs are set.
	Pairs Parameters; // for the next view

	const std::string& Action() const { return _action; }
	// Holds from the next release on, until a configuration with a FlowAction for this ConfigID
	// replaces it.
	void SetAction(std::string action) { _action = std::move(action); }

	static SharedParameters ToDictionary(const Pairs& parameters); // none when there are none; a key that comes twice is an ArgumentError
	// Needs no button, so other code can trigger an action with the same pairs. An empty action
	// does nothing.
	static void TriggerFlowAction(const std::string& action, const Pairs& parameters);

protected:
	void OnButtonReleased(IVUIButton& button) override;
	// Lets a document put its own action in place of the scene's.
	void OnConfigurationUpdated(const Configurations::RadazUIConfiguration& configuration) override;

private:
	std::string _action;

	FIELDS(_action, Parameters)
};

// Another size while it is pressed: _downScale, or its own times _scaleByFactor.
class ScaleButtonEffect : public VUIButtonEffect
{
protected:
	void OnWake() override;
	// Relies on OnWake(), which makes sure that there is a target.
	void OnButtonPressed(IVUIButton&) override { TransformToAffect->SetLocalScale(_downScale); }
	void OnButtonReleased(IVUIButton&) override { TransformToAffect->SetLocalScale(_initialScale); }
	// Selecting and deselecting also bring back the initial size, so a press that ends without a
	// release doesn't leave the target small.
	void OnButtonSelected(IVUIButton&) override { TransformToAffect->SetLocalScale(_initialScale); }
	void OnButtonDeselected(IVUIButton&) override { TransformToAffect->SetLocalScale(_initialScale); }

private:
	Ref<SceneObject> TransformToAffect; // none: its own
	// Overwritten on waking when _useScaleByFactor is set.
	glm::vec3 _downScale{1};
	bool _useScaleByFactor = false;
	float _scaleByFactor = 1;
	// Not among the FIELDS, as OnWake() reads it from the target. A size that the target is given
	// later is lost at the next event.
	glm::vec3 _initialScale{1};

	FIELDS(TransformToAffect, _downScale, _useScaleByFactor, _scaleByFactor)
};

// One sound as the finger goes down, another as it lifts; either may be left out, for Play()
// passes over a missing clip.
class SoundButtonEffect : public VUIButtonEffect
{
public:
	AudioClip* PressedSoundEffect() const { return _pressedSoundEffect; }
	AudioClip* ReleasedSoundEffect() const { return _releasedSoundEffect; }

protected:
	void OnButtonPressed(IVUIButton&) override { Play(_pressedSoundEffect); }
	void OnButtonReleased(IVUIButton&) override { Play(_releasedSoundEffect); }

private:
	static void Play(AudioClip* clip);

	Ref<AudioClip> _pressedSoundEffect, _releasedSoundEffect;

	FIELDS(_pressedSoundEffect, _releasedSoundEffect)
};

// Reports what a player does with it: "Paid.Settings_Released".
class TelemetryButtonEffect : public VUIButtonEffect
{
public:
	Analytics::TelemetryParameters& Parameters() { return _parameters; } // go along with each event

protected:
	void OnButtonPressed(IVUIButton&) override { if (_logPressedEvent) Log("Tapped"); }
	void OnButtonReleased(IVUIButton&) override { if (_logReleasedEvent) Log("Released"); }
	void OnButtonSelected(IVUIButton&) override { if (_logSelectedEvent) Log("Selected"); }
	void OnButtonDeselected(IVUIButton&) override { if (_logDeselectedEvent) Log("Deselected"); }

private:
	void Log(const char* type);

	std::string _eventName;
	// All are off at first, so an effect reports nothing until its scene asks for at least one of
	// them.
	bool _logDeselectedEvent = false, _logPressedEvent = false, _logReleasedEvent = false, _logSelectedEvent = false;
	// The first puts the fixed "Paid." before the name; the second is handed on to LogEvent() as
	// it is.
	bool _prependUserType = true, _ignoreWhitelist = true;

	// Kept from event to event: what code puts in once is sent until it is changed, and Log()
	// overwrites "Toggled" beside a toggle.
	Analytics::TelemetryParameters _parameters;

	FIELDS(_eventName, _logDeselectedEvent, _logPressedEvent, _logReleasedEvent, _logSelectedEvent, _prependUserType, _ignoreWhitelist)
};

}

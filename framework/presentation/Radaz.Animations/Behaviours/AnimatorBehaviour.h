#pragma once
#include <Radaz.Events/ScriptableEvent.h>
#include <engine/animation/Animator.h>
#include <engine/files/Unicode.h>

// What states of an animator can do besides moving; they stand in its controller's file, see StateBehaviour.
namespace Radaz::Animations::Behaviours
{

enum class StateMachineBehaviourFlags
{
	None = 0, OnStateEnter = 2, OnStateExit = 4, OnStateUpdate = 32, OnStateTransitionInEnded = 256, OnStateTransitionOutStarted = 512
};

}

template <> inline constexpr int Engine::LastNamedValue<Radaz::Animations::Behaviours::StateMachineBehaviourFlags> = 512;

namespace Radaz::Animations::Behaviours
{

struct AnimatorStateEventArgs
{
	Ref<Engine::Animator> Animator;
	int LayerIndex = 0;
	std::string State; // that it is about: as one ends, the animator is already in the next
};

struct AnimatorStateMachineEventArgs
{
	Ref<Engine::Animator> Animator;
	std::string StateMachinePath; // the state in which it is
};

class ScriptableAnimatorStateEvent : public Events::ScriptableEvent<AnimatorStateEventArgs>
{
	FIELDS()
};

class ScriptableAnimatorStateMachineEvent : public Events::ScriptableEvent<AnimatorStateMachineEventArgs>
{
	FIELDS()
};

// Answer such events with the calls that the scene lists.
class ScriptableAnimatorStateEventHandler : public Events::ScriptableEventHandler<AnimatorStateEventArgs>
{
	FIELDS()
};

class ScriptableAnimatorStateMachineEventHandler : public Events::ScriptableEventHandler<AnimatorStateMachineEventArgs>
{
	FIELDS()
};

// Counts how often its state has gone round, and does something at the moments that it names: on="OnStateEnter OnStateExit".
class AnimatorBehaviour : public StateBehaviour
{
public:
	Event<AnimatorBehaviour&, const AnimatorStateEventArgs&> Looped;

	const std::string& ID() const { return _id; }
	int Iteration() const { return m_Iteration; }

	template <class T> static T* Find(const Animator& animator, std::string_view id) // none when there is none
	{
		for (int layer = 0; layer < animator.LayerCount(); ++layer)
			for (const auto& each : animator.Behaviours(layer)) if (T* found = dynamic_cast<T*>(each.get()); found && IsSameInAnyCase(found->ID(), id)) return found;
		return nullptr;
	}

	void OnStateEnter(Animator& animator, int layer) override;
	void OnStateUpdate(Animator& animator, int layer) override;
	void OnStateTransitionOut(Animator& animator, int layer) override;
	void OnStateExit(Animator& animator, int layer) override { ApplyAt(StateMachineBehaviourFlags::OnStateExit, animator, layer); }

protected:
	virtual void Apply(StateMachineBehaviourFlags /*moment*/, Animator& /*animator*/, int /*layer*/) {}
	float Done() const { return m_Done; } // of this round, 0 to 1
	AnimatorStateEventArgs ArgsOf(Animator& animator, int layer) const { return {&animator, layer, m_State}; }
	AnimatorStateEventArgs ArgsOfLeft(Animator& animator, int layer) const { return {&animator, layer, m_LeftState}; }

private:
	void ApplyAt(StateMachineBehaviourFlags moment, Animator& animator, int layer);
	void CheckTransitionIn(Animator& animator, int layer);

	std::string _id;
	std::vector<StateMachineBehaviourFlags> on;
	std::string m_State; // in which it is now
	std::string m_LeftState; // before that; it may still fade
	int m_Iteration = 0;
	float m_Done = 0;
	bool m_HasTransitionedIn = false; // the state before isn't seen any more

	FIELDS(_id, on)
};

// Tells others of its state: those who look it up by its id, and event assets.
class AnimatorStateEventInvoker : public AnimatorBehaviour
{
public:
	// The state is exited when nothing of it is seen any more: the next one has been entered long ago if it came by a cross-fade.
	Event<AnimatorBehaviour&, const AnimatorStateEventArgs&> StateEntered, StateTransitionInEnded, StateUpdated, StateTransitionOutStarted, StateExited;

protected:
	void Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer) override;

private:
	Ref<ScriptableAnimatorStateEvent> _stateEnteredEvent, _stateTransitionInEndedEvent, _stateUpdatedEvent, _stateTransitionOutStartedEvent, _stateExitedEvent;

	FIELDS(_stateEnteredEvent, _stateTransitionInEndedEvent, _stateUpdatedEvent, _stateTransitionOutStartedEvent, _stateExitedEvent)
};

// Event assets by their keys, for several characters.
class ScriptableStringAnimatorEventPairings : public DataAsset
{
public:
	struct StringEventPair
	{
		std::string Key;
		Ref<ScriptableAnimatorStateEvent> AnimatorStateEvent;
		Ref<ScriptableAnimatorStateMachineEvent> AnimatorStateMachineEvent;
		FIELDS(Key, AnimatorStateEvent, AnimatorStateMachineEvent)
	};

	StringEventPair Find(std::string_view key) const; // an empty one when there is none

private:
	std::vector<StringEventPair> _stringEventPairs;

	FIELDS(_stringEventPairs)
};

// Raises them, for clips whose events call InvokeEvent.
class AnimatorStateEventInvokerBehaviour : public Component
{
public:
	void InvokeEvent(const std::string& eventKey);

private:
	Ref<Animator> _animator; // none: the one on its object
	int _layerIndex = 0;
	Ref<ScriptableStringAnimatorEventPairings> _stringEventPairs;

	FIELDS(_animator, _layerIndex, _stringEventPairs)
	METHODS(InvokeEvent)
};

class FloatParameterRandomizer : public AnimatorBehaviour
{
	void Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer) override;

	std::string _parameter;
	float _minValue = 0, _maxValue = 1;

	FIELDS(_parameter, _minValue, _maxValue)
};

class IntParameterRandomizer : public AnimatorBehaviour
{
	void Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer) override;

	std::string _parameter;
	int _minValue = 0, _maxValue = 1; // both of them too
	bool _isConsecutiveRepeatValid = true;
	std::optional<int> _previousValue;

	FIELDS(_parameter, _minValue, _maxValue, _isConsecutiveRepeatValid)
};

class ResetTriggerModifier : public AnimatorBehaviour
{
	void Apply(StateMachineBehaviourFlags, Animator& animator, int) override
	{
		if (_resetAllTriggers) animator.ResetTriggers();
		else animator.ResetTrigger(_parameterToReset);
	}

	bool _resetAllTriggers = false;
	std::string _parameterToReset;

	FIELDS(_resetAllTriggers, _parameterToReset)
};

// A moment of each round, or of every second one: a step, a blink.
class AnimatorMoment : public AnimatorBehaviour
{
public:
	Event<AnimatorBehaviour&, const AnimatorStateEventArgs&> Triggered;

	void OnStateEnter(Animator& animator, int layer) override;
	void OnStateUpdate(Animator& animator, int layer) override;

private:
	bool IsAllowed(const Animator& animator) const;

	Ref<ScriptableAnimatorStateEvent> _event;
	bool _isOneShot = false;    // once a visit of the state
	int _iterationInterval = 1; // in every nth round
	float _normalizedTime = 0;
	bool _useParameter = false; // only while that number lies between the two; the second is too much
	std::string _parameterName;
	float _parameterMinValue = 0, _parameterMaxValue = 0;
	int m_LastRound = -1;

	FIELDS(_event, _isOneShot, _iterationInterval, _normalizedTime, _useParameter, _parameterName, _parameterMinValue, _parameterMaxValue)
};

// Raises one of its events, and none again before all have had their turn.
class RandomScriptableEventInvoker : public AnimatorBehaviour
{
	void Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer) override;

	std::vector<Ref<Events::ScriptableEvent<>>> _events;
	std::vector<Ref<Events::ScriptableEvent<>>> m_Left;

	FIELDS(_events)
};

}

/*
 * Turns an animator's state callbacks into named moments and runs a behaviour's Apply at those
 * listed in its "on". The base class also follows progress: OnStateEnter resets it, and
 * OnStateUpdate counts a new round whenever the state starts over, so entering has to come before
 * updating. AnimatorMoment builds on that count to fire at a given point of chosen rounds. The
 * other behaviours tell events or set random parameters when their moment comes.
 */
#include "AnimatorBehaviour.h"
#include <engine/core/GlobalRandom.h>

namespace Radaz::Animations::Behaviours
{

REGISTER(ScriptableAnimatorStateEvent)
REGISTER(ScriptableAnimatorStateMachineEvent)
REGISTER(ScriptableAnimatorStateEventHandler)
REGISTER(ScriptableAnimatorStateMachineEventHandler)
REGISTER(ScriptableStringAnimatorEventPairings)
REGISTER(AnimatorStateEventInvoker)
REGISTER(AnimatorStateEventInvokerBehaviour)
REGISTER(FloatParameterRandomizer)
REGISTER(IntParameterRandomizer)
REGISTER(ResetTriggerModifier)
REGISTER(AnimatorMoment)
REGISTER(RandomScriptableEventInvoker)

void AnimatorBehaviour::ApplyAt(StateMachineBehaviourFlags moment, Animator& animator, int layer)
{
	// A moment listed twice still applies once.
	if (std::find(on.begin(), on.end(), moment) != on.end()) Apply(moment, animator, layer);
}

void AnimatorBehaviour::OnStateEnter(Animator& animator, int layer)
{
	m_State = animator.State(layer);
	m_Iteration = 0;
	// Starts from where the state really is, so entering at 0.4 isn't mistaken for a new round at
	// the next update.
	m_Done = animator.NormalizedTime(layer);
	m_HasTransitionedIn = false;
	ApplyAt(StateMachineBehaviourFlags::OnStateEnter, animator, layer);
	// A state entered without a fade has its transition-in ended right here, after OnStateEnter
	// was applied and not one update later.
	CheckTransitionIn(animator, layer);
}

void AnimatorBehaviour::OnStateUpdate(Animator& animator, int layer)
{
	const float done = animator.NormalizedTime(layer), before = std::exchange(m_Done, done);
	// Progress jumping against the direction of play means a new round: 0.95 to 0.05 when playing
	// forwards, 0.05 to 0.95 when playing backwards.
	if (animator.Float(Animator::Speed) >= 0 ? done < before : done > before) // it has begun anew
	{
		++m_Iteration;
		Looped(*this, ArgsOf(animator, layer));
	}
	ApplyAt(StateMachineBehaviourFlags::OnStateUpdate, animator, layer);
	CheckTransitionIn(animator, layer);
}

void AnimatorBehaviour::OnStateTransitionOut(Animator& animator, int layer)
{
	// Kept apart from m_State, which the next OnStateEnter overwrites.
	m_LeftState = m_State;
	ApplyAt(StateMachineBehaviourFlags::OnStateTransitionOutStarted, animator, layer);
}

// Called on entering and at every update; the flag lets the moment through once per entry, as soon
// as the layer no longer fades in.
void AnimatorBehaviour::CheckTransitionIn(Animator& animator, int layer)
{
	if (m_HasTransitionedIn || animator.IsFadingIn(layer)) return;
	m_HasTransitionedIn = true;
	ApplyAt(StateMachineBehaviourFlags::OnStateTransitionInEnded, animator, layer);
}

void AnimatorStateEventInvoker::Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer)
{
	const auto tell = [&](ScriptableAnimatorStateEvent* asset, const auto& event)
	{
		// On exit the layer may already play the next state, so the arguments are made from the
		// one that was left.
		const AnimatorStateEventArgs args = moment == StateMachineBehaviourFlags::OnStateExit ? ArgsOfLeft(animator, layer) : ArgsOf(animator, layer);
		if (asset) asset->Invoke(args);
		event(*this, args);
	};
	switch (moment)
	{
		case StateMachineBehaviourFlags::OnStateEnter: return tell(_stateEnteredEvent, StateEntered);
		case StateMachineBehaviourFlags::OnStateTransitionInEnded: return tell(_stateTransitionInEndedEvent, StateTransitionInEnded);
		case StateMachineBehaviourFlags::OnStateTransitionOutStarted: return tell(_stateTransitionOutStartedEvent, StateTransitionOutStarted);
		case StateMachineBehaviourFlags::OnStateExit: return tell(_stateExitedEvent, StateExited);
		default: tell(_stateUpdatedEvent, StateUpdated);
	}
}

// A key without a pair yields an empty one, and then nothing is invoked. With no animator set, the
// one beside this component is taken; if that is missing too, listeners get a null animator and an
// empty state name.
void AnimatorStateEventInvokerBehaviour::InvokeEvent(const std::string& eventKey)
{
	if (!_stringEventPairs) return;
	const auto pair = _stringEventPairs->Find(eventKey);
	Animator* animator = _animator ? _animator.Get() : Get<Animator>();
	const bool hasState = animator && _layerIndex < animator->LayerCount(); // not before it is shown, and a ClipPlayer has none
	const std::string state = hasState ? animator->State(_layerIndex) : "";
	if (pair.AnimatorStateEvent) pair.AnimatorStateEvent->Invoke({animator, _layerIndex, state});
	if (pair.AnimatorStateMachineEvent) pair.AnimatorStateMachineEvent->Invoke({animator, state});
}

// The first pair with the key wins, and the caller gets a copy.
ScriptableStringAnimatorEventPairings::StringEventPair ScriptableStringAnimatorEventPairings::Find(std::string_view key) const
{
	const auto pair = std::ranges::find(_stringEventPairs, key, &StringEventPair::Key);
	return pair != _stringEventPairs.end() ? *pair : StringEventPair();
}

void FloatParameterRandomizer::Apply(StateMachineBehaviourFlags, Animator& animator, int)
{
	animator.SetFloat(_parameter, GlobalRandom::Range(_minValue, _maxValue));
}

void IntParameterRandomizer::Apply(StateMachineBehaviourFlags, Animator& animator, int)
{
	// The upper end is exclusive, hence the + 1: 1 to 3 is drawn from Range(1, 4). Redrawing to
	// avoid a repeat needs at least two possible values; without that check a range of one would
	// loop forever.
	int value = GlobalRandom::Range(_minValue, _maxValue + 1);
	while (!_isConsecutiveRepeatValid && _maxValue > _minValue && value == _previousValue) value = GlobalRandom::Range(_minValue, _maxValue + 1);
	_previousValue = value;
	animator.SetInteger(_parameter, value);
}

void AnimatorMoment::OnStateEnter(Animator& animator, int layer)
{
	// -1 stands for "not fired since entering", because 0 is already the first round.
	m_LastRound = -1;
	AnimatorBehaviour::OnStateEnter(animator, layer);
}

void AnimatorMoment::OnStateUpdate(Animator& animator, int layer)
{
	// Comes first, as it updates the Iteration and Done read below.
	AnimatorBehaviour::OnStateUpdate(animator, layer);
	// An interval of 3 picks rounds 0, 3, 6; anything below 1 is taken as 1, which also avoids
	// dividing by zero. A one-shot stays silent after its first time until the state is entered
	// again.
	const bool isItsRound = Iteration() % std::max(_iterationInterval, 1) == 0 && m_LastRound != Iteration() && !(_isOneShot && m_LastRound >= 0);
	// A round refused here isn't marked as used, so the moment can still come later in the same
	// round, once the parameter fits.
	if (!isItsRound || Done() < _normalizedTime || !IsAllowed(animator)) return;
	m_LastRound = Iteration();
	const AnimatorStateEventArgs args = ArgsOf(animator, layer);
	if (_event) _event->Invoke(args);
	Triggered(*this, args);
}

bool AnimatorMoment::IsAllowed(const Animator& animator) const
{
	const float value = animator.Float(_parameterName);
	// The minimum belongs to the range, the maximum doesn't: with 1 and 2, a value of 1 passes and
	// 2 fails, so adjoining ranges never both fire.
	return !_useParameter || (value >= _parameterMinValue && value < _parameterMaxValue);
}

void RandomScriptableEventInvoker::Apply(StateMachineBehaviourFlags, Animator&, int)
{
	// Draws without putting back: each entry comes once before the list is filled again. The last
	// of one pass may still be the first of the next.
	if (m_Left.empty()) m_Left = _events;
	// Still empty after refilling means that no events are set, and there is no index to draw.
	if (m_Left.empty()) return;
	const int index = GlobalRandom::Range(0, int(m_Left.size()));
	// Copied before the entry is erased, and erased before invoking, so the list is already up to
	// date when listeners run.
	const Ref<Events::ScriptableEvent<>> event = m_Left[index];
	m_Left.erase(m_Left.begin() + index);
	if (event) event->Invoke();
}

}

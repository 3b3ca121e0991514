#include "AnimatorBehaviour.h"
#include <engine/core/GlobalRandom.h>

namespace Radaz::Animations::Behaviours
{

REGISTER(ScriptableAnimatorStateEvent)
REGISTER(AnimatorStateEventInvoker)
REGISTER(FloatParameterRandomizer)
REGISTER(IntParameterRandomizer)
REGISTER(ResetTriggerModifier)
REGISTER(AnimatorMoment)
REGISTER(RandomScriptableEventInvoker)

void AnimatorBehaviour::ApplyAt(StateMachineBehaviourFlags moment, Animator& animator, int layer)
{
	if (std::find(on.begin(), on.end(), moment) != on.end()) Apply(moment, animator, layer);
}

void AnimatorBehaviour::OnStateEnter(Animator& animator, int layer)
{
	m_Iteration = 0;
	m_Done = animator.NormalizedTime(layer);
	ApplyAt(StateMachineBehaviourFlags::OnStateEnter, animator, layer);
}

void AnimatorBehaviour::OnStateUpdate(Animator& animator, int layer)
{
	const float done = animator.NormalizedTime(layer);
	if (std::abs(std::exchange(m_Done, done) - done) > 0.5f) // forwards or backwards
	{
		++m_Iteration;
		Looped(*this, {&animator, layer});
	}
	ApplyAt(StateMachineBehaviourFlags::OnStateUpdate, animator, layer);
}

void AnimatorStateEventInvoker::Apply(StateMachineBehaviourFlags moment, Animator& animator, int layer)
{
	const bool isEnter = moment == StateMachineBehaviourFlags::OnStateEnter, isExit = moment == StateMachineBehaviourFlags::OnStateExit;
	const AnimatorStateEventArgs args{&animator, layer};
	if (ScriptableAnimatorStateEvent* asset = isEnter ? _stateEnteredEvent : isExit ? _stateExitedEvent : _stateUpdatedEvent) asset->Invoke(args);
	(isEnter ? StateEntered : isExit ? StateExited : StateUpdated)(*this, args);
}

void FloatParameterRandomizer::Apply(StateMachineBehaviourFlags, Animator& animator, int)
{
	animator.SetFloat(_parameter, GlobalRandom::Range(_minValue, _maxValue));
}

void IntParameterRandomizer::Apply(StateMachineBehaviourFlags, Animator& animator, int)
{
	int value = GlobalRandom::Range(_minValue, _maxValue + 1);
	while (!_isConsecutiveRepeatValid && _maxValue > _minValue && value == _previousValue) value = GlobalRandom::Range(_minValue, _maxValue + 1);
	_previousValue = value;
	animator.SetInteger(_parameter, value);
}

void AnimatorMoment::OnStateEnter(Animator& animator, int layer)
{
	m_LastRound = -1;
	AnimatorBehaviour::OnStateEnter(animator, layer);
}

void AnimatorMoment::OnStateUpdate(Animator& animator, int layer)
{
	AnimatorBehaviour::OnStateUpdate(animator, layer);
	const bool isItsRound = Iteration() % std::max(_iterationInterval, 1) == 0 && m_LastRound != Iteration() && !(_isOneShot && m_LastRound >= 0);
	if (!isItsRound || Done() < _normalizedTime) return;
	m_LastRound = Iteration();
	const AnimatorStateEventArgs args{&animator, layer};
	if (_event) _event->Invoke(args);
	Triggered(*this, args);
}

void RandomScriptableEventInvoker::Apply(StateMachineBehaviourFlags, Animator&, int)
{
	if (m_Left.empty()) m_Left = _events;
	if (m_Left.empty()) return;
	const int index = GlobalRandom::Range(0, int(m_Left.size()));
	const Ref<Events::ScriptableEvent<>> event = m_Left[index];
	m_Left.erase(m_Left.begin() + index);
	if (event) event->Invoke();
}

}

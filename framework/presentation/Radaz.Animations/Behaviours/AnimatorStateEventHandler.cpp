/*
 * Keeps this component subscribed, while it is enabled, to the invoker that has its id. Listen
 * runs on enabling, for a new animator and whenever the animator's behaviours change, and it first
 * undoes what an earlier call added. Both it and StopListening reach the invoker through
 * _animator.
 */
#include "AnimatorStateEventHandler.h"

namespace Radaz::Animations::Behaviours
{

void AnimatorStateEventHandler::OnEnable()
{
	if (!_animator) _animator = &Need<Engine::Animator>();
	Listen();
}

void AnimatorStateEventHandler::SetAnimator(Engine::Animator* animator)
{
	// The handlers hang on the old animator, so they must go while _animator still names it.
	StopListening();
	_animator = animator;
	if (IsActiveAndEnabled()) Listen();
}

void AnimatorStateEventHandler::Listen()
{
	StopListening(); // never twice
	if (!_animator) return;
	// Added even if no invoker has that id yet: a controller that brings one later is found by the
	// next call.
	_animator->BehavioursChanged.Add(this, &AnimatorStateEventHandler::Listen);
	auto* invoker = AnimatorBehaviour::Find<AnimatorStateEventInvoker>(*_animator, _behaviourID);
	const auto hears = [&](StateMachineBehaviourFlags moment) { return invoker && std::ranges::find(on, moment) != on.end(); };
	if (hears(StateMachineBehaviourFlags::OnStateEnter)) invoker->StateEntered.Add(this, &AnimatorStateEventHandler::OnStateEntered);
	if (hears(StateMachineBehaviourFlags::OnStateUpdate)) invoker->StateUpdated.Add(this, &AnimatorStateEventHandler::OnStateUpdated);
	if (hears(StateMachineBehaviourFlags::OnStateExit)) invoker->StateExited.Add(this, &AnimatorStateEventHandler::OnStateExited);
}

void AnimatorStateEventHandler::StopListening()
{
	if (!_animator) return;
	_animator->BehavioursChanged.Remove(this, &AnimatorStateEventHandler::Listen);
	auto* invoker = AnimatorBehaviour::Find<AnimatorStateEventInvoker>(*_animator, _behaviourID);
	if (!invoker) return;
	invoker->StateEntered.Remove(this, &AnimatorStateEventHandler::OnStateEntered);
	invoker->StateUpdated.Remove(this, &AnimatorStateEventHandler::OnStateUpdated);
	invoker->StateExited.Remove(this, &AnimatorStateEventHandler::OnStateExited);
}

}

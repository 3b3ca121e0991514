#pragma once
#include <Radaz.Commands/CommandInvoker.h>
#include <engine/animation/Animator.h>

namespace Radaz::Commands
{

// What an animator plays, as a change that can be undone.
class SetRuntimeAnimatorControllerCommand final : public SetValueCommand<Animator, Ref<AnimatorController>>
{
public:
	SetRuntimeAnimatorControllerCommand(Animator* receiver, AnimatorController* value) : SetValueCommand(receiver, value) {}

protected:
	Ref<AnimatorController> GetValue(Animator& receiver) override { return receiver.Controller(); }
	void SetValue(Animator& receiver, const Ref<AnimatorController>& value) override { receiver.SetController(value); }
};

}

namespace Radaz::Animations::Overrides
{

// Which clips a controller plays in place of others. Animators that play it already notice with Rebind.
class SetAnimationClipBindingsCommand final : public Commands::SetValueCommand<AnimatorOverrideController, AnimationClipBindingList>
{
public:
	SetAnimationClipBindingsCommand(AnimatorOverrideController* receiver, AnimationClipBindingList value) : SetValueCommand(receiver, std::move(value)) {}

protected:
	AnimationClipBindingList GetValue(AnimatorOverrideController& receiver) override { return receiver.Exchanged(); }
	void SetValue(AnimatorOverrideController& receiver, const AnimationClipBindingList& value) override { receiver.SetExchanged(value); }
};

}

/*
 * Makes the commands that put overrides on an animator and take them off: either single clips,
 * exchanged in an override controller that OnWake lays over the animator's own, or the whole
 * controller.
 */
#include "AnimatorOverrides.h"

namespace Radaz::Animations::Overrides
{

REGISTER(AnimatorClipOverridesAsset)
REGISTER(AnimatorClipOverrides)
REGISTER(AnimatorControllerOverrides)

void AnimatorClipOverrides::OnWake()
{
	if (!_animator) _animator = &Need<Animator>();
	_controller = AnimatorOverrideController::New(_animator->Controller());
	_animator->SetController(_controller);
}

std::shared_ptr<Commands::ICommand> AnimatorClipOverrides::ChangeTo(AnimatorClipOverridesAsset& overrides)
{
	// If Walk is exchanged already and the new asset names only Run, an additive one keeps both;
	// otherwise the list starts empty and Walk plays itself again.
	auto clips = overrides.IsAdditive() ? _controller->Exchanged() : AnimationClipBindingList();
	for (const auto& [clip, by] : overrides.Clips()) if (by) clips[clip] = by;
	return std::make_shared<SetAnimationClipBindingsCommand>(_controller, std::move(clips));
}

void AnimatorClipOverrides::Do(Commands::ICommand& change, void (Commands::ICommand::*what)())
{
	AnimatorOverrides::Do(change, what);
	_animator->Rebind();
}

std::shared_ptr<Commands::ICommand> AnimatorControllerOverrides::ChangeTo(AnimatorController& controller)
{
	return std::make_shared<Commands::SetRuntimeAnimatorControllerCommand>(_animator, &controller);
}

}

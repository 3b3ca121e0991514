/*
 * Plays a show clip, a looping clip and a hide clip in turn, and uses a timer set to each clip's
 * length to learn when it is over. The end of the show clip reports the screen as shown and starts
 * the loop. A wish to leave is only noted, and OnFrame acts on it once enough loops are counted.
 */
#include "AnimatedLoadingScreen.h"
#include <engine/core/Log.h>

namespace Radaz::Flow::LoadingScreens
{

REGISTER(AnimatedLoadingScreen)

void AnimatedLoadingScreen::OnWake()
{
	Animation = Owner().GetBelow<ClipPlayer>(true);
	if (!Animation) Log::Warning("the loading screen " + Name() + " needs a ClipPlayer on it or below; an Animator's clips don't serve");
	AnimationTimer.IsHandlingPauseManager = true;
	AnimationTimer.OnDone.Add(this, &AnimatedLoadingScreen::OnAnimationTimerDone);
}

void AnimatedLoadingScreen::OnFrame()
{
	AnimationTimer.Update();
	if (!m_IsLeaving || NumberOfLoops < MinimumLoops) return;
	m_IsLeaving = false;
	OnHidingSequenceStarted();
}

void AnimatedLoadingScreen::StartShowSequence()
{
	NumberOfLoops = 0;
	m_IsLeaving = false;
	OnShowSequenceStarted();
}

void AnimatedLoadingScreen::PlayAnimation(const std::string& animationName)
{
	const AnimationClip* clip = Animation ? Animation->Clip(animationName) : nullptr;
	if (clip) Animation->Play(animationName);
	CurrentAnimation = animationName;
	// A clip of 3 seconds at speed 2 takes 1.5 seconds; without a clip, or at speed 0 or below,
	// the time is 0.
	AnimationTimer.Start(clip && Animation->speed > 0 ? clip->Length() / Animation->speed : 0);
}

void AnimatedLoadingScreen::OnAnimationTimerDone()
{
	if (CurrentAnimation == ShowAnimation) OnShown();
	else if (CurrentAnimation == HideAnimation) OnHidden();
	else OnCycle();
}

void AnimatedLoadingScreen::OnShown()
{
	LoadingScreen::OnShown();
	PlayAnimation(LoopingAnimation);
}

void AnimatedLoadingScreen::OnCycle()
{
	++NumberOfLoops;
	AnimationTimer.Restart();
}

}

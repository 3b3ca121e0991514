#pragma once
#include "LoadingScreen.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/ClipPlayer.h>

namespace Radaz::Flow::LoadingScreens
{

// One that moves: a clip brings it, another goes round for as long as it takes, a third takes it away. The ClipPlayer stands
// on it or below. It goes round at least MinimumLoops times, so that nothing only flashes up; a clip that is missing takes no
// time.
class AnimatedLoadingScreen : public LoadingScreen
{
public:
	std::string ShowAnimation = "Start", HideAnimation = "End", LoopingAnimation = "Cycle";
	int MinimumLoops = 1;
	int NumberOfLoops = 0; // since it was shown

protected:
	void OnWake() override;
	void OnFrame() override;

	void StartShowSequence() override;
	void OnShowSequenceStarted() override { PlayAnimation(ShowAnimation); }
	void StartHideSequence() override { m_IsLeaving = true; }
	void OnHidingSequenceStarted() override { PlayAnimation(HideAnimation); }
	void OnShown() override;

	virtual void PlayAnimation(const std::string& animationName);
	virtual void OnAnimationTimerDone();
	virtual void OnCycle();

private:
	Ref<ClipPlayer> Animation;
	Utilities::Timer AnimationTimer;
	std::string CurrentAnimation;
	bool m_IsLeaving = false; // as soon as it has gone round often enough

	FIELDS(ShowAnimation, HideAnimation, LoopingAnimation, MinimumLoops)
};

}

#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.Utilities/Timer.h>

namespace RadazTrovapark::Hints
{

// Shows with one hand or two what the player has to do, again and again until it is stopped.
class HintManager : public Radaz::Patterns::Observer::Observer
{
public:
	enum class HintType { DUAL_TAP, DUAL_TAP_LEFT, DUAL_TAP_RIGHT, SWIPE_LEFT_RIGHT, SWIPE_UP_DOWN, SWIPE_ALL, NONE };

	void PlayAnimation(HintType hint);
	void Stop();
	void ReplayAnimation() { PlayAnimation(m_CurrentHintType); }
	void OnHintAnimationDone() { m_HintLoopTimer.Start(); }
	void OnNotify(Radaz::Patterns::Observer::ISubject& subject, const std::any& args) override;

protected:
	void OnWake() override;
	void OnFrame() override { m_HintLoopTimer.Update(); }

private:
	void PlayDualTap();
	void PlayRightHand();

	Ref<Radaz::Animations::RadazAnimator> m_MainAnimator, m_SecondAnimator; // the second one is the right hand of two
	Ref<SceneObject> m_LeftTransform, m_RightTransform, m_CenterTransform;
	Ref<SceneObject> m_HintBox;           // shown while a hint plays
	Ref<SceneObject> m_StartTextMeshBox;  // hidden meanwhile
	Radaz::Utilities::Timer m_HintLoopTimer; // the pause before it plays again
	HintType m_CurrentHintType = HintType::NONE;

	FIELDS(m_MainAnimator, m_SecondAnimator, m_LeftTransform, m_RightTransform, m_CenterTransform, m_HintBox, m_StartTextMeshBox)
	METHODS(PlayAnimation, Stop, ReplayAnimation, OnHintAnimationDone)
};

}

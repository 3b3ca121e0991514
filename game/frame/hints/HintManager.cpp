/*
 * Plays a hint in a circle: PlayAnimation starts the hand, the animator's notice of its end starts
 * the timer, and the timer calls ReplayAnimation. The current hint type is the state they share.
 * Stop sets it to NONE, so that an end reported later starts no further pause.
 */
#include "HintManager.h"
#include <Radaz.Utilities/DelayCall.h>

namespace RadazTrovapark::Hints
{

REGISTER(HintManager)

using Radaz::Animations::RadazAnimator;
using Radaz::Patterns::Observer::ISubject;
using Radaz::Patterns::Observer::Notification;
using Radaz::Utilities::DelayCall;

namespace
{

constexpr const char* DUAL_TAP_LEFT_ANIMATION_KEY = "HintRuzuVezorLeft";
constexpr const char* DUAL_TAP_RIGHT_ANIMATION_KEY = "HintRuzuVezorRight";
constexpr const char* DELAY_CAL_TAG = "HINT_DELAY_CALL";
constexpr float DUAL_TAP_OFFSET_DELAY = 0.15f;
constexpr float HINT_REPEAT_TIME = 0.5f;

const char* SwipeAnimation(HintManager::HintType hint)
{
	switch (hint)
	{
		case HintManager::HintType::SWIPE_LEFT_RIGHT: return "HintVeruVuv";
		case HintManager::HintType::SWIPE_UP_DOWN: return "HintDidadAvuro";
		case HintManager::HintType::SWIPE_ALL: return "DavoVuvu";
		// The single taps have no clip here, so PlayAnimation moves no hand for them.
		default: return nullptr;
	}
}

void PlayAt(RadazAnimator& hand, const SceneObject& place, const char* animation)
{
	hand.Owner().SetActive(true);
	hand.Owner().SetPosition(place.Position());
	hand.Play(animation);
}

}

void HintManager::OnWake()
{
	m_HintLoopTimer.IsHandlingPauseManager = true;
	m_HintLoopTimer.OnDone.Add(this, &HintManager::ReplayAnimation);
}

void HintManager::PlayAnimation(HintType hint)
{
	m_CurrentHintType = hint;
	if (hint == HintType::DUAL_TAP) return PlayDualTap();
	if (const char* animation = SwipeAnimation(hint)) PlayAt(*m_MainAnimator, *m_CenterTransform, animation);
	m_MainAnimator->RegisterObserver(*this);
	m_HintLoopTimer.SetStartTime(HINT_REPEAT_TIME);
	if (m_HintBox) m_HintBox->SetActive(true);
	if (m_StartTextMeshBox) m_StartTextMeshBox->SetActive(false);
}

// The right hand taps after the left one, and the pause begins when it has.
void HintManager::PlayDualTap()
{
	m_SecondAnimator->RegisterObserver(*this);
	m_HintLoopTimer.SetStartTime(DUAL_TAP_OFFSET_DELAY);
	PlayAt(*m_MainAnimator, *m_LeftTransform, DUAL_TAP_LEFT_ANIMATION_KEY);
	// The right hand waits for the left clip plus 0.15 seconds: a clip of 0.6 seconds brings it at
	// 0.75.
	DelayCall::BySeconds(m_MainAnimator->GetAnimationClipLength(DUAL_TAP_LEFT_ANIMATION_KEY) + DUAL_TAP_OFFSET_DELAY, {this, &HintManager::PlayRightHand}, DELAY_CAL_TAG);
}

void HintManager::PlayRightHand() { PlayAt(*m_SecondAnimator, *m_RightTransform, DUAL_TAP_RIGHT_ANIMATION_KEY); }

void HintManager::Stop()
{
	// The right hand may still be waiting for its turn, and would appear after the stop.
	DelayCall::CancelWithTag(DELAY_CAL_TAG);
	m_HintLoopTimer.Stop();
	m_CurrentHintType = HintType::NONE;
}

void HintManager::OnNotify(ISubject&, const std::any& args)
{
	// Given a pointer, any_cast returns null for arguments of another type instead of throwing, so
	// other notices are passed over.
	const auto* notification = std::any_cast<Notification>(&args);
	if (notification && notification->Key == RadazAnimator::ON_ANIMATION_ENDED && m_CurrentHintType != HintType::NONE) OnHintAnimationDone();
}

}

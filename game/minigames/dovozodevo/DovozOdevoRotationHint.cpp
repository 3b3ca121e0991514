/*
 * Plays a looping animation with a sound, either at once or when a delay has run out. A touch
 * hides it and the end of the touch starts the wait again. ResetGame sets the length of that wait,
 * so it belongs before GameStart.
 */
#include "DovozOdevoRotationHint.h"
#include "ZovIrorConfig.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoRotationHint)

namespace { constexpr const char* ANIMATION_CLIP_NAME = "HintVeruVuv"; }

void DovozOdevoRotationHint::OnWake()
{
	m_DelayTimer.OnDone.Add(this, &DovozOdevoRotationHint::StartAnimation);
	m_InputController->TouchBeginCallback.Add(this, [this](auto) { StopHint(); });
	m_InputController->TouchEndedCallback.Add(this, [this](auto) { StartHint(true); });
}

void DovozOdevoRotationHint::ResetGame()
{
	StopHint();
	m_DelayTimer.SetStartTime(ZovIrorConfig::Values().IdleTimeBeforeShowHint);
}

void DovozOdevoRotationHint::GameStart(bool isFirstLoop)
{
	const auto& values = ZovIrorConfig::Values();
	// With both settings on, the first loop shows the hint at once and later loops wait for the
	// delay.
	StartHint(!values.ShouldShowHintOnStart || (values.ShowHintOnlyFirstStart && !isFirstLoop));
}

void DovozOdevoRotationHint::StartHint(bool haveDelay)
{
	// While the hint is on show a further request does nothing, so neither sound nor animation
	// starts afresh.
	if (!IsEnabled() || m_Hint->Owner().IsActive()) return;
	m_DelayTimer.Stop();
	if (haveDelay) m_DelayTimer.Start();
	else StartAnimation();
}

void DovozOdevoRotationHint::StartAnimation()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("dovozodevo/honey_hint");
	m_Hint->Owner().SetActive(true);
	m_Hint->Play(ANIMATION_CLIP_NAME, {.WrapMode = Radaz::Animations::WrapMode::Loop});
}

void DovozOdevoRotationHint::StopHint()
{
	m_DelayTimer.Stop();
	m_Hint->Stop();
	m_Hint->Owner().SetActive(false);
}

}

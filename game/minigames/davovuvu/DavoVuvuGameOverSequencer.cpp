/*
 * Plays the ball's jump once all is painted and then hands over to the game over screen. Land and
 * Finish are both timed from the start of the jump: Land brings up the burst and the fading
 * colour, Finish clears them away, sets the ball idling and reports the end. Initialize has to
 * come first, as it gives the animator and colour that both use.
 */
#include "DavoVuvuGameOverSequencer.h"
#include "DavoVuvuPlayerController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuGameOverSequencer)

namespace { constexpr float VIGNETTE_TIME = 0.55f; }

void DavoVuvuGameOverSequencer::Initialize(Radaz::Animations::RadazAnimator& ballAnimator, const Color& currentColor)
{
	GameOverSequencer::Initialize();
	m_PlayerAnimator = &ballAnimator;
	m_CurrentColor = currentColor;
}

void DavoVuvuGameOverSequencer::PlayPayoffSequence()
{
	m_PlayerAnimator->Play(BALL_JUMP_ANIM);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_FinalHopSfx);
	Tween::Delay(this, BALL_JUMP_TIME, [this] { Land(); });
	// The clip must last longer than BALL_JUMP_TIME, or Land would show the vignette after Finish
	// had hidden it.
	Tween::Delay(this, m_PlayerAnimator->GetAnimationClipLength(BALL_JUMP_ANIM), [this] { Finish(); });
}

void DavoVuvuGameOverSequencer::Land()
{
	m_Lightning->At(m_PlayerAnimator->Owner().Position());
	m_VignetteRenderer->Owner().SetActive(true);
	Tween::Run(this, 1.f, 0.f, VIGNETTE_TIME, [this](float alpha) { m_VignetteRenderer->SetColor(Blend(m_CurrentColor, Color::White, 0.6f).WithAlpha(alpha)); });
}

void DavoVuvuGameOverSequencer::Finish()
{
	m_VignetteRenderer->Owner().SetActive(false);
	m_PlayerAnimator->Play(DavoVuvuPlayerController::BALL_IDLE_ANIM, {.WrapMode = Radaz::Animations::WrapMode::Loop});
	OnShowGameOverUI();
	OnSequenceDone();
}

}

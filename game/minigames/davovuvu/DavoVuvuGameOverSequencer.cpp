#include "DavoVuvuGameOverSequencer.h"
#include "DavoVuvuPlayerController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuGameOverSequencer)

void DavoVuvuGameOverSequencer::Initialize(Radaz::Animations::RadazAnimator& ballAnimator)
{
	GameOverSequencer::Initialize();
	m_PlayerAnimator = &ballAnimator;
}

void DavoVuvuGameOverSequencer::PlayPayoffSequence()
{
	m_PlayerAnimator->Play(BALL_JUMP_ANIM);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_FinalHopSfx);
	Tween::Delay(this, BALL_JUMP_TIME, [this] { m_Lightning->At(m_PlayerAnimator->Owner().Position()); });
	Tween::Delay(this, m_PlayerAnimator->GetAnimationClipLength(BALL_JUMP_ANIM), [this] { Finish(); });
}

void DavoVuvuGameOverSequencer::Finish()
{
	m_PlayerAnimator->Play(DavoVuvuPlayerController::BALL_IDLE_ANIM, {.WrapMode = Radaz::Animations::WrapMode::Loop});
	OnShowGameOverUI();
	OnSequenceDone();
}

}

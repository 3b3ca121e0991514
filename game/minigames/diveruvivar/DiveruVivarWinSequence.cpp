/*
 * Moves the prize through its fall, its hit and the end of the level. PlaySequence starts a fall
 * that OnPhysicsStep works out by hand, and a hit goes on to the controller's WinGame.
 * HitWinObject swaps the prize for particles and blasts the blocks it is given, while Reset hides
 * everything again for a new round.
 */
#include "DiveruVivarWinSequence.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarWinSequence)

namespace
{

constexpr float BOMB_FALL_MAX_SPEED = 900, BOMB_FALL_ACCEL = 120; // units a second, and in each second
constexpr glm::vec3 BlastPlace{0, -2, 0};                         // below the tower, so that all of it flies up
constexpr float WaveHidden = -2.7f, WaveUp = 2.4f, WaveTime = 0.7f;
constexpr float SEQUENCE_DELAY_TIMING = 0.2f;                     // then the game-over screen comes over all that

}

void DiveruVivarWinSequence::OnWake() { m_Bomb->Hit.Add(this, &DiveruVivarWinSequence::OnHit); }
void DiveruVivarWinSequence::OnHit() { m_Controller->WinGame(); }

void DiveruVivarWinSequence::Reset()
{
	m_IsFalling = false;
	m_CurrentSpeed = 0;
	m_Bomb->Owner().SetActive(false);
	m_Bomb->Owner().SetLocalPosition(m_BombStartLocation->LocalPosition());
	m_Lost->Owner().SetActive(false);
	for (const auto& ant : m_Ants) ant->Rest();
	// A wave that is still rising would otherwise go on moving after the reset.
	Tweens::Kill(m_Splash);
	m_Splash->SetActive(false);
}

void DiveruVivarWinSequence::PlaySequence()
{
	m_IsFalling = true;
	m_Bomb->Owner().SetActive(true);
	m_BombFace->Show("whee");
	for (const auto& ant : m_Ants) ant->Show("cheer");
	DiveruVivarAudioController::PlayPrizeFalls();
}

void DiveruVivarWinSequence::OnPhysicsStep()
{
	if (!m_IsFalling) return;
	// Speed grows from 0: after half a second it is about 60, and the prize has come down about 15
	// units.
	m_CurrentSpeed = std::min(m_CurrentSpeed + BOMB_FALL_ACCEL * Time::PhysicsStep(), BOMB_FALL_MAX_SPEED);
	glm::vec3 place = m_Bomb->Owner().LocalPosition();
	const float end = m_BombEndLocation->LocalPosition().y;
	// The clamp keeps a long step from overshooting and makes the height exactly equal to the end,
	// which the test below relies on.
	place.y = std::max(place.y - m_CurrentSpeed * Time::PhysicsStep(), end);
	m_Bomb->Owner().SetLocalPosition(place);
	if (place.y > end) return;
	m_IsFalling = false;
	m_BombFace->Rest();
}

void DiveruVivarWinSequence::HitWinObject(const std::vector<DiveruVivarBlock*>& blocks)
{
	const glm::vec3 place = m_Bomb->Owner().Position();
	// The hit can come in the middle of the fall, and the hidden prize must not sink any further.
	m_IsFalling = false;
	m_Bomb->Owner().SetActive(false);
	m_WinParticle->At(place);
	DiveruVivarAudioController::PlaySpecialSound();
	for (auto* block : blocks) block->Blast(BlastPlace);
}

void DiveruVivarWinSequence::PanSplashAway(Callback<> onComplete)
{
	m_Splash->SetLocalPosition({0, WaveHidden, m_Splash->LocalPosition().z});
	m_Splash->SetActive(true);
	Tween::MoveLocal(m_Splash, Axis::Y, WaveUp, WaveTime).Ease(Ease::InOutSine);
	DiveruVivarAudioController::PlayWave();
	// Calls back after 0.2 seconds, while the wave still has 0.5 of its 0.7 seconds to rise.
	Tween::Delay(this, SEQUENCE_DELAY_TIMING, onComplete);
}

void DiveruVivarWinSequence::ShowLost()
{
	m_BombFace->Show("sad");
	for (const auto& ant : m_Ants) ant->Show("huff");
	m_Lost->Owner().SetActive(true);
	m_Lost->Play();
	DiveruVivarAudioController::PlayLost();
}

}

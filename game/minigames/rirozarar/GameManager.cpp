/*
 * Runs the rounds, points and levels by answering the player's events. Each line of props that is
 * cut adds points, and enough of them in one pipe raise the bonus. Once the score nears the
 * level's goal, the tunnel is asked for a finish, and crossing that begins the next level. The
 * bonus outlives a pipe only if m_LastPipeComplete is set, which a full count of cuts or a finish
 * does.
 */
#include "GameManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <fmt/format.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(GameManager)

using Radaz::Audio::AudioManager;

namespace
{

constexpr int BASE_POINTS = 11;
constexpr int CutsForBonus = 11, MostBonus = 5;
constexpr float FinishIsDue = 0.92f; // part of a level's points: the finish has yet to come nearer

constexpr const char* HOLD_SOUND_START = "QZJ_ZiziDada_Tight_START";
constexpr const char* HOLD_SOUND_LOOP = "QZJ_ZiziDada_Tight_LOOP";
constexpr const char* HOLD_SOUND_END = "QZJ_ZiziDada_Tight_END";
constexpr const char* COLLECT_SOUND = "rirozarar/tunnel_pop";
constexpr const char* WIN_SOUND = "QZJ_ZiziDada_NextLvl";
constexpr const char* LOST_SOUND = "QZJ_ZiziDada_Hit";

constexpr float FoldedMusic = 700; // Hz, up to which it is heard

constexpr float FinishTextPunch = 0.4f; // long words must stay in the picture
constexpr int ConfettiWaves = 3; // for the dash through the empty tunnel
constexpr float ConfettiTime = 0.4f;
constexpr float BONUS_TEXT_PULSE_TIME = 0.5f, LEVEL_FINISH_PULSE_TIME = 1.35f;

}

void GameManager::OnWake()
{
	m_Player->SawChanged.Add(this, &GameManager::OnSawChanged);
	m_Player->PipeEntered.Add(this, &GameManager::OnPipeEntered);
	m_Player->PropsCrossed.Add(this, &GameManager::OnPropsCrossed);
	m_Player->FinishCrossed.Add(this, &GameManager::OnFinishCrossed);
	m_Player->CutterBroken.Add(this, &GameManager::OnCutterBroken);
}

// ---- the round

void GameManager::ResetGame()
{
	m_BreakEffect->Clear();
	m_Player->ResetPlayer();
	m_Camera->Jump();
	m_Props->ResetPropPool();
	m_Tunnel->ResetPipeGenerator();
	m_Colors->ChooseAny();
	m_LastPipeComplete = false;
	SetBonus(0);
	BeginLevel(1);
}

void GameManager::PlayGame()
{
	m_Tunnel->StartPlaying();
	m_Player->StartPlaying();
}

// A round can stop with the saw open or folded, so both the cutting loop and the music filter are
// undone.
void GameManager::StopGame()
{
	m_Player->StopPlaying();
	AudioManager::Instance().StopLoopingSFX(HOLD_SOUND_LOOP, false);
	AudioManager::Instance().DisableMusicLowPassFilter();
}

void GameManager::OnCutterBroken()
{
	m_View->EndRun();
	SetBonus(0);
	AudioManager::Instance().PlaySFX(LOST_SOUND);
	Vibrate(Outcome::ERROR);
	m_BreakEffect->Break(m_Player->Owner().Position());
}

// ---- points

void GameManager::OnSawChanged(bool isOpen)
{
	auto& audio = AudioManager::Instance();
	if (isOpen)
	{
		audio.PlayLoopingSFX(HOLD_SOUND_LOOP, HOLD_SOUND_START, HOLD_SOUND_LOOP, HOLD_SOUND_END);
		audio.DisableMusicLowPassFilter();
	}
	else
	{
		audio.StopLoopingSFX(HOLD_SOUND_LOOP, false);
		audio.EnableMusicLowPassFilter(FoldedMusic); // so that the next cut is a feast
	}
}

void GameManager::OnPipeEntered()
{
	m_Tunnel->OnPipeEntered();
	m_BonusCounter = 0;
	// Reads the flag and clears it in one go: a completed pipe saves the bonus for the next one
	// only, which must be completed in turn.
	if (!std::exchange(m_LastPipeComplete, false)) SetBonus(0);
}

void GameManager::OnPropsCrossed(PropLine& props, bool isCut)
{
	// A single line passed with the saw folded costs the bonus and the cuts counted so far in this
	// pipe.
	if (!isCut)
	{
		m_BonusCounter = 0;
		return SetBonus(0);
	}
	props.Cut(*m_Props);
	m_Sparks->At(m_Player->Owner().Position());
	// Bonus 0 and 1 both pay 11 points, bonus 3 pays 33. The eleventh cut is still paid at the old
	// bonus, as it is raised only below.
	m_View->AddScore(BASE_POINTS * std::max(m_Bonus, 1));
	if (++m_BonusCounter == CutsForBonus)
	{
		m_BonusCounter = 0;
		m_LastPipeComplete = true;
		SetBonus(m_Bonus + 1);
	}
	// The flag lets each level ask for its finish once, though later cuts are above the goal too.
	if (!m_IsFinishDue && m_View->CurrentScore() >= m_FinishScore)
	{
		m_IsFinishDue = true;
		m_Tunnel->SpawnFinish();
	}
	AudioManager::Instance().PlaySFX(COLLECT_SOUND);
	// Once a pipe is complete, further cuts stay heavy until the next pipe is entered.
	Vibrate(m_LastPipeComplete ? Impact::HEAVY : Impact::LIGHT);
}

// The first completed pipe gives bonus 1, which shows nothing; the second shows x2. At the cap of
// 5 the number stays, but text and sound still answer each completed pipe.
void GameManager::SetBonus(int bonus)
{
	m_Bonus = std::min(bonus, MostBonus);
	m_BonusText->text = m_Bonus < 2 ? "" : fmt::format("x{}", m_Bonus);
	if (m_Bonus < 2) return;
	Tween::PunchScale(&m_BonusText->Owner(), glm::vec3(1), BONUS_TEXT_PULSE_TIME, 1);
	AudioManager::Instance().PlaySFX("rirozarar/tunnel_more");
}

// ---- levels

void GameManager::BeginLevel(int level)
{
	m_Level = level;
	// Level 1 asks for 110 points, of which 92 percent rounded up is 102. From a score of 0 the
	// tenth cut reaches it with 110. Counting from the present score keeps surplus points from
	// shortening the next level.
	m_FinishScore = m_View->CurrentScore() + int(std::ceil(float(level * 10 + 100) * FinishIsDue));
	m_IsFinishDue = false;
	m_Player->SetLevel(level);
}

void GameManager::OnFinishCrossed()
{
	BeginLevel(m_Level + 1);
	// Spares the bonus at the next pipe, even if the last one wasn't completed.
	m_LastPipeComplete = true;
	m_Player->Boost();
	m_CameraAnimation->Play();
	m_Colors->GoToNeighbour();
	// The waves come at 0, 0.4 and 0.8 seconds, each where the player is by then, so they keep up
	// with the boost.
	for (int wave = 0; wave < ConfettiWaves; ++wave) Tween::Delay(this, ConfettiTime * float(wave), [this] { m_Confetti->At(m_Player->Owner().Position()); });
	m_FinishText->PulseText(LEVEL_FINISH_PULSE_TIME);
	Tween::PunchScale(m_FinishText->Owner().Parent(), glm::vec3(FinishTextPunch), LEVEL_FINISH_PULSE_TIME, 1);
	AudioManager::Instance().PlaySFX(WIN_SOUND);
}

}

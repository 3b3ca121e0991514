/*
 * Turns what happens in the cave into points, while the score itself is kept by the UI. A target
 * takes up to three calls: its edge, its centre, and TARGET_MISSED once it is passed, even after a
 * hit, which pays a waiting rim and settles the combo. Between OnStartGame and OnGameOver the
 * timer adds points for the distance. Initialize must come before gates and targets count, as
 * their values are read from m_Config.
 */
#include "ScoreController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(ScoreController)

using Radaz::Audio::AudioManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr const char* LOCALIZATION_KEY_CROSS_GATE = "VEVI_DUZAD_CROSS_GATE";
constexpr const char* LOCALIZATION_KEY_GEM_PICKUP = "VEVIDUZAD_SUCCESS_{:02}";
constexpr int GemTexts = 3;
constexpr double VO_COOLDOWN_TIME = 7.5;

}

void ScoreController::Reset()
{
	m_PassiveScoreTimer.Stop();
	m_DelayedScore = m_MultiplierCount = 0;
	m_HitBullseye = false;
	m_QuietUntil = 0;
	m_CurrentLevel = 1;
	m_ScoreUI->UpdateLevel(m_CurrentLevel);
}

void ScoreController::OnPassiveTimerDone()
{
	AddScore(eScoreType::DISTANCE);
	// What the last wait ran over is taken off the next: 0.02 s too late makes it 0.48 s, so the
	// delays don't add up.
	m_PassiveScoreTimer.Start(PassiveScoreTime - m_PassiveScoreTimer.DoneTimeOver());
}

void ScoreController::AddScore(eScoreType type)
{
	int points = 0;
	switch (type)
	{
	case eScoreType::DISTANCE:
		points = m_DistanceScore;
		break;
	case eScoreType::GATE:
		points = m_Config->GateScore;
		m_ScoreUI->UpdateLevel(++m_CurrentLevel);
		Celebrate(points, LocalizedTextUtility::GetLocalizedText(LOCALIZATION_KEY_CROSS_GATE, ""));
		AudioManager::Instance().PlaySFX("vazereziz/cave_gate");
		break;
	case eScoreType::TARGET_CENTER:
		// The ball may have touched the rim on its way in; those points would otherwise be paid as
		// well.
		m_DelayedScore = 0;
		m_HitBullseye = true;
		m_MultiplierCount = std::min(m_Config->MaxCombo, m_MultiplierCount + 1);
		// The count has already gone up, so with a base of 5 the first gem brings 10 and the
		// second 15, until MaxCombo holds it.
		points = m_Config->BaseTargetScore * (1 + m_MultiplierCount);
		Celebrate(points, LocalizedTextUtility::GetLocalizedText(fmt::format(LOCALIZATION_KEY_GEM_PICKUP, 1 + Whims().Other(-1, GemTexts)), ""));
		AudioManager::Instance().PlaySFX("vazereziz/cave_gem");
		break;
	case eScoreType::TARGET_EDGE:
		m_DelayedScore = m_Config->BaseTargetScore;
		AudioManager::Instance().PlaySFX("vazereziz/cave_rim");
		break;
	case eScoreType::TARGET_MISSED:
		points = std::exchange(m_DelayedScore, 0);
		if (points > 0)
		{
			m_SuccessText->PulseText(points, LocalizedPulseText::PULSE_TEXT_TIME, {}, 0, MaySpeak());
			AudioManager::Instance().PlaySFX("vazereziz/cave_gem");
		}
		// A rim alone ends the combo too. The flag is cleared here so that each target has to earn
		// it anew.
		if (!std::exchange(m_HitBullseye, false)) m_MultiplierCount = 0;
		break;
	case eScoreType::NONE:
		return;
	}
	m_ScoreUI->UpdateScore(CurrentScore() + points);
}

void ScoreController::Celebrate(int points, const std::string& text) { m_SuccessText->PulseText(points, text, LocalizedPulseText::PULSE_TEXT_TIME, {}, 0, MaySpeak()); }

bool ScoreController::MaySpeak()
{
	// Saying yes starts the 7.5 s of quiet, so ask only when a text is really about to be shown.
	if (Time::SinceStart() < m_QuietUntil) return false;
	m_QuietUntil = Time::SinceStart() + VO_COOLDOWN_TIME;
	return true;
}

}

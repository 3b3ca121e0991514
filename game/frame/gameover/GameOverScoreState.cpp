/*
 * Rolls the digits of a score through garbage characters and then settles them one by one from the
 * left. Initialize writes the number and covers it with garbage, the arrival of the panels sets
 * m_UpdateGarbage, and UpdateState then ticks until the last digit stands. The digits belong to
 * the context, while the best score has its own below.
 */
#include "GameOverScoreState.h"
#include "GameOverContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverScoreState)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float UPDATE_GARBAGE_EVERY_X = 0.05f;
constexpr float UPDATE_GARBAGE_TOTAL_TIME = 0.5f;
constexpr float SequenceTime = 0.35f; // from when on the rest may go on behind something else
constexpr float LEADING_ZERO_SCORE_ALPHA = 0.5f;
constexpr std::array<std::string_view, 4> GARBAGE_STRINGS{"@%&0#%", "0&%&@#", "#0@%&%", "&#0@0&"};

char Garbage(size_t string, size_t digit) { return GARBAGE_STRINGS[string][digit % GARBAGE_STRINGS[string].size()]; }

}

void GameOverScoreState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	// A failed level needs this host too, although the panels here stay hidden then.
	if (IsFor(state) || &state == &eGameOverState::LEVEL_FAILED) Prepare(*m_SkullDirector);
	if (!IsFor(state)) return;
	m_ScoreString = ScoreDigits::Written(score);
	const Color color = eGames::GetGameScoreColor(m_GameOverContext->GameId());
	ScoreDigits& digits = m_GameOverContext->ScoreTexts();
	digits.Show(m_ScoreString, color, color);
	// Only the characters are replaced, so the colours set just before remain.
	for (size_t i = 0; i < digits.Count(); ++i) digits.Show(i, Garbage(GARBAGE_STRINGS.size() - 1, i));

	float best = -1;
	m_BottomAnchor->SetActive(HighScoreManager::Instance().LoadAllTimeHighScore(m_GameOverContext->GameId(), best));
	// The larger of the two is shown, as the stored best may be lower than the score just made.
	m_AllTimeHighScoreTexts->Show(ScoreDigits::Written(std::max(TruncateToInt(best), score)), Color::White, Color::White.WithAlpha(LEADING_ZERO_SCORE_ALPHA));
}

void GameOverScoreState::StartSequence() { PlayRobot(*m_SkullDirector); }

void GameOverScoreState::UpdateState()
{
	if (!m_UpdateGarbage) return;
	m_CurrentTime += Time::Frame();
	m_TotalTimeForGarbage += Time::Frame();
	// Reached again on each frame until the digits have settled, not just once.
	if (m_TotalTimeForGarbage > SequenceTime) m_GameOverContext->OnSequenceComplete();
	if (m_CurrentTime <= UPDATE_GARBAGE_EVERY_X) return;
	// Starting again from zero drops the surplus, so a long frame still gives a single tick.
	m_CurrentTime = 0;
	m_CurrentGarbageStringIndex = (m_CurrentGarbageStringIndex + 1) % GARBAGE_STRINGS.size();
	AudioManager::Instance().PlaySFX(m_TickSFX);
	SettleDigits();
}

void GameOverScoreState::SettleDigits()
{
	ScoreDigits& digits = m_GameOverContext->ScoreTexts();
	const bool isSettling = m_TotalTimeForGarbage > UPDATE_GARBAGE_TOTAL_TIME;
	const Color zeroColor = ZeroColor().WithAlpha(LEADING_ZERO_SCORE_ALPHA);
	for (size_t i = 0; i < digits.Count(); ++i)
	{
		// One more digit settles per tick, so six digits take six ticks once the 0.5 seconds are
		// over.
		const bool isSettled = isSettling && i <= m_CurrentGarbageSwitchIndex;
		digits.Show(i, isSettled ? m_ScoreString[i] : Garbage(m_CurrentGarbageStringIndex, i));
		if (isSettled && i == m_CurrentGarbageSwitchIndex) digits.Punch(i);
		// For "000042" the first four digits turn pale as they settle; for a score of 0 all six
		// do.
		if (isSettled && i < ScoreDigits::LeadingZeros(m_ScoreString)) digits.SetColor(i, zeroColor);
	}
	// The index moves on only while settling, since the first condition guards the increment.
	if (isSettling && ++m_CurrentGarbageSwitchIndex >= digits.Count())
	{
		m_UpdateGarbage = false;
		AudioManager::Instance().PlaySFX(m_SettledSFX);
	}
}

}

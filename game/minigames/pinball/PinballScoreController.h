/*
 * Sums up ScoreEvents from Init until OnDestroy, whatever their Key.
 */
#pragma once
#include <game/frame/events/GameEventDispatcher.h>
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark::Pinball
{

// Counts what events are worth, and keeps the best round.
class PinballScoreController : public Component
{
public:
	void Init();
	int GetCurrentScore() const { return m_CurrentScore; }
	int GetHighScore() const;

protected:
	void OnDestroy() override;

private:
	void HandleEvent(const GameEvents::ScoreEvent& scored) { AddScore(scored.ScoreValue); }
	void AddScore(int score);

	// It may be unset; the score then counts on without a display.
	Ref<InGameScoreUI> m_ScoreUI;

	int m_CurrentScore = 0;

	FIELDS(m_ScoreUI)
};

}

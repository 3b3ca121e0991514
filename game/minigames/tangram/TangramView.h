#pragma once
#include "TangramPayoffSequence.h"
#include <game/frame/gameover/LevelGameView.h>

namespace RadazTrovapark::Tangram
{

// Tangram: lay a figure out of a few pieces, and it wakes up. A level for each figure, and nothing can be lost.
class TangramView : public LevelGameView
{
public:
	static constexpr float GAME_OVER_DELAY = 2; // seconds, in which the figure floats away

	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DIZO_DODEDOZE; }
	int LevelToPlay() const override { return m_GameController->CurrentLevel(); }
	bool IsSolvedLevelABest() const override { return false; }
	float GetGameOverSequenceStartDelay() const override { return GAME_OVER_DELAY; }
	void StartRound() override { m_GameController->SetIsPlaying(true); }
	void StopRound() override { m_GameController->SetIsPlaying(false); }
	void ResetRound() override { m_GameController->LoadNextPuzzle(); }

private:
	void OnPuzzleCompleted();

	Ref<TangramGameController> m_GameController;
	Ref<TangramPayoffSequence> m_PayoffSequence;

	FIELDS(m_GameController, m_PayoffSequence)
};

}

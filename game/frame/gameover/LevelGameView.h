#pragma once
#include "GameOverSequencer.h"
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark
{

// The base of a game that counts levels, not points.
class LevelGameView : public TrovaparkView
{
public:
	virtual int LevelToPlay() const = 0; // as the start screen shows it

	virtual bool IsSolvedLevelABest() const { return true; } // for the telemetry: where every level gets solved in the end, it is none

	bool IsBeginner() const override { return LevelToPlay() <= 1; }
	eStartGameUIState GetStartGameState() const override { return eStartGameUIState::LEVEL_STATE; }
	void GoToStartGameView(const SharedParameters& parameters) override;
	void GiveUp() override;
	void EndLevel(int level, bool isSolved, GameOverSequencer* sequencer = nullptr); // none: the game-over screen comes by itself

private:
	FIELDS()
};

}

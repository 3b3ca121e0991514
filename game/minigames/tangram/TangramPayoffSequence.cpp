/*
 * Plays the finale of a finished figure: dance, confetti and sound start at once, and the balloons
 * follow by a delayed call while the base class already carries on.
 */
#include "TangramPayoffSequence.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramPayoffSequence)

namespace
{

constexpr float BalloonsAfter = 1.05f; // as the dance of the clip "Celebrates" ends

}

// Has to come before the payoff, which reaches the puzzle through this controller.
void TangramPayoffSequence::Initialize(TangramGameController& controller)
{
	GameOverSequencer::Initialize();
	m_Controller = &controller;
}

void TangramPayoffSequence::PlayPayoffSequence()
{
	TangramPuzzle& puzzle = m_Controller->Puzzle();
	puzzle.LetFigureDance();
	// Takes only x and y from the puzzle; the confetti keeps its own depth.
	m_Confetti->At({glm::vec2(puzzle.Owner().Position()), m_Confetti->Owner().Position().z});
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_PayoffSfx);
	Tween::Delay(&puzzle, BalloonsAfter, {this, [this]
	{
		m_Controller->Puzzle().WhoWakesUp().TakeBalloons();
		Radaz::Audio::AudioManager::Instance().PlaySFX(m_BalloonsSfx);
	}});
	GameOverSequencer::PlayPayoffSequence();
}

}

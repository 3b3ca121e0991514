#pragma once
#include "GameOverState.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Timeline.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::GameOver
{

// A level is done: its number, and the game's hero jumps for joy.
class GameOverLevelState : public GameOverState
{
public:
	void Initialize(const eGameOverState& state, int score) override;

protected:
	void StartSequence() override { Play(*m_Director); }
	void SetupLayoutBackground() override;

private:
	Ref<TextMesh> m_LevelNumber;
	Ref<Radaz::Sprites::RadazSprite> m_LevelCompleteTextBackground;
	Ref<Radaz::Sprites::RadazSprite> m_Hero;
	Ref<Timeline> m_Director;

	FIELDS(m_LevelNumber, m_LevelCompleteTextBackground, m_Hero, m_Director)
};

// A level that wasn't finished. Its panels come in while the score state lets the host stumble.
class GameOverLevelFailedState : public GameOverState
{
public:
	void Initialize(const eGameOverState& state, int score) override;

private:
	Ref<TextMesh> m_LevelNumber;

	FIELDS(m_LevelNumber)
};

}

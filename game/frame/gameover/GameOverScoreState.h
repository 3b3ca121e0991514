#pragma once
#include "GameOverState.h"
#include "ScoreDigits.h"
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::GameOver
{

// A round like any other: the digits roll until they settle, from left to right, above the best score ever.
class GameOverScoreState : public GameOverState
{
public:
	void Initialize(const eGameOverState& state, int score) override;
	void UpdateState() override;

protected:
	void StartSequence() override;
	void OnGameOverUIAppeared() override { m_UpdateGarbage = true; }

private:
	void SettleDigits();

	Ref<Timeline> m_SkullDirector; // the host has bumped his head
	Ref<ScoreDigits> m_AllTimeHighScoreTexts;
	Ref<AudioClip> m_TickSFX, m_SettledSFX;

	bool m_UpdateGarbage = false;
	size_t m_CurrentGarbageStringIndex = 0;
	size_t m_CurrentGarbageSwitchIndex = 0;
	float m_CurrentTime = 0, m_TotalTimeForGarbage = 0;
	std::string m_ScoreString;

	FIELDS(m_SkullDirector, m_AllTimeHighScoreTexts, m_TickSFX, m_SettledSFX)
};

}

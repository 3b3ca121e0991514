#pragma once
#include "GameOverState.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::GameOver
{

// A new best score: lights, confetti, and the host wears the crown.
class GameOverHighScoreState : public GameOverState
{
public:
	void Initialize(const eGameOverState& state, int score) override;

protected:
	void StartSequence() override { m_CrownDirector->Play(); }
	void OnGameOverUIAppeared() override;

private:
	Ref<Timeline> m_CrownDirector;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_HighScoreExtraText;
	Ref<AudioClip> m_DigitsSFX;

	FIELDS(m_CrownDirector, m_HighScoreExtraText, m_DigitsSFX)
};

}

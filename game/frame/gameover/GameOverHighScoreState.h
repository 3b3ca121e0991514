#pragma once
#include "GameOverState.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::GameOver
{

// A new best score: lights, confetti, and the host wears the crown if the player has climbed past somebody.
class GameOverHighScoreState : public GameOverState
{
public:
	void Initialize(const eGameOverState& state, int score) override;

protected:
	void StartSequence() override { PlayRobot(Host()); }
	void OnGameOverUIAppeared() override;

private:
	Timeline& Host() const;
	void GrowScore();
	void Flash();
	void StartLeaderboardSequence();

	Ref<Timeline> m_CrownDirector, m_SkullDirector;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_HighScoreExtraText;
	Ref<AudioClip> m_DigitsSFX;

	// For the climb: the board becomes a sign above, and the host steps behind the best players.
	Ref<SceneObject> m_Sign, m_Record, m_Host;
	Ref<Radaz::Sprites::RadazSprite> m_SignColor;
	Ref<MeshRenderer> m_NewHighScoreFlashRenderer; // in which the board turns into it
	Ref<AudioClip> m_BoardSFX;

	FIELDS(m_CrownDirector, m_SkullDirector, m_HighScoreExtraText, m_DigitsSFX, m_Sign, m_Record, m_Host, m_SignColor, m_NewHighScoreFlashRenderer, m_BoardSFX)
};

}

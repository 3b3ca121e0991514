#pragma once
#include <Radaz.UI.Components/UIButton.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::Gallery
{

// A game without a game: one press, and the round ends as the button says. To try what stands round every mini-game.
class TrialRound : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void GoToStartGameView(const SharedParameters& parameters) override;
	eStartGameUIState GetStartGameState() const override;
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState((m_Game + 2) % 4); }
	float GetGameOverSequenceStartDelay() const override { return 0.5f; }

private:
	void Lose();
	void BeatRecord();
	void FinishLevel();
	void FailLevel();
	void TakeNextGame(); // its colour, its name, its hero
	void End(const char* state, int score);

	Ref<SceneObject> m_Buttons;
	Ref<Radaz::UI::Components::UIButton> m_Lose, m_BeatRecord, m_FinishLevel, m_FailLevel, m_NextGame;
	int m_Game = 23;

	FIELDS(m_Buttons, m_Lose, m_BeatRecord, m_FinishLevel, m_FailLevel, m_NextGame)
};

}

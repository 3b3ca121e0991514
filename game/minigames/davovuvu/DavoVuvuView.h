#pragma once
#include "DavoVuvuGameController.h"
#include <game/frame/gameover/LevelGameView.h>
#include <game/frame/hints/DragHint.h>

namespace RadazTrovapark::DavoVuvu
{

// Paint Roller: a ball slides over the floor and paints it. A level is done when no tile is left; nobody can lose.
class DavoVuvuView : public LevelGameView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::VIZI_VOROR; }
	int LevelToPlay() const override { return m_GameController->CurrentLevel(); }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::SWIPE_TO_START; }
	float GetGameOverSequenceStartDelay() const override { return 0; }
	void StartRound() override { ShowWay(); }
	void ResetRound() override { m_GameController->SetupNextLevel(); }

private:
	void ShowWay();
	void HideHint(glm::ivec2) { m_Hint->Leave(); }
	void OnLevelComplete(DavoVuvuGameOverSequencer& sequencer) { EndLevel(LevelToPlay(), true, &sequencer); }

	Ref<DavoVuvuGameController> m_GameController;
	Ref<Hints::DragHint> m_Hint;

	FIELDS(m_GameController, m_Hint)
};

}

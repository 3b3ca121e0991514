#pragma once
#include "DavoVuvuGameOverSequencer.h"
#include "DavoVuvuGridController.h"
#include "DavoVuvuPlayerController.h"
#include "DavoVuvuTouchController.h"
#include "LevelList.h"
#include "Pond.h"
#include "TinShelf.h"
#include "Town.h"
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark::DavoVuvu
{

// Leads from one level to the next, and lets finger, ball and paint work together.
class DavoVuvuGameController : public Component
{
public:
	void Initialize(Callback<DavoVuvuGameOverSequencer&> levelComplete);
	void SetupNextLevel();
	int CurrentLevel() const { return m_CurrentLevelNb + 1; } // that is played, from 1
	const DavoVuvuLevel& Level() const { return *m_CurrentLevelData; }
	Direction NextWay() const; // of the ball to a clean tile; None when there is none
	DavoVuvuPlayerController& Ball() const { return *m_PlayerController; }

private:
	void OnAllTilesChanged();

	Ref<InGameScoreUI> m_LevelUI;
	Ref<DavoVuvuGridController> m_GridController;
	Ref<DavoVuvuTouchController> m_TouchController;
	Ref<DavoVuvuPlayerController> m_PlayerController;
	Ref<DavoVuvuGameOverSequencer> m_GameOverSequencerPrefab;
	Ref<DavoVuvuLevel> m_CurrentLevelData;
	Ref<Town> m_Town;
	Ref<Pond> m_Pond;
	Ref<TinShelf> m_Shelf;
	std::vector<Color> m_Colors; // of the paint; never the same twice in a row

	Callback<DavoVuvuGameOverSequencer&> m_LevelComplete;
	LevelList m_Levels;
	int m_LastColorIndex = -1;
	int m_CurrentLevelNb = 0; // completed so far

	FIELDS(m_LevelUI, m_GridController, m_TouchController, m_PlayerController, m_GameOverSequencerPrefab, m_CurrentLevelData, m_Town, m_Pond, m_Shelf, m_Colors)
};

}

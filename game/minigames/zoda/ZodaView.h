#pragma once
#include "Accident.h"
#include "GameController.h"
#include "Tutorial.h"
#include <engine/core/Claims.h>
#include <engine/core/PerRun.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gameover/LevelGameView.h>
#include <game/frame/stage/PopIn.h>
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark::Zoda
{

// Colour Flood: pour paint on the discs until all have one colour. It is two games in one: with as many moves as one likes,
// and with few.
class ZodaView : public LevelGameView
{
public:
	static constexpr const char* GO_TO_LEVEL_SELECT = "GO_TO_LEVEL_SELECT";
	static constexpr const char* LEVEL_SELECT_KEY = "ZODA_LEVEL_SELECT";
	static constexpr ParameterKey<bool> PARAM_KEY_INFINITE_MODE_ENABLED{"InfiniteModeEnabled"};
	static constexpr ParameterKey<std::string> InfiniteModeAsText{PARAM_KEY_INFINITE_MODE_ENABLED.Name}; // in assets/XML/Flow.xml

	static PerRun<int> CurrentLevelNumber; // from 0, with the lessons
	static PerRun<int> NumberOfLevels, TutorialLevelCount;

	static int DisplayLevelOf(int levelNumber) { return std::max(0, levelNumber - *TutorialLevelCount + 1); } // 0 for all lessons

	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return m_IsInfiniteMode ? &eGames::DAVAREZ : &eGames::DAVAREZ_EX; }
	int LevelToPlay() const override { return CurrentDisplayLevel() + 1; }
	bool IsSolvedLevelABest() const override { return false; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	SceneObject* GetAdditiveUI() override { return ZodaConfigurationValues::Values().EnableLevelSelect ? m_CollectionButton.Get() : nullptr; }
	void GoToCollectionScreen() override;

	static int CurrentDisplayLevel() { return DisplayLevelOf(*CurrentLevelNumber); }
	void UpdateLevel();

private:
	bool IsLesson() const { return *CurrentLevelNumber < *TutorialLevelCount; }
	void LoadLevel();
	void BeginLevel();
	void OnLevelComplete();
	void OnLevelEndDone();
	void OnLevelStartDone();
	void OnLevelFailed();
	void OnLevelReset(bool restartTutorial);

	Ref<NodeController> m_Board;
	Ref<GameController> m_GameController;
	std::vector<Ref<PopIn>> m_HiddenUI; // shown only while the game is played
	Ref<SceneObject> m_CollectionButton;  // a template for the start screen
	Ref<InGameScoreUI> m_ScoreUI;
	Ref<ZodaTutorialContext> m_FTUXContext;
	Ref<Diver> m_Diver;
	Ref<Accident> m_Accident;
	Ref<SceneObject> m_Viewers;
	Ref<AudioClip> m_LevelCompleteJingle, m_LevelFailedJingle;

	bool m_IsInfiniteMode = true;
	bool m_WasLevelFailed = false;
	bool m_IsPlaying = false;
	bool m_HasPaid = false; // before looking at the levels
	Claim m_TouchesOff; // between two lessons

	FIELDS(m_Board, m_GameController, m_HiddenUI, m_CollectionButton, m_ScoreUI, m_FTUXContext, m_Diver, m_Accident, m_Viewers, m_LevelCompleteJingle, m_LevelFailedJingle)
};

}

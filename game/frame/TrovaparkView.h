#pragma once
#include "FlowConstants.h"
#include <Radaz.Flow/View.h>
#include <engine/drawing/Camera.h>
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark
{

enum class eStartGameUIState { HIGH_SCORE_STATE, LEVEL_STATE };
enum class eStartGameButtonActionState { SWIPE_TO_START, BUTTON_FIRE_TO_START, BUTTON_DOWN_TO_START, BUTTON_FIRE_TO_START_NO_BLOCKER };

// The base of every mini-game: one view, on which the start screen and the game-over screen come to lie.
//
//     class FishView : public TrovaparkView
//     {
//     public:
//         void OnViewLoaded(const SharedParameters& parameters) override
//         {
//             TrovaparkView::OnViewLoaded(parameters);               // first, here and in all that is overridden
//             ...
//             GoToStartGameView(Parameters::Make());
//         }
//         const eGames* GameKey() const override { return &eGames::ZADO_ZUZ; }
//         void StartRound() override;                                // "play" was pressed
//         void StopRound() override;                                 // the player goes home in the middle of it
//         void ResetRound() override;                                // "again" was pressed: all is as at first
//     };
//
// Its scene names what a finger does in this game. Whoever plays it for the first time sees that on the start screen:
//
//     <FishView m_HomeButton="#home" m_Gesture="Prefabs/hints/Taps"/>
//
// A round that counts points ends with EndRound(120). Where levels count, the base is a LevelGameView.
class TrovaparkView : public Radaz::Flow::View
{
public:
	static constexpr const char* START_GAME_VIEW = "START_GAME_VIEW";
	static constexpr const char* GAME_OVER_VIEW = "GAME_OVER_VIEW";
	static constexpr const char* GO_TO_START_GAME = "GO_TO_START_GAME";
	static constexpr const char* GO_TO_GAME_OVER = "GO_TO_GAME_OVER";
	static constexpr const char* GO_TO_COLLECTION = "GO_TO_COLLECTION";

	// What the screens tell each other, with the type that each has to have.
	static constexpr const char* GAME_KEY = "GAME_KEY";                                   // const eGames*
	static constexpr const char* SCORE = "SCORE";                                         // int or float
	static constexpr const char* LEVEL_NUMBER = "LEVEL_NUMBER";                           // int, as the player counts, to the start screen and after a loss
	static constexpr const char* LEVEL_INDEX_PARAMETER = "LEVEL_INDEX_PARAMETER";         // int, to the game-over screen and what is reported, as the game counts
	static constexpr const char* LEVEL_COMPLETE_PARAMETER = "LEVEL_COMPLETE_PARAMETER";   // bool
	static constexpr const char* UNLOCK_SEQUENCE_PARAMETER = "UNLOCK_SEQUENCE_PARAMETER"; // Ref<GameOverSequencer>, to the game-over screen
	static constexpr const char* EXTRA_PARAMETER = "EXTRA_PARAMETER";                     // whatever the telemetry shall know
	static constexpr const char* PAID = "PAID";                                           // bool: the coming round has been paid for
	static constexpr const char* START_GAME_STATE = "START_GAME_STATE";                   // eStartGameUIState
	static constexpr const char* START_GAME_BUTTON_ACTION_STATE = "START_GAME_BUTTON_ACTION_STATE"; // eStartGameButtonActionState
	static constexpr const char* ADDITIVE_UI = "ADDITIVE_UI";                             // Ref<SceneObject>, a template for the start screen
	static constexpr const char* GESTURE = "GESTURE";                                     // Ref<SceneObject>, a template for the start screen
	static constexpr const char* SEQUENCE_START_DELAY = "SEQUENCE_START_DELAY";           // float, seconds
	static constexpr const char* DISABLE_HOME_BUTTON_DELEGATE_PARAMETER = "DISABLE_HOME_BUTTON_DELEGATE_PARAMETER"; // Callback<>

	static constexpr float DEFAULT_GAMEOVER_SEQUENCE_DELAY = 1; // seconds

	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	void StartClosingSequence() override; // behind the hexagons
	void OnViewClosed() override;

	virtual const eGames* GameKey() const { return nullptr; }
	virtual void StartRound() {}
	virtual void StopRound() {}
	virtual void ResetRound() {}
	void EndRound(int score); // and remembers the best one
	virtual bool IsBeginner() const; // who has never made a point here, and is shown what to do

	virtual eStartGameUIState GetStartGameState() const { return eStartGameUIState::HIGH_SCORE_STATE; }
	virtual eStartGameButtonActionState GetStartGameButtonActionState() const { return eStartGameButtonActionState::BUTTON_FIRE_TO_START; }
	virtual SceneObject* GetAdditiveUI() { return nullptr; }
	virtual void GoToCollectionScreen() {}
	virtual void GoToStartGameView(const SharedParameters& parameters);
	virtual float GetGameOverSequenceStartDelay() const { return DEFAULT_GAMEOVER_SEQUENCE_DELAY; }

	void GoToGameOverView(const SharedParameters& parameters);
	void CloseToMainMenu();

	static bool CameFrom(std::string_view viewKey); // the view before this one

	// The finger, as long as nothing lies on the game.
	bool GetMouseButton() const;
	bool GetMouseButtonDown() const;
	bool GetMouseButtonUp() const;

	void EnableHomeButton();
	void DisableHomeButton(); // dims it
	void HideHomeButton();

protected:
	void KeepBest(int score); // if it is better than all before

	bool m_IsGoingToCollectionScreen = false;

private:
	static void OnGameCompleteTelemetryEvent(const Engine::Parameters& parameters);

	Ref<SceneObject> m_HomeButton, m_Gesture;

	FIELDS(m_HomeButton, m_Gesture)
};

// A game that is seen by a camera of its own, which fingers touch through as well. The app's main camera rests meanwhile.
class CustomCameraView : public TrovaparkView
{
public:
	virtual std::string CameraTag() const = 0; // under which others find it

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	virtual void InitializeCamera();
	virtual void CleanupCamera();

protected:
	Ref<Camera> m_Camera;

	FIELDS(m_Camera)
};

// The base of a game's collection or its choice of levels.
class TrovaparkCollectionView : public Radaz::Flow::View
{
public:
	void StartOpeningSequence() override; // the start screens on both sides leave and come behind the hexagons, too
	void StartClosingSequence() override;

private:
	FIELDS()
};

}

#pragma once
#include <Radaz.Flow/View.h>
#include <engine/animation/Tween.h>
#include <engine/drawing/Camera.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/registry/eGames.h>
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark
{

class GameOverSequencer;
namespace GameOver { class eGameOverState; }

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
//         void StopRound() override;                                 // lost, or the player goes home in the middle of it
//         void ResetRound() override;                                // "again" was pressed: all is as at first
//     };
//
// Its scene names the display of the score, and what a finger does in this game. Whoever plays it for the first time sees that on
// the start screen:
//
//     <FishView m_HomeButton="#home" m_Score="#score" m_Gesture="Prefabs/hints/Taps"/>
//
// A round counts points and time until somebody is caught or the time is up. Where levels count, the base is a LevelGameView.
//
//     AddScore(120);                                                 // while the round lasts; or a Gain with the same m_Score does it
//     m_Speed.Evaluate(RunTime() / 90);                              // seconds of play, whatever the frame rate
//     EndRun();                                                      // StopRound, then the game-over screen; EndRun(2) shows for 2 s what has happened
class TrovaparkView : public Radaz::Flow::View
{
public:
	static constexpr const char* START_GAME_VIEW = FlowConstants::Views::START_GAME_VIEW;
	static constexpr const char* GAME_OVER_VIEW = FlowConstants::Views::GAME_OVER_VIEW;
	static constexpr const char* GO_TO_START_GAME = "GO_TO_START_GAME";
	static constexpr const char* GO_TO_GAME_OVER = "GO_TO_GAME_OVER";
	static constexpr const char* GO_TO_COLLECTION = "GO_TO_COLLECTION";

	// What the screens tell each other.
	static constexpr ParameterKey<const eGames*> GAME_KEY{"GAME_KEY"};
	static constexpr ParameterKey<int> SCORE{"SCORE"};
	static constexpr ParameterKey<float> FLOAT_SCORE{"SCORE"};                       // of a game that counts in parts
	static constexpr ParameterKey<int> LEVEL_NUMBER{"LEVEL_NUMBER"};                 // as the player counts, to the start screen and after a loss
	static constexpr ParameterKey<int> LEVEL_INDEX_PARAMETER{"LEVEL_INDEX_PARAMETER"}; // to the game-over screen and what is reported, as the game counts
	static constexpr ParameterKey<bool> LEVEL_COMPLETE_PARAMETER{"LEVEL_COMPLETE_PARAMETER"};
	static constexpr ParameterKey<const GameOver::eGameOverState*> GAME_OVER_STATE{"GAME_OVER_STATE"};
	static constexpr ParameterKey<Ref<GameOverSequencer>> UNLOCK_SEQUENCE_PARAMETER{"UNLOCK_SEQUENCE_PARAMETER"}; // to the game-over screen
	static constexpr ParameterKey<std::string> EXTRA_PARAMETER{"EXTRA_PARAMETER"};   // whatever the telemetry shall know
	static constexpr ParameterKey<bool> PAID{"PAID"};                                // the coming round has been paid for
	static constexpr ParameterKey<eStartGameUIState> START_GAME_STATE{"START_GAME_STATE"};
	static constexpr ParameterKey<eStartGameButtonActionState> START_GAME_BUTTON_ACTION_STATE{"START_GAME_BUTTON_ACTION_STATE"};
	static constexpr ParameterKey<Ref<SceneObject>> ADDITIVE_UI{"ADDITIVE_UI"}, GESTURE{"GESTURE"}; // templates for the start screen
	static constexpr ParameterKey<float> SEQUENCE_START_DELAY{"SEQUENCE_START_DELAY"}; // seconds
	static constexpr ParameterKey<Callback<>> DISABLE_HOME_BUTTON_DELEGATE_PARAMETER{"DISABLE_HOME_BUTTON_DELEGATE_PARAMETER"};

	static constexpr float DEFAULT_GAMEOVER_SEQUENCE_DELAY = 1; // seconds

	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	void StartClosingSequence() override; // behind the hexagons
	void OnViewClosed() override;

	virtual const eGames* GameKey() const { return nullptr; }
	virtual void StartRound();
	virtual void StopRound();
	virtual void ResetRound();
	virtual bool IsBeginner() const; // who has never made a point here, and is shown what to do: for hints, the rules are the same for all

	bool IsRunning() const { return m_IsRunning; }
	bool IsPlayPressedAgain() const; // by who presses it twice or more often: for a game that such a press would spoil
	float RunTime() const;
	int CurrentScore() const { return m_Score->Score(); }
	void AddScore(int points);
	void EndRun(float gameOverAfter = 0); // once: whoever else is caught meanwhile changes nothing
	virtual void GiveUp() { EndRun(); } // for developers, who needn't wait until they have lost
	void ShowGameOver(); // for a game that shows an end of its own first, after StopRound: EndRun does all of it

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

	Ref<InGameScoreUI> m_Score;
	bool m_IsGoingToCollectionScreen = false;

private:
	static void OnGameCompleteTelemetryEvent(const Engine::Parameters& parameters);

	Ref<SceneObject> m_HomeButton, m_Gesture;
	bool m_IsRunning = false;
	int m_FirstStep = 0; // of physics
	glm::vec2 m_PlayPlace{0}; // pixels
	float m_LastTime = 0;
	Tween m_GameOver;

	FIELDS(m_HomeButton, m_Gesture, m_Score)
};

// A game that is seen by a camera of its own, with an OwnCamera.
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

}

/*
 * Runs a mini-game between its start screen and its game-over screen. GainFocus starts a round
 * when the player comes from the start screen, and leads back there after the game-over screen.
 * EndRun stops the round, keeps the score and brings the game-over screen, at once or after a
 * delay. Whatever the screens need to know travels in the parameters. CustomCameraView tags a
 * camera before the rest of the view loads, and switches it off before the rest closes.
 */
#include "TrovaparkView.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/files/NumberText.h>
#include <game/frame/cameras/OwnCamera.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

using Radaz::Flow::ActionNode;
using Radaz::Flow::FlowManager;
using Radaz::UI::Components::UIButton;
using Sessions::QZKSession;
using Transitions::SceneTransitionManager;

namespace { constexpr float PlayedAgainWithin = 1, PlayWidth = 0.3f; } // seconds, and of the picture's width

void TrovaparkView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	Telemetry::EnterMiniGame();
	FlowManager::Instance().BackButtonReleased.Add(this, &TrovaparkView::CloseToMainMenu);
	if (m_HomeButton) m_HomeButton->GetBelow<UIButton>(true)->ButtonFiredResponse.Add(this, &TrovaparkView::CloseToMainMenu);
	if (QZKSession::IsFirstRound()) DisableHomeButton(); // everybody plays a first round to its end
}

void TrovaparkView::GainFocus(const SharedParameters& parameters)
{
	View::GainFocus(parameters);
	// OnViewLoaded has subscribed already, and focus can come more than once. Removing first
	// leaves a single subscription, so one press of the back button triggers one closing.
	FlowManager::Instance().BackButtonReleased.RemoveAllOf(this);
	FlowManager::Instance().BackButtonReleased.Add(this, &TrovaparkView::CloseToMainMenu);
	if (GetParameter(PAID, false) || !QZKSession::IsFirstRound()) EnableHomeButton();
	if (CameFrom(START_GAME_VIEW)) HapticFeedbackGenerator::PrewarmInstance();
	if (m_HomeButton) m_HomeButton->SetActive(true);
	m_IsGoingToCollectionScreen = GetParameter(ActionNode::ActionParam) == GO_TO_COLLECTION;
	if (m_IsGoingToCollectionScreen) GoToCollectionScreen();
	else if (CameFrom(START_GAME_VIEW)) StartRound();
	// From the game-over screen the way leads through a reset to the start screen again; a view
	// without a game key stays as it is.
	if (!GameKey() || !CameFrom(GAME_OVER_VIEW)) return;
	ResetRound();
	GoToStartGameView(parameters);
}

void TrovaparkView::LoseFocus(const SharedParameters& parameters)
{
	if (m_HomeButton && FlowManager::Instance().LastUsedActionKey == GO_TO_GAME_OVER)
	{
		parameters->Set(DISABLE_HOME_BUTTON_DELEGATE_PARAMETER, Callback<>(this, &TrovaparkView::HideHomeButton));
		parameters->Set(SEQUENCE_START_DELAY, GetGameOverSequenceStartDelay());
	}
	View::LoseFocus(parameters);
	if (FlowManager::Instance().LastUsedActionKey == GO_TO_GAME_OVER) OnGameCompleteTelemetryEvent(*parameters);
}

void TrovaparkView::OnGameCompleteTelemetryEvent(const Engine::Parameters& parameters)
{
	const auto* game = parameters.Get(GAME_KEY);
	if (!game) return Log::Warning("Parameters do not contain game ID");
	// Both score keys are named SCORE, so asking by name finds whole and fractional scores alike.
	// A level is what brings an index and neither of them.
	const bool isLevel = !parameters.Has(SCORE.Name) && parameters.Has(LEVEL_INDEX_PARAMETER);
	const std::string score = parameters.Has(FLOAT_SCORE) ? NumberText(parameters.Get(FLOAT_SCORE)) : std::to_string(parameters.Get(isLevel ? LEVEL_INDEX_PARAMETER : SCORE));
	// For a level "best" means completed; for a score it means that the manager names this game as
	// the one with the new high score.
	const bool isBest = isLevel ? parameters.Get(LEVEL_COMPLETE_PARAMETER) : HighScoreManager::Instance().NewHighScoreGame == game;
	Telemetry::CompletedMiniGame(*game, score, isBest, parameters.Get(EXTRA_PARAMETER));
}

void TrovaparkView::StartClosingSequence()
{
	// Stops the round first, so that a delayed game-over screen can't come up while the picture is
	// being hidden. The base class goes on from the callback.
	StopRound();
	SceneTransitionManager::Instance().HideScreenHex({this, [this] { View::StartClosingSequence(); }});
}

void TrovaparkView::OnViewClosed()
{
	View::OnViewClosed();
	FlowManager::Instance().BackButtonReleased.RemoveAllOf(this);
}

void TrovaparkView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Remove(ActionNode::FromParam); // these are about the way here, and the start screen gets its own
	parameters->Remove(ActionNode::ActionParam);
	// A view without a game key leaves the one in the parameters alone, and the color below
	// follows whichever is there by then.
	if (GameKey()) parameters->Set(GAME_KEY, GameKey());
	if (const auto* game = parameters->Get(GAME_KEY)) SceneTransitionManager::Instance().SetColor(eGames::GetStageColor(*game));
	parameters->Set(START_GAME_STATE, GetStartGameState());
	parameters->Set(START_GAME_BUTTON_ACTION_STATE, GetStartGameButtonActionState());
	parameters->Set(ADDITIVE_UI, Ref<SceneObject>(GetAdditiveUI()));
	// Set even when it is empty: the same parameters may still hold a gesture from before, which a
	// player with points shall not see.
	parameters->Set(GESTURE, m_Gesture && IsBeginner() ? m_Gesture : Ref<SceneObject>());
	FlowManager::Instance().TriggerAction(GO_TO_START_GAME, parameters);
}

void TrovaparkView::KeepBest(int score)
{
	auto& scores = HighScoreManager::Instance();
	// The stored score is cut to a whole number: with 12.7 stored, 12 isn't saved and 13 is.
	// GameKey must not be null here.
	if (score > TruncateToInt(scores.LoadHighScore(*GameKey()))) scores.Save(*GameKey(), score);
}

void TrovaparkView::StartRound()
{
	m_FirstStep = Time::PhysicsStepCount();
	m_PlayPlace = Touches::PointerPosition();
	m_IsRunning = true;
}

bool TrovaparkView::IsPlayPressedAgain() const
{
	if (!m_IsRunning || RunTime() >= PlayedAgainWithin) return false;
	const float pictureWidth = Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle().width;
	// Half the width counts to each side: in a picture 1000 pixels wide the pointer must be less
	// than 150 pixels from where it was when the round began.
	return glm::distance(Touches::PointerPosition(), m_PlayPlace) < PlayWidth / 2 * pictureWidth;
}

void TrovaparkView::StopRound()
{
	// Must be read while m_IsRunning still holds, or RunTime would give back the old m_LastTime. A
	// second call changes nothing, as it then writes m_LastTime onto itself.
	m_LastTime = RunTime();
	m_IsRunning = false;
	m_GameOver.Kill(); // the player has gone home before it came
}

void TrovaparkView::ResetRound()
{
	m_LastTime = 0;
	if (m_Score) m_Score->UpdateScore(0);
}

// Steps since StartRound times the length of a step: 150 steps of 0.02 s make 3 s. After StopRound
// it stays at the last value.
float TrovaparkView::RunTime() const { return m_IsRunning ? float(Time::PhysicsStepCount() - m_FirstStep) * Time::PhysicsStep() : m_LastTime; }

void TrovaparkView::AddScore(int points) { if (m_IsRunning) m_Score->UpdateScore(CurrentScore() + points); }

void TrovaparkView::EndRun(float gameOverAfter)
{
	if (!m_IsRunning) return;
	StopRound();
	KeepBest(CurrentScore()); // also for who doesn't wait for the screen
	// Has to follow StopRound, which kills m_GameOver. If the view closes during the delay,
	// StartClosingSequence calls StopRound again and the screen doesn't come.
	if (gameOverAfter > 0) m_GameOver = Tween::Delay(this, gameOverAfter, [this] { ShowGameOver(); });
	else ShowGameOver();
}

void TrovaparkView::ShowGameOver()
{
	// After EndRun this saves nothing unless the score has grown since; it is needed by games that
	// call ShowGameOver themselves.
	KeepBest(CurrentScore());
	GoToGameOverView(Parameters::Make({{SCORE, CurrentScore()}, {GAME_KEY, GameKey()}}));
}

bool TrovaparkView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) <= 0; }

// Whoever is just pressing the home button gets there, however slow he is. A thumb that rests on it while others play doesn't.
void TrovaparkView::GoToGameOverView(const SharedParameters& parameters)
{
	UIButton* home = m_HomeButton ? m_HomeButton->GetBelow<UIButton>(true) : nullptr;
	// The touch that the button holds must be the very one that is the pointer. A finger on the
	// button while another is the pointer doesn't count.
	const bool isPressed = home && home->IsHeldDown() && Touches::IsPointerDown() && home->TouchHandler()->Holds(Touches::Pointer()->id);
	if (isPressed) home->OnButtonFire();
	else FlowManager::Instance().TriggerAction(GO_TO_GAME_OVER, parameters);
}

void TrovaparkView::CloseToMainMenu() { FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE_TO_MAIN_MENU); }
bool TrovaparkView::CameFrom(std::string_view viewKey) { return FlowManager::Instance().LastActiveViewKey == viewKey; }

bool TrovaparkView::GetMouseButton() const { return FlowManager::Instance().CurrentView() == this && Touches::IsPointerDown(); }
bool TrovaparkView::GetMouseButtonDown() const { return FlowManager::Instance().CurrentView() == this && Touches::WasPointerPressed(); }
bool TrovaparkView::GetMouseButtonUp() const { return FlowManager::Instance().CurrentView() == this && Touches::WasPointerReleased(); }

void TrovaparkView::EnableHomeButton()
{
	if (m_HomeButton) m_HomeButton->GetBelow<UIButton>(true)->SetEnabled(true);
}

void TrovaparkView::DisableHomeButton()
{
	if (m_HomeButton) m_HomeButton->GetBelow<UIButton>(true)->SetEnabled(false);
}

void TrovaparkView::HideHomeButton()
{
	if (m_HomeButton) m_HomeButton->SetActive(false);
}

void CustomCameraView::OnViewLoaded(const SharedParameters& parameters)
{
	InitializeCamera();
	TrovaparkView::OnViewLoaded(parameters);
}

void CustomCameraView::OnViewClosed()
{
	CleanupCamera();
	TrovaparkView::OnViewClosed();
}

void CustomCameraView::InitializeCamera()
{
	// A camera that brings an OwnCamera from its scene keeps it; a second one is never added here.
	if (!m_Camera->Get<OwnCamera>()) m_Camera->Add<OwnCamera>();
	m_Camera->Need<OwnCamera>().SetTag(CameraTag());
}

void CustomCameraView::CleanupCamera() { m_Camera->Need<OwnCamera>().SetEnabled(false); }

}

/*
 * Leads from the end of a round to the state that shows its result. Initialize has to come first,
 * since it settles the game, the kind of ending and the score that everything later reads.
 * StartSequence then lets the game's own sequencer play, if there is one, and fills the picture
 * with the overlay. Only when that is full is the game hidden and a state made current. The next
 * button runs beside this on its own tweens, so it can be pressed whether or not the state has
 * finished.
 */
#include "GameOverContext.h"
#include "GameOverState.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/effects/Glitches.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverContext)

using Radaz::Audio::AudioManager;
using Radaz::Cameras::CameraManager;
using Radaz::Flow::FlowManager;
using Radaz::UI::Components::ButtonFace;
using Radaz::UI::Components::ButtonLook;
using Sessions::eSessionSteps;
using Sessions::QZKSession;

namespace
{

constexpr const char* HEX_SHADER_FILL_KEY = "_FillRatio";
constexpr const char* PLAY_BUTTON_KEY = "UI_PLAY_BTN_01";
constexpr const char* REPLAY_BUTTON_KEY = "UI_PLAY_BTN_02";
constexpr float GAME_OVER_VO_COOLDOWN_TIME = 60;
constexpr float GAME_OVERLAY_FILL_TIME = 0.5f;
constexpr float ButtonTime = 0.4f;
constexpr float PlayersGoOnTime = 1; // before they notice that the round is over
constexpr float BreathTime = 0.6f; // in, and the same again out
constexpr float POST_FTUX_BUTTON_SCALE = 1.365f;
constexpr glm::vec3 POST_FTUX_HOME_BUTTON_POSITION{-180, 0, 0}, NextPositionBesideLeaderboard{115, 0, 0};
constexpr glm::vec3 FirstHomePosition{-99, 0, 0}, FirstNextPosition{74, 0, 0}; // as long as home is where a new player has to go
constexpr float FirstNextScale = 0.75f;
constexpr float HouseTime = 5; // seconds until he speaks of the little house, which hops so that it is found
constexpr int HouseHops = 5;
constexpr float StageTime = 0.3f; // until its colour covers the hexagons

}

void GameOverContext::OnWake()
{
	Context::OnWake();
	m_HomeButton->ButtonFiredResponse.Add(this, &GameOverContext::GoHome);
}

void GameOverContext::OnFrame()
{
	Context::OnFrame();
	m_MusicTimer.Update();
}

void GameOverContext::OnDestroy()
{
	// Lets go of the GUI camera claim, which is still held if the screen goes after the fill.
	ShowGame(true);
	Context::OnDestroy();
}

void GameOverContext::Initialize(const SharedParameters& parameters, Callback<> closeButtonFired)
{
	m_CloseButtonFired = std::move(closeButtonFired);
	m_ActiveSequencer = parameters->Get(TrovaparkView::UNLOCK_SEQUENCE_PARAMETER);
	if (m_ActiveSequencer)
	{
		m_ActiveSequencer->Owner().SetParent(m_GameSpecificSequencerAnchor, Keep::World);
		m_ActiveSequencer->Owner().SetLocalPosition({0, 0, 0});
	}
	m_SequenceStartDelay = parameters->Get(TrovaparkView::SEQUENCE_START_DELAY, m_SequenceStartDelay);
	m_GameId = parameters->Get(TrovaparkView::GAME_KEY);
	if (!m_GameId)
	{
		m_GameId = &eGames::ZUZIVI_VEDUZ;
		Log::Warning("Did not pass a Game ID for the Game Over Payoff");
	}
	m_GameOverState = parameters->Get(TrovaparkView::GAME_OVER_STATE, &eGameOverState::SCORE);
	// FindScore may also turn m_GameOverState into HIGH_SCORE, so it has to run before isLevel and
	// goesOn are worked out.
	const int score = FindScore(*parameters);

	const bool isLevel = m_GameOverState == &eGameOverState::LEVEL || m_GameOverState == &eGameOverState::LEVEL_FAILED;
	m_ScoreAnchor->SetActive(!isLevel);
	m_ScoreTextAnchor->SetActive(!isLevel);
	const Color color = eGames::GetStageColor(*m_GameId);
	m_GameOverlay->OwnMaterial()->SetColor(color);
	m_StageColor->SetColor(color);
	if (!isLevel) OfferLeaderboard(score);
	TellOfTheWayHome();
	// All states are told, as none is current before the fill is complete. This has to follow
	// OfferLeaderboard, because GameOverHighScoreState already asks IsRankUp here.
	for (const auto& state : States) if (auto* gameOver = dynamic_cast<GameOver::GameOverState*>(state.Get())) gameOver->Initialize(*m_GameOverState, score);

	const bool goesOn = m_GameOverState == &eGameOverState::LEVEL;
	auto& look = m_NextButton->Need<ButtonLook>();
	// Only a completed level leads on. A failed one gets the replay icon, but shares the level's
	// text key.
	look.SetIcon(goesOn ? "next" : "replay");
	look.SetKey(isLevel ? PLAY_BUTTON_KEY : REPLAY_BUTTON_KEY);
	m_NextButton->Owner().SetLocalScale(0);
	m_NextButton->Owner().SetActive(false); // or a finger would find it before the eye does
	m_NextButton->ButtonDownResponse.Add(this, &GameOverContext::OnFreeNextButtonFired);
	m_HomeButtonTransform->SetLocalScale(0);
	// An ad is fetched ahead only where the button repeats the round or level, not where it goes
	// on to the next.
	if (!goesOn) Radaz::Advertising::Helpers::AdvertisementHelper::PreloadAdvertisement(REPLAY_AD_LOCATION, false);
	// What follows is for new players only. It stands last so that its positions win over those
	// OfferLeaderboard may have set.
	if (!QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_5_PART_2)) return;
	m_NextButtonScale = FirstNextScale;
	m_NextButton->Owner().SetLocalPosition(FirstNextPosition);
	m_HomeButtonTransform->SetLocalPosition(FirstHomePosition);
}

// Either he sees at once how he has climbed, or there is a button to look how he stands.
void GameOverContext::OfferLeaderboard(int score)
{
	m_Leaderboard->Initialize(*m_GameId, score);
	// IsRankUp is asked only after the leaderboard has been given the game and score above.
	if (m_Leaderboard->IsRankUp() || !LeaderboardToggle::CanBeOffered()) return;
	m_LeaderboardToggle->Offer(*m_GameId, score);
	m_LeaderboardToggle->WaitForOthers();
	m_LeaderboardToggle->Button().SetLocalScale(0);
	m_HomeButton->Owner().GetBelow<ButtonFace>()->SetForm("ui/twin", "left"); // the leaderboard's has the other half
	m_HomeButton->Need<ButtonLook>().SetColor("left");
	m_HomeButtonTransform->SetLocalPosition(POST_FTUX_HOME_BUTTON_POSITION);
	m_NextButton->Owner().SetLocalPosition(NextPositionBesideLeaderboard);
}

int GameOverContext::FindScore(const Parameters& parameters)
{
	const auto& scores = HighScoreManager::Instance();
	// A new high score goes before anything in the parameters, whatever ending was passed; the
	// saved value is shown then, not the passed one.
	if (scores.NewHighScoreGame == m_GameId)
	{
		m_GameOverState = &eGameOverState::HIGH_SCORE;
		return TruncateToInt(scores.NewAllTimeBestGame == m_GameId ? scores.LoadAllTimeHighScore(*m_GameId) : scores.LoadHighScore(*m_GameId));
	}
	// The first one present wins: level number, level index, float score, and SCORE when none of
	// them is there. A float score of 12.9 is shown as 12.
	if (parameters.Has(TrovaparkView::LEVEL_NUMBER)) return parameters.Get(TrovaparkView::LEVEL_NUMBER);
	if (parameters.Has(TrovaparkView::LEVEL_INDEX_PARAMETER)) return parameters.Get(TrovaparkView::LEVEL_INDEX_PARAMETER);
	return parameters.Has(TrovaparkView::FLOAT_SCORE) ? TruncateToInt(parameters.Get(TrovaparkView::FLOAT_SCORE)) : parameters.Get(TrovaparkView::SCORE);
}

void GameOverContext::StartSequence()
{
	if (m_ActiveSequencer) m_ActiveSequencer->StartPayoffSequence({}, {this, &GameOverContext::OnGameSpecificSequenceComplete});
	else OnGameSpecificSequenceComplete();
}

void GameOverContext::OnGameSpecificSequenceComplete()
{
	if (m_HexFillShader) m_GameOverlay->OwnMaterial()->SetShader(m_HexFillShader);
	Tween::Float(m_GameOverlay->OwnMaterial(), HEX_SHADER_FILL_KEY, 1, GAME_OVERLAY_FILL_TIME).Ease(Ease::Linear).After(m_SequenceStartDelay)
		.OnBegin(this, &GameOverContext::OnBackgroundFillBegins).OnComplete(this, &GameOverContext::OnBackgroundFillComplete);
	// The button waits as long as the fill does, so both begin together. With a delay of 1 s the
	// fill runs until 1.5 s, the button has grown at 1.4 s and takes presses from 2 s on.
	Sequence(&m_NextButton->Owner()).Append(Tween::Scale(&m_NextButton->Owner(), m_NextButtonScale, ButtonTime).Ease(Ease::OutBack).After(m_SequenceStartDelay)
		.OnBegin(this, &GameOverContext::ShowNextButton))
		.Call(this, &GameOverContext::Breathe);
}

void GameOverContext::ShowNextButton()
{
	m_NextButton->Owner().SetActive(true);
	// The button is seen growing, but without its collider it can't be hit until PlayersGoOnTime
	// is over.
	m_NextButton->Need<Collider3D>().SetEnabled(false);
	Tween::Delay(this, PlayersGoOnTime, [this] { m_NextButton->Need<Collider3D>().SetEnabled(true); });
}

// Called at the end of the growing sequence, because both tweens change the same scale and would
// fight over it. It swings between the button's own scale and 3.5 % more, without end.
void GameOverContext::Breathe()
{
	Tween::Scale(&m_NextButton->Owner(), m_NextButtonScale * 1.035f, BreathTime).Ease(Ease::InOutSine).Loops(-1, LoopMode::YoYo);
}

void GameOverContext::OnBackgroundFillBegins()
{
	m_GameOverlay->SetEnabled(true); // empty, it would cost as much as full
	auto& audio = AudioManager::Instance();
	audio.SetMusicAsLooping(false);
	audio.PlayMusic(m_PayoffStartSFX, false);
	// Runs as long as the tune, so that CloseView can tell whether it is still playing.
	if (m_PayoffStartSFX) m_MusicTimer.Start(m_PayoffStartSFX->Length());
}

void GameOverContext::OnBackgroundFillComplete()
{
	if (m_OnFillCompleteShader) m_GameOverlay->OwnMaterial()->SetShader(m_OnFillCompleteShader);
	ShowGame(false); // from here on it can't be seen, and needs no time
	m_Stage->SetTrigger("StageIn");
	// The overlay has to stay until the stage's colour lies over it, as the game behind is already
	// hidden.
	Tween::Delay(this, StageTime, [this] { m_GameOverlay->SetEnabled(false); });
	// A failed level is shown by the state for SCORE. m_GameOverState itself stays LEVEL_FAILED,
	// so LetHostSpeak has no line for it.
	SetCurrentState(m_GameOverState == &eGameOverState::LEVEL_FAILED ? eGameOverState::SCORE.Value() : m_GameOverState->Value());
	Tweens::Play(&m_LayoutBackground->Owner());
	m_LayoutBackground->Need<Flicker>().Begin();
	LetHostSpeak();
	if (m_LeaderboardToggle->Button().IsActive()) Tween::Scale(&m_LeaderboardToggle->Button(), 1, ButtonTime).Ease(Ease::OutBack).After(0.2f);
	Tween::Scale(m_HomeButtonTransform, POST_FTUX_BUTTON_SCALE, ButtonTime).Ease(Ease::OutBack).After(0.2f)
		.OnBegin(this, [this] { AudioManager::Instance().PlaySFX(m_ButtonsSFX); });
	// Twice as many loops as hops, since each hop goes up and back; the button so ends at its
	// usual scale. If the house is to be named at 105 s and the fill ends at 102 s, the hops wait
	// 3 s. If the moment is near or past, they wait 0.6 s, until the button has finished growing,
	// as both tweens change its scale.
	if (m_HouseIsNamedAt > 0)
		Tween::Scale(m_HomeButtonTransform, POST_FTUX_BUTTON_SCALE * 1.25f, 0.25f).Ease(Ease::InOutSine).Loops(HouseHops * 2, LoopMode::YoYo)
			.After(std::max(float(m_HouseIsNamedAt - Time::SinceStart()), 0.2f + ButtonTime));
}

// Silences all three sources: the leaderboard, the host's voice, and the current state if it is a
// GameOverState.
void GameOverContext::FallSilent()
{
	m_Leaderboard->FallSilent();
	Radaz::Audio::Voiceovers::VoiceoverManager::Instance().Stop();
	if (const auto* state = dynamic_cast<GameOver::GameOverState*>(CurrentState())) state->FallSilent();
}

// Once, after the very first round.
void GameOverContext::TellOfTheWayHome()
{
	constexpr const char* hasHeard = Sessions::FTUXSession1::SAVE_KEY_HAS_SEEN_S1S3_DIALOG;
	if (QZKSession::CurrentStep() != eSessionSteps::SESSION_1_STEP_3 || QZKSession::CurrentSession()->LoadValue(hasHeard, false)) return;
	// Noted before he speaks, so leaving the screen early doesn't bring the line back after the
	// next round.
	QZKSession::CurrentSession()->SaveValue(hasHeard, true);
	Dialogue::DialogueManager::Instance().PlayHostVO(m_FirstHighScoreVOs);
	// Kept as a point in time, not a delay: he begins now, while the hops are only planned once
	// the fill is complete.
	m_HouseIsNamedAt = Time::SinceStart() + HouseTime;
}

void GameOverContext::LetHostSpeak() const
{
	auto& dialogue = Dialogue::DialogueManager::Instance();
	// Stands before the question about rivals, so a completed level is praised for new players
	// too.
	if (m_GameOverState == &eGameOverState::LEVEL) dialogue.PlayHostVO(m_LevelCompleteVo);
	if (!QZKSession::KnowsRivals()) return; // he has other things to tell
	if (m_GameOverState == &eGameOverState::SCORE) dialogue.PlayHostVO(m_GameOverVOs, {}, false, GAME_OVER_VO_COOLDOWN_TIME);
	// With a rank-up no high-score line is played from here. Otherwise an all-time best goes
	// before a season best.
	if (m_GameOverState != &eGameOverState::HIGH_SCORE || IsRankUp()) return;
	dialogue.PlayHostVO(HighScoreManager::Instance().NewAllTimeBestGame == m_GameId ? m_HighScoreVOs : m_SeasonBestVOs);
}

void GameOverContext::ShowGame(bool isShown)
{
	// Showing the game replaces the held claim with an empty one; hiding it holds a claim for as
	// long as the member keeps it.
	m_GUICameraAlone = isShown ? Claim() : CameraManager::ClaimGUICameraAlone();
}

void GameOverContext::OnFreeNextButtonFired()
{
	m_NextButton->ButtonDownResponse.RemoveAllOf(this);
	AudioManager::Instance().PlaySFX(m_RestartButtonSFX);
	// The callback is taken out of the member before it runs, so it is called once at most and the
	// member is already empty if the call leads back here.
	std::exchange(m_CloseButtonFired, {})();
}

void GameOverContext::GoHome() { FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE_TO_MAIN_MENU); }

void GameOverContext::CloseView()
{
	if (auto* state = dynamic_cast<GameOver::GameOverState*>(CurrentState())) state->OnViewClosed();
	// Music is stopped only while this round's tune still runs; after that, whatever plays is left
	// alone.
	if (!m_MusicTimer.IsDone()) AudioManager::Instance().StopMusic(false);
}

}

#include "MainMenuContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/PerRun.h>
#include <game/frame/stage/PopIn.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MainMenuContext)
REGISTER(MainMenuState)

TYPE_SAFE_VALUE(eMainMenuStateId, START_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, LOGO_TRANSITION_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, SHOW_WHEEL_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_STAGE_INTRO)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_NEW_PLAYER)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_RETURN_FROM_FIRST_GAME)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_FIRST_TIX_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_LEADERBOARD_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, NEW_SEASON_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, OLD_GAME_OUTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, NEW_GAME_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, RATE_THIS_APP_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, MARKETING_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, INTERNET_REACHABILITY_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, IDLE_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, VOTING_STATE)

using Dialogue::DialogueManager;
using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Radaz::TouchInput::TouchManager;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace
{

constexpr float JoyTime = 1.5f;    // seconds, of the host
constexpr float FocusWay = 190;    // units that the camera comes nearer
constexpr float FocusTime = 0.6f;
constexpr float NightStrength = 0.75f;
constexpr float DaisTime = 0.2f;
constexpr float VoteHintDistance = 600; // seconds; what is heard every time is soon heard by nobody
PerRun<bool> s_IsNewLaunch{true};

bool IsOnline() { return Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable(); }

}

void MainMenuContext::OnWake()
{
	FlowContext::OnWake();
	const bool knowsAnother = QZKSession::CurrentStep() == Step::SESSION_4_STEP_1 || GameScheduleService::KnowsSeason();
	const bool isNew = GameScheduleService::IsNewSeason(); // the answer is yes only once
	if (isNew) Leaderboards::LeaderboardService::OnNewSeasonStart();
	m_IsNewSeason = isNew && QZKSession::HasGoneLive() && knowsAnother && IsOnline();
}

void MainMenuContext::OnDestroy() { if (!DialogueManager::IsInstanceNull()) DialogueManager::Instance().HideImmediate(); }

void MainMenuContext::Initialize(const SharedParameters& parameters)
{
	m_AnchorHeight = m_WheelAnchor->LocalPosition().y;
	m_DrumHeight = m_Drum->LocalPosition().y;
	m_CameraPlace = m_Camera->LocalPosition().z;
	LookForNews();
	m_WelcomeBackMessage = Welcome(*parameters);
	m_WheelComesSpinning = std::exchange(*s_IsNewLaunch, false) && !m_OldGame && !m_NewGame;
	FlowContext::Initialize(parameters);
	SlideWheel(m_WheelOffScreenPosition, {});
	Tweens::Complete(m_WheelAnchor);
	Tweens::Complete(m_Drum);
	SetWheelSeen(false);
	WheelTouchToggle(false);
}

void MainMenuContext::LookForNews()
{
	const Step& step = QZKSession::CurrentStep();
	m_FirstDay = step == Step::SESSION_2_STEP_1 ? 2 : step == Step::SESSION_3_STEP_1 ? 3 : 0;
	const eGames* newGame = GameScheduleService::AreNewGamesIncoming() ? GameScheduleService::GetNewGame() : nullptr;
	if (IsOnline() && newGame && m_Scroller->HasGame(*newGame)) m_NewGame = newGame;
	if (IsOnline()) m_OldGame = GameScheduleService::GameToRemove();
	if (m_FirstDay != 0) QZKSession::GoToNextStep();
}

eWelcomeBack MainMenuContext::Welcome(const Parameters& parameters) const
{
	const Step& step = QZKSession::CurrentStep();
	if (m_IsNewSeason || m_OldGame || m_NewGame || step == Step::SESSION_1_STEP_1 || step == Step::SESSION_1_STEP_4 || step == Step::SESSION_1_STEP_5_PART_1) return eWelcomeBack::NONE;
	if (const auto message = parameters.Get(FlowConstants::Parameters::WELCOME_BACK_MSG, eWelcomeBack::NONE); message != eWelcomeBack::NONE) return message;
	if (*s_IsNewLaunch) return eWelcomeBack::LAUNCH;
	const bool canVote = step == Step::ALL_SESSIONS_COMPLETE && !GameScheduleService::GetCurrentVoteGames().empty() && GameScheduleService::CanVote();
	return canVote ? eWelcomeBack::VOTE : eWelcomeBack::NONE;
}

void MainMenuContext::StartFlow()
{
	SetIsTouchable(false); // until the player's turn
	FlowContext::StartFlow();
}

// ---- the stage ----

void MainMenuContext::SlideWheel(float height, const Callback<>& onDone)
{
	Tweens::Kill(m_WheelAnchor);
	Tweens::Kill(m_Drum);
	Tween::MoveLocal(m_Drum, Axis::Y, m_DrumHeight + height, m_WheelRevealSpeed);
	Tween::MoveLocal(m_WheelAnchor, Axis::Y, m_AnchorHeight + height, m_WheelRevealSpeed).OnComplete(onDone);
}

void MainMenuContext::SetWheelSeen(bool isSeen)
{
	m_WheelAnchor->SetActive(isSeen);
	m_Drum->SetActive(isSeen);
	m_Lid->SetActive(!isSeen);
}

void MainMenuContext::SlideInWheel(const Callback<>& onDone, bool enableTouch)
{
	m_IsWheelIn = true;
	SetWheelSeen(true);
	WheelTouchToggle(enableTouch);
	AudioManager::Instance().PlaySFX("show/wheel_in");
	if (std::exchange(m_WheelComesSpinning, false)) m_Scroller->SpinIn();
	SlideWheel(0, {this, [this, onDone]
	{
		if (m_Scroller->IsResting()) m_Scroller->Wake();
		onDone();
	}});
}

void MainMenuContext::SlideOutWheel(const Callback<>& onDone)
{
	if (!std::exchange(m_IsWheelIn, false)) return onDone();
	WheelTouchToggle(false);
	m_Scroller->Sleep();
	AudioManager::Instance().PlaySFX("show/wheel_out");
	SlideWheel(m_WheelOffScreenPosition, {this, [this, onDone]
	{
		SetWheelSeen(false);
		onDone();
	}});
}

void MainMenuContext::WheelTouchToggle(bool isEnabled)
{
	m_Scroller->EnableTileTouch(isEnabled);
	m_WheelTouch->SetActive(isEnabled);
}

void MainMenuContext::FocusStage(const Callback<>& onDone)
{
	AudioManager::Instance().PlaySFX("show/podium");
	Tweens::Kill(m_Camera);
	Tween::MoveLocal(m_Camera, Axis::Z, m_CameraPlace + FocusWay, FocusTime).Ease(Ease::InOutQuad).OnComplete(onDone);
}

void MainMenuContext::DeFocusStage()
{
	Tweens::Kill(m_Camera);
	Tween::MoveLocal(m_Camera, Axis::Z, m_CameraPlace, FocusTime).Ease(Ease::InOutQuad);
}

void MainMenuContext::Darken(bool isDark, float seconds)
{
	m_Night->SetActive(true);
	Material* color = m_Night->Need<MeshRenderer>().OwnMaterial();
	Tweens::Kill(color);
	Tween::Alpha(color, isDark ? NightStrength : 0, seconds).OnComplete(m_Night, [this, isDark] { m_Night->SetActive(isDark); });
}

void MainMenuContext::ShowDais(bool isShown)
{
	for (SceneObject* part : m_Dais)
	{
		Tweens::Kill(part);
		Tween::Scale(part, isShown ? 1 : 0.01f, DaisTime).Ease(isShown ? Ease::OutBack : Ease::InQuad);
	}
}

// ---- what stands round the wheel ----

void MainMenuContext::SetShown(SceneObject& object, bool isShown)
{
	if (isShown) object.Need<PopIn>().Return();
	else if (object.IsActive()) object.Need<PopIn>().Leave();
}

void MainMenuContext::ShowTixButton()
{
	if (!QZKSession::IsCurrentStepBefore(Step::SESSION_1_STEP_5_PART_1) && !GameScheduleService::IsShowingAllGames()) SetShown(m_EnergyBar->Owner(), true);
}

void MainMenuContext::ShowNameButton()
{
	if (QZKSession::IsCurrentStepBefore(Step::SESSION_1_STEP_5_PART_1)) return;
	m_ShowsName->SetActive(false);
	SetShown(*m_NameButton, true);
	m_NameButton->Need<Radaz::UI::Components::UIButton>().SetEnabled(GameScheduleService::IsShowingAllGames()); // there is no first day then, which would ask for a name
}

void MainMenuContext::ShowVoteButton()
{
	const bool isKnown = !GameScheduleService::IsShowingAllGames() && QZKSession::HasGoneLive() && !QZKSession::IsCurrentStepBefore(Step::SESSION_4_STEP_3);
	if (isKnown && !GameScheduleService::GetCurrentVoteGames().empty()) SetShown(m_VoteButton->Owner(), true);
}

void MainMenuContext::ShowStageOnly(bool isOnly)
{
	m_Host->Owner().SetActive(!isOnly);
	if (!isOnly) return; // the player's turn brings back the rest
	HideTixButton();
	HideNameButton();
	HideVoteButton();
}

// ---- the host and the audience ----

void MainMenuContext::Talk(const Dialogue::DialogueSequence& sequence, const Callback<>& onHidden)
{
	DialogueManager& dialogue = DialogueManager::Instance();
	if (dialogue.IsShown()) dialogue.HideImmediate(); // what he says now is more important
	m_Talk = {&sequence, onHidden};
	if (m_IsInterrupted) return; // what somebody waits for is said as soon as nothing lies over the menu
	const bool comesForward = sequence.TextBoxType() == Dialogue::eTextBoxType::BIG;
	if (comesForward) ShowHostInFront(true);
	const auto turnTouchesOn = [this, isAwaited = bool(onHidden)]
	{
		SetIsTouchable(true);
		if (isAwaited) DialogueManager::Instance().ToggleFullscreenButton(true); // a tap leads on
	};
	const auto onEnd = [this, comesForward]
	{
		if (comesForward) ShowHostInFront(false);
		if (!m_IsInterrupted) std::exchange(m_Talk, {}).onHidden();
	};
	dialogue.Show(sequence, {.OnShown = {this, turnTouchesOn}, .OnHidden = {this, onEnd}}, comesForward);
}

// He has a little stage of his own there.
void MainMenuContext::ShowHostInFront(bool isInFront)
{
	if (!isInFront) Host::HostManager::Hide();
	m_Host->Owner().SetActive(!isInFront);
	ShowDais(!isInFront);
}

void MainMenuContext::SetIsTouchable(bool isTouchable)
{
	m_IsTouchable = isTouchable;
	UpdateTouches();
}

void MainMenuContext::UpdateTouches() { m_TouchesOff = m_IsTouchable || m_IsInterrupted ? Claim() : TouchManager::ClaimTouchesOff(); }

void MainMenuContext::Interrupt()
{
	m_IsInterrupted = true;
	UpdateTouches();
	DialogueManager::Instance().HideImmediate();
}

void MainMenuContext::Resume()
{
	m_IsInterrupted = false;
	UpdateTouches();
	if (const HostTalk talk = std::exchange(m_Talk, {}); talk.onHidden) Talk(*talk.sequence, talk.onHidden);
}

void MainMenuContext::PlayCrowdCheer()
{
	AudioManager::Instance().PlaySFX("show/cheer");
	m_Crowd->Cheer(1);
}

void MainMenuContext::GetExcited()
{
	Tweens::Kill(m_Host);
	m_Host->SetTrigger("Excited");
	m_LightSticks->SetActive(true);
}

void MainMenuContext::OnSpin()
{
	AudioManager::Instance().PlaySFX("show/crowd_ooh");
	GetExcited();
}

void MainMenuContext::OnSpinEnded()
{
	PlayCrowdCheer();
	Tween::Delay(m_Host, JoyTime, {this, &MainMenuContext::CalmDown});
}

void MainMenuContext::CalmDown()
{
	m_Host->SetTrigger("AtTheDesk");
	m_LightSticks->SetActive(false);
}

void MainMenuContext::ThrowConfetti()
{
	m_Confetti->SetActive(false); // so that it can be thrown again
	m_Confetti->SetActive(true);
}

void MainMenuContext::Celebrate(float gridTime)
{
	GetExcited();
	OnSpinEnded();
	BlastGrid(gridTime);
}

void MainMenuContext::OnIdleStateStarted()
{
	SetIsTouchable(true);
	const eWelcomeBack message = std::exchange(m_WelcomeBackMessage, eWelcomeBack::NONE);
	if (message == eWelcomeBack::LAUNCH) Talk(*m_LaunchDialogue);
	if (message == eWelcomeBack::VOTE) DialogueManager::Instance().PlayHostVO(m_VotingHintsVO, {}, false, VoteHintDistance);
}

}

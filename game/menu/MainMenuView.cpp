#include "MainMenuView.h"
#include "DebugMenu.h"
#include "MainMenuContext.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <game/frame/cameras/OwnCamera.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/audio/TrovaparkAudioManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MainMenuView)

using GameSchedule::GameScheduleService;
using Radaz::Advertising::Helpers::AdvertisementHelper;
using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;
using Sessions::eSessionSteps;
using Sessions::FTUXSession2;
using Sessions::QZKSession;
using Transitions::SceneTransitionManager;

namespace
{

constexpr float AudienceUnderMusic = 0.315f; // of its volume after a round, when nothing else plays
PerRun<bool> s_IsNewLaunch{true};

// Where an ad could come, by the way that led here; empty: nowhere.
std::string AdLocation()
{
	constexpr std::array LaunchViews{"ADVERTISEMENT_INTRO_VIDEO", "DIALOG_PROMPT", "INTRO", "LANDING_PAGE", "NATIVE_MOVIE_PLAYER", "SPLASH"};
	const std::string& last = Radaz::Flow::FlowManager::Instance().LastActiveViewKey;
	if (std::find(LaunchViews.begin(), LaunchViews.end(), last) != LaunchViews.end()) return "Launch";
	if (last == "GAME_OVER_VIEW") return FlowConstants::HOME_BUTTON_GAME_OVER_AD_LOCATION;
	return last == "START_GAME_VIEW" || eGames::ALL_GAME_VIEWS.contains(last) ? FlowConstants::HOME_BUTTON_IN_GAME_AD_LOCATION : "";
}

// The next one of the first days, if it has come.
void BeginDay()
{
	QZKSession::RefreshSessionStatus();
	if (QZKSession::TimeUntilNextSession().count() <= 0) QZKSession::Tell(Sessions::FirstTime::NEXT_GAME_TOLD); // it is there already
}

}

// The day's show, before the wheel looks which games it has.
void MainMenuView::OnWake()
{
	View::OnWake();
	BeginDay();
	GameScheduleService::LookForOtherGames();
	m_Show = Today();
}

MainMenuView::Show MainMenuView::Today()
{
	const auto games = GameScheduleService::GetActiveGames(true);
	Show show{.games = {games.begin(), games.end()}};
	if (!QZKSession::HasGoneLive()) return show; // which has neither seasons nor votes yet
	show.season = GameScheduleService::GetCurrentSeasonStartDate();
	show.isLastVotingDay = GameScheduleService::IsLastVotingDay();
	return show;
}

void MainMenuView::OnAppFocus(bool hasFocus) { OnAppPause(!hasFocus); }

// Nothing changes while somebody looks, but whoever comes back on another day finds its show, once the last one's news have been told.
void MainMenuView::OnAppPause(bool isPaused)
{
	if (Need<MainMenuContext>().IsTellingNews()) return;
	if (isPaused) BeginDay();
	else ReloadIfOutdated();
}

bool MainMenuView::ReloadIfOutdated()
{
	BeginDay();
	m_IsOutdated = m_Show != Today();
	return m_IsOutdated && IsOnTop() && Radaz::Flow::FlowManager::Instance().TriggerAction("RELOAD");
}

bool MainMenuView::IsNewLaunch() { return *s_IsNewLaunch; }

bool MainMenuView::IsOnTop()
{
	const View* view = Radaz::Flow::FlowManager::Instance().CurrentView();
	return view && view->Name() == "MainMenu";
}

bool MainMenuView::IsNextGameAnnounced()
{
	const eSessionSteps& step = QZKSession::CurrentStep();
	if (step != eSessionSteps::SESSION_2_STEP_2) return step == eSessionSteps::SESSION_1_STEP_8;
	return QZKSession::CurrentSession()->LoadValue(FTUXSession2::SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2, 0) >= FTUXSession2::GamesPlayedBeforeStep2();
}

// When the app has been opened the new game, later what was played last; empty: the first.
std::string MainMenuView::GameToOpenOn()
{
	const eGames* newest = GameScheduleService::GetNewGame();
	const std::string usual = !IsNewLaunch() ? SaveManager::Instance().Load(SAVE_MANAGER_LAST_PLAYED_INDEX_KEY, std::string()) : newest ? newest->Value() : "";
	if (!IsNextGameAnnounced()) return usual;
	const eGames* coming = GameScheduleService::GetComingSoonGame();
	return coming ? coming->Value() : usual;
}

void MainMenuView::OnViewLoaded(const SharedParameters& parameters)
{
	AdvertisementHelper::PreloadAdvertisement("Launch", false);
	m_GameScroller->SnapToItem(GameToOpenOn());
	if (IsNextGameAnnounced()) QZKSession::Tell(Sessions::FirstTime::NEXT_GAME_SHOWN);
	View::OnViewLoaded(parameters);
	m_Show = Today(); // that may have begun the next of the first days
	m_IsOutdated = false;
	m_Camera->Need<OwnCamera>().SetTag(m_CameraTag);
	PlayMusic();
	*s_IsNewLaunch = false;
	Telemetry::EnterMainMenu();
	const auto& context = Need<MainMenuContext>();
	const std::string location = AdLocation();
	if (!context.OldGame() && !context.NewGame() && !location.empty()) AdvertisementHelper::ShowAdvertisement(location, 0, "", false);
}

void MainMenuView::CloseView(const SharedParameters& parameters)
{
	View::CloseView(parameters);
	Need<MenuHost>().Interrupt();
	Need<MainMenuContext>().SetEnabled(false); // nothing new begins behind the next screen
	AudioManager::Instance().StopLoopingSFX(AmbienceSfxTag, false); // the audience has time to grow quiet
	Telemetry::ExitMainMenu(m_GameScroller->LastPlayedGame() ? m_GameScroller->LastPlayedGame()->Value() : "");
}

void MainMenuView::PlayMusic()
{
	AudioManager& audio = AudioManager::Instance();
	AudioClip *tune = AudioManager::FindMusic(Music), *cheer = AudioManager::FindSFX("show/cheer");
	if (AudioClip* motif = AudioManager::FindMusic("tunes/motif"); motif && IsNewLaunch()) // once, and they cheer after it
	{
		TrovaparkAudioManager::Instance().PlayTwoMusic(motif, tune);
		TrovaparkAudioManager::Instance().PlayDelayedUISFX(cheer, motif->Length());
	}
	else
	{
		audio.PlayMusic(tune);
		audio.SetMusicAsLooping(true);
		audio.PlaySFX(cheer);
	}
	audio.PlayLoopingSFX(AmbienceSfxTag, "show/crowd_in", "show/crowd", "show/crowd_out", AudienceUnderMusic);
}

// What the player, or a developer, has chosen on what lay over the menu.
void MainMenuView::GainFocus(const SharedParameters& parameters)
{
	View::GainFocus(parameters);
	if (Radaz::Flow::FlowManager::Instance().LastActiveViewKey == "SETTINGS") Telemetry::EnterMainMenu();
	if (SceneTransitionManager::Instance().IsScreenHidden()) SceneTransitionManager::Instance().ShowScreenHex();
	if (HasParameter(DebugMenu::SELECTED_DEBUG_GAME)) FlowConstants::GoToGame(GetParameter(DebugMenu::SELECTED_DEBUG_GAME));
	else if (GetParameter(DebugMenu::LAUNCH_NAME_GENERATOR)) Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_NAME_GENERATOR_POPUP");
	else if (m_IsOutdated || GetParameter(DebugMenu::RELOAD_SCENE_PARAMETER)) Radaz::Flow::FlowManager::Instance().TriggerAction("RELOAD");
	else Need<MenuHost>().Resume();
}

void MainMenuView::LoseFocus(const SharedParameters& parameters)
{
	View::LoseFocus(parameters);
	Need<MenuHost>().Interrupt();
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey == "GO_TO_SETTINGS") Telemetry::ExitMainMenu(); // a way out of the menu like any other
}

void MainMenuView::StartOpeningSequence()
{
	SceneTransitionManager::Instance().ShowScreenFade({this, [this] { View::StartOpeningSequence(); }});
}

void MainMenuView::OnViewOpened()
{
	View::OnViewOpened();
	if (m_IsOutdated) Radaz::Flow::FlowManager::Instance().TriggerAction("RELOAD"); // another day has come while it opened
}

// The wheel has covered the screen already; other ways out haven't.
void MainMenuView::StartClosingSequence()
{
	Dialogue::DialogueManager::Instance().Hide();
	SceneTransitionManager::Instance().HideScreenFade({this, [this] { View::StartClosingSequence(); }}, GameScrollController::TRANSITION_TO_GAME_TIME);
}

void MainMenuView::OnViewClosed()
{
	if (const eGames* game = m_GameScroller->LastPlayedGame())
	{
		SaveManager::Instance().Save(SAVE_MANAGER_LAST_PLAYED_INDEX_KEY, game->Value());
		SaveManager::Instance().Save();
	}
	AudioManager::Instance().StopMusic();
	TrovaparkAudioManager::Instance().StopDelayedUISFX();
	View::OnViewClosed();
}

}

/*
 * A menu without lasting buttons: in every frame OnFrame calls ShowButton for each one, which
 * draws it, gives it the next place and tells whether it was pressed. Buttons act at once, or
 * change the page or level that the next frame shows. The view holds a pause while it is open and
 * leaves by the flow action CLOSE, whose parameters say what is to follow. DebugMenuButton is the
 * way in.
 */
#include "DebugMenu.h"
#include <Radaz.Authentication.Legacy/Device.h>
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Advertising/Debugging/AdvertisementConsole.h>
#include <Radaz.Downloads/Debug/DebugWindow.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/App.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/registry/eGames.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::DebugMenu
{

REGISTER(DebugMenuView)
REGISTER(DebugMenuButton)

using Energy::EnergyManager;
using Radaz::Core::CoreServices;
using Leaderboards::LeaderboardService;
using Radaz::Flow::FlowManager;
using Radaz::Networking::RadazInternetReachability;
using Radaz::Ntp::ValidatedTime;
using Radaz::Pausing::PauseManager;
using Radaz::TouchInput::TouchManager;
using Sessions::eSessionSteps;
using Sessions::QZKSession;

namespace { constexpr int Columns = 2, FewestRows = 16; }

void DebugMenuView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	// The pause lasts until OnViewClosed ends this claim.
	m_Pause = PauseManager::ClaimPause();
}

void DebugMenuView::OnViewClosed()
{
	View::OnViewClosed();
	m_Pause.End();
}

// Places are given in the order of the calls, so a button that is left out moves up all that
// follow. Number 5 comes into column 1 of row 2, both counted from 0. A call counts even if its
// result isn't used.
bool DebugMenuView::ShowButton(std::string_view text)
{
	const glm::vec2 size(float(Screen::Width()) / Columns, float(Screen::Height()) / float(m_Rows));
	const int number = m_Buttons++;
	return Overlay::Button(glm::vec2(number % Columns, number / Columns) * size, size - 2.f, text, size.y * 0.3f);
}

void DebugMenuView::OnFrame()
{
	// While the view is opening or closing nothing is drawn, so nothing can be pressed twice on
	// the way out.
	if (State() != Radaz::Flow::ViewStateId::Opened) return;
	// The number of rows follows from the buttons of the frame before, and the count starts again
	// at 0: 41 buttons make 21 rows, 10 leave it at 16. After a change of page the first frame
	// still has the old page's rows.
	m_Rows = std::max(FewestRows, (std::exchange(m_Buttons, 0) + Columns - 1) / Columns); // all of the last frame find a place
	if (ShowButton("Close")) Exit();
	const bool showsAll = Preferences::GetInt(SHOWS_ALL_GAMES, 0) == 1;
	if (ShowButton(showsAll ? "Wheel: all games" : "Wheel: games that can be played")) Preferences::SetInt(SHOWS_ALL_GAMES, !showsAll);
	// A copy, because buttons change m_Page while the frame is being built. The new page begins
	// with the next frame.
	const Page page = m_Page;
	// From the leaderboards, too, this leads to the games.
	if (ShowButton(page == Page::Games ? "Days, tickets, network..." : "Games...")) m_Page = page == Page::Games ? Page::Days : Page::Games;
	if (page == Page::Games) ShowGames();
	if (page == Page::Days) ShowDays();
	if (page == Page::Leaderboards) ShowLeaderboards();
}

void DebugMenuView::ShowGames()
{
	// Each press goes on to the next of 0, 1, 5, 10, 20, 40, 80, 160, and then to 0 again.
	if (ShowButton(m_Level == 0 ? "Level: the player's own" : fmt::format("Level: {}", m_Level))) m_Level = m_Level == 0 ? 1 : m_Level < 5 ? 5 : m_Level < 100 ? m_Level * 2 : 0;
	for (const std::string& game : eGames::ALL_GAMES) if (ShowButton(game)) GoToSelectedGame(game);
}

void DebugMenuView::ShowDays()
{
	if (ShowButton(DateText(ValidatedTime::Now(), "yyyy-MM-dd") + ": next day")) ValidatedTime::Travel(std::chrono::days(1));
	if (ShowButton("Next week")) ValidatedTime::Travel(std::chrono::days(7));
	// Rounded up to whole minutes, since the journey goes exactly this far: rounded down it could
	// end just before the next session.
	if (const auto left = std::chrono::ceil<std::chrono::minutes>(QZKSession::TimeUntilNextSession()); QZKSession::CurrentStep() == eSessionSteps::SESSION_COMPLETE)
		if (ShowButton(fmt::format("Session {} is over, next one in {} minutes: go there", QZKSession::DebugGetCurrentSession(), left.count()))) ValidatedTime::Travel(left);
	ShowTix();
	ShowNetwork();
	ShowDevice();
	if (ShowButton("Name: " + NameGeneration::NameGenerationService::GetSavedFullName())) FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Engine::Parameters::Make({{LAUNCH_NAME_GENERATOR, true}}));
	if (ShowButton("Leaderboards...")) m_Page = Page::Leaderboards;
	if (ShowButton("Downloads..."))
	{
		Radaz::Downloads::Debug::DebugWindow::Instance().Show();
		Exit();
	}
	if (ShowButton("Ads..."))
	{
		Radaz::Advertising::Debugging::AdvertisementConsole::Instance().Show();
		Exit();
	}
	// One button for each step, with the current one marked; a press sets that step directly.
	for (const auto* value : QZKSession::CurrentStep().Values())
	{
		const auto& step = static_cast<const eSessionSteps&>(*value);
		if (step == eSessionSteps::SESSION_COMPLETE || step == eSessionSteps::SESSION_1_STEP_6) continue; // nobody is ever there, or rests there
		if (ShowButton((step == QZKSession::CurrentStep() ? "> " : "") + step.Value())) QZKSession::DebugSetSessionStep(step);
	}
}

void DebugMenuView::ShowTix()
{
	const int most = EnergyManager::Config().MaximumEnergy, tix = EnergyManager::CurrentEnergy();
	if (ShowButton(fmt::format("Tickets: {}, fill up", tix))) EnergyManager::AddEnergy(most);
	if (ShowButton("No tickets")) EnergyManager::LoseEnergy(tix);
	// Taking away is adding a negative number here.
	for (const int energy : {5, -5}) if (ShowButton(fmt::format("{:+} tickets", energy))) EnergyManager::AddEnergy(energy);
}

void DebugMenuView::ShowNetwork()
{
	// Only a rate of exactly 1 counts as off. Anything below is shown as on, and a press then
	// raises it to 1.
	const bool isGone = RadazInternetReachability::FailRate() == 1;
	if (ShowButton(isGone ? "Network: off" : "Network: on")) RadazInternetReachability::SetFailRate(isGone ? 0 : 1);
}

// What documents and reports hold for internal devices counts at once.
void DebugMenuView::ShowDevice()
{
	using Radaz::Authentication::Legacy::Device;
	if (!ShowButton(Device::IsInternal() ? "Device: internal" : "Device: a player's")) return;
	Device::SetIsInternal(!Device::IsInternal());
	// The flag has to be set before the refresh, which would otherwise run with the old one.
	// Without a service only the flag changes.
	if (auto* service = CoreServices::Get<Radaz::Authentication::Services::IAuthenticationService>()) service->Refresh();
}

void DebugMenuView::ShowLeaderboards()
{
	const auto& games = eGames::HIGH_SCORE_GAMES;
	// Goes round the list: after the last game, or when none is chosen or found, comes the first.
	const auto next = [&]
	{
		const auto shown = m_SelectedGame ? std::ranges::find(games, m_SelectedGame->Value()) : games.end();
		return shown == games.end() || shown + 1 == games.end() ? games.begin() : shown + 1;
	};
	if (ShowButton(m_SelectedGame ? m_SelectedGame->Value() + ": next game" : "Choose a game")) m_SelectedGame = eGames::Find(*next());
	if (!m_SelectedGame) return;
	// The list begins below the last row of buttons, even a half-filled one: 4 buttons take 2
	// rows, which with 16 rows on a screen 1600 high puts the top at 200. It must be worked out
	// after the last ShowButton of the page.
	const float line = float(Screen::Height()) / 40, top = float(Screen::Height()) * float((m_Buttons + 1) / Columns) / float(m_Rows);
	Overlay::BeginScroll({0, top}, {Screen::Width(), float(Screen::Height()) - top}, m_Scroll);
	for (int position = 1; position <= LeaderboardService::GetLeaderboardEntryCount(*m_SelectedGame); ++position)
	{
		const std::string text = fmt::format("{}. {} - {}", position, LeaderboardService::GetName(*m_SelectedGame, position), LeaderboardService::GetScore(*m_SelectedGame, position));
		Overlay::Label({line, float(position - 1) * line}, {float(Screen::Width()) - 2 * line, line}, text, {.fontSize = line * 0.7f});
	}
	Overlay::EndScroll();
}

void DebugMenuView::GoToSelectedGame(const std::string& game) const
{
	// The name has to be one that eGames knows, as those from ALL_GAMES are, for the result is
	// used without a check.
	const eGames& chosen = *eGames::Find(game);
	auto& scores = HighScoreManager::Instance();
	// Levels are saved from 0 but shown from 1, so "Level: 5" saves 4. Games whose current level
	// is negative are left alone, and with m_Level at 0 the player's own level stays.
	if (m_Level > 0 && scores.LoadCurrentLevelID(chosen) >= 0) scores.Save(chosen, m_Level - 1);
	FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Engine::Parameters::Make({{SELECTED_DEBUG_GAME, game}, {RELOAD_SCENE_PARAMETER, false}}));
}

// Closes the menu without a chosen game and asks for the scene to be reloaded, which
// GoToSelectedGame declines.
void DebugMenuView::Exit()
{
	FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Engine::Parameters::Make({{RELOAD_SCENE_PARAMETER, true}}));
}

void DebugMenuButton::OnFrame()
{
	if (App::IsDebugBuild() && Keys::WasPressed(Key::Tab)) GoToDebugMenu();
}

void DebugMenuButton::GoToDebugMenu()
{
	// Before the menu opens, so that a touch already under way doesn't go on beneath it.
	TouchManager::Instance().CancelAllTouches();
	FlowManager::Instance().TriggerAction("GO_TO_DEBUG_MENU");
}

}

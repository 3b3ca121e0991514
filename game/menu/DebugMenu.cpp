#include "DebugMenu.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/App.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>
#include <game/frame/FlowConstants.h>
#include <game/frame/registry/eGames.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::DebugMenu
{

REGISTER(DebugMenuView)
REGISTER(DebugMenuButton)

using Radaz::Flow::FlowManager;
using Radaz::Ntp::ValidatedTime;
using Radaz::Pausing::PauseManager;
using Radaz::TouchInput::TouchManager;
using Sessions::eSessionSteps;
using Sessions::QZKSession;

namespace { constexpr int Columns = 2, Rows = 16; }

void DebugMenuView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	m_WasPaused = PauseManager::Instance().IsPaused();
	PauseManager::Instance().Pause();
}

void DebugMenuView::OnViewClosed()
{
	View::OnViewClosed();
	if (!m_WasPaused) PauseManager::Instance().Resume();
}

bool DebugMenuView::ShowButton(int number, std::string_view text) const
{
	const glm::vec2 size(float(Screen::Width()) / Columns, float(Screen::Height()) / Rows);
	return Overlay::Button(glm::vec2(number % Columns, number / Columns) * size, size - 2.f, text, size.y * 0.3f);
}

void DebugMenuView::OnFrame()
{
	if (State() != Radaz::Flow::ViewStateId::Opened) return;
	int number = 0;
	if (ShowButton(number++, "Close")) Exit();
	const bool showsAll = Preferences::GetInt(SHOWS_ALL_GAMES, 0) == 1;
	if (ShowButton(number++, showsAll ? "Wheel: all games" : "Wheel: games that can be played")) Preferences::SetInt(SHOWS_ALL_GAMES, !showsAll);
	for (const std::string& game : eGames::ALL_GAMES) if (ShowButton(number++, game)) GoToSelectedGame(game);
	if (ShowButton(number++, QZKSession::CurrentStep().Value() + ": next step")) GoToNextStep();
	if (ShowButton(number++, DateText(ValidatedTime::Now(), "yyyy-MM-dd") + ": next day")) ValidatedTime::Travel(std::chrono::days(1));
}

// From the last one to the first.
void DebugMenuView::GoToNextStep()
{
	const auto& steps = QZKSession::CurrentStep().Values();
	const auto isNone = [](const auto* step) { return step == &eSessionSteps::SESSION_COMPLETE || step == &eSessionSteps::SESSION_1_STEP_6; };
	size_t next = size_t(std::ranges::find(steps, &QZKSession::CurrentStep()) - steps.begin());
	do next = (next + 1) % steps.size(); while (isNone(steps[next]));
	QZKSession::DebugSetSessionStep(static_cast<const eSessionSteps&>(*steps[next]));
}

void DebugMenuView::GoToSelectedGame(const std::string& game)
{
	FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Engine::Parameters::Make({{SELECTED_DEBUG_GAME, game}, {RELOAD_SCENE_PARAMETER, false}}));
}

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
	TouchManager::Instance().CancelAllTouches();
	FlowManager::Instance().TriggerAction("GO_TO_DEBUG_MENU");
}

}

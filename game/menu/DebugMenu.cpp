#include "DebugMenu.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/App.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>
#include <game/frame/FlowConstants.h>
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::DebugMenu
{

REGISTER(DebugMenuView)
REGISTER(DebugMenuButton)

using Radaz::Flow::FlowManager;
using Radaz::Pausing::PauseManager;
using Radaz::TouchInput::TouchManager;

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

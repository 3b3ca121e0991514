#pragma once
#include <Radaz.Flow/View.h>

// For developers: opens any game, whatever the player has reached, and moves the first days and the calendar on. The Tab key leads here from the main menu.
namespace RadazTrovapark::DebugMenu
{

constexpr const char* SELECTED_DEBUG_GAME = "SELECTED_DEBUG_GAME";           // std::string, for the main menu
constexpr const char* RELOAD_SCENE_PARAMETER = "RELOAD_SCENE_PARAMETER";     // bool
constexpr const char* SHOWS_ALL_GAMES = "DebugMenu.ShowsAllGames";           // a preference: the wheel has all games

class DebugMenuView : public Radaz::Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;

protected:
	void OnFrame() override;

private:
	bool ShowButton(int number, std::string_view text) const;
	void GoToNextStep();
	void GoToSelectedGame(const std::string& game);
	void Exit();

	bool m_WasPaused = false;

	FIELDS()
};

// On the main menu; does nothing in the build for players.
class DebugMenuButton : public Component
{
protected:
	void OnFrame() override;

private:
	void GoToDebugMenu();

	FIELDS()
};

}

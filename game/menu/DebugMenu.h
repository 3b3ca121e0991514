#pragma once
#include <Radaz.Flow/View.h>
#include <engine/core/Claims.h>
#include <game/frame/registry/eGames.h>

// For developers: opens any game at any level, and moves the first days, the calendar, the tickets and the network to whatever
// shall be seen. The Tab key leads here from the main menu.
namespace RadazTrovapark::DebugMenu
{

constexpr ParameterKey<std::string> SELECTED_DEBUG_GAME{"SELECTED_DEBUG_GAME"}; // for the main menu
constexpr ParameterKey<bool> RELOAD_SCENE_PARAMETER{"RELOAD_SCENE_PARAMETER"};
constexpr ParameterKey<bool> LAUNCH_NAME_GENERATOR{"LAUNCH_NAME_GENERATOR"};
constexpr const char* SHOWS_ALL_GAMES = "DebugMenu.ShowsAllGames";           // a preference: the wheel has all games

class DebugMenuView : public Radaz::Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;

protected:
	void OnFrame() override;

private:
	bool ShowButton(std::string_view text);
	void ShowGames();
	void ShowDays();
	void ShowTix();
	void ShowNetwork();
	void ShowDevice();
	void ShowLeaderboards();
	void GoToSelectedGame(const std::string& game) const;
	static void Exit();

	Claim m_Pause;
	enum class Page { Games, Days, Leaderboards } m_Page = Page::Games;
	int m_Level = 0;          // that a game begins with; 0: the player's own
	int m_Buttons = 0;        // in this frame so far
	int m_Rows = 1;
	const eGames* m_SelectedGame = nullptr; // whose leaderboard is shown
	float m_Scroll = 0;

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

#pragma once
#include <engine/core/Parameters.h>

namespace RadazTrovapark
{

// How the main menu greets who comes back to it.
enum class eWelcomeBack { NONE, LAUNCH, GAME_OVER, HIGH_SCORE, VOTE };

// Names in the flow document that several screens know. Other screens have theirs in their own classes.
struct FlowConstants
{
	static constexpr const char* GO_TO_GAME_FORMAT = "GO_TO_{0}";
	static constexpr const char* HOME_BUTTON_IN_GAME_AD_LOCATION = "HomeButton_InGame";
	static constexpr const char* HOME_BUTTON_GAME_OVER_AD_LOCATION = "HomeButton_EndScreen";

	struct Actions
	{
		static constexpr const char* GO_TO_SETTINGS = "GO_TO_SETTINGS";
		static constexpr const char* GO_TO_MAIN_MENU = "GO_TO_MAIN_MENU";
		static constexpr const char* CLOSE_TO_MAIN_MENU = "CLOSE_TO_MAIN_MENU";
		static constexpr const char* CLOSE = "CLOSE";
	};
	struct Views
	{
		static constexpr const char* MAIN_MENU_VIEW = "MAIN_MENU";
		static constexpr const char* START_GAME_VIEW = "START_GAME_VIEW";
		static constexpr const char* GAME_OVER_VIEW = "GAME_OVER_VIEW";
	};
	struct Parameters
	{
		static constexpr ParameterKey<std::string> GAME_ID{"Parameter_GameID"};
		static constexpr ParameterKey<eWelcomeBack> WELCOME_BACK_MSG{"WELCOME_BACK_MSG"}; // to the main menu
	};

	// Opens a mini-game by its name in eGames. False when the flow is busy or doesn't know it.
	static bool GoToGame(const std::string& gameName, SharedParameters parameters = nullptr);
};

}

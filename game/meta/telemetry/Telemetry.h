#pragma once
#include <string>

// What the game reports about itself: how long players stay in the menu and in each game, how often they play again, how
// they vote. Screens tell it what happens; RadazTelemetry sends it, if anybody listens.
class Telemetry
{
public:
	enum class eLocations { SETTINGS, MAIN_MENU, GAME, VOTING, USERNAME_GENERATION, START_GAME, UNKNOWN_LOCATION }; // also as texts: where a way leads

	// What games count in a round, for SetExtraGameProperty and IncreaseExtraGameProperty.
	static constexpr const char* GATE_CLEARED_TELEMETRY_PROPERTY = "vevi_duzad_gate_cleared";
	static constexpr const char* VUZI_DOZIDE_SWITCH_TELEMETRY_PROPERTY = "vuzi_dozide_switch";
	static constexpr const char* VOZOZOVUV_DISTANCE_TELEMETRY_PROPERTY = "vozozovuv_distance";
	static constexpr const char* VOZOZOVUV_POST_CLEARED_TELEMETRY_PROPERTY = "vozozovuv_post_cleared";
	static constexpr const char* RODE_ZERER_NODES_EARNED_TELEMETRY_PROPERTY = "rode_zerer_nodes_earned";
	static constexpr const char* DAVAREZ_MOVE_COUNT_TELEMETRY_PROPERTY = "davarez_move_count";
	static constexpr const char* RUSH_BONUS_ENEMY_COUNT_TELEMETRY_PROPERTY = "rush_bonus_enemy_count";
	static constexpr const char* ZIVUD_OVAVA_CURRENT_COMBO_TELEMETRY_PROPERTY = "zivud_ovava_current_combo";
	static constexpr const char* ZIVUD_OVAVA_MAX_COMBO_TELEMETRY_PROPERTY = "zivud_ovava_max_combo";

	// The main menu.
	static void EnterMainMenu();
	static void OpenMainMenuGameTile(const std::string& gameId);
	static void ExitMainMenu(const std::string& gameId = {}); // the game that is opened, if it is one
	static void Voted(const std::string& gameVoted);
	static void ExitVoting();
	static void UserNameSelected(bool randomizerUsed);

	// A game.
	static void EnterMiniGame();
	static void StartMiniGame(const std::string& gameId); // a round begins
	static void CompletedMiniGame(const std::string& gameId, const std::string& score, bool hasNewHighScore, const std::string& extraParameter);
	static void ReplayMiniGame();
	static void MiniGame_StartScreen_Close(const std::string& destination);
	static void MiniGame_EndScreen_Close(const std::string& destination);
	static void IncreaseExtraGameProperty(const std::string& propertyName, int value = 1);
	static void SetExtraGameProperty(const std::string& propertyName, const std::string& value);

	static void TixAmountChange(int currentAmount, int previousAmount);
};

#pragma once
#include <Radaz.Types/TypeSafeEnum.h>
#include <engine/drawing/Color.h>
#include <map>
#include <optional>

namespace RadazTrovapark
{

// The mini-games; Games.inc lists them. Everything that is kept or told about a game goes by one of these: "GO_TO_" + its
// text opens it, saved scores and leaderboards are filed under it, and as "GAME_KEY" it travels from screen to screen:
//
//     parameters->Set(GAME_KEY, &eGames::ZADO_ZUZ);
//     const eGames* game = parameters->Get(GAME_KEY);
class eGames : public Radaz::Types::TypeSafeEnum
{
public:
#define GAME(NAME, ...) static const eGames NAME;
#include "Games.inc"
#undef GAME

	static const std::vector<const eGames*> DEFAULT_GAMES;          // on the wheel when no schedule lists any
	static const std::vector<std::string> ALL_GAMES;
	static const std::map<std::string, std::string> ALL_GAME_VIEWS; // by the key of a view: the game that it is
	static const std::vector<std::string> HIGH_SCORE_GAMES;         // where the best score counts
	static const std::vector<std::string> LEVEL_GAMES;              // where the level counts

	static const eGames* Find(std::string_view name) { return TryGetCastedValue<eGames>(name); } // none when there is none

	const std::string ViewKey;

	static Color GetGameColor(const eGames& gameId) { return gameId.m_Color.value_or(Color::FromHex(0xFF00FF)); } // magenta: it has none
	static Color GetGameScoreColor(const eGames& gameId) { return gameId.m_ScoreColor.value_or(Color::White); }
	static Color GetStageColor(const eGames& gameId) { return gameId.m_StageColor; } // of the screens round it: every game has one

private:
	eGames(std::string name, std::string viewKey, int defaultPlace, int scorePlace, int levelPlace, uint32_t stageColor)
		: TypeSafeEnum(std::move(name)), ViewKey(std::move(viewKey)), m_DefaultPlace(defaultPlace), m_ScorePlace(scorePlace),
		  m_LevelPlace(levelPlace), m_StageColor(Color::FromHex(stageColor)) {}
	eGames(std::string name, std::string viewKey, int defaultPlace, int scorePlace, int levelPlace, uint32_t color, uint32_t scoreColor)
		: eGames(std::move(name), std::move(viewKey), defaultPlace, scorePlace, levelPlace, color)
	{
		m_Color = m_StageColor;
		m_ScoreColor = Color::FromHex(scoreColor);
	}

	static std::vector<const eGames*> All();
	static std::vector<const eGames*> In(int eGames::* place); // those that have one, in its order

	int m_DefaultPlace, m_ScorePlace, m_LevelPlace;
	Color m_StageColor;
	std::optional<Color> m_Color, m_ScoreColor;
};

}

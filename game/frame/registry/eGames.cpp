/*
 * Defines the games out of Games.inc and derives the lists from them. Statics of one source file
 * are built from top to bottom, so the lists must stay below the games that they read.
 */
#include "eGames.h"
#include <algorithm>

namespace RadazTrovapark
{

// What lies below is made of these, and so stands after them.
#define GAME(NAME, ...) TYPE_SAFE_VALUE(eGames, NAME, __VA_ARGS__)
#include "Games.inc"
#undef GAME

namespace
{

std::vector<std::string> NamesOf(const std::vector<const eGames*>& games)
{
	std::vector<std::string> names;
	for (const eGames* game : games) names.push_back(*game);
	return names;
}

}

std::vector<const eGames*> eGames::All()
{
	std::vector<const eGames*> games;
	// The cast checks nothing: it relies on Values() holding eGames only.
	for (const TypeSafeEnum* game : VIRAL.Values()) games.push_back(static_cast<const eGames*>(game));
	return games;
}

// A place of 0 means that the game isn't in that list. Places 2, 0 and 1 give the third game, then
// the first.
std::vector<const eGames*> eGames::In(int eGames::* place)
{
	std::vector<const eGames*> games = All();
	std::erase_if(games, [place](const eGames* game) { return game->*place == 0; });
	std::ranges::sort(games, {}, place);
	return games;
}

const std::vector<const eGames*> eGames::DEFAULT_GAMES = In(&eGames::m_DefaultPlace);
const std::vector<std::string> eGames::ALL_GAMES = NamesOf(All());
const std::vector<std::string> eGames::HIGH_SCORE_GAMES = NamesOf(In(&eGames::m_ScorePlace));
const std::vector<std::string> eGames::LEVEL_GAMES = NamesOf(In(&eGames::m_LevelPlace));
// If two games had the same ViewKey, the later one would replace the earlier.
const std::map<std::string, std::string> eGames::ALL_GAME_VIEWS = []
{
	std::map<std::string, std::string> views;
	for (const eGames* game : All()) views[game->ViewKey] = *game;
	return views;
}();

}

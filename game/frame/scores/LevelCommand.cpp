/*
 * Adds a script command that sets the level of a game: under the game's own save key, through
 * HighScoreManager, or both.
 */
#include "HighScoreManager.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/scripts/Script.h>

namespace RadazTrovapark
{

namespace
{

// These games go by a count of their own, some beside the one that is shown on the wheel.
struct OwnCount
{
	const eGames& game;
	const char* key;
	int first;
};
// Holds references, compared by address later, so the games needn't be built yet when this table
// is.
const OwnCount OwnCounts[] = {{eGames::DIZO_DODEDOZE, "TangramCurrentLevel", 1}, {eGames::DODOZE_DIDIVU, "RAVO_ZUZA_LEVEL", 0}, {eGames::ZID_OVIRI_Z_IZE, "RodeZererCurrentLevel", 0}};

Routine GoToLevel(Script&, ScriptLine& line)
{
	const eGames* game = eGames::Find(line.Text("a game's key"));
	if (!game) Script::Fail("there is no such game");
	const int level = line.Whole(0, 100000);
	const auto own = std::find_if(std::begin(OwnCounts), std::end(OwnCounts), [&](const OwnCount& each) { return &each.game == game; });
	const bool isOnWheel = HighScoreManager::Instance().LoadCurrentLevelID(*game) >= 0;
	// The script counts from 0, the save from the game's first: level 7 is stored as 8 where first
	// is 1. Failing is left to games with neither kind of level.
	if (own != std::end(OwnCounts)) Radaz::Saving::SaveManager::Instance().Save(own->key, own->first + level);
	else if (!isOnWheel) Script::Fail("it has no levels");
	if (isOnWheel) HighScoreManager::Instance().Save(*game, level);
	co_return;
}
const ScriptCommand s_Level("level", "level DIZA_DIDOVO 7: where the player has got to in a game, the first one is 0", &GoToLevel);

}

}

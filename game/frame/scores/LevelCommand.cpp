#include "HighScoreManager.h"
#include <engine/scripts/Script.h>

namespace RadazTrovapark
{

namespace
{

Routine GoToLevel(Script&, ScriptLine& line)
{
	const eGames* game = eGames::Find(line.Text("a game's key"));
	if (!game) Script::Fail("there is no such game");
	HighScoreManager::Instance().Save(*game, line.Whole(0, 100000));
	co_return;
}
const ScriptCommand s_Level("level", "level DIZA_DIDOVO 7: where the player has got to in a game, the first one is 0", &GoToLevel);

}

}

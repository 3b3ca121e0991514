/*
 * Gives scripts a command that ends the current round through the view's own GiveUp, and fails
 * when the view isn't a game.
 */
#include <Radaz.Flow/FlowManager.h>
#include <engine/scripts/Script.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark
{

namespace
{

Routine Lose(Script&, ScriptLine&)
{
	auto* game = dynamic_cast<TrovaparkView*>(Radaz::Flow::FlowManager::Instance().CurrentView());
	if (!game) Script::Fail("no game is being played");
	game->GiveUp();
	co_return;
}
const ScriptCommand s_Lose("lose", "lose: the round that is being played ends at once", &Lose);

}

}

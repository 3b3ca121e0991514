/*
 * Gives scripts a command that keeps obstacles from breaking the drill on entry, for as many
 * seconds as its argument says.
 */
#include "PlayerController.h"
#include <engine/core/Scenes.h>
#include <engine/scripts/Script.h>

namespace RadazTrovapark::RiroZArar
{

namespace
{

Routine BeInvulnerable(Script&, ScriptLine& line)
{
	auto* player = Scenes::FindOne<PlayerController>();
	if (!player) Script::Fail("only the drill of Tunnel Cutter can be invulnerable");
	// A new call replaces what is left of the old time.
	player->Invulnerable(line.Number());
	co_return;
}
const ScriptCommand s_Invulnerable("invulnerable", "invulnerable SECONDS: in Tunnel Cutter no obstacle breaks the drill", &BeInvulnerable);

}

}

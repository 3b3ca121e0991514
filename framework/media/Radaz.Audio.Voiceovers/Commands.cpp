/*
 * Adds the script command "say", which hands a voiceover to the manager and finishes without
 * waiting for it to be said.
 */
#include "VoiceoverManager.h"
#include <engine/scripts/Script.h>

namespace Radaz::Audio::Voiceovers
{

namespace
{

Routine Say(Script&, ScriptLine& line)
{
	VoiceoverManager::Instance().Play(&Resources::Need<VoiceoverResource>("Voiceovers/" + line.Text("the key of a line")));
	co_return;
}
const ScriptCommand s_Say("say", "say GT_HELLO: a line of the host, or one of several", &Say);

}

}

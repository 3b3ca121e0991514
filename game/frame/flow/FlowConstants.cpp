/*
 * Starts a mini-game by triggering the flow action built from its name ("X" gives "GO_TO_X") and
 * passes that name along as GAME_ID.
 */
#include "FlowConstants.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/files/NumberText.h>

namespace RadazTrovapark
{

bool FlowConstants::GoToGame(const std::string& gameName, SharedParameters parameters)
{
	if (!parameters) parameters = Engine::Parameters::Make();
	parameters->Set(Parameters::GAME_ID, gameName);
	return Radaz::Flow::FlowManager::Instance().TriggerAction(FormatText(GO_TO_GAME_FORMAT, gameName), parameters);
}

}

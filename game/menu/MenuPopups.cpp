/*
 * Puts the name machine over the menu; once a name is confirmed it waits until the machine has
 * shrunk away, then closes the view with the flag for a scene reload set.
 */
#include "MenuPopups.h"
#include "DebugMenu.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/flow/FlowConstants.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NameGeneratorView)

using Radaz::Flow::FlowManager;

void NameGeneratorView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	m_NameGenerator->Initialize({this, &NameGeneratorView::OnNameChosen});
}

void NameGeneratorView::OnNameChosen()
{
	m_NameGenerator->Hide({this, []
	{
		FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Engine::Parameters::Make({{DebugMenu::RELOAD_SCENE_PARAMETER, true}}));
	}});
}

}

#include "GameOverView.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/TrovaparkView.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

REGISTER(GameOverView)

using Radaz::Flow::FlowManager;
using Transitions::SceneTransitionManager;

void GameOverView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	GetParameter<Callback<>>(TrovaparkView::DISABLE_HOME_BUTTON_DELEGATE_PARAMETER)();
	m_Context->Initialize(parameters, {this, &GameOverView::CloseButtonFired});
	m_Context->StartSequence();
}

void GameOverView::CloseButtonFired()
{
	FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Parameters::Make({{TrovaparkView::PAID, true}}));
}

void GameOverView::StartClosingSequence()
{
	Dialogue::DialogueManager::Instance().Hide();
	SceneTransitionManager::Instance().HideScreenHex({this, [this]
	{
		m_Context->CloseView();
		View::StartClosingSequence();
	}});
}

}

/*
 * Opens the game-over screen, hands the round's parameters to the context and takes care of what
 * follows when the player leaves. The context shows the result and reports its close button back
 * here, which triggers the flow action for another round. On closing, StartClosingSequence covers
 * the screen before the context and the base view close, and CloseView passes a greeting on to the
 * main menu.
 */
#include "GameOverView.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.CrossPromo/CrossPromoDrawer.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/TrovaparkView.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

REGISTER(GameOverView)

using Radaz::Flow::FlowManager;
using GameOver::eGameOverState;
using Sessions::eSessionSteps;
using Sessions::FirstTime;
using Sessions::QZKSession;
using Transitions::SceneTransitionManager;

void GameOverView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	// The caller has to supply this delegate, since it is called without a check.
	GetParameter(TrovaparkView::DISABLE_HOME_BUTTON_DELEGATE_PARAMETER)();
	m_Context->Initialize(parameters, {this, &GameOverView::CloseButtonFired});
	m_Context->StartSequence();
	Radaz::CrossPromo::CrossPromoDrawer::GameLoopCompleted();
	if (QZKSession::CurrentStep() != eSessionSteps::SESSION_2_STEP_2) return;
	Sessions::Session& session = *QZKSession::CurrentSession();
	constexpr const char* rounds = Sessions::FTUXSession2::SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2;
	// Counts the rounds finished during this one step of the session; the first makes it 1.
	session.SaveValue(rounds, session.LoadValue(rounds, 0) + 1);
}

void GameOverView::CloseButtonFired()
{
	// The replay is reported only if the flow has accepted the action.
	if (FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE, Parameters::Make({{TrovaparkView::PAID, true}}))) Telemetry::ReplayMiniGame();
}

void GameOverView::CloseView(const SharedParameters& parameters)
{
	if (FlowManager::Instance().LastUsedActionKey == FlowConstants::Actions::CLOSE_TO_MAIN_MENU)
	{
		Telemetry::MiniGame_EndScreen_Close("MAIN_MENU");
		const auto& state = m_Context->GameOverState();
		// Set before the base class closes the view with these parameters. Levels, solved or
		// failed, leave no message.
		if (state == eGameOverState::SCORE) parameters->Set(FlowConstants::Parameters::WELCOME_BACK_MSG, eWelcomeBack::GAME_OVER);
		if (state == eGameOverState::HIGH_SCORE) parameters->Set(FlowConstants::Parameters::WELCOME_BACK_MSG, eWelcomeBack::HIGH_SCORE);
	}
	View::CloseView(parameters);
	// The second event is told only after a new best, and only if the first one was turned down.
	if (!QZKSession::Tell(FirstTime::ROUND_OVER) && m_Context->GameOverState() == eGameOverState::HIGH_SCORE) QZKSession::Tell(FirstTime::RIVALS_PASSED);
}

// An ad comes over the hexagons, so that whoever closes it is at the next round.
void GameOverView::StartClosingSequence()
{
	const bool goesHome = FlowManager::Instance().LastUsedActionKey == FlowConstants::Actions::CLOSE_TO_MAIN_MENU;
	// No ad on the way home or after a solved level; a failed level does get one.
	if (!goesHome && m_Context->GameOverState() != eGameOverState::LEVEL)
		Radaz::Advertising::Helpers::AdvertisementHelper::ShowAdvertisement(GameOver::GameOverContext::REPLAY_AD_LOCATION, 0, "", false);
	m_Context->FallSilent();
	Dialogue::DialogueManager::Instance().Hide();
	SceneTransitionManager::Instance().HideScreenHex({this, [this]
	{
		// Closing waits for this callback, so the tweens are killed and the view goes once the
		// transition calls back.
		m_Context->CloseView();
		View::StartClosingSequence();
	}});
}

}

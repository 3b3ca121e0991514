#include "LandingPage.h"
#include <game/frame/audio/TrovaparkAudioManager.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark::Launch
{

REGISTER(LandingPage)

std::string LandingPage::ViewBehind(const Radaz::Flow::ActionNode& action)
{
	if (action.View != "LANDING_PAGE" || !ShouldSkipLandingPage()) return action.View;
	ReportSkipped();
	return "MAIN_MENU";
}

// It comes out of the dark in which the intro ends, whatever covers the screen.
void LandingPage::OnViewLoaded(const SharedParameters& parameters)
{
	CrossPromoView::OnViewLoaded(parameters);
	Transitions::SceneTransitionManager::Instance().ShowScreenImmediate();
}

void LandingPage::StartClosingSequence()
{
	TrovaparkAudioManager::Instance().FadeOutMusic(Transitions::SceneTransitionManager::DEFAULT_TRANSITION_TIME); // then the show's theme begins
	Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [this] { CrossPromoView::StartClosingSequence(); }});
}

}

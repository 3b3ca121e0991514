#include "LandingPage.h"
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark::Launch
{

REGISTER(LandingPage)

std::string LandingPage::ViewBehind(const Radaz::Flow::ActionNode& action) { return action.View == "LANDING_PAGE" && ShouldSkipLandingPage() ? "MAIN_MENU" : action.View; }

void LandingPage::StartClosingSequence()
{
	Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [this] { CrossPromoView::StartClosingSequence(); }});
}

}

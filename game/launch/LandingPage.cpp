#include "LandingPage.h"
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

void LandingPage::StartClosingSequence()
{
	Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [this] { CrossPromoView::StartClosingSequence(); }});
}

}

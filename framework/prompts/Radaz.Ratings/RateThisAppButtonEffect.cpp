/*
 * Connects the settings button and a script command to the rating manager. The button goes to the
 * store's page after its age gate, while the command starts the in-app request.
 */
#include "RateThisAppButtonEffect.h"
#include "RateThisAppDialogBuilder.h"
#include "RateThisAppManager.h"
#include <Radaz.UI.Views/Dialogs/NetworkReachabilityDialog.h>
#include <engine/scripts/Script.h>

namespace Radaz::Ratings
{

REGISTER(RateThisAppButtonEffect)

void RateThisAppButtonEffect::TriggerRateThisApp() { RateThisAppManager::Instance().HandleRateItPressed(); }
bool RateThisAppButtonEffect::ArePreconditionsSatisfied() { return Radaz::UI::Views::Dialogs::NetworkReachabilityDialog::EvaluateConnectivity({}); }

namespace
{

Routine AskForRating(Script&, ScriptLine& line)
{
	auto& manager = RateThisAppManager::Instance();
	// With "faces" the popup appears even if it was shown before; without it the manager decides.
	// Neither way checks the rounds played.
	if (line.Take("faces")) RateThisAppFacesPopup({&manager, &RateThisAppManager::TriggerPlatformRatings}).Show();
	else manager.TriggerRateThisApp();
	co_return;
}
const ScriptCommand s_Rate("rate", "rate [faces]: asks the player to rate the app, or first how it is liked", &AskForRating);

}

}

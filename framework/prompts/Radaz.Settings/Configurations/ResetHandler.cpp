/*
 * Triggers flow actions for the settings, and has the player confirm a reset before the registered
 * actions run.
 */
#include "ResetHandler.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI.Views/Dialogs/DialogBuilder.h>

namespace Radaz::Settings::Configurations
{

void SettingsFunctionHandler::TriggerFlowAction(const std::string& action, const SharedParameters& parameters)
{
	// Without a flow manager, or with an empty action, nothing happens and nothing is reported.
	if (!Flow::FlowManager::IsInstanceNull() && !action.empty()) Flow::FlowManager::Instance().TriggerAction(action, parameters);
}

void ResetHandler::ShowConfirmationPrompt()
{
	Radaz::UI::Views::Dialogs::DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.MessageText = "RESET_ALL_CONFIRM_MSG";
	dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
	dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
	dialog.Cancelled.Add(&ResetHandler::TriggerCloseFlowAction);
	dialog.Confirmed.Add(this, [this]
	{
		// The close action goes out before the reset actions; cancelling sends only the former.
		TriggerCloseFlowAction();
		InvokeActions();
	});
	dialog.ShowDialog();
}

}

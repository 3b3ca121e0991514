/*
 * Hands actions on to the flow manager and builds a plain dialog with a message and one button.
 */
#include "NativeListener.h"
#include "../Dialogs/DialogPromptView.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::UI::Interop
{

using namespace Views::Dialogs;

void NativeListener::TriggerFlowAction(const std::string& action, const SharedParameters& parameters) { Flow::FlowManager::Instance().TriggerAction(action, parameters); }

void NativeListener::BuildDialogBox(const std::string& confirmationButtonText, const std::string& message)
{
	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.MessageText = message;
	dialog.ConfirmButtonText = confirmationButtonText;
	// Closing is all the button does here; the caller gets no word of when it was pressed.
	dialog.Confirmed.Add(&DialogPromptView::CloseView);
	dialog.ShowDialog();
}

}

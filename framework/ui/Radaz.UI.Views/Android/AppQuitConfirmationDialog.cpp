/*
 * Builds a localized dialog with two answers. Cancelling closes it; confirming closes it and
 * minimises the window shortly afterwards.
 */
#include "AppQuitConfirmationDialog.h"
#include "../Dialogs/DialogPromptView.h"
#include <engine/animation/Tween.h>
#include <engine/device/Window.h>

namespace Radaz::UI::Android
{

using namespace Views::Dialogs;

namespace
{

constexpr std::string_view LeavingId = "AppQuitConfirmationDialog";
constexpr float TimeToClose = 0.5f; // seconds, before the app goes

}

void AppQuitConfirmationDialog::Show()
{
	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.MessageText = "QUIT_CONFIRMATION_MESSAGE";
	dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
	dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
	dialog.Confirmed.Add(&AppQuitConfirmationDialog::Suspend);
	dialog.Cancelled.Add(&AppQuitConfirmationDialog::Close);
	dialog.ShowDialog();
}

void AppQuitConfirmationDialog::Close()
{
	// A departure that is still waiting is called off, too.
	Tweens::Kill(LeavingId);
	DialogPromptView::CloseView();
}

void AppQuitConfirmationDialog::Suspend()
{
	// Has to come before the delay: Close() kills whatever bears LeavingId, and would end the new
	// one at once.
	Close();
	Tween::Delay(nullptr, TimeToClose, &Window::Minimise).RealTime().Id(LeavingId);
}

}

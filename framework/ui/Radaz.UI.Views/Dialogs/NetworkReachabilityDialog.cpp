/*
 * Asks once whether the internet can be reached, then either runs the caller's callback at once or
 * puts up a dialog that says there is none.
 */
#include "NetworkReachabilityDialog.h"
#include "DialogPromptView.h"
#include <Radaz.Networking/RadazInternetReachability.h>

namespace Radaz::UI::Views::Dialogs
{

bool NetworkReachabilityDialog::EvaluateConnectivity(const Callback<>& onNetworkReachable, const Callback<>& onNetworkUnreachable)
{
	// Kept in a local so that the branch taken and the value returned agree, even if the
	// connection changes in between.
	const bool isReachable = Networking::RadazInternetReachability::Instance().IsInternetReachable();
	isReachable ? onNetworkReachable() : ShowNetworkUnreachable(onNetworkUnreachable);
	return isReachable;
}

void NetworkReachabilityDialog::ShowNetworkUnreachable(const Callback<>& onClosed)
{
	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.TitleText = LocalizationKeys::NetworkUnreachableDialogTitle;
	dialog.MessageText = LocalizationKeys::NetworkUnreachableDialogMessage;
	dialog.ConfirmButtonText = LocalizationKeys::DialogConfirmButton;
	dialog.FlowParameters.Set(DialogPromptView::FlowParameterKeys::HostClip, "HostDroops");
	dialog.Confirmed.Add(&DialogPromptView::CloseView);
	// Tied to the dialog's closing and not to the confirm button, which only closes the view.
	dialog.Closed.Add(onClosed);
	dialog.ShowDialog();
}

}

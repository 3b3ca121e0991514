#pragma once
#include <engine/core/Event.h>

namespace Radaz::UI::Views::Dialogs
{

// For what needs the internet.
//
//     NetworkReachabilityDialog::EvaluateConnectivity({this, &Settings::OpenHelp});      or says that there is none
class NetworkReachabilityDialog
{
public:
	struct LocalizationKeys
	{
		static constexpr const char* DialogConfirmButton = "CONFIRM_BUTTON_MSG";
		static constexpr const char* NetworkUnreachableDialogMessage = "NO_INTERNET2_POPUP_MSG_2";
		static constexpr const char* NetworkUnreachableDialogTitle = "NO_INTERNET2_POPUP_MSG";
	};

	static bool EvaluateConnectivity(const Callback<>& onNetworkReachable, const Callback<>& onNetworkUnreachable = {}); // the latter when the player has read it
	static void ShowNetworkUnreachable(const Callback<>& onClosed = {});
};

}

/*
 * Builds a dialog with a single button about one sibling app, which it finds among the loaded
 * creatives by its name in the store.
 */
#include "StoreNotice.h"
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI.Views/Dialogs/DialogBuilder.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <engine/files/Unicode.h>

namespace Radaz::RadazNetwork::CrossPromotion
{

using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using UI::Components::Text::LocalizedTextUtility;

void ShowStoreNotice(const std::string& appIdentifier)
{
	const auto& apps = RadazNetworkCreativesConfiguration::AppNames();
	const auto app = std::ranges::find(apps, appIdentifier, [](const auto& each) { return each->StoreKey; });
	// An identifier that belongs to no app in the table shows nothing.
	if (app == apps.end()) return;
	const std::string& name = (*app)->AppNameLine1;
	UI::Views::Dialogs::DialogBuilder notice;
	notice.TitleText = name;
	// The key is made from the first line of the name in capitals: "Zup" looks up "SIBLING_ZUP".
	notice.MessageText = LocalizedTextUtility::GetLocalizedText("SIBLING_" + ToUpper(name), name);
	notice.ConfirmButtonText = LocalizedTextUtility::GetLocalizedText("CONFIRM_BUTTON_MSG", "OK");
	// With no close button the confirm button is the way out, so it is tied to CloseView below.
	notice.IsCloseButtonActive = false;
	notice.Confirmed.Add(&UI::Views::Dialogs::DialogPromptView::CloseView);
	notice.ShowDialog();
}

}

/*
 * Fills the notice from its configuration: the logo, the link buttons and the links in the
 * message. The parameter LegalPromptText decides between two forms. With it, each configured link
 * gets a button; without it, only those tagged Undefined do, the links in the message are coloured
 * and the opening is logged.
 */
#include "LegalPromptView.h"
#include "LegalLinks.h"
#include "LegalRequirementsManager.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/files/NumberText.h>

namespace Radaz::Legal::Views
{

REGISTER(LegalPromptView)

void LegalPromptView::OnViewLoaded(const SharedParameters& parameters)
{
	DialogPromptView::OnViewLoaded(parameters);
	const auto configuration = GetParameter(LegalConfig);
	if (!configuration) return;
	if (m_Logo) m_Logo->SetActive(configuration->EsrbLogo.Show);
	SetupElements(*configuration);
	if (HasParameter(LegalPromptText)) return;
	if (auto* links = MessageText()->Get<LinkHandler>()) links->ShowLinks();
	if (LegalRequirementsManager::IsUpdateAvailable()) Analytics::RadazTelemetry::SetUserProperty("EULA_NOTICE_DATE", DateText(configuration->UpdateNoticeDate(), "yyyy-MM-dd"));
	Analytics::RadazTelemetry::LogEvent("OpenLegalPopup", {}, true);
}

// What the message leads to by itself needs no button.
void LegalPromptView::SetupElements(const LegalPopupConfiguration& configuration) const
{
	bool hasButtons = false;
	for (const auto& item : configuration.Links)
	{
		if (!HasParameter(LegalPromptText) && item.Tag != LegalPopupConfiguration::LinkTag::Undefined) continue;
		LegalLink* link = Copy(*m_LinkTemplate, m_Links.Get());
		// The copy is switched on here, so the template itself can stay inactive in the scene.
		link->Owner().SetActive(true);
		link->Setup(item);
		hasButtons = true;
	}
	// Without any button the container is hidden as well.
	m_Links->SetActive(hasButtons);
}

void LegalPromptView::OnCloseButtonReleased(Radaz::UI::Interfaces::IVUIButton&) { Flow::FlowManager::Instance().TriggerAction(CloseAction); }

}

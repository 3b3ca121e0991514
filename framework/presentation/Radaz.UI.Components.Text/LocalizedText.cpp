#include "LocalizedText.h"
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/files/NumberText.h>

namespace Radaz::UI::Components::Text
{

REGISTER(LocalizedText)
REGISTER(DataInfoTextView)

using Localization::Services::ILocalizationService;

void LocalizedText::OnWake() { ILocalizationService::LocaleUpdated().Add(this, &LocalizedText::OnLocaleUpdated); }

void LocalizedText::OnStart()
{
	BoundedText::OnStart();
	RefreshText();
}

void LocalizedText::SetKey(const std::string& key)
{
	LocalizedKey = key;
	RefreshText();
}

void LocalizedText::RefreshText()
{
	Initialize();
	if (LocalizedKey.empty()) return;
	if (!std::exchange(m_HasKey, true) && DefaultText.empty()) DefaultText = Mesh().text;
	UpdateText(LocalizedTextUtility::GetLocalizedText(LocalizedKey, DefaultText));
}

std::string LocalizedTextUtility::GetLocalizedText(std::string_view key, std::string_view defaultValue) { return ILocalizationService::TextOf(key, defaultValue); }

std::string DataInfoTextView::FormatData(int value) const { return NumberText(value); }
std::string DataInfoTextView::FormatData(float value) const { return NumberText(value); }

}

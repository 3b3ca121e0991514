/*
 * Shows a string-table text on a TextMesh, and formats plain values for another. Once there is a
 * key, start, SetKey and a change of locale all go through RefreshText, which falls back to
 * DefaultText when the lookup gives nothing or the key itself.
 */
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
	if (LocalizedKey.empty() && Mesh().text.empty()) UpdateText(DefaultText);
	else RefreshText();
}

void LocalizedText::SetKey(const std::string& key)
{
	LocalizedKey = key;
	RefreshText();
	// Taking the key away brings the default back; a text that never had a key or a default keeps
	// what its mesh says.
	if (key.empty() && (m_HasKey || !DefaultText.empty())) UpdateText(DefaultText);
}

void LocalizedText::RefreshText()
{
	Initialize();
	if (LocalizedKey.empty()) return;
	// Only the first refresh with a key may take the mesh's text as the default, because later the
	// mesh may hold a translation.
	if (!std::exchange(m_HasKey, true) && DefaultText.empty()) DefaultText = Mesh().text;
	const std::string text = LocalizedTextUtility::GetLocalizedText(LocalizedKey, DefaultText);
	UpdateText(text.empty() || text == LocalizedKey ? DefaultText : text);
}

std::string LocalizedTextUtility::GetLocalizedText(std::string_view key, std::string_view defaultValue) { return ILocalizationService::TextOf(key, defaultValue); }

std::string DataInfoTextView::FormatData(int value) const { return NumberText(value); }
std::string DataInfoTextView::FormatData(float value) const { return NumberText(value); }

}

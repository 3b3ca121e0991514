/*
 * On waking, gives the text beside it the font sizes of the first override for the current locale
 * and orientation. Both are read just then, so a later change of either has no effect here.
 * Without a locale or a match the text stays as it is.
 */
#include "AdjustTextBasedOnLocale.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/device/Device.h>

namespace Radaz::LegalRequirements::Popup
{

REGISTER(AdjustTextBasedOnLocale)

void AdjustTextBasedOnLocale::OnWake()
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	if (!localization || !localization->Locale()) return;
	// A square window counts as landscape.
	const auto orientation = Screen::Width() < Screen::Height() ? TextOrientationOptions::Portrait : TextOrientationOptions::Landscape;
	const auto fits = [&](const TextOverrideData& each) { return each.LocaleId == localization->Locale()->ID() && each.Orientation == orientation; };
	const auto found = std::ranges::find_if(_overrides, fits);
	if (found == _overrides.end()) return;
	auto& text = Need<Radaz::UI::VUIText>();
	text.SetFontSize(found->FontSize);
	text.SetSmallestSize(found->MinTextSize);
}

}

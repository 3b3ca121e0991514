#pragma once
#include <Radaz.UI/VUIText.h>

namespace Radaz::LegalRequirements::Popup
{

enum class TextOrientationOptions { Landscape, Portrait };

// What a text is like in one language, while the picture is wide or high.
struct TextOverrideData
{
	std::string LocaleId;
	TextOrientationOptions Orientation = TextOrientationOptions::Portrait;
	float FontSize = 36, MinTextSize = 0; // it gets no smaller to fit; 0: it keeps its size

	FIELDS(LocaleId, Orientation, FontSize, MinTextSize)
};

// Beside a text that some languages need in another size:
//
//     <VUIText fontSize="40"/><AdjustTextBasedOnLocale><_overrides><override LocaleId="fr" FontSize="34" MinTextSize="26"/></_overrides></AdjustTextBasedOnLocale>
class AdjustTextBasedOnLocale : public Component
{
protected:
	void OnWake() override;

private:
	std::vector<TextOverrideData> _overrides; // the first that fits counts

	FIELDS(_overrides)
};

}

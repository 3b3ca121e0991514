/*
 * Puts invisible places for line breaks into texts of languages that are written without blanks.
 * Process doesn't look at the language, so callers ask IsSupported first.
 */
#include "SegmentationProcessor.h"

namespace Radaz::Localization::Processors
{

bool SegmentationProcessor::IsSupported(const Locales::Locale& locale) const
{
	constexpr std::string_view Languages[] = {"JA", "KM", "TH", "ZH"};
	return std::find(std::begin(Languages), std::end(Languages), locale.Language().Alpha2) != std::end(Languages);
}

std::string SegmentationProcessor::Process(std::string value) const
{
	constexpr std::string_view SpaceControl = "\u2420", ZeroWidthSpace = "\u200B";
	// Both signs have the same length in UTF-8, so each replacement leaves the rest of the text
	// where it is.
	static_assert(SpaceControl.size() == ZeroWidthSpace.size());
	for (size_t at = value.find(SpaceControl); at != value.npos; at = value.find(SpaceControl, at)) value.replace(at, SpaceControl.size(), ZeroWidthSpace);
	return value;
}

}

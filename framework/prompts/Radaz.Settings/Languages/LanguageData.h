#pragma once
#include <Radaz.Localization/Locales/Locale.h>

namespace Radaz::Settings::Languages
{

// What languages call themselves: "Deutsch", "Français (Canada)".
class LanguageData
{
public:
	// Qualified with its country or script, where several of one language are offered. Empty when it isn't known.
	static std::string GetEndonym(const Localization::Locales::Locale& locale, bool isQualified);
};

}

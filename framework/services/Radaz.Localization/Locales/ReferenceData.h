#pragma once
#include "Language.h"

namespace Radaz::Localization::Locales
{

// All languages, regions and scripts that there are: assets/Configs/Localization/ISO-639.json and its neighbours.
class ReferenceData
{
public:
	static const ReferenceData& Get();

	// With all codes and the name; as it is when it isn't known.
	Language GetLanguage(const Language& language) const { return Get(m_Languages, language); }
	Region GetRegion(const Region& region) const { return Get(m_Regions, region); }
	Script GetScript(const Script& script) const { return Get(m_Scripts, script); }

	bool IsKnown(const Language& language) const { return IsKnown(m_Languages, language); }
	bool IsKnown(const Region& region) const { return IsKnown(m_Regions, region); }
	bool IsKnown(const Script& script) const { return IsKnown(m_Scripts, script); }

private:
	void Load();

	template <class T> static T Get(const std::vector<T>& values, const T& value)
	{
		const auto found = std::find(values.rbegin(), values.rend(), value);
		return found == values.rend() ? value : *found;
	}
	template <class T> static bool IsKnown(const std::vector<T>& values, const T& value) // without any data, everything may be right
	{
		return values.empty() || std::find(values.begin(), values.end(), value) != values.end();
	}

	std::vector<Language> m_Languages;
	std::vector<Region> m_Regions;
	std::vector<Script> m_Scripts;
	bool m_IsLoaded = false;
};

}

/*
 * Loads the tables of languages, scripts and regions from the app's resources when they are first
 * asked for, and keeps them for later calls.
 */
#include "ReferenceData.h"
#include <engine/core/JsonMapper.h>
#include <engine/core/PerRun.h>
#include <engine/core/Resources.h>

namespace Radaz::Localization::Locales
{

namespace
{

// A missing document gives an empty list, and IsKnown then accepts every code of that kind.
template <class T> std::vector<T> ItemsOf(std::string_view name)
{
	const auto* document = Resources::Load<TextAsset>("Configs/Localization/" + std::string(name));
	return document ? FromJson<std::vector<T>>(JsonValue::Read(document->text)["Items"]) : std::vector<T>();
}

}

const ReferenceData& ReferenceData::Get()
{
	static PerRun<ReferenceData> s_Data;
	if (!s_Data->m_IsLoaded) s_Data->Load();
	return *s_Data;
}

void ReferenceData::Load()
{
	// Set before reading, so a missing or broken document isn't tried again at each call.
	m_IsLoaded = true;
	m_Languages = ItemsOf<Language>("ISO-639");
	m_Scripts = ItemsOf<Script>("ISO-15924");
	m_Regions = ItemsOf<Region>("ISO-3166");
	// Areas go behind the countries. Get searches from the end, so an area wins where both lists
	// have a matching code.
	for (Region& area : ItemsOf<Region>("UN-M49")) m_Regions.push_back(std::move(area));
}

}

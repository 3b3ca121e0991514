#include "SaveDataOverrides.h"
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::Configurations::Saving
{

void SaveDataOverridesConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	if (const JsonValue* overrides = document.Values().Find("SaveManagerOverrides"))
		for (const auto& [name, value] : overrides->Table()) if (!name.empty()) m_Overrides[name] = value;
}

SaveDataOverrides::SaveDataOverrides(Radaz::Saving::SaveManager& manager)
	: m_Manager(&manager), m_Configuration(DynamicConfiguration::Create<SaveDataOverridesConfiguration>())
{
	m_Configuration->Load();
}

void SaveDataOverrides::Apply()
{
	for (const auto& [name, value] : m_Configuration->Overrides()) m_Manager->Overrides[name] = value;
}

}

/*
 * Reads what a document says about buttons into a map by ConfigID, in which effects look
 * themselves up.
 */
#include "RadazUIConfiguration.h"
#include <Radaz.Extensions/DictionaryExtensions.h>

namespace Radaz::UI::Configurations
{

const ButtonEffects::ButtonEffectsSettings* RadazUIConfiguration::Find(std::string_view configID) const
{
	const auto found = ButtonEffectsSettings.find(configID);
	return found == ButtonEffectsSettings.end() ? nullptr : &found->second;
}

void RadazUIConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonValue* section = document.Values().Find("ButtonEffects");
	if (!section) return;
	// A document with the section replaces all entries, one without it leaves them. Pointers from
	// Find() end here, so look up again after an update.
	ButtonEffectsSettings.clear();
	for (const auto& [id, value] : section->Table())
	{
		if (id.empty()) continue;
		ButtonEffects::ButtonEffectsSettings& settings = ButtonEffectsSettings[id];
		settings.FlowAction = Radaz::Extensions::IDictionaryExtensions::GetValue(value.Table(), "FlowAction", "");
		// Anything but true or false leaves it unset, which differs from false.
		if (const JsonValue& useAgeGate = value["UseAgeGate"]; useAgeGate.IsBool()) settings.UseAgeGate = useAgeGate.BoolOr(false);
	}
}

}

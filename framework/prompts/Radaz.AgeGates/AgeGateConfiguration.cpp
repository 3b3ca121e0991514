/*
 * Reads what gates ask, and where, from a JSON document and shares the loaded copy. The module
 * initializer loads it when the package starts and keeps it in s_Configuration, where
 * AgeGateInitializer::Configuration fetches it; until then that gives null, so callers have to
 * check. Names of questions pass through AgeGate::GetChallengeType before they are stored, both
 * the default and those for single places.
 */
#include "AgeGateConfiguration.h"
#include "AgeGate.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::AgeGates
{

using Extensions::IDictionaryExtensions;

AgeGateChallengeType AgeGateConfiguration::GetLocationOverride(const std::string& location) const
{
	// With {"Drawer": "ExitGate"}, "Drawer" gives ExitGate and "RateApp" gives the default.
	const auto found = _overridenChallengeLocations.find(location);
	return found == _overridenChallengeLocations.end() ? AgeGateChallengeType : found->second;
}

void AgeGateConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	MaximumAge = IDictionaryExtensions::GetValue(values, "MaximumAge", 114);
	MinimumAge = IDictionaryExtensions::GetValue(values, "MinimumAge", 0);
	ShowCloseButton = IDictionaryExtensions::GetValue(values, "ShowCloseButton", true);
	AgeEnteredDelay = IDictionaryExtensions::GetValue(values, "AgeEnteredDelay", 0.f);
	FullScreenCloseButtonEnabled = IDictionaryExtensions::GetValue(values, "FullScreenCloseButtonEnabled", true);
	const auto kind = EnumValue<AgeGates::AgeGateChallengeType>(IDictionaryExtensions::GetValue(values, "DefaultAgeGateChallengeType", ""));
	AgeGateChallengeType = AgeGate::GetChallengeType(kind ? EnumName(*kind) : ""); // kinds that need parameters of their caller can't be the default
	ShowESRBLogoInExitGate = IDictionaryExtensions::GetValue(values, "ShowESRBLogoInExitGate", true);
	ExitGateImages = IDictionaryExtensions::GetArray<std::string>(values, "ExitGateImages", DefaultImages());
	const JsonValue* overrides = values.Find("AgeGateOverrides");
	// Without a table the overrides from an earlier load stay. A table replaces them all, even an
	// empty one.
	if (!overrides || !overrides->IsTable()) return;
	_overridenChallengeLocations.clear();
	for (const auto& [location, name] : overrides->Table()) _overridenChallengeLocations[location] = AgeGate::GetChallengeType(name.TextOr(""));
}

namespace
{

PerRun<Ref<AgeGateConfiguration>> s_Configuration;

class AgeGateModuleInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		*s_Configuration = Configurations::DynamicConfiguration::Loaded<AgeGateConfiguration>();
		OnSuccess();
	}
	// Follows the stored reference itself, so there is no separate flag to keep in step.
	bool IsModuleInitialized() const override { return bool(*s_Configuration); }

	FIELDS()
};
REGISTER(AgeGateModuleInitializer)

}

AgeGateConfiguration* AgeGateInitializer::Configuration() { return s_Configuration->Get(); }

}

#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>
#include <optional>

namespace Radaz::UI
{

namespace ButtonEffects
{

// What a document says about a button, whatever its scene does.
struct ButtonEffectsSettings
{
	std::string FlowAction;         // empty: as in the scene
	std::optional<bool> UseAgeGate; // whether a grown-up has to open it first
};

}

namespace Configurations
{

// Leads buttons elsewhere, by the ConfigID of their effects:
//
//     {"ButtonEffects": {"Home": {"FlowAction": "GO_TO_MAIN_MENU", "UseAgeGate": false}}}
class RadazUIConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	std::string Key() const override { return "RadazUI"; }
	const ButtonEffects::ButtonEffectsSettings* Find(std::string_view configID) const; // none: as in the scene

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::map<std::string, ButtonEffects::ButtonEffectsSettings, std::less<>> ButtonEffectsSettings;
};

}

}

#pragma once
#include "../FilterableConfiguration.h"
#include <map>

namespace Radaz::Saving { class SaveManager; }

namespace Radaz::Configurations::Saving
{

class SaveDataOverridesConfiguration : public FilterableConfiguration
{
public:
	std::string Key() const override { return "SaveManager"; }
	const std::map<std::string, JsonValue>& Overrides() const { return m_Overrides; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::map<std::string, JsonValue> m_Overrides;
};

// Values that the save manager gives instead of what is stored: {"SaveManagerOverrides": {"Coins": 5}}. Once applied they
// hold for the rest of the run.
class SaveDataOverrides
{
public:
	explicit SaveDataOverrides(Radaz::Saving::SaveManager& manager);
	void Apply();

private:
	Ref<Radaz::Saving::SaveManager> m_Manager;
	Ref<SaveDataOverridesConfiguration> m_Configuration;
};

}

#pragma once
#include "FilterableConfiguration.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Patterns/Singleton/Singleton.h>

namespace Radaz::Configurations
{

// All loose switches and numbers: assets/Configs/Configurations.json. Whoever wants one asks by its key.
class ConfigurationManagerConfiguration : public FilterableConfiguration
{
public:
	std::string Key() const override { return "Configurations"; }

	template <class T> T GetValue(std::string_view key, T defaultValue) const
	{
		return Configuration() ? Radaz::Extensions::IDictionaryExtensions::GetValue(std::as_const(*Configuration()).Values(), key, std::move(defaultValue)) : defaultValue;
	}
	void FromJsonString(std::string_view json) { LoadFromJsonString(json); }
	std::string ToJsonString() const { return Configuration() ? Configuration()->ToJson(false) : ""; }

protected:
	void LoadFromJsonFile(const JsonFile&) override {} // it is asked, not read
};

// Remote flags: a configuration server can change them without a new version of the app.
//
//     ConfigurationManager::Instance().GetBoolValue("Lockout", false)
class ConfigurationManager : public Object, public Patterns::Singleton::Singleton<ConfigurationManager>
{
public:
	static Event<>& OnConfigManagerInitialized(); // after each change

	std::string GetStringValue(std::string_view key, const std::string& defaultValue) const { return GetValue(key, defaultValue); }
	int GetIntValue(std::string_view key, int defaultValue) const { return GetValue(key, defaultValue); }
	float GetFloatValue(std::string_view key, float defaultValue) const { return GetValue(key, defaultValue); }
	bool GetBoolValue(std::string_view key, bool defaultValue) const { return GetValue(key, defaultValue); }
	JsonValue GetObjectValue(std::string_view key, const JsonValue& defaultValue) const { return GetValue(key, defaultValue); }
	template <class T> T GetValue(std::string_view key, T defaultValue) const { return CurrentConfiguration()->GetValue(key, std::move(defaultValue)); }
	std::string ToString() const { return CurrentConfiguration()->ToJsonString(); }

	// For developers: a copy to change by hand while the app runs. A new document makes the copy anew, and is read again.
	void UseCustomConfigFile(bool isUsed) { m_IsUsingCustomFile = isUsed; }
	bool IsUsingCustomFile() const { return m_IsUsingCustomFile; }
	void UpdateCustomFile(std::string_view json) { CurrentConfiguration()->FromJsonString(json); }
	void ResetCustomConfigFile() { m_CustomConfiguration->FromJsonString(m_Configuration->ToJsonString()); }

protected:
	void Initialize() override;

private:
	void OnUpdated(DynamicConfiguration& configuration);
	const Ref<ConfigurationManagerConfiguration>& CurrentConfiguration() const { return m_IsUsingCustomFile ? m_CustomConfiguration : m_Configuration; }

	Ref<ConfigurationManagerConfiguration> m_Configuration, m_CustomConfiguration;
	bool m_IsUsingCustomFile = false;
};

}

#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Authentication::Services { class IAuthenticationService; }
namespace Radaz::Purchasing::Localization { struct StoreLocale; }

namespace Radaz::ABTesting
{

// A test that this player takes part in, and the configurations that it changes.
struct ABTestUserGroup
{
	std::string Name, Variant;
	std::vector<std::string> ConfigsAffected;

	bool IsWhole() const { return !Name.empty() && !Variant.empty() && !ConfigsAffected.empty(); }

	// The last one is kept in the signed save file, so that the server hears of it at the next start.
	static bool HasExistingData();
	void Load();
	void Save() const;
	static void ClearSavedData();
};

// What the configuration server needs to know to put players into test groups, and the groups that it has answered. It is the
// server that draws; it then sends the group's own values of each configuration.
class ABTestConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	bool InitialDataServerRequestReceived = false;
	bool LaunchTelemetryWasTriggered = false;
	bool DetailsUpdatedEventRequired = false; // launch telemetry has to report it

	std::string Key() const override { return "ABTest"; }
	bool IsCacheEnabled() const override { return false; }

	const std::string& StoreLocation() const { return m_StoreLocation; }
	const std::string& Language() const { return m_Language; }
	bool IsUserNew() const { return m_IsUserNew; }
	bool IsUserEligible() const { return m_IsUserEligible; }
	bool IsInternal() const { return m_IsInternal; }
	bool IsUserReinstall() const { return m_IsUserReinstall; }
	const std::vector<ABTestUserGroup>& UserGroups() const { return m_UserGroups; }
	bool IsAbInformationAvailable() const { return m_IsLocalValuesSet && m_IsInternalSet && m_IsStoreLocationSet; }

	void SetLocalValues(); // what the device knows
	void SetStoreLocation(const std::string& value);
	void SetLanguage(const std::string& value);
	void SetIsUserNew(bool value);
	void SetIsUserEligible(bool value);
	void SetIsInternal(bool value);
	void SetIsUserReinstall(bool value);
	void ClearSavedData();

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
	void OnServerResponseError(Radaz::Configurations::DataServerRequest& request) override;

private:
	void AddGroup(const ABTestUserGroup& group);
	bool TakeGroups(const std::vector<JsonValue>& groups); // whether the player has just joined the first one
	void ReportUpdate();
	void OnInternalDeviceUpdated(Authentication::Services::IAuthenticationService& service);
	void OnStoreLocaleChanged(const Purchasing::Localization::StoreLocale& locale);

	std::string m_StoreLocation = "XX", m_Language = "XX";
	bool m_IsUserNew = true, m_IsUserEligible = true, m_IsInternal = false, m_IsUserReinstall = false;
	std::string m_ExistingGroupName; // of the run before
	std::vector<ABTestUserGroup> m_UserGroups;
	bool m_IsLocalValuesSet = false, m_IsInternalSet = false, m_IsStoreLocationSet = false;
	std::vector<std::string> m_AffectedConfigs; // reported already
};

// The state of this run.
class ABTest
{
public:
	static constexpr const char* DetailsSentTelemetry = "ABTest_DetailsSent";

	static void Initialize();
	static bool IsInitialized();
	static ABTestConfiguration* Configuration(); // none before

	// What is told to the server; each time it is also reported as an event.
	static std::string ParameterJsonContent(bool humanReadable, bool keysAlphabetical);
	static std::string ParameterUriContent(bool humanReadable, bool keysAlphabetical);
	static void SetIsUserEligible(bool isUserEligible) { if (Configuration()) Configuration()->SetIsUserEligible(isUserEligible); }
	static bool IsAbInformationAvailable() { return Configuration() && Configuration()->IsAbInformationAvailable(); }
};

}

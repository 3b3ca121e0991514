/*
 * Keeps the facts about a player that decide on test groups, and the groups the server has
 * answered with. SetLocalValues starts from the save file and the device's services and listens
 * for changes of store and authentication; LoadFromJsonFile then lays the server's answer over it.
 * Each setter also updates the matching telemetry property, and those for new and eligible write
 * to the save file as well. The group is saved when it arrives, so that the next run starts with
 * it and can tell a known group from a new one.
 */
#include "ABTestConfiguration.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::ABTesting
{

using Analytics::RadazTelemetry;
using Authentication::Services::IAuthenticationService;
using Configurations::DataServerClient;
using Core::CoreServices;
using Extensions::IDictionaryExtensions;
using Localization::Services::ILocalizationService;
using Purchasing::Localization::StoreLocale;
using Purchasing::Localization::StoreLocalization;
using RadazNetwork::Services::RadazNetworkService;
using Saving::SaveManager;

namespace
{

constexpr const char* IsUserNewKey = "ABTestIsUserNew";
constexpr const char* IsUserEligibleKey = "ABTestIsUserEligible";
constexpr const char* GroupNameKey = "ABTestUserGroupName";
constexpr const char* GroupVariantKey = "ABTestUserGroupVariant";
constexpr const char* GroupConfigsKey = "ABTestUserGroupConfigs";
// SetLocalValues registers these as encrypted. HasExistingData asks for the group's keys as
// encrypted ones, so a key added to the group belongs here too.
constexpr const char* ProtectedKeys[] = {IsUserNewKey, IsUserEligibleKey, GroupNameKey, GroupVariantKey, GroupConfigsKey};
// The properties that are overwritten with "N/A" for a player who is neither new nor in a group.
// One missing here would keep its earlier value.
constexpr const char* Properties[] = {"ABTEST_DEVICE_LOCATION", "ABTEST_IS_INTERNAL", "ABTEST_IS_USER_ELIGIBLE", "ABTEST_IS_USER_NEW", "ABTEST_IS_USER_REINSTALL",
	"ABTEST_LANGUAGE", "ABTEST_NAME", "ABTEST_STORE_LOCATION", "ABTEST_VARIANT", "ABTEST_AFFECTED_CONFIGS"};

std::string AsText(bool value) { return value ? "True" : "False"; }
std::string Joined(const std::vector<std::string>& texts) { return fmt::format("{}", fmt::join(texts, ",")); }

}

bool ABTestUserGroup::HasExistingData()
{
	// All three or nothing: a group saved only in part isn't taken up again.
	const auto& saves = SaveManager::Instance();
	return saves.ContainsEncryptedKey(GroupNameKey) && saves.ContainsEncryptedKey(GroupVariantKey) && saves.ContainsEncryptedKey(GroupConfigsKey);
}

void ABTestUserGroup::Load()
{
	Name = SaveManager::Instance().Load(GroupNameKey, "");
	Variant = SaveManager::Instance().Load(GroupVariantKey, "");
	ConfigsAffected.clear();
	// Save joins the names with commas and this splits them: "Shop,Ads" becomes "Shop" and "Ads".
	// A configuration's name must therefore contain no comma.
	const std::string configs = SaveManager::Instance().Load(GroupConfigsKey, "");
	for (const std::string_view config : SplitAtCommas(configs)) ConfigsAffected.emplace_back(config);
}

void ABTestUserGroup::Save() const
{
	SaveManager::Instance().Save(GroupNameKey, Name);
	SaveManager::Instance().Save(GroupVariantKey, Variant);
	SaveManager::Instance().Save(GroupConfigsKey, Joined(ConfigsAffected));
}

void ABTestUserGroup::ClearSavedData() { for (const char* key : {GroupNameKey, GroupVariantKey, GroupConfigsKey}) SaveManager::Instance().Remove(key); }

// ---- what the device knows ----

void ABTestConfiguration::SetLocalValues()
{
	auto& saves = SaveManager::Instance();
	// The keys are registered before anything below loads or saves them.
	for (const char* key : ProtectedKeys) saves.AddEncryptedKey(key);
	// Removing first keeps a second call from subscribing twice; the authentication service below
	// is treated alike.
	StoreLocalization::LocaleChanged().RemoveAllOf(this);
	StoreLocalization::LocaleChanged().Add(this, &ABTestConfiguration::OnStoreLocaleChanged);
	SetStoreLocation(StoreLocalization::Locale().CurrencyCode);
	if (const auto* localization = CoreServices::Get<ILocalizationService>(); localization && localization->Locale()) SetLanguage(localization->Locale()->Language().GetTag());
	// Without the network service this counts as the first install: the player is no reinstall
	// and, with nothing saved, new.
	const int installs = RadazNetworkService::IsReady() ? RadazNetworkService::UserTelemetry().TotalNbInstall : 1;
	SetIsUserReinstall(installs > 1);
	// The saved answer wins over the count, and the setter saves it at once. Who starts with one
	// install is saved as new, and remains so at two installs until the server says otherwise.
	SetIsUserNew(saves.Load(IsUserNewKey, installs < 2));
	SetIsUserEligible(saves.Load(IsUserEligibleKey, true));
	if (auto* authentication = CoreServices::Get<IAuthenticationService>())
	{
		// Once internal, always internal here: signing out doesn't take it back, and the server's
		// answer can only switch it on.
		SetIsInternal(m_IsInternal || authentication->IsAuthenticated());
		authentication->Updated.RemoveAllOf(this);
		authentication->Updated.Add(this, &ABTestConfiguration::OnInternalDeviceUpdated);
	}
	if (ABTestUserGroup::HasExistingData())
	{
		ABTestUserGroup group;
		group.Load();
		// Remembered apart from the groups, because the server's answer replaces those and
		// LoadFromJsonFile still has to recognise the old one.
		m_ExistingGroupName = group.Name;
		m_UserGroups.clear();
		AddGroup(group);
	}
	m_IsLocalValuesSet = true;
}

void ABTestConfiguration::SetStoreLocation(const std::string& value) { RadazTelemetry::SetUserProperty("ABTEST_STORE_LOCATION", m_StoreLocation = value); }
void ABTestConfiguration::SetLanguage(const std::string& value) { RadazTelemetry::SetUserProperty("ABTEST_LANGUAGE", m_Language = value); }
void ABTestConfiguration::SetIsInternal(bool value) { RadazTelemetry::SetUserProperty("ABTEST_IS_INTERNAL", AsText(m_IsInternal = value)); }
void ABTestConfiguration::SetIsUserReinstall(bool value) { RadazTelemetry::SetUserProperty("ABTEST_IS_USER_REINSTALL", AsText(m_IsUserReinstall = value)); }

void ABTestConfiguration::SetIsUserNew(bool value)
{
	RadazTelemetry::SetUserProperty("ABTEST_IS_USER_NEW", AsText(m_IsUserNew = value));
	SaveManager::Instance().Save(IsUserNewKey, value);
}

void ABTestConfiguration::SetIsUserEligible(bool value)
{
	RadazTelemetry::SetUserProperty("ABTEST_IS_USER_ELIGIBLE", AsText(m_IsUserEligible = value));
	SaveManager::Instance().Save(IsUserEligibleKey, value);
}

void ABTestConfiguration::OnInternalDeviceUpdated(IAuthenticationService& service)
{
	SetIsInternal(m_IsInternal || service.IsAuthenticated());
	// The value set in SetLocalValues doesn't count as final: IsAbInformationAvailable waits until
	// the service has reported, and for the store's locale likewise.
	m_IsInternalSet = true;
}

void ABTestConfiguration::OnStoreLocaleChanged(const StoreLocale& locale)
{
	SetStoreLocation(locale.CurrencyCode);
	m_IsStoreLocationSet = true;
}

// Forgets the groups in memory too, but new and eligible keep their present values there until
// they are set again.
void ABTestConfiguration::ClearSavedData()
{
	ABTestUserGroup::ClearSavedData();
	m_UserGroups.clear();
	SaveManager::Instance().Remove(IsUserNewKey);
	SaveManager::Instance().Remove(IsUserEligibleKey);
}

// ---- what the server has answered ----

void ABTestConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// An empty document changes nothing, neither groups nor telemetry.
	if (values.IsEmpty()) return;
	RadazTelemetry::SetUserProperty("ABTEST_DEVICE_LOCATION", DataServerClient::ClientCountryCode());

	bool hasChanged = false;
	const auto take = [&](const auto& value, const auto& present, auto set)
	{
		// Compared before setting, since present refers to the very member that the setter
		// overwrites.
		hasChanged |= value != present;
		(this->*set)(value);
	};
	const auto valueOf = [&](const char* key, auto otherwise) { return IDictionaryExtensions::GetValue(values, key, otherwise); };
	// "XX" stands for unknown, so a missing location and a literal "XX" both leave the present one
	// alone. The language is taken whenever its key is there.
	if (const std::string location = valueOf("StoreLocation", "XX"); location != "XX") take(location, m_StoreLocation, &ABTestConfiguration::SetStoreLocation);
	if (values.Contains("Language")) take(valueOf("Language", "XX"), m_Language, &ABTestConfiguration::SetLanguage);
	if (values.Contains("IsUserNew")) take(valueOf("IsUserNew", true), m_IsUserNew, &ABTestConfiguration::SetIsUserNew);
	if (!valueOf("IsUserEligible", true)) take(false, m_IsUserEligible, &ABTestConfiguration::SetIsUserEligible); // it can't be given back
	if (valueOf("IsInternal", false)) take(true, m_IsInternal, &ABTestConfiguration::SetIsInternal);
	// TakeGroups runs even if something has changed already, because |= doesn't stop early as ||
	// would. Without a list in the answer the groups stay as they were.
	if (const JsonValue* groups = values.Find("UserGroups"); groups && groups->IsList()) hasChanged |= TakeGroups(groups->List());

	const auto isExisting = [&](const ABTestUserGroup& group) { return group.Name == m_ExistingGroupName; };
	// If the saved group was "A" and the answer holds "A" again, a changed language or location
	// isn't reported as an update.
	const bool isExistingGroup = !m_ExistingGroupName.empty() && std::any_of(m_UserGroups.begin(), m_UserGroups.end(), isExisting);
	if (hasChanged && !isExistingGroup && !m_UserGroups.empty()) ReportUpdate();
	// Comes last, so that it replaces what the setters above have just written. Only telemetry
	// changes; the members keep their values.
	if (!m_IsUserNew && m_UserGroups.empty()) for (const char* property : Properties) RadazTelemetry::SetUserProperty(property, "N/A");
}

bool ABTestConfiguration::TakeGroups(const std::vector<JsonValue>& groups)
{
	// Noted before clearing: a player who came with a saved group has not just joined, whatever
	// the answer holds.
	const bool hadNone = m_UserGroups.empty();
	m_UserGroups.clear();
	for (const JsonValue& each : groups)
	{
		ABTestUserGroup group{each["Name"].Text(), each["Variant"].Text(), {}};
		for (const JsonValue& config : each["Configs"].List()) group.ConfigsAffected.push_back(config.Text());
		// An incomplete group is dropped before it can overwrite the saved one.
		if (!group.IsWhole()) continue;
		group.Save();
		AddGroup(group);
		// Each configuration is reported once per object, even if several groups or later answers
		// name it: "Shop" sets CONFIG_SHOP a single time.
		for (const std::string& config : group.ConfigsAffected)
			if (std::find(m_AffectedConfigs.begin(), m_AffectedConfigs.end(), config) == m_AffectedConfigs.end())
			{
				m_AffectedConfigs.push_back(config);
				RadazTelemetry::SetUserProperty("CONFIG_" + ToUpper(config), std::string(NameOf(Location::AbTest)));
			}
	}
	const bool hasJoined = hadNone && !m_UserGroups.empty();
	// Joining is logged but not refused; the group stays in force.
	if (hasJoined && !m_IsUserEligible) RadazTelemetry::LogEvent("ABTest_JoinedWhileNotEligible", {}, true);
	return hasJoined;
}

void ABTestConfiguration::AddGroup(const ABTestUserGroup& group)
{
	m_UserGroups.push_back(group);
	RadazTelemetry::SetUserProperty("ABTEST_NAME", group.Name);
	RadazTelemetry::SetUserProperty("ABTEST_VARIANT", group.Variant);
	RadazTelemetry::SetUserProperty("ABTEST_AFFECTED_CONFIGS", Joined(group.ConfigsAffected));
}

void ABTestConfiguration::ReportUpdate()
{
	// Before launch telemetry has gone out, the update is only marked and no event is logged.
	if (LaunchTelemetryWasTriggered) RadazTelemetry::LogEvent("ABTest_DetailsUpdated", {}, true);
	else DetailsUpdatedEventRequired = true;
}

void ABTestConfiguration::OnServerResponseError(Configurations::DataServerRequest& request)
{
	FilterableConfiguration::OnServerResponseError(request);
	// Without a first answer the player is taken out of tests. The setter saves this, so it also
	// holds at the next start, and no answer from the server reverses it.
	if (!InitialDataServerRequestReceived) SetIsUserEligible(false);
}

}

/*
 * Decides which overrides of a document apply to this device at this moment. Process, shared by
 * the filters, asks AreRequirementsMet about each entry and hands the overrides of those that pass
 * to the configuration. The answers come from the clock, the system's version, the country and
 * region, saved values or the authentication service. InternalDeviceFilter also listens to that
 * service after Process and may load the configuration again.
 */
#include "ConfigurationFilter.h"
#include "../Constants/CountryCodes.h"
#include "../DataServerClient.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>

namespace Radaz::Configurations::Filtering
{

REGISTER(DateTimeFilter)
REGISTER(InternalDeviceFilter)
REGISTER(OSVersionFilter)
REGISTER(RegionFilter)
REGISTER(SaveManagerFilter)

using Authentication::Services::IAuthenticationService;
using Debugging::Devorla;
using Radaz::Extensions::IDictionaryExtensions;
using Types::Version;

namespace
{

// Null both for a missing member and for one that is no list. Callers that must tell them apart
// ask Contains first.
const std::vector<JsonValue>* FindList(const JsonTable& content, std::string_view key)
{
	const JsonValue* found = content.Find(key);
	return found && found->IsList() ? &found->List() : nullptr;
}

bool Contains(const std::vector<JsonValue>& list, std::string_view text) { return std::find(list.begin(), list.end(), JsonValue(text)) != list.end(); }

// A bound that is missing or can't be read becomes now. As DateTimeFilter's comparisons include
// equality, such a bound is met: without "EndTime" an entry has no end.
Date TimeIn(const JsonTable& content, std::string_view key, Date now)
{
	constexpr std::string_view Format = "MM/dd/yyyy HH:mm:ss";
	const JsonValue* found = content.Find(key);
	if (!found) return now;
	const auto date = ReadDate(found->Text(), Format);
	if (!date)
		Devorla::LogWarningFormat("DateTimeFilter", "Unable to parse a date time to the format '{0}'. The parse was attempted on '{1}'. Returning UTC Time "
			"instead of config filter value.", Format, found->Text());
	return date.value_or(now);
}

// "13.0" of "Android OS 13.0 / API-33".
std::string OSVersion()
{
	constexpr std::string_view Prefix = "Android OS ";
	std::string system = Device::SystemText();
	if (system.starts_with(Prefix)) system.erase(0, Prefix.size());
	return system.substr(0, system.find(' '));
}

// None counts as lower than all others.
std::optional<Version> ReadVersion(const std::string& text, const char* whose)
{
	// A lone number gets ".0", so "13" and "13.0" compare as equal.
	const auto version = Version::Parse(text.find('.') == text.npos ? text + ".0" : text);
	if (!version) Devorla::LogErrorFormat("OSVersionFilter", "Unable to parse {0} OS version: {1}", whose, text);
	return version;
}

}

void ConfigurationFilter::Process(FilterableConfiguration& configuration, const std::vector<JsonValue>& entries)
{
	JsonTable overrides;
	for (const JsonValue& entry : entries)
		if (entry.IsTable() && AreRequirementsMet(entry.Table()))
			for (const auto& [name, value] : entry["Overrides"].Table()) if (!name.empty()) overrides[name] = value;
	configuration.SetOverrides(overrides);
}

bool DateTimeFilter::AreRequirementsMet(const JsonTable& content)
{
	const Date now = Time::Utc(); // read once: a date that is left out is this one
	return TimeIn(content, "StartTime", now) <= now && now <= TimeIn(content, "EndTime", now);
}

void InternalDeviceFilter::Process(FilterableConfiguration& configuration, const std::vector<JsonValue>& entries)
{
	m_Configuration = &configuration;
	// Must be read before Process below, which gets its answer for every entry from this field.
	// OnUpdated compares with it too.
	m_PreviousInternalDeviceState = DynamicConfiguration::IsDeviceAuthenticated();
	if (auto* service = Core::CoreServices::Get<IAuthenticationService>()) service->Updated.Add(this, &InternalDeviceFilter::OnUpdated);
	ConfigurationFilter::Process(configuration, entries);
}

bool InternalDeviceFilter::AreRequirementsMet(const JsonTable&) { return m_PreviousInternalDeviceState; }

void InternalDeviceFilter::OnUpdated(IAuthenticationService& service)
{
	// Removed before Load, which can lead to new filters with handlers of their own; this one
	// mustn't answer a further update.
	service.Updated.Remove(this, &InternalDeviceFilter::OnUpdated);
	if (service.IsAuthenticated() != m_PreviousInternalDeviceState && m_Configuration) m_Configuration->Load(); // which may make new filters of this one
}

bool OSVersionFilter::AreRequirementsMet(const JsonTable& content)
{
	const std::string system = OSVersion();
	// Compared as text, not as a version: on "13.0" an entry "13" doesn't match. A member that is
	// no list fails the filter.
	if (content.Contains("AnyOSVersion"))
		if (const auto* any = FindList(content, "AnyOSVersion"); !any || !Contains(*any, system)) return false;

	const auto holds = [&](const char* key, auto isRight)
	{
		// A bound that isn't named holds, and all named ones must. On "13.0",
		// "GreaterThanOrEqual": "13" with "LessThan": "14" passes, while "GreaterThan": "13"
		// fails.
		if (!content.Contains(key)) return true;
		const std::string target = IDictionaryExtensions::GetValue(content, key, "");
		return !target.empty() && isRight(ReadVersion(system, "Hardware Manager"), ReadVersion(target, "target"));
	};
	return holds("GreaterThan", std::greater<>()) && holds("GreaterThanOrEqual", std::greater_equal<>()) && holds("LessThan", std::less<>())
		&& holds("LessThanOrEqual", std::less_equal<>());
}

bool RegionFilter::AreRequirementsMet(const JsonTable& content)
{
	using Constants::CountryCodes;
	const auto* countries = FindList(content, "Countries");
	// Returns the pointer as a bool: false without a list of countries, true with the wildcard, in
	// which case "Regions" isn't looked at.
	if (!countries || Contains(*countries, CountryCodes::Wildcard)) return countries;
	const std::string country = DataServerClient::ClientCountryCode();
	// An unknown country passes by the wildcard alone, even if the list holds the code for
	// unknown.
	if (DataServerClientLocale::IsUnknownCountryCode(country) || !Contains(*countries, country)) return false;
	const auto* regions = FindList(content, "Regions");
	// No regions, or an empty list, means the whole country.
	return !regions || regions->empty() || Contains(*regions, CountryCodes::Wildcard) || Contains(*regions, DataServerClient::ClientRegionCode());
}

bool SaveManagerFilter::AreRequirementsMet(const JsonTable& content)
{
	const auto* any = FindList(content, "AnyKeyValuePairs");
	const auto* all = FindList(content, "AllKeyValuePairs");
	const bool hasAny = any && !any->empty(), hasAll = all && !all->empty();
	// At least one list must have entries, or nothing would be tested. With both filled, one pair
	// of the first and every pair of the second must fit.
	return (hasAny || hasAll) && (!hasAny || std::any_of(any->begin(), any->end(), IsValid)) && (!hasAll || std::all_of(all->begin(), all->end(), IsValid));
}

bool SaveManagerFilter::IsValid(const JsonValue& test)
{
	const JsonTable& content = test.Table();
	auto& saves = Radaz::Saving::SaveManager::Instance();
	const std::string key = IDictionaryExtensions::GetValue(content, "Key", "");
	// The type of otherwise selects how both sides are read. A missing "ExpectedValue" falls back
	// to it, so 0, false or an empty text is expected.
	const auto isStored = [&](auto otherwise) { return IDictionaryExtensions::GetValue(content, "ExpectedValue", otherwise) == saves.Load(key, otherwise); };
	// The key must exist, or the fallback on both sides would be equal and a value never saved
	// would pass.
	if (key.empty() || !(saves.ContainsKey(key) || saves.ContainsEncryptedKey(key))) return false;
	switch (IDictionaryExtensions::GetValue(content, "ValueType", EValueTypes::Int))
	{
	case EValueTypes::Int: return isStored(0);
	case EValueTypes::Float: return isStored(0.f);
	case EValueTypes::Bool: return isStored(false);
	default: return isStored(std::string());
	}
}

}

/*
 * Decides whether an app may be shown in a country, by way of its brand. The configuration holds
 * two tables, app to brand and brand to blocked countries, and the utility keeps one configuration
 * for the whole run and tells listeners when it has loaded or failed to.
 */
#include "RadazNetworkDistributionConfiguration.h"
#include <Radaz.Configurations/DataServerClient.h>

using Radaz::Configurations::DataServerClient;
using Radaz::Configurations::DynamicConfiguration;

void RadazNetworkDistributionConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	// A table that the document leaves out keeps its former content; one that is there replaces it
	// entirely.
	if (const JsonValue* brands = document.Values().Find("APP_BRANDS"))
	{
		m_AppBrands.clear();
		for (const auto& [app, brand] : brands->Table()) m_AppBrands[app] = brand.Text();
	}
	if (const JsonValue* blocked = document.Values().Find("BRAND_BLOCKED"))
	{
		m_BlockedBrands.clear();
		for (const auto& [brand, countries] : blocked->Table())
			for (const JsonValue& country : countries.List()) m_BlockedBrands[brand].insert(country.Text());
	}
}

bool RadazNetworkDistributionConfiguration::IsAppAvailable(const std::string& appCode, const std::string& countryCode) const
{
	const auto brand = m_AppBrands.find(appCode);
	// Without a brand, or with a brand that nobody blocks, the app is available. If "ZUP" belongs
	// to "Pots" and "Pots" is blocked in "FR", the answer is false for "FR" and true for "DE".
	const auto countries = brand == m_AppBrands.end() || brand->second.empty() ? m_BlockedBrands.end() : m_BlockedBrands.find(brand->second);
	return countries == m_BlockedBrands.end() || !countries->second.contains(countryCode);
}

namespace Radaz::RadazNetwork::Utilities
{

namespace
{

PerRun<Ref<RadazNetworkDistributionConfiguration>> s_Distribution;

void OnDistributionUpdated(DynamicConfiguration&) { RadazNetworkDistributionUtility::Updated()(**s_Distribution); }

}

Event<RadazNetworkDistributionConfiguration&>& RadazNetworkDistributionUtility::Updated()
{
	static PerRun<Event<RadazNetworkDistributionConfiguration&>> s_Updated;
	return *s_Updated;
}

void RadazNetworkDistributionUtility::LoadConfiguration()
{
	// A second call must not replace the configuration, or add its handlers twice. They are added
	// before Load, so that an early answer is heard too.
	if (*s_Distribution) return;
	*s_Distribution = DynamicConfiguration::Create<RadazNetworkDistributionConfiguration>();
	(*s_Distribution)->Updated.Add(&OnDistributionUpdated);
	(*s_Distribution)->ErrorReceived.Add(&OnDistributionUpdated);
	(*s_Distribution)->Load();
}

bool RadazNetworkDistributionUtility::IsAppAvailable(const std::string& appCode)
{
	return !*s_Distribution || (*s_Distribution)->IsAppAvailable(appCode, DataServerClient::ClientCountryCode());
}

}

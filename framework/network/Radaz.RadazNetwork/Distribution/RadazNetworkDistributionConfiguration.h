#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>
#include <set>

// Brands that can't be shown in some countries: {"APP_BRANDS": {"ZUP": "Pots"}, "BRAND_BLOCKED": {"Pots": ["FR"]}}
class RadazNetworkDistributionConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	std::string Key() const override { return "RadazNetworkDistribution"; }
	bool IsAppAvailable(const std::string& appCode, const std::string& countryCode) const;

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::map<std::string, std::string> m_AppBrands;
	std::map<std::string, std::set<std::string>> m_BlockedBrands;
};

namespace Radaz::RadazNetwork::Utilities
{

// The one that the whole app goes by.
class RadazNetworkDistributionUtility
{
public:
	static Event<RadazNetworkDistributionConfiguration&>& Updated(); // also when the server had no answer

	static void LoadConfiguration();
	static bool IsAppAvailable(const std::string& appCode); // where the player is; all are until it is loaded
};

}

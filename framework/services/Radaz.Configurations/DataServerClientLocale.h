#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Configurations
{

// The country and region in which the configuration server last saw this device. They outlive the run.
class DataServerClientLocale
{
public:
	struct SaveManagerKeys
	{
		static constexpr const char* LastKnownCountryCode = "LastKnownCountryCode";
		static constexpr const char* LastKnownRegionCode = "LastKnownRegionCode";
	};

	std::string GetCountryCode(); // "XX" while unknown
	void SetCountryCode(const std::string& code); // whatever is no code of two letters counts as unknown
	std::string GetRegionCode();
	void SetRegionCode(const std::string& code);

	static bool IsUnknownCountryCode(std::string_view code);
	static bool IsGDPRComplianceRequired(std::string_view code);
	static bool IsGdprComplianceRequired(const std::vector<std::string>& codes); // in any of them

private:
	std::string m_CountryCode, m_RegionCode;
};

}

/*
 * Holds a country and a region code in fields backed by the SaveManager, so that a later run
 * starts from the last known ones. An empty code becomes CountryCodes::Unknown, whether it is set
 * or loaded. The GDPR questions look only at the codes passed to them.
 */
#include "DataServerClientLocale.h"
#include "Constants/CountryCodes.h"
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::Configurations
{

using Constants::CountryCodes;
using Radaz::Saving::SaveManager;

namespace
{

std::string Get(std::string& code, const char* key)
{
	const std::string unknown(CountryCodes::Unknown);
	// Unknown isn't final: while the field holds no real code, each call asks the SaveManager
	// again, which may not have been there before.
	if (!code.empty() && code != unknown) return code;
	code = SaveManager::IsInstanceNull() ? unknown : SaveManager::Instance().Load(key, unknown);
	return code.empty() ? code = unknown : code;
}

void Set(std::string& code, const std::string& value, const char* key)
{
	const std::string now = value.empty() ? std::string(CountryCodes::Unknown) : value;
	// exchange gives back the earlier code, so setting the same one twice saves it once.
	if (std::exchange(code, now) != now && !SaveManager::IsInstanceNull()) SaveManager::Instance().Save(key, now);
}

bool IsCode(std::string_view text)
{
	// "DE" is a code; "de" and "DEU" are not, and SetCountryCode turns them into unknown.
	return text.size() == 2 && std::all_of(text.begin(), text.end(), [](char each) { return each >= 'A' && each <= 'Z'; });
}

}

std::string DataServerClientLocale::GetCountryCode() { return Get(m_CountryCode, SaveManagerKeys::LastKnownCountryCode); }
void DataServerClientLocale::SetCountryCode(const std::string& code) { Set(m_CountryCode, IsCode(code) ? code : "", SaveManagerKeys::LastKnownCountryCode); }
std::string DataServerClientLocale::GetRegionCode() { return Get(m_RegionCode, SaveManagerKeys::LastKnownRegionCode); }
void DataServerClientLocale::SetRegionCode(const std::string& code) { Set(m_RegionCode, code, SaveManagerKeys::LastKnownRegionCode); }

bool DataServerClientLocale::IsUnknownCountryCode(std::string_view code) { return code == CountryCodes::Unknown; }

bool DataServerClientLocale::IsGDPRComplianceRequired(std::string_view code)
{
	return std::find(std::begin(CountryCodes::GDPR), std::end(CountryCodes::GDPR), code) != std::end(CountryCodes::GDPR);
}

bool DataServerClientLocale::IsGdprComplianceRequired(const std::vector<std::string>& codes)
{
	return std::any_of(codes.begin(), codes.end(), IsGDPRComplianceRequired);
}

}

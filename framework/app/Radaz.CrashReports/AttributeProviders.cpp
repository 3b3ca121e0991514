/*
 * Supplies named values for crash reports from four small classes. REGISTER lets the report client
 * find them by their interface; it makes one of each and asks it anew for each report it writes,
 * so the values are those of that moment. As a report may come early, the flow and localization
 * classes give nothing while what they ask is not there.
 */
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <sys/utsname.h>

// What every report says about the app: its screen, language and country.
namespace Radaz::CrashReports
{

using Wrapper::Attributes;
using Wrapper::IRadazDynamicAttributeProvider;

class RadazHardwareDynamicAttributeProvider : public Object, public IRadazDynamicAttributeProvider
{
public:
	Attributes GetAttributes() const override
	{
		// Zeroed, so that the release is an empty text if uname fails.
		utsname names{};
		uname(&names);
		const std::string release = names.release;
		// Keeps the first two numbers. In 6.1.0 the dot is at 1, so the search for a non-digit
		// starts at 2 and stops at 3, which leaves 6.1. Without a dot, npos + 1 is 0 and only the
		// leading digits stay; an empty text stays empty.
		return {{"radaz.hardware.kernel_version", release.substr(0, release.find_first_not_of("0123456789", release.find('.') + 1))}}; // 6.1
	}

	FIELDS()
};
REGISTER(RadazHardwareDynamicAttributeProvider)

class RadazConfigurationsDynamicAttributeProvider : public Object, public IRadazDynamicAttributeProvider
{
public:
	Attributes GetAttributes() const override
	{
		using Configurations::DataServerClient;
		return {{"radaz.configurations.data_country", DataServerClient::ClientCountryCode()}, {"radaz.configurations.data_region", DataServerClient::ClientRegionCode()}};
	}

	FIELDS()
};
REGISTER(RadazConfigurationsDynamicAttributeProvider)

class RadazFlowDynamicAttributeProvider : public Object, public IRadazDynamicAttributeProvider
{
public:
	Attributes GetAttributes() const override
	{
		// Without a flow manager all three names are left out; with one that has no current view,
		// only the active scene reads Unavailable.
		if (Flow::FlowManager::IsInstanceNull()) return {};
		const auto& flow = Flow::FlowManager::Instance();
		return {{"radaz.flow.active_scene", flow.CurrentView() ? flow.CurrentView()->Key : "Unavailable"}, {"radaz.flow.previous_active_scene", flow.LastActiveViewKey},
			{"radaz.flow.previous_action", flow.LastUsedActionKey}};
	}

	FIELDS()
};
REGISTER(RadazFlowDynamicAttributeProvider)

class RadazLocalizationDynamicAttributeProvider : public Object, public IRadazDynamicAttributeProvider
{
public:
	Attributes GetAttributes() const override
	{
		const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
		if (!localization || !localization->Locale()) return {};
		return {{"radaz.localization.app_language", localization->Locale()->Language().Name}};
	}

	FIELDS()
};
REGISTER(RadazLocalizationDynamicAttributeProvider)

}

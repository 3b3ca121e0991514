#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::CrashReports
{

class CrashReportSettingsConfiguration : public Configurations::FilterableConfiguration
{
public:
	bool Enabled = false;
	int ReportsPerMinute = 50;
	bool EnableBreadcrumbs = true;

	std::string Key() const override { return "CrashReportSettings"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

// What every report says about the app: its screen, language and country.
Wrapper::Attributes FrameworkAttributes();

// Starts the reports, once the settings say so: those of the device, or the server's first answer. Errors are written to a
// file beside the saved games, with what has happened before; nothing leaves the device.
class CrashReportInitializer : public Initialization::ModuleInitializer<>
{
public:
	static constexpr const char* FileName = "CrashReports.jsonl"; // a report a line

protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override { return true; }

private:
	void ServerResponseReceived(Configurations::DynamicConfiguration& configuration);
	void InitializeCrashReports();

	Ref<CrashReportSettingsConfiguration> m_Configuration;

	FIELDS()
};

}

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
	std::string ServerAddress; // that reports are sent to, https; empty: nothing leaves the device
	int ReportsPerMinute = 50;
	bool SendAnrExceptions = true; // also when no frame came for some seconds
	bool SendOutOfMemoryExceptions = true;
	bool EnableBreadcrumbs = true;
	int BreadcrumbLogType = 125; // which are kept, added up: see BreadcrumbKind
	int BreadcrumbLogLevel = 31; // 2 warnings, 4 plain ones, 8 exceptions, 16 errors

	std::string Key() const override { return "CrashReportSettings"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

// Starts the reports, once the settings say so: those of the device, or the server's first answer. Errors are written to a
// file beside the saved games, with what has happened before, and sent where the settings have a server for them. A crash
// that ends the app is reported at the next start.
class CrashReportInitializer : public Initialization::ModuleInitializer<>
{
public:
	static constexpr const char* FileName = "CrashReports.jsonl"; // a report a line
	static constexpr const char* LastCrashName = "Crash.txt";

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

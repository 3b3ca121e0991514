/*
 * Starts the network service on test devices and checks what it reports and saves: launches and
 * installs, sibling apps with their dates, returns after a pause, the way to the store and blocked
 * brands. The tests first lay down saved state, files or the device's answers, then run the
 * service or a query, and read the outcome from Reports, UserTelemetry or UserDataManager. Runs on
 * the same TestDevice path share its saves, so one test can play several starts in a row.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.ABTesting/ABTestConfiguration.h>
#include <Radaz.Analytics/EventHandlers.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.RadazNetwork/AppsQueryService.h>
#include <Radaz.RadazNetwork/Distribution/RadazNetworkDistributionConfiguration.h>
#include <Radaz.RadazNetwork/RadazNetworkSettings.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.RadazNetwork/Telemetry/RadazNetworkTelemetry.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/device/Plugins.h>
#include <engine/files/NumberText.h>

using Radaz::ABTesting::ABTest;
using Radaz::Analytics::RadazTelemetry;
using Radaz::Analytics::TelemetryParameters;
using Radaz::RadazNetwork::AppsQueryService;
using Radaz::RadazNetwork::Distribution::AppDistributor;
using Radaz::RadazNetwork::Services::RadazNetworkService;
using Radaz::RadazNetwork::Telemetry::ResumeLaunch;
using Radaz::UserData::UserDataManager;

namespace
{

// Keeps the parameters of the latest event of each name. Reading with [] adds an empty entry, so
// an event that never came shows up as empty text; whether one came is asked with contains.
struct Reports : Object, Radaz::Analytics::IEventHandler
{
	std::map<std::string, TelemetryParameters> all;

	Reports() { RadazTelemetry::AddEventHandler(this); }
	void OnEventLogged(const std::string& name, const TelemetryParameters& parameters, bool) override { all[name] = parameters; }
};

struct EmptyRun : TestRun { EmptyRun() { AddFile("empty", ""); } }; // the app's own content stays away

// The service lives just for this call. What it learnt is read afterwards through the static
// UserTelemetry, the reports and the saved data.
void StartNetwork()
{
	RadazNetworkService service;
	service.LoadProfile();
	service.Initialize();
}

// Sets what the Android plugin answers when it is asked for the installed packages.
void SetInstalled(std::vector<std::string> packages) { Plugins::SetAnswer("com.radaz.analytics.AndroidAppSecurity", "getInstalledPackageNames", std::move(packages)); }

}

TEST_CASE("The network knows first launches, later ones, and those after the app was installed again")
{
	const TestDevice device;
	std::string kept, id;
	{
		SavingRun run(device.path);
		run.Saves().Load();
		Reports reports;
		StartNetwork();
		CHECK(reports.all["FirstInstall"]["reinstall"] == "false");
		CHECK(reports.all["Launch"]["launch_from_first_install"] == "true");
		CHECK(RadazNetworkService::UserTelemetry().InitialInstallDate == "2026-06-01");
		ABTest::Initialize();
		CHECK(ABTest::Configuration()->IsUserNew());
		// Puts the saves on the device, from where the next run with the same path loads them.
		run.Write();
	}
	{
		SavingRun run(device.path);
		run.Saves().Load();
		run.Saves().Save("FirstLaunch", false);
		Reports reports;
		StartNetwork();
		CHECK_FALSE(reports.all.contains("FirstInstall"));
		CHECK(reports.all["Launch"]["launch_from_reinstall"] == "false");
		CHECK(reports.all["Launch"]["total_nb_launch"] == "2");
		// Both are taken after the second launch, with one install counted, and later given to
		// other devices.
		kept = UserDataManager::LoadString("RadazNetwork");
		id = UserDataManager::LoadString("RADAZ_UNIQUE_USER_ID");
	}
	{
		const TestDevice named;
		SavingRun run(named.path);
		run.Saves().Load();
		UserDataManager::SaveString("RADAZ_UNIQUE_USER_ID", id); // only the name came back
		StartNetwork();
		// The record is missing but the id is there, so this counts as the second install.
		CHECK(UserDataManager::LoadString("RadazNetwork").find(R"("TotalNbInstall":2)") != std::string::npos); // for the next start
	}
	const TestDevice another;
	SavingRun run(another.path);
	// Set before StartNetwork, which takes the reinstall date from the clock. From 2026-06-01 to
	// 2026-06-11 makes the 10 days checked below.
	run.clock->SetUtc(*ReadDate("2026-06-11"));
	run.Saves().Load();
	UserDataManager::SaveString("RadazNetwork", kept); // the platform's backup
	UserDataManager::SaveString("RADAZ_UNIQUE_USER_ID", id);
	Reports reports;
	StartNetwork();
	const auto& user = RadazNetworkService::UserTelemetry();
	// The record was copied before the start that had only the id, so the count goes from 1 to 2
	// and not to 3.
	CHECK(reports.all["Reinstall"]["total_nb_install"] == "2");
	CHECK(user.ReInstallDate == "2026-06-11");
	CHECK(user.FirstTimeInstallDate == "2026-06-01");
	CHECK(user.NbDaysSinceInitialInstall == 10);
	ABTest::Initialize();
	CHECK(ABTest::Configuration()->IsUserReinstall());
	CHECK_FALSE(ABTest::Configuration()->IsUserNew());
}

TEST_CASE("What is broken in the saved record makes a new one")
{
	EmptyRun run;
	// A list in place of the number makes the record unreadable, so launches are counted from 1
	// again.
	UserDataManager::SaveString("RadazNetwork", R"({"TotalNbLaunch": [7], "TotalNbInstall": 3})");
	StartNetwork();
	CHECK(run.Logged("can't be read"));
	CHECK(RadazNetworkService::UserTelemetry().TotalNbLaunch == 1);
}

TEST_CASE("It is known since when a sibling app is on the device, and since when not any more")
{
	// The query has to answer list, and the saved text has to contain status: app, install date
	// and uninstall date, joined by underscores.
	struct Day
	{
		const char* date;
		std::vector<std::string> packages;
		const char *list, *status;
	};
	// The days build on each other in one run. On the first, case doesn't matter and a package
	// named twice counts once. On the second, an empty answer changes nothing saved. On the third,
	// other packages are listed but ZUP isn't, so its removal gets a date. On the fourth, ZUP gets
	// a new install date and keeps the removal date, which is now the earlier of the two.
	const Day days[] = {
		{"2026-06-01", {"org.other", "com.Radaz.Zuppaplop", "com.radaz.zuppaplop"}, "ZUP", "ZUP_2026-06-01_Installed;RON_NotInstalled_NotInstalled"},
		{"2026-06-02", {}, "", "ZUP_2026-06-01_Installed;RON_NotInstalled_NotInstalled"}, // the device doesn't say
		{"2026-06-03", {"org.other"}, "", "ZUP_2026-06-01_2026-06-03;RON_NotInstalled_NotInstalled"},
		{"2026-06-04", {"com.radaz.ronfaluna", "com.radaz.zuppaplop"}, "RON,ZUP", "ZUP_2026-06-04_2026-06-03;RON_2026-06-04_Installed"}};
	EmptyRun run;
	for (const Day& day : days)
	{
		INFO(day.date);
		run.clock->SetUtc(*ReadDate(day.date) + std::chrono::hours(12));
		SetInstalled(day.packages);
		CHECK(AppsQueryService::GetListOfInstalledApps() == day.list);
		CHECK(UserDataManager::LoadString("DATE_INSTALL_PROXY_UNINSTALL_PROXY").find(day.status) != std::string::npos);
	}
}

TEST_CASE("A return counts as one after an hour")
{
	EmptyRun run;
	StartNetwork();
	for (const auto& [minutes, duration] : {std::pair(59, ""), {61, "61"}})
	{
		Reports reports;
		ResumeLaunch::OnApplicationPaused(true);
		// A single frame lasts the whole absence: 59 * 60 = 3540 seconds or 61 * 60 = 3660.
		run.Frame(minutes * 60);
		ResumeLaunch::OnApplicationPaused(false);
		// After 59 minutes nothing is reported, and [] gives the empty text expected; 61 come out
		// in minutes.
		CHECK(reports.all["ResumeLaunch"]["duration_minimized"] == duration);
		ResumeLaunch::OnApplicationPaused(false); // that it never went away is no reason to report centuries
		CHECK(reports.all["ResumeLaunch"]["duration_minimized"] == duration);
	}
}

TEST_CASE("The way to the store carries where it began, and nothing else gets into it")
{
	EmptyRun run;
	// Links are noted down instead of opened, so that Opened can be compared.
	Links::SetOnlyRecorded(true);
	std::string missing;
	AppDistributor::StoreMissing().Add([&](const std::string& app) { missing = app; });
	const std::map<std::string, std::string> campaign{{"utm_campaign", "QX_TRV&id=other"}, {"utm_medium", "Ico"}, {"utm_source", "Hub"}};
	// No settings name a store server yet, so the app goes to StoreMissing and no link is made.
	RadazNetworkService::Distributor().OpenProductPage("com.radaz.zuppaplop", campaign);
	CHECK(missing == "com.radaz.zuppaplop");
	CHECK(Links::Opened().empty());

	run.AddFile("data/Initialization/FrameworkSettings.xml", "<FrameworkSettings _settings='network'/>");
	run.AddFile("data/network.xml", "<RadazNetworkSettings _storeServer='https://store.example'/>");
	RadazNetworkService::Distributor().OpenProductPage("com.radaz.zuppaplop", campaign);
	// The & and = inside the campaign's value become %26 and %3D, so id=other can't turn into a
	// parameter of its own.
	CHECK(Links::Opened().back() == "https://store.example/store/apps/details?id=com.radaz.zuppaplop&utm_campaign=QX_TRV%26id%3Dother&utm_medium=Ico&utm_source=Hub");
	// Campaign data without medium and source is refused.
	CHECK_THROWS(RadazNetworkService::Distributor().OpenProductPage("com.radaz.zuppaplop", {{"utm_campaign", "c"}}));
}

TEST_CASE("Some brands can't be had in some countries")
{
	EmptyRun run;
	auto* distribution = Radaz::Configurations::DynamicConfiguration::Create<RadazNetworkDistributionConfiguration>();
	// ABC's brand B is blocked in FR alone. DEF's brand is a number and C's countries aren't a
	// list; neither stops the document from being read, and DEF stays available.
	distribution->LoadFromJsonString(R"({"APP_BRANDS": {"ABC": "B", "DEF": 3}, "BRAND_BLOCKED": {"B": ["FR"], "C": 5}})");
	CHECK_FALSE(distribution->IsAppAvailable("ABC", "FR"));
	CHECK(distribution->IsAppAvailable("ABC", "DE"));
	CHECK(distribution->IsAppAvailable("DEF", "FR"));
}

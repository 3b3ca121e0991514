/*
 * Reads version numbers out of build names and project data out of files: the metadata that lists
 * modules, the settings with the short code, and a module's own version file. The tests write
 * these files first and then ask the classes for what is in them.
 */
#include "TestRun.h"
#include <Radaz.Projects/ProjectMetadata.h>
#include <Radaz.Projects/ProjectSettings.h>
#include <Radaz.Projects/VersionXmlFile.h>
#include <Radaz.Types/Errors.h>

using namespace Radaz::Projects;

TEST_CASE("Versions are found in the names of builds")
{
	const std::pair<std::string_view, std::string_view> cases[] = {{"1.2.3-dev", "1.2.3-dev"}, {"2.4", "2.4"}, {"7", "0.0"}, {"1.2_5", "5.0"}, {"audio_1.2.3.4", "1.2.3.4"}, {"", "0.0"}};
	for (const auto& [text, version] : cases) CHECK(SerializableVersion::Parse(text).ToString() == version);
	CHECK_FALSE(std::optional<Radaz::Types::Version>(SerializableVersion()));
}

TEST_CASE("Without settings there is no short code")
{
	TestRun run;
	run.AddFile("empty", ""); // the app's own have one
	CHECK(RadazProjectSettings::ProjectShortCode().empty());
}

TEST_CASE("The project knows its packages and its short code")
{
	TestRun run;
	run.AddFile("data/Metadata/ProjectMetadata.xml",
		"<ProjectMetadata><_modulesMetadata><module _name='audio'><_version _value='1.2' _isDev='true'/></module></_modulesMetadata></ProjectMetadata>");
	// _settings names the asset that holds the short code, here data/Project.xml.
	run.AddFile("data/Initialization/FrameworkSettings.xml", "<FrameworkSettings _settings='Project'/>");
	run.AddFile("data/Project.xml", "<ProjectSettingsAsset><_settings _projectShortCode='TRV'/></ProjectSettingsAsset>");
	const auto* metadata = ProjectMetadata::Instance();
	REQUIRE(metadata);
	// The file says audio in small letters; the lookup ignores case.
	REQUIRE(metadata->GetModuleMetadata("AUDIO"));
	CHECK(metadata->GetModuleMetadata("AUDIO")->Version().ToString() == "1.2-dev");
	CHECK_FALSE(metadata->GetModuleMetadata("video"));
	CHECK(RadazProjectSettings::ProjectShortCode() == "TRV");

	run.AddFile("version.xml", "<module name='audio' version='1.2'/>");
	VersionXmlFile file;
	CHECK_THROWS_AS(file.Name(), Radaz::ArgumentNullError);
	file.Load(AssetFiles::Roots()[0] / "version.xml");
	// The version is in the file and gets replaced; an SDK version is not, and setting it adds
	// none.
	file.SetVersion("1.3");
	file.SetSdkVersion("2");
	CHECK(file.Version() == "1.3");
	CHECK_FALSE(file.SdkVersion());
}

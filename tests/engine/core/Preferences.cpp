#include "TestRun.h"
#include <engine/core/Preferences.h>

TEST_CASE("Preferences keep their types and survive a restart")
{
	const auto file = std::filesystem::temp_directory_path() / "trovapark-preferences-test";
	std::filesystem::remove(file);
	{
		TestRun run;
		Preferences::Open(file);
		Preferences::SetInt("A key%", -5);
		Preferences::SetFloat("", 0.1f);
		Preferences::SetText("name", "Fuzzy\nPickle 100% é");
		Preferences::SetInt("gone", 1);
		Preferences::Delete("gone");
	}
	{
		TestRun run;
		CHECK_FALSE(Preferences::Has("name"));
		Preferences::Open(file);
		CHECK(Preferences::GetInt("A key%") == -5);
		CHECK(Preferences::GetFloat("A key%", 7) == 7);
		CHECK(Preferences::GetFloat("") == 0.1f);
		CHECK(Preferences::GetText("name") == "Fuzzy\nPickle 100% é");
		CHECK_FALSE(Preferences::Has("gone"));
	}
	std::ofstream(file, std::ios::app) << "rubbish";
	std::filesystem::resize_file(file, 60);
	{
		TestRun run;
		Preferences::Open(file);
		CHECK(run.Logged("could not be read"));
		CHECK(Preferences::GetInt("A key%", 3) == 3);
		CHECK(std::filesystem::exists(file.string() + ".broken"));
	}
	std::filesystem::remove(file.string() + ".broken");
	std::filesystem::remove(file);
}

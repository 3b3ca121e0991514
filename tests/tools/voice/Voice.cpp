/*
 * Lets the built voice tool speak a few lines in a process of its own and checks the clips,
 * voiceovers and error text that come of it. Speak writes script and texts into the first asset
 * root and runs the tool on them; a second call finds the earlier files in place, which shows what
 * is made anew.
 */
#include "TestRun.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <cmath>
#include <fmt/format.h>

namespace
{

// Lets the tool speak; answers its errors.
std::string Speak(TestRun& run, const std::string& script, const std::string& english)
{
	run.AddFile("script.txt", script);
	run.AddFile("texts/codes.json", "{}"); // no language
	run.AddFile("texts/en/lines.json", english);
	run.AddFile("texts/zh/lines.json", R"({"HI_01": "你好！"})");
	const auto folder = AssetFiles::Roots().front(), tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "voice";
	const std::string command = fmt::format("XDG_CACHE_HOME='{1}/cache' '{0}' '{1}/script.txt' '{1}/texts' '{1}' 2>'{1}/errors'", tool.string(), folder.string());
	const bool isFine = std::system(command.c_str()) == 0;
	const std::string errors = AssetFiles::Read(folder / "errors");
	CHECK(isFine == errors.empty());
	AssetFiles::SetRoots(AssetFiles::Roots());
	return errors;
}

}

TEST_CASE("The host's lines are spoken in all languages, anew when their text changes, and can be played by their keys")
{
	TestRun run;
	// HI covers both HI_01 and HI_02: so HI_02 is queueable below though only HI is queued, and HI
	// itself loads as a random voiceover.
	const std::string script = "happy HI\ntired HI_02\nqueued HI\n";
	CHECK(Speak(run, script, R"({"HI_01": "Hello there!", "HI_02": "Well, <b>hello</b> again.", "TITLE": "Not spoken"})") == "");
	const auto* clip = Resources::Load<AudioClip>("Audio/VO/en/HI_01");
	// Ends the case if there is no clip, as the next lines go through the pointer.
	REQUIRE(clip);
	CHECK(clip->Length() > 0.5f);
	CHECK(clip->Length() < 2.5f);
	CHECK(Resources::Load<AudioClip>("Audio/VO/zh/HI_01"));
	CHECK_FALSE(Resources::Load<AudioClip>("Audio/VO/en/TITLE"));
	using Radaz::Audio::Voiceovers::Assets::VoiceoverResource;
	CHECK(Resources::Need<VoiceoverResource>("Voiceovers/HI_02").IsQueueable());
	CHECK(dynamic_cast<Radaz::Audio::Voiceovers::Assets::RandomVoiceover*>(Resources::Load<VoiceoverResource>("Voiceovers/HI")));

	const auto made = [&](const char* name) { return std::filesystem::last_write_time(AssetFiles::Roots().front() / "voice/en" / name); };
	const auto first = made("HI_01.ogg"), second = made("HI_02.ogg");
	// Only the text of HI_02 differs from the first call, so HI_01.ogg has to keep its time.
	CHECK(Speak(run, script, R"({"HI_01": "Hello there!", "HI_02": "Well, goodbye."})") == "");
	CHECK(made("HI_01.ogg") == first);
	CHECK(made("HI_02.ogg") != second);
	CHECK(Speak(run, "happy HI\nloudly HI_02\n", "{}").find("script.txt:2: cannot read \"loudly\"") != std::string::npos);
}

/*
 * Runs the built sound tool as a separate process on small scores and checks the clips, files and
 * error texts it leaves. PlayScore writes a score into the first asset root, lets the tool fill
 * the folder sounds there and gives back what came on stderr; the cases then load clips by name or
 * read the files directly. Calls within one case share that folder, so a later one shows how the
 * tool treats results that are already there.
 */
#include "TestRun.h"
#include <engine/audio/AudioClip.h>
#include <engine/audio/Recording.h>
#include <fmt/format.h>

namespace
{

const std::string Instruments = "instrument bell level -6 env 0 300 0 80\n  sine 0\n";

// Lets the tool play one score; answers its errors.
std::string PlayScore(TestRun& run, const std::string& score)
{
	run.AddFile("scores/test.score", Instruments + score);
	const auto folder = AssetFiles::Roots().front(), tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "sound";
	// The cache directory lies in the test's own folder, so that nothing from the user's cache can
	// stand in for playing.
	const std::string command = fmt::format("XDG_CACHE_HOME='{1}/cache' '{0}' '{1}/scores' '{1}/sounds' 2>'{1}/errors'", tool.string(), folder.string());
	const bool isFine = std::system(command.c_str()) == 0;
	const std::string errors = AssetFiles::Read(folder / "errors");
	// Exit code and stderr have to agree: failing without a word is as wrong as complaining and
	// answering 0.
	CHECK(isFine == errors.empty());
	return errors;
}

}

TEST_CASE("Scores become clips that are found by all their names; only changed ones are played anew")
{
	TestRun run;
	const std::string tune = "tune song tempo 120 loop loud -29\n  chords |C|G|\n  bell |0.1.|\n  +bell |*---|\n";
	CHECK(PlayScore(run, tune + "sound gem as Collect Gem# step 45 loud -22 copies 0 12 climb: bell |ceg|\n") == "");
	for (const char* name : {"Audio/Music/test/song", "Audio/Music/test/song_calm", "Audio/SFX/test/gem", "Audio/SFX/Collect", "Audio/SFX/Gem2"})
		CHECK_MESSAGE(Resources::Load<AudioClip>(name), name);
	// At tempo 120 a beat lasts 0.5 s, so a bar of four takes 2 s and the two bars |C|G| take 4 s:
	// 192000 samples.
	CHECK(Resources::Load<AudioClip>("Audio/Music/test/song")->SampleCount() == 4 * 48000);
	CHECK(Resources::Load<AudioClip>("Audio/SFX/test/gem")->Length() < 1);
	const auto version = Resources::Load<AudioClip>("Audio/SFX/test/gem")->NextVersion();
	CHECK(version);
	CHECK_FALSE(Resources::Load<AudioClip>("Audio/SFX/test/gem")->NextVersion()); // too soon
	run.Seconds(0.04);
	CHECK(Resources::Load<AudioClip>("Audio/SFX/test/gem")->NextVersion() != version);

	const auto changed = [&](const char* file) { return std::filesystem::last_write_time(AssetFiles::Roots().front() / "sounds/test" / file); };
	const auto song = changed("song.ogg"), gem = changed("gem_1.wav");
	// The tune is word for word the same, while the bar of gem goes from ceg to cge: one file has
	// to keep its time, the other must not.
	CHECK(PlayScore(run, tune + "sound gem step 45 loud -22 copies 0 12: bell |cge|\n") == "");
	CHECK(changed("song.ogg") == song);
	CHECK(changed("gem_1.wav") != gem);
	// The copies of gem are numbered files, one of them gem_1, so a sound that is itself called
	// gem_1 collides with it.
	CHECK(PlayScore(run, "sound gem step 45 loud -22 copies 0 12: bell |c|\nsound gem_1 step 45 loud -22: bell |c|\n").find("two clips \"test/gem_1\"") != std::string::npos);
}

TEST_CASE("A tune is unpacked as it was; one whose file is cut off is heard as far as it goes, and what is no sound isn't one")
{
	TestRun run;
	CHECK(PlayScore(run, "tune song tempo 120 loop loud -29\n  chords |C|% 7|\n  bell |01210121|\n") == "");
	const auto file = AssetFiles::Roots().front() / "sounds/test/song.ogg";
	const auto loudness = [&]
	{
		const auto recording = Recording::Read(file);
		recording->WaitFor(1e9);
		std::array<double, 2> halves{};
		// The integer division picks the half: with a count of 10, i = 4 gives 8 / 10 = 0 and i =
		// 5 gives 10 / 10 = 1. Only the first of two interleaved channels is summed.
		for (size_t i = 0; i < recording->Count(); ++i) halves[2 * i / recording->Count()] += std::abs(recording->Samples()[2 * i]);
		return halves;
	};
	const auto whole = loudness();
	CHECK(whole[1] > 0.3 * whole[0]);
	std::filesystem::resize_file(file, std::filesystem::file_size(file) / 4 * 3);
	CHECK(loudness()[0] > 0.5 * whole[0]);
	// Real Ogg pages begin with OggS too, so a look at the first four bytes isn't enough to turn
	// this file down.
	run.AddFile("sounds/noise.ogg", "OggS and nothing else");
	CHECK(Resources::Load<AudioClip>("Audio/SFX/noise") == nullptr);
	CHECK(run.Logged("no Ogg Vorbis file"));
}

TEST_CASE("The copy that players get has its effects packed: a loop goes on without a click where it begins anew")
{
	TestRun run;
	CHECK(PlayScore(run, "sound hum step 400 loop loud -22: bell ring 9 |CEGE|\n") == "");
	const auto folder = AssetFiles::Roots().front(), tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "sound";
	run.AddFile("copy/test/hum.wav", "as the last version had it");
	run.AddFile("copy/test/dog.wav", "somebody else's");
	CHECK(std::system(fmt::format("'{0}' --pack '{1}/sounds' '{1}/copy'", tool.string(), folder.string()).c_str()) == 0);
	const auto made = Recording::Read(folder / "sounds/test/hum.wav"), packed = Recording::Read(folder / "copy/test/hum.ogg");
	packed->WaitFor(1e9);
	// PackVorbis gives a loop 2048 samples of itself at either end, 4096 more per channel; the
	// counts are equal only if reading leaves these out again.
	CHECK(packed->Count() == made->Count());
	CHECK_FALSE(std::filesystem::exists(folder / "copy/test/hum.wav"));
	CHECK(std::filesystem::exists(folder / "copy/test/dog.wav"));
	const int16_t* samples = packed->Samples();
	int largestStep = 0;
	for (size_t i = 1; i < packed->Count(); ++i) largestStep = std::max(largestStep, std::abs(samples[2 * i] - samples[2 * i - 2]));
	// The step from the last sample back to the first is what one hears when the loop starts over;
	// the sound's own largest step serves as the limit.
	CHECK(std::abs(samples[0] - samples[2 * packed->Count() - 2]) <= largestStep);
}

TEST_CASE("Names belong to their score, those of the band's instruments and after \"as\" to all")
{
	TestRun run;
	run.AddFile("scores/instruments.score", Instruments);
	// This score has its own horn, unlike the one in test.score, but no bell: that has to come
	// from instruments.score.
	run.AddFile("scores/other.score", "instrument horn level -6 env 0 300 0 80\n  saw 0\nsound jump as Other_Jump step 900 loud -22: horn |c|; bell |.e|\n");
	CHECK(PlayScore(run, "instrument horn level -6 env 0 30 0 80\n  saw 0\nsound jump step 45 loud -22: horn |c|\n") == "");
	CHECK(Resources::Load<AudioClip>("Audio/SFX/test/jump")->Length() < 0.5f);
	CHECK(Resources::Load<AudioClip>("Audio/SFX/other/jump")->Length() > 0.5f);
	CHECK(Resources::Load<AudioClip>("Audio/SFX/Other_Jump"));
	CHECK(PlayScore(run, "sound hop as Other_Jump step 45 loud -22: bell |c|\n").find("two clips \"Other_Jump\"") != std::string::npos);
}

TEST_CASE("Mistakes in a score name file and line")
{
	const std::pair<const char*, const char*> cases[]{
		{"sound a step 45 loud -22: bell |ceh|", "cannot read bar \"ceh\""},
		{"sound a step 45 loud -22: gong |c|", "no instrument \"gong\""},
		{"sound a step 45 loud 2x: bell |c|", "\"2x\" after loud is no number"},
		{"sound a step 45 lowd -22: bell |c|", "unknown word \"lowd\""},
		{"sound a step 45 loud -22: bell |-c|", "no note to hold"},
		{"sound a step 45 loud -22: bell |[ce|", "cannot read bar"},
		{"sound a step 45 loud -22: bell |$hook|", "no phrase \"hook\""},
		{"sound a step 45 loud -22: bell |% 3|", "not so many bars"},
		{"sound a step 45 loud -22 into b: bell |c|", "no loop \"b\""},
		{"sound a step 45 loud -22: bell |...|", "nothing is heard of \"test/a\""},
		{"tune a tempo 0 loud -22: bell |c|", "each with its number"},
		{"tune a tempo 120 loud -22: bell |ccccc|", "has 5 steps"},
		{"tune a tempo 120 loud -22: bell |1|", "needs chords"},
	};
	for (const auto& [score, error] : cases)
	{
		TestRun run;
		// PlayScore's own check adds that a mistake makes the tool fail, not just complain.
		const std::string errors = PlayScore(run, score);
		CHECK_MESSAGE(errors.find("test.score:3: ") != errors.npos, errors);
		CHECK_MESSAGE(errors.find(error) != errors.npos, errors);
	}
}

/*
 * Plays voice lines through the one VoiceoverManager and checks which of them are heard and what
 * their callers are told. The fixture creates lines as data files with clips, says them with
 * callbacks that write into a diary, and lets time pass. Reading the diary also empties it, so a
 * check sees what happened since the last one. The tests go from waiting, interrupting and
 * stopping to collections and downloaded bundles.
 */
#include "Listener.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <engine/bundles/Addresses.h>
#include <engine/files/FileAccess.h>
#include <engine/packing/SoundPacker.h>

using namespace Radaz::Audio;
using namespace Radaz::Audio::Voiceovers;

namespace
{

// Lines of half a second, and a diary of all that happens to them.
struct Speaking : TestRun
{
	struct Diary : Object { std::string text; } diary;
	VoiceoverManager& manager = VoiceoverManager::Instance();

	// Gives a line of kind Voiceover a clip of Rate / 2 samples, half a second, under the line's
	// name. Collections get a data file without a clip, since they refer to other lines by name.
	VoiceoverResource* Line(const std::string& name, const std::string& fields = "", const std::string& kind = "Voiceover")
	{
		if (kind == "Voiceover") Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(Rate / 2, 9000), 1, Rate)), "Audio/VO/" + name);
		AddFile("data/" + name + ".xml", "<" + kind + " " + fields + "/>");
		return &Resources::Need<VoiceoverResource>(name);
	}

	void Say(VoiceoverResource* resource)
	{
		// Puts a sign before the name of the line a callback was given: + start, - end, !
		// interrupted, ? ignored.
		const auto note = [this](const char* what) { return Callback<VoiceoverResource*>(&diary, [this, what](VoiceoverResource* of) { diary.text += what + of->Name() + " "; }); };
		manager.Play(resource, {.OnStart = note("+"), .OnEnd = note("-"), .OnInterrupt = note("!"), .OnIgnore = note("?")});
	}

	std::string Heard(double seconds)
	{
		Seconds(seconds);
		return std::exchange(diary.text, {});
	}
};

}

TEST_CASE("One voice at a time: others wait, interrupt or are ignored, and all of them hear that it is over")
{
	Speaking run;
	VoiceoverResource *a = run.Line("a"), *b = run.Line("b"), *queued = run.Line("queued", "_isQueueable='true' _priority='2000'");
	VoiceoverResource *high = run.Line("high", "_priority='1000'"), *forced = run.Line("forced", "_isForced='true' _priority='-1000'");
	int emptied = 0;
	run.manager.OnQueueEmpty.Add(&run.diary, [&] { ++emptied; });

	run.Say(a);
	CHECK(run.Heard(0.05) == "+a ");
	CHECK(run.manager.IsPlaying());
	run.Say(b);
	run.Say(queued);
	run.Say(queued);
	// b can't wait in the queue and has no higher priority, so it is ignored, but still gets a
	// start and an end. queued has priority 2000 and waits nonetheless, twice over: a ends at 0.5
	// s, the two at about 1.0 and 1.5.
	CHECK(run.Heard(0.1) == "?b +b -b ");
	CHECK(run.Heard(1.5) == "-a +queued -queued +queued -queued ");
	CHECK(emptied == 1);

	run.Say(a);
	run.Heard(0.1);
	run.Say(high);
	CHECK(run.Heard(0.1) == "!a -a +high ");
	run.Say(high);
	run.Say(forced);
	run.Say(forced); // never itself
	// An equal priority doesn't interrupt, so the second high is ignored. forced cuts in despite
	// its -1000, but its repetition is ignored while it plays.
	CHECK(run.Heard(0.1) == "?high +high -high !high -high +forced ?forced +forced -forced ");
	CHECK(run.Heard(1) == "-forced ");

	Destroy(Resources::Load<AudioClip>("Audio/VO/a"));
	run.Heard(0.1);
	run.Say(a); // has lost its clip
	CHECK(run.Heard(0.1) == "?a +a -a ");
	run.manager.IsEnabled = false;
	run.Say(b);
	// With the manager switched off, callers still hear of a start and an end, and without the
	// half second between them.
	CHECK(run.Heard(0.05) == "+b -b ");
}

TEST_CASE("Others listen to a line, and whoever stops one hears nothing of it")
{
	Speaking run;
	VoiceoverResource *a = run.Line("a"), *b = run.Line("b", "_isQueueable='true'");
	int ended = 0;
	const VoiceoverCallbacks others{.OnEnd = {&run.diary, [&](VoiceoverResource*) { ++ended; }}};
	run.Say(a);
	run.Say(b);
	run.Heard(0.1);
	// a is playing and b is queued. A name that is neither gets its OnEnd at once, so whoever
	// waits for it isn't left hanging, and ended is 1 before time passes.
	for (const char* name : {"a", "b", "nobody's"}) run.manager.AddCallback(name, others);
	CHECK(ended == 1); // nobody says that one
	run.manager.RemoveCallback("b", others);
	CHECK(run.Heard(1.2) == "-a +b -b ");
	CHECK(ended == 2);
	run.Say(a);
	run.Say(b);
	run.Heard(0.1);
	run.manager.Stop(a);
	CHECK(run.Heard(1) == "+b -b ");
	run.Say(a);
	run.Say(b);
	run.Heard(0.1);
	run.Say(b);
	run.manager.CancelDelayed(b); // not the one in the queue
	// One b is heard, the queued one: the later request was withdrawn before a frame ran.
	CHECK(run.Heard(1.2) == "-a +b -b ");
	for (VoiceoverResource* each : {a, run.Line("both", "_voiceovers='a b'", "VoiceoverSequence")})
	{
		run.Say(each);
		run.Heard(0.1);
		run.manager.Stop();
	}
	CHECK(run.Heard(1) == "-both "); // whoever waits for a collection goes on
	for (VoiceoverResource* each : {a, &Resources::Need<VoiceoverResource>("both")})
	{
		run.Say(each);
		run.Heard(0.1);
		run.manager.ClearCallbacks(each);
		CHECK(run.Heard(1.2) == "");
	}
}

TEST_CASE("Lines wait as long as they say, stand still with the app, and lower the music")
{
	Speaking run;
	VoiceoverResource *late = run.Line("late", "_delayDuration='1'"), *shy = run.Line("shy", "_disableDuration='1' _postPlaybackDelayDuration='0.5'"), *line = run.Line("line");
	run.Say(late);
	CHECK(run.Heard(0.9) == "");
	CHECK(run.Heard(0.2) == "+late ");
	App::SetFocus(false);
	CHECK(run.Heard(2) == "");
	CHECK_FALSE(run.manager.IsPlaying());
	App::SetFocus(true);
	CHECK(run.manager.IsPlaying());
	CHECK(run.Heard(1) == "-late ");

	// The French clip has Rate samples, a full second against half a one, so playing at 0.9 s
	// shows that this one was taken.
	Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(Rate), 1, Rate)), "Audio/VO/fr/line");
	run.manager.Play(line, {}, nullptr, "fr"); // takes a second there
	run.Heard(0.9);
	CHECK(run.manager.IsPlaying());
	run.Heard(0.2);

	// shy ends at 0.5 s and keeps the next line back for another 0.5 s, until 1.0. Its own rest of
	// 1 s lasts until 1.5: the try at 0.95 is ignored, the one at 1.7 is played.
	run.Say(shy);
	CHECK(run.Heard(0.55) == "+shy -shy ");
	run.Say(line);
	CHECK(run.Heard(0.4) == "");
	run.Say(shy); // too soon: 1 s after its end
	CHECK(run.Heard(0.15) == "+line ?shy +shy -shy ");
	CHECK(run.Heard(0.6) == "-line ");
	run.Say(shy);
	CHECK(run.Heard(0.1) == "+shy ");
}

TEST_CASE("Collections say one of their lines, or all of them in order")
{
	Speaking run;
	for (const char* name : {"1", "2", "3"}) run.Line(name);
	VoiceoverResource* all = run.Line("all", "_voiceovers='1 2 2 3'", "VoiceoverSequence");
	std::string clips;
	// Steps frame by frame and notes the clip whenever its path isn't already last in the text, so
	// a line said twice running shows up once.
	const auto listen = [&](double seconds)
	{
		for (int i = 0; i < int(seconds * 60); ++i, run.Frame())
			if (const AudioClip* clip = AudioManager::Instance().NarratorAudioSource().Clip(); clip && !clips.ends_with(clip->Path())) clips += clip->Path();
		return std::exchange(clips, {});
	};
	run.Say(all);
	CHECK(all->PlaybackDuration() == doctest::Approx(2));
	CHECK(listen(2.2) == "Audio/VO/1Audio/VO/2Audio/VO/3");
	CHECK(run.Heard(0) == "+all +all +all +all -all ");
	run.AddFile("data/lost.xml", "<Voiceover/>"); // has no clip
	run.Say(run.Line("gaps", "_voiceovers='lost 1 lost 2'", "VoiceoverSequence"));
	run.Frame();
	CHECK(listen(1.2) == "Audio/VO/1Audio/VO/2");
	CHECK(run.Heard(0) == "+gaps +gaps -gaps ");

	auto& steps = dynamic_cast<Voiceovers::Assets::VoiceoverSequence&>(*all);
	run.Say(all);
	run.Heard(1.1);
	CHECK(steps.CurrentIndex() == 2);
	run.Heard(1);
	std::string path;
	// After the end the sequence stands at its first line again. The last round passes null to
	// SetCurrent, which leaves the last line current.
	for (int i = 0; i < 4; ++i, steps.SetCurrent(steps.Next())) path += steps.Current()->Name();
	CHECK(path == "1223");
	CHECK(steps.IsCurrentLast());
	CHECK_FALSE(steps.Next());
	steps.SetIsLooping(true);
	CHECK(steps.Next() == steps.First());
	steps.SetCurrentIndex(0);
	CHECK(steps.Previous() == steps.Last());
	auto* made = DataAsset::New<Voiceovers::Assets::Voiceover>("made");
	made->SetAudioClip(Resources::Load<AudioClip>("Audio/VO/3"));
	made->SetPlaybackDuration(0.2f);
	run.Heard(0);
	run.Say(made);
	CHECK(listen(0.1) == "Audio/VO/3");
	CHECK(run.Heard(0.2) == "+made -made ");

	// Says a line and returns the path of its clip, or "nothing" if none is playing. The last 0.6
	// s let it run out, so calls don't get in each other's way.
	const auto says = [&](VoiceoverResource* resource)
	{
		run.Say(resource);
		listen(0.1);
		const std::string name = run.manager.IsPlaying() ? AudioManager::Instance().NarratorAudioSource().Clip()->Path() : "nothing";
		run.Heard(0.6);
		return name;
	};
	VoiceoverResource* each = run.Line("each", "_voiceovers='1 2 3'", "RandomVoiceover");
	const std::set<std::string> once{says(each), says(each), says(each)};
	// Three draws give three different lines, then none is left. Loading a scene fills the choice
	// again, even one that is added to the others.
	CHECK(once.size() == 3);
	CHECK(says(each) == "nothing");
	Scenes::Register("Popup", [] {});
	Scenes::Load("Popup", Scenes::Mode::Additive);
	CHECK(says(each) != "nothing");
	for (int i = 0; i < 3; ++i) says(each);
	run.manager.ClearSpecificVOFromCache(each);
	CHECK(says(each) != "nothing");
	run.Say(each);
	run.Heard(0.1);
	run.manager.UnloadAllVoiceovers(true);
	CHECK_FALSE(run.manager.IsPlaying());
	CHECK(run.Heard(1) == "");
	auto& drawn = dynamic_cast<Voiceovers::Assets::VoiceoverResourceCollection&>(*run.Line("drawn", "_voiceovers='1 2 3'", "RandomVoiceover"));
	std::set<const VoiceoverResource*> steppedThrough;
	// Next() is asked twice a round and has to give the same line until SetCurrent moves on; after
	// three lines it gives null.
	for (int i = 0; i < 3; ++i, drawn.SetCurrent(drawn.Next())) steppedThrough.insert(drawn.Next());
	CHECK(steppedThrough.size() == 3);
	CHECK_FALSE(drawn.Next());
	// A line rests for 3 s after it was said, and a call of says takes about 0.7 s. The third one
	// therefore finds both resting, and the set holds two paths and "nothing".
	VoiceoverResource* rested = run.Line("rested", "_voiceovers='1 2' _randomMode='PreviousIncluded' _disableMode='Individual' _disableDuration='3'", "RandomVoiceover");
	CHECK(std::set<std::string>{says(rested), says(rested), says(rested)}.size() == 3); // each once, then neither
	VoiceoverResource* rounds = run.Line("rounds", "_randomMode='PreviousExcluded' _voiceovers='1 2 3'", "RandomVoiceover");
	std::string before;
	for (int i = 0; i < 24; ++i)
	{
		// From round 12 on the cache is emptied before each draw, and the previous line must be
		// remembered all the same.
		if (i >= 12) VoiceoverManager::Instance().ClearCached(); // another screen
		const std::string next = says(rounds);
		CHECK(next != before);
		before = next;
	}
}

TEST_CASE("Lines that were downloaded are said like all others, as long as the app speaks their language")
{
	using namespace Radaz::Localization;
	Speaking run;
	run.AddFile("Configs/Localization.json", R"({"SupportedLocales": ["en", "fr", "de"]})");
	const auto later = AssetFiles::Roots().front() / "later", downloads = AppFolders::Get().persistent;
	WriteFile(later / "voice/fr/later.ogg", PackSound({std::vector<float>(24000, 0.2f)}, 0));
	WriteFile(later / "data/later.xml", "<Voiceover/>");
	run.AddFile("data/AssetDownloader/AssetDownloaderConfiguration.xml", "<AssetDownloaderConfiguration _customContentDirectory=\"true\" _contentDirectory=\"Extras\"/>");
	Resources::Forget("AssetDownloader/AssetDownloaderConfiguration");
	// The language is part of the bundle's file name. later is thus found after the switch to fr,
	// and no longer after that to en.
	Bundle::Write(downloads / "Extras/Bundles/Android/voiceovers.fr", later, {"voice/fr/later.ogg", "data/later.xml"});
	Bundle::Write(downloads / "Voices/Android/host.de.pack", later, {"data/later.xml"});
	WriteFile(later / "voice/far.ogg", PackSound({std::vector<float>(24000, 0.2f)}, 0));
	Bundle::Write(downloads / "pack", later, {"voice/far.ogg"});
	Addresses::Put("Audio/VO/fr/by-address", {downloads / "pack", 0, "far"});

	Radaz::Core::CoreServices::Set<Radaz::Localization::Services::ILocalizationService>(std::make_shared<Radaz::Localization::Services::LocalizationService>());
	auto& localization = *Radaz::Core::CoreServices::Get<Radaz::Localization::Services::ILocalizationService>();
	CHECK_FALSE(Resources::Load<VoiceoverResource>("later"));
	localization.SetLocale(*Radaz::Localization::Locales::Locale::Parse("fr"));
	const AudioClip* gem = Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(9), 1, Rate)), "Audio/SFX/fr/gem");
	CHECK(AudioManager::LoadSFXClip("gem", true) == gem);
	run.Say(&Resources::Need<VoiceoverResource>("later"));
	run.Frames(2);
	CHECK(run.manager.IsPlaying());
	CHECK(run.Heard(1) == "+later -later ");
	CHECK(AudioManager::FindVO("by-address")->Length() == doctest::Approx(0.5));
	run.AddFile("data/by-address.xml", "<AddressableVoiceover/>");
	run.Say(&Resources::Need<VoiceoverResource>("by-address"));
	run.Frames(2);
	CHECK(run.manager.IsPlaying());
	CHECK(run.Heard(1) == "+by-address -by-address ");
	localization.SetLocale(*Radaz::Localization::Locales::Locale::Parse("en"));
	CHECK_FALSE(Resources::Load<VoiceoverResource>("later"));
	// The three parts match the path Voices/Android/host.de.pack, with the language in the middle.
	// They are set before the switch to de, which then finds the line in that bundle.
	run.manager.SetVoicePacks({"host", "pack", "Voices"});
	localization.SetLocale(*Radaz::Localization::Locales::Locale::Parse("de"));
	CHECK(Resources::Load<VoiceoverResource>("later"));
}

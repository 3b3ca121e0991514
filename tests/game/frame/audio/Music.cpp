/*
 * Checks which music and effects are heard, from which side, how loud and from what position, as
 * time passes and screens change. Sounds are started through TrovaparkAudioManager or by the focus
 * calls of an AudioViewComponent, and AudioManager is asked what plays. For the join of two clips,
 * Listener takes down the sound, and its largest jump is measured.
 */
#include "Listener.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/audio/AudioViewComponent.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

using Radaz::Audio::AudioManager;
using Radaz::Flow::FlowManager;

TEST_CASE("A beginning leads into its loop without a gap, also from its middle, and the loop can go on where it was")
{
	Listener run;
	auto& music = TrovaparkAudioManager::Instance();
	AudioClip *start = MakeClip(1, 0.3f), *loop = MakeClip(2, 0.3f);
	music.PlayTwoMusicAt(start, 0.5f, loop, 0, false);
	// The beginning lasts 1 second and starts at 0.5, so it ends after 0.5 seconds; at 0.75 the
	// loop has played for 0.25.
	run.Seconds(0.75);
	CHECK(music.GetPlaybackTimeForClip(start) == 0);
	CHECK(music.GetPlaybackTimeForClip(loop) == doctest::Approx(0.25).epsilon(0.1));
	run.Seconds(2.25);
	run.End();
	// The stretch holds both the join at 0.5 seconds and the place at 2.5 where the loop of 2
	// seconds starts over. Its very first and last moments are left out.
	CHECK(run.LargestStep(0.01, 2.9) < 0.002f);

	AudioManager::Instance().StopMusic(false);
	// The loop's position is set at once, although the beginning is heard first.
	music.PlayTwoMusicAt(start, 0, loop, 1.25f, false);
	CHECK(music.GetPlaybackTimeForClip(loop) == 1.25f);
}

TEST_CASE("An effect is heard from where it happens, and none while effects are muted")
{
	TestRun run;
	Radaz::Cameras::CameraManager::Init();
	auto& sounds = TrovaparkAudioManager::Instance();
	AudioClip* clip = MakeClip(1, 0.3f);
	const AudioSource* left = sounds.PlayPanningSFX(clip, {-192, 0, 0});
	CHECK(left->Pan() == doctest::Approx(-0.5));
	CHECK(left->Volume() == 1);
	// Pan follows x: -192 gives -0.5, while 900 lies beyond the edge and is held at 1. The height
	// has no part in it.
	CHECK(sounds.PlayPanningSFX(clip, {900, 5000, 0})->Pan() == 1); // on a source of its own
	CHECK(left->Pan() == doctest::Approx(-0.5));
	AudioManager::Instance().MuteSFX();
	CHECK(sounds.PlayPanningSFX(clip, {}) == nullptr);
}

TEST_CASE("A game's music follows its screens, and goes on in a round where it was")
{
	TestRun run;
	auto* component = SceneObject::New("game")->Add<AudioViewComponent>();
	// Fills a field of the component by its name, through the class description, reading the text
	// as the field's type demands.
	const auto set = [&](const char* field, std::string_view value)
	{
		const Class& type = Class::Of(*component);
		const Class::Field* found = type.FindField(field);
		found->type->read(found->In(type.Self(*component)), TextSource(value));
	};
	set("m_ReplayMusicOnRestart", "false");
	set("m_StartScreenMusic", "Audio/Music/dozevorez/swimmer_calm");
	set("m_InGameMusic", "Audio/Music/dozevorez/swimmer");
	const AudioClip* calm = AudioManager::FindMusic("dozevorez/swimmer_calm");
	const AudioClip* wild = AudioManager::FindMusic("dozevorez/swimmer");

	auto& flow = FlowManager::Instance();
	auto& audio = AudioManager::Instance();
	const auto goTo = [&](const char* action) { component->LoseFocus(Parameters::Make({{"ACTION", action}})); };
	const auto comeFrom = [&](const char* view, const char* action)
	{
		// No flow is launched here, so the test itself says which view was last, before the
		// component gains focus.
		flow.LastActiveViewKey = view;
		component->GainFocus(Parameters::Make({{"ACTION", action}}));
	};
	goTo("GO_TO_START_GAME");
	component->OnViewOpened();
	CHECK(audio.PlayingMusicClip() == calm);
	comeFrom("START_GAME_VIEW", "CLOSE");
	CHECK(audio.PlayingMusicClip() == wild);
	run.Seconds(2);
	goTo("GO_TO_GAME_OVER");
	run.Seconds(1.5);
	CHECK_FALSE(audio.IsPlayingMusic());
	CHECK(audio.IsLoopingSFXPlaying("POST_CHEER"));
	comeFrom("GAME_OVER_VIEW", "CLOSE");
	goTo("CLOSE");
	CHECK(audio.PlayingMusicClip() == wild);
	// The music left the round at 2 seconds and goes on from there: the 1.5 seconds on the last
	// screen don't count.
	CHECK(audio.PlayingMusicAudioSource().Position() == doctest::Approx(2).epsilon(0.05));
	component->CloseView(Parameters::Make());
	run.Seconds(0.25);
	CHECK(audio.PlayingMusicAudioSource().Volume() == doctest::Approx(0.5).epsilon(0.1)); // it fades while the picture is covered
	// At half volume the fade is still under way, yet the closed view must end the music at once.
	component->OnViewClosed();
	CHECK_FALSE(audio.IsPlayingMusic());
}

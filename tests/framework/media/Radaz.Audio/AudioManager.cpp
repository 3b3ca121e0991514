/*
 * Plays music, effects and a narrator through the audio classes while a Listener records what is
 * heard, then checks how loud it was at chosen moments. Tests that read the recording close it
 * with End first and then use At or LargestStep. Those moments count from the start of the test,
 * so changing one wait shifts all that follow it; the sums noted beside the waits keep track. The
 * expected values are a clip's level times its volume, added up over what sounds together.
 */
#include "Listener.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Audio/BreakOff.h>
#include <Radaz.Pausing/PauseManager.h>

using Radaz::Audio::AudioManager;

TEST_CASE("Music fades over and keeps its level; a mute in between doesn't end early; the same piece isn't begun anew")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	AudioClip *first = MakeClip(9, 0.3f), *second = MakeClip(9, 0.3f);
	audio.PlayMusic(first, false);
	run.Seconds(0.5);
	audio.PlayMusic(first);
	// A restart would put the position back to 0.
	CHECK(audio.PlayingMusicAudioSource().Position() == doctest::Approx(0.5));
	audio.PlayMusic(second);
	run.Seconds(0.5); // 1.0
	audio.MuteMusic();
	run.Seconds(0.25);
	audio.MuteMusic(false);
	run.Seconds(1); // 2.25
	CHECK(audio.PlayingMusicClip() == second);
	audio.StopMusic();
	run.Seconds(0.5);
	audio.PlayMusic(first); // while the other still fades
	run.Seconds(1.1); // 3.85
	CHECK(audio.PlayingMusicClip() == first);
	audio.StopMusic(false);
	CHECK_FALSE(audio.IsPlayingMusic());
	run.Seconds(0.25);
	run.End();
	// Each clip lasts half a second, so after the 2 seconds below "once" is over, and "loop" must
	// have begun again to be still playing.
	for (const char* name : {"once", "loop"}) Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(Rate / 2), 1, Rate)), std::string("Audio/Music/") + name);
	audio.PlayTwoBackgroundMusic("once", "loop");
	run.Seconds(2);
	CHECK(audio.PlayingMusicClipName() == "loop");
	CHECK(audio.IsPlayingMusic());
	audio.StopMusic(false);
	CHECK_FALSE(audio.PlayingMusicAudioSource().IsLooping()); // what comes next plays once
	// Both clips have level 0.3, so just after the change at 0.5 the two together must still give
	// 0.3. The mute lasts from 1.0 to 1.25, hence the silence at 1.1 and the full level at 1.3.
	for (const double at : {0.1, 0.6, 0.8, 0.99, 1.3, 1.7, 2.2, 3.8}) CHECK(IsNear(run.At(at), 0.3f));
	for (const double at : {1.1, 4.}) CHECK(run.At(at) == 0);
	CHECK(run.LargestStep(0.01, 4) < 0.006f); // as loud as a fade's first frame
}

TEST_CASE("What plays goes back to the volumes that are set, but for a narrator who was silenced")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	audio.SetVolumeOfNewMusic(0.5f);
	audio.SetSFXVolume(0.5f);
	audio.PlayMusic(MakeClip(9, 0.4f), false, 1);
	audio.PlaySFXAtVolume(MakeClip(9, 0.2f), 0);
	audio.NarratorAudioSource().SetClip(MakeClip(9, 0.3f));
	audio.NarratorAudioSource().SetVolume(0);
	audio.NarratorAudioSource().Play();
	run.Seconds(0.5);
	audio.ResetVolume();
	run.Seconds(0.5); // 1.0
	audio.MuteMusic();
	// This 0 must not outlast the mute: unmuting brings back the volume 1 with which the music was
	// begun.
	audio.SetMusicVolume(0);
	audio.MuteMusic(false);
	run.Seconds(0.5);
	run.End();
	CHECK(IsNear(run.At(0.4), 0.4f));
	// Music 0.4 * 0.5 and effect 0.2 * 0.5 give 0.3; the narrator would add to it if ResetVolume
	// raised him from 0.
	CHECK(IsNear(run.At(0.9), 0.3f));
	CHECK(IsNear(run.At(1.4), 0.5f)); // the music as it began
}

TEST_CASE("Ducks that overlap lower the music to the lowest, and it returns to where it was")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	AudioClip* silence = MakeClip(1, 0);
	audio.PlayMusic(MakeClip(9, 0.5f), false, 0.8f);
	run.Seconds(0.5);
	// The level replaces the 0.8 and isn't multiplied with it: 0.5 * 0.4 gives the 0.2 expected at
	// 1.4.
	audio.DuckMusic(0.4f, 2);
	run.Seconds(1); // 1.5
	audio.PlaySFXWithMusicDucking(silence, 0.2f);
	run.Seconds(0.5); // 2.0
	audio.StopMusic();
	run.Seconds(0.75);
	audio.PlayMusic(MakeClip(9, 0.5f), false, 0.8f);
	run.Seconds(0.25); // 3.0
	audio.NarratorAudioSource().SetClip(silence); // who speaks is heard over music and effects
	audio.NarratorAudioSource().Play();
	audio.DuckMusicUnder(audio.NarratorAudioSource());
	audio.PlaySFX(MakeClip(1, 0.1f));
	run.Seconds(2);
	audio.PlaySFXWithMusicDucking(nullptr, 0);
	CHECK(run.Logged("Requested to play null clip!"));
	audio.DuckMusic(0.2f, 0.1f); // shorter than its way down
	run.Seconds(0.5);
	run.End();
	CHECK(IsNear(run.At(0.4), 0.4f));
	CHECK(IsNear(run.At(1.4), 0.2f));
	CHECK(IsNear(run.At(1.9), 0.1f));
	// Both ducks end at 2.5, while the music stopped at 2.0 is on its way out; giving it back its
	// 0.8 would lift it towards 0.4.
	CHECK(run.At(2.7) < 0.13f); // a fade-out isn't turned back
	CHECK(IsNear(run.At(2.9), 0.4f));
	CHECK(IsNear(run.At(3.8), 0.125f));
	CHECK(IsNear(run.At(4.9), 0.4f));
	CHECK(run.At(5.3) < 0.13f);
}

TEST_CASE("Ten effects sound together, the next takes the place of the oldest; one that waits gives way to a newer one")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	CHECK(audio.GetCurrentSFXAudioSource() == nullptr);
	AudioClip *longOne = MakeClip(1, 0.05f), *shortOne = MakeClip(0.1, 0.05f);
	for (int i = 0; i < 11; ++i) audio.PlaySFX(longOne);
	CHECK(audio.SFXAudioSourceList().size() == 10);
	CHECK(audio.CurrentSFXAudioSource() == 0);
	audio.PauseSFX();
	audio.PlaySFX(shortOne);
	CHECK_FALSE(audio.IsSFXPlaying(shortOne));
	run.Seconds(0.5);
	audio.ResumeSFX();
	CHECK(audio.IsSFXPlaying(longOne));
	run.Seconds(1.1);
	for (int i = 0; i < 3; ++i, run.Seconds(0.2)) audio.PlaySFX(shortOne);
	CHECK(audio.CurrentSFXAudioSource() == 0);
	audio.PlaySFX(longOne);
	// Each clip lasts 0.1 seconds and finds the one before still sounding, so the nine take the
	// other places. The long clip at place 0 is 0.45 seconds old and goes on until the tenth call
	// reaches its place.
	for (int i = 0; i < 9; ++i, run.Seconds(0.05)) audio.PlaySFX(shortOne);
	CHECK(audio.IsSFXPlaying(longOne));
	audio.PlaySFX(shortOne); // its turn has come, though others are free by now
	CHECK_FALSE(audio.IsSFXPlaying(longOne));
	run.Seconds(0.5);
	// The second argument is a wait. The long clip would start at 0.5 and be heard at 0.55 if the
	// newer call hadn't replaced it; the short one starts at 0.6 and is still sounding at 0.65.
	audio.PlaySFX(longOne, 0.5f);
	run.Seconds(0.1);
	audio.PlaySFX(shortOne, 0.5f);
	run.Seconds(0.45);
	CHECK_FALSE(audio.IsSFXPlaying(longOne));
	run.Seconds(0.1);
	CHECK(audio.IsSFXPlaying(shortOne));
}

TEST_CASE("What is broken off goes softly, and takes nothing along that begins in its place")
{
	Listener run;
	auto& source = *SceneObject::New("Source")->Add<AudioSource>();
	AudioClip* tune = MakeClip(2, 0.3f);
	source.SetClip(tune);
	source.Play();
	run.Seconds(0.5);
	Radaz::Audio::BreakOff(source);
	run.Seconds(0.5); // 1.0
	CHECK_FALSE(source.IsPlaying());
	source.SetVolume(1);
	source.Play();
	// The new clip starts in the same source 0.05 seconds after this. Breaking off must let go of
	// the source by then, or the new clip would be missing at 1.4.
	Radaz::Audio::BreakOff(source);
	run.Seconds(0.05);
	source.SetClip(MakeClip(2, 0.2f));
	source.SetVolume(1);
	source.Play();
	run.Seconds(0.45); // 1.5
	run.End();
	CHECK(IsNear(run.At(0.4), 0.3f));
	CHECK(run.LargestStep(0.4, 0.9) < 0.05f);
	CHECK(run.At(0.9) == 0);
	CHECK(IsNear(run.At(1.4), 0.2f));
}

TEST_CASE("A looping effect has a beginning and an end without seams, waits while the app is paused, and goes when it is over")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	AudioClip *begin = MakeClip(0.5, 0.2f), *loop = MakeClip(0.25, 0.2f), *end = MakeClip(0.5, 0.2f);
	audio.PlayLoopingSFX("crowd", begin, loop, end, 1, false);
	run.Seconds(0.25);
	audio.PauseAllLoopingSFX();
	run.Seconds(0.25);
	audio.ResumeAllLoopingSFX();
	run.Seconds(1); // 1.5
	audio.PlayLoopingSFX("crowd", loop, 1);
	CHECK(run.Logged("already exists"));
	// Four sources are left when no looping effect exists, as the count further down shows, so
	// index 4 is the first one made for the effect.
	CHECK(audio.Owner().GetAll<AudioSource>()[4]->Clip() == loop); // it fades in without its beginning
	run.Seconds(1.5); // 3.0
	// The end clip given at the first call is played out: 0.5 seconds from 3.0, so it is there at
	// 3.4 and gone at 3.6.
	audio.StopLoopingSFX("crowd", false);
	run.Seconds(0.4);
	CHECK(audio.IsLoopingSFXPlaying("crowd"));
	run.Seconds(0.2); // 3.6
	CHECK_FALSE(audio.IsLoopingSFXPlaying("crowd"));

	audio.MuteSFX();
	audio.PlayLoopingSFX("crowd", loop, 0.5f, false);
	run.Seconds(0.4); // 4.0
	audio.MuteSFX(false);
	run.Seconds(0.5);
	audio.StopLoopingSFX("crowd", true);
	Radaz::Pausing::PauseManager::Instance().Pause();
	run.Seconds(2); // 6.5
	CHECK(audio.IsLoopingSFXPlaying("crowd"));
	Radaz::Pausing::PauseManager::Instance().Resume();
	run.Seconds(1.1);
	CHECK_FALSE(audio.IsLoopingSFXPlaying("crowd"));
	CHECK(audio.Owner().GetAll<AudioSource>().size() == 4); // its own are gone
	run.End();
	CHECK(run.At(0.4) == 0);
	// After the pause the beginning has 0.25 seconds left, so this span covers the change to the
	// loop near 0.75 and the loop's own joins after it.
	CHECK(run.LargestStep(0.51, 1.49) < 0.002f);
	CHECK(IsNear(run.At(2.9), 0.2f));
	CHECK(run.LargestStep(2.9, 3.49) < 0.002f);
	CHECK(run.At(3.9) == 0);
	CHECK(IsNear(run.At(4.4), 0.1f));
}

TEST_CASE("In the background all is silent; what a game had paused itself stays so, and what it began meanwhile is heard afterwards")
{
	Listener run;
	auto& audio = AudioManager::Instance();
	SceneObject::New("Another")->Add<AudioManager>();
	CHECK(run.Logged("already been initialized"));
	CHECK(&AudioManager::Instance() == &audio);
	AudioClip* next = MakeClip(9, 0.2f);
	audio.PlayMusic(MakeClip(9, 0.3f), false);
	audio.PlayUIMusic(MakeClip(9, 0.1f), false);
	audio.PlaySFX(MakeClip(9, 0.1f));
	audio.PauseSFX();
	run.Seconds(0.5);
	App::SetFocus(false);
	run.Seconds(0.5);
	// Begun at 1.0 in the background, it is silent at 1.4 and heard at 1.9 together with the UI
	// music: 0.2 + 0.1. The paused effect would add to that.
	audio.PlayMusic(next);
	run.Seconds(0.5);
	App::SetFocus(true);
	CHECK(audio.IsPausedSFX());
	run.Seconds(0.5); // 2.0
	Radaz::Pausing::PauseManager::Instance().Pause();
	App::SetFocus(false);
	run.Seconds(0.5);
	App::SetFocus(true);
	run.End();
	CHECK(IsNear(run.At(0.4), 0.4f));
	CHECK(run.At(0.9) == 0);
	CHECK(run.At(1.4) == 0);
	CHECK(IsNear(run.At(1.9), 0.3f));
	CHECK(IsNear(run.At(2.4), 0.3f));
}

TEST_CASE("A mono source is made wide by a right side that comes a little later")
{
	Listener run;
	run.AddFile("scenes/wide.xml", "<scene uses='Engine'><object name='Wide'><AudioSource/><SimulatedStereoAudio/></object></scene>");
	Scenes::Load("wide");
	auto* source = Scenes::FindObject("Wide")->Get<AudioSource>();
	source->SetClip(MakeClip(1, 0.3f, 50));
	source->Play();
	run.Seconds(0.5);
	run.End();
	// Samples alternate between left and right, so the right one of a frame is compared with the
	// left one 480 frames earlier: for 6000, sample 12001 with sample 11040.
	for (const size_t at : {6000, 12345, 20000}) CHECK(std::abs(run.heard->Samples()[2 * at + 1] - run.heard->Samples()[2 * (at - 480)]) < 3);
}

/*
 * Plays sources through a Listener, which records what would be heard, and then looks up the sound
 * at given moments. A test first runs its seconds while it checks the state of the sources, then
 * calls End, and only after that reads At and LargestStep. Clips without a frequency hold one
 * constant level, so a seam, click or wrong volume shows as a step or a wrong value; clips with a
 * frequency are tones. The tests of versions, files and the sound card need no recording and use a
 * plain TestRun.
 */
#include "Listener.h"
#include <SDL.h>
#include <thread>

TEST_CASE("An effect of beginning, loop and end plays without a seam; it can be paused, muted and faded")
{
	Listener run;
	AudioSource* begin = run.Source(MakeClip(0.25, 0.2f));
	AudioSource* loop = run.Source(MakeClip(0.1, 0.2f));
	AudioSource* end = run.Source(MakeClip(0.25, 0.2f));
	loop->SetLooping(true);
	// The first clip lasts from 0.1 to 0.35, exactly where the loop is scheduled to begin.
	begin->PlayScheduled(0.1);
	loop->PlayScheduled(0.35);
	// A scheduled source counts as playing before its time has come.
	CHECK(loop->IsPlaying());
	run.Seconds(1);
	CHECK_FALSE(begin->IsPlaying());
	CHECK(begin->SamplePosition() == 0);

	loop->Pause();
	const int position = loop->SamplePosition();
	run.Seconds(0.5);
	CHECK(loop->SamplePosition() == position);
	CHECK_FALSE(loop->IsPlaying());
	loop->UnPause();
	run.Seconds(0.5); // 2.0
	loop->SetMuted(true);
	run.Seconds(0.5);
	loop->SetMuted(false);
	for (int frame = 0; frame < 30; ++frame) // 2.5 to 3.0
	{
		loop->SetVolume(1 - float(frame + 1) / 60);
		run.Frame();
	}
	// Comes after the last faded frame, at 3.0. The fade itself ends at half volume, hence 0.1
	// just before.
	loop->SetVolume(1);
	// Each call replaces the end set before it, so only 3.4 holds, where the last clip takes over.
	// An end at 3.2 would leave a gap that the steps below would show.
	loop->SetScheduledEnd(3.2);
	loop->SetScheduledEnd(std::numeric_limits<double>::max());
	loop->SetScheduledEnd(3.4);
	end->PlayScheduled(3.4);
	run.Seconds(1);
	CHECK_FALSE(loop->IsPlaying());
	loop->UnPause();
	CHECK_FALSE(loop->IsPlaying()); // it was stopped, not paused
	run.End();

	CHECK(run.At(0.099) == 0);
	CHECK(IsNear(run.At(0.1), 0.2f));
	CHECK(run.LargestStep(0.101, 0.99) < 0.001f);
	CHECK(run.At(1.25) == 0);
	CHECK(IsNear(run.At(1.75), 0.2f));
	CHECK(run.At(2.25) == 0);
	CHECK(IsNear(run.At(2.999), 0.1f));
	// Pausing and muting must therefore ramp the level of 0.2 down and up instead of cutting it.
	CHECK(run.LargestStep(0.101, 3.64) < 0.002f); // neither pause nor mute nor fade nor seam clicks
	CHECK(IsNear(run.At(3.64), 0.2f));
	CHECK(run.At(3.66) == 0);
}

TEST_CASE("Music that cross-fades keeps its level")
{
	Listener run;
	AudioSource *from = run.Source(MakeClip(3, 0.3f)), *to = run.Source(MakeClip(3, 0.3f));
	from->Play();
	to->SetVolume(0);
	to->Play();
	for (int frame = 0; frame <= 60; ++frame)
	{
		from->SetVolume(1 - float(frame) / 60);
		to->SetVolume(float(frame) / 60);
		run.Frame();
	}
	from->Stop();
	run.Seconds(0.5);
	run.End();
	// Both clips are at 0.3 and their volumes add up to 1 in each frame, so the sum must stay at
	// 0.3 throughout, also after from has stopped.
	for (double at = 0.001; at < 1.5; at += 0.05) CHECK(IsNear(run.At(at), 0.3f));
}

TEST_CASE("What plays over a source is paused and stopped with it, without a click")
{
	Listener run;
	// Has no clip of its own: IsPlaying, Pause and UnPause have to take the one-shot into account.
	AudioSource* source = run.Source(nullptr);
	source->PlayOneShot(MakeClip(2, 0.2f));
	run.Seconds(0.25);
	source->Pause();
	CHECK_FALSE(source->IsPlaying());
	run.Seconds(0.25);
	source->UnPause();
	run.Seconds(0.25);
	// Switching the object off must silence the one-shot as Stop does, with a short fade.
	source->Owner().SetActive(false);
	CHECK_FALSE(source->IsPlaying());
	run.Seconds(0.25);
	run.End();
	CHECK(IsNear(run.At(0.2), 0.2f));
	CHECK(run.At(0.4) == 0);
	CHECK(IsNear(run.At(0.7), 0.2f));
	CHECK(run.At(0.9) == 0);
	CHECK(run.LargestStep(0.02, 0.99) < 0.002f);
}

TEST_CASE("A source that is used again at once begins with its new volume")
{
	Listener run;
	AudioSource* source = run.Source(MakeClip(1, 0.4f));
	source->Play();
	source->PlayOneShot(MakeClip(1, 0.4f));
	run.Seconds(0.5);
	source->SetClip(MakeClip(1, -0.4f));
	// Stopped before a frame has run, so neither this nor its volume may be heard, not even as a
	// fade.
	source->PlayOneShot(MakeClip(1, 0.4f));
	source->Stop(); // before it has ever been heard
	source->SetVolume(0.25f);
	source->Play();
	run.Seconds(0.5);
	run.End();
	// Two old sounds of 0.4 at half make 0.4, and the new one adds -0.4 * 0.25 = -0.1, so 0.3. At
	// 0.51 the old ones are gone and -0.1 is left, which shows that the new volume didn't have to
	// ramp down from 1.
	CHECK(run.At(0.5025) == doctest::Approx(0.3f).epsilon(0.02)); // the old ones have half faded
	CHECK(IsNear(run.At(0.51), -0.1f));
}

TEST_CASE("A loop that begins aloud, and what muffles it, come without a tick")
{
	Listener run;
	AudioSource* source = run.Source(MakeClip(0.2, 0.4f));
	// A low-pass lets a constant level through unchanged, so switching it on and off can be heard
	// only if the change itself ticks.
	auto* muffle = source->Add<AudioLowPassFilter>();
	muffle->SetEnabled(false);
	source->SetLooping(true);
	run.Seconds(0.1);
	source->Play();
	run.Seconds(0.3);
	muffle->SetEnabled(true);
	run.Seconds(0.3);
	muffle->SetEnabled(false);
	run.Seconds(0.3);
	run.End();
	CHECK(IsNear(run.At(0.5), 0.4f));
	CHECK(run.LargestStep(0, 0.99) < 0.01f);
}

TEST_CASE("What is paused before it begins still waits as long as it was told")
{
	Listener run;
	AudioSource* source = run.Source(MakeClip(0.5, 0.2f));
	source->PlayDelayed(0.5f);
	run.Seconds(0.25);
	source->Pause();
	run.Seconds(1);
	source->UnPause();
	run.Seconds(0.5);
	run.End();
	// 0.25 s of the delay are over before the pause of 1 s and 0.25 s remain after it, so the
	// sound begins at 1.5.
	CHECK(run.At(1.49) == 0);
	CHECK(IsNear(run.At(1.51), 0.2f));
}

TEST_CASE("Spoken lines follow one another, and the mouth sees how loud they are")
{
	Listener run;
	AudioSource* narrator = run.Source(MakeClip(0.5, 0.5f, 2000));
	std::array<float, 64> samples{};
	// Takes the highest sample, not the largest amount, so the tone must rise above 0 within these
	// 64 samples.
	const auto loudness = [&] { narrator->ReadOutput(samples); return *std::max_element(samples.begin(), samples.end()); };
	for (int line = 0; line < 2; ++line)
	{
		narrator->Play();
		run.Seconds(0.25);
		CHECK(narrator->Position() == doctest::Approx(0.25));
		CHECK(loudness() > 0.2f);
		// Now 0.55 s in, past the end of the line. The position and the output must both be back
		// at 0 before the next clip is set.
		run.Seconds(0.3);
		CHECK_FALSE(narrator->IsPlaying());
		CHECK(narrator->Position() == 0);
		CHECK(loudness() == 0);
		narrator->SetClip(MakeClip(0.5, 0.5f, 1500));
	}
}

TEST_CASE("A group plays faster at the same pitch")
{
	Listener run;
	auto* group = DataAsset::New<AudioGroup>();
	// Pitch alone would make the clip faster and higher; PitchShift by the inverse brings the tone
	// back to 440. The clip of 1.5 s then takes 1 s, so it plays at 0.9 and is over at 1.1.
	CHECK(group->SetValue("Pitch", 1.5f));
	CHECK(group->SetValue("PitchShift", 1 / 1.5f));
	CHECK_FALSE(group->SetValue("Reverb", 1));
	AudioSource* source = run.Source(MakeClip(1.5, 0.4f, 440));
	source->SetGroup(group);
	source->Play();
	run.Seconds(0.9);
	CHECK(source->IsPlaying());
	run.Seconds(0.2);
	CHECK_FALSE(source->IsPlaying());
	source->Play(); // from 1.1
	run.Seconds(0.69);
	source->Stop();
	run.Seconds(0.1);
	run.End();
	// A tone makes steps of its own, so the limit is wider than for constant levels. The stretch
	// includes the stop at 1.79.
	CHECK(run.LargestStep(1.15, 1.85) < 0.03f); // no click
	int waves = 0;
	// Counts the upward passes through 0 in one of the two interleaved channels, from 0.1 to 0.9
	// s, which makes 0.8 s.
	for (int i = Rate / 10; i < Rate * 9 / 10; ++i) waves += run.heard->Samples()[2 * i - 2] < 0 && run.heard->Samples()[2 * i] >= 0;
	CHECK(waves / 0.8 == doctest::Approx(440).epsilon(0.02));
}

TEST_CASE("Low-pass, filter, one-shots, a clip that is destroyed while it plays, and far too much at once")
{
	Listener run;
	AudioSource* source = run.Source(MakeClip(2, 0.4f, 8000));
	auto* muffle = source->Add<AudioLowPassFilter>();
	muffle->SetCutoff(200);
	source->Play();
	run.Seconds(0.5);
	muffle->SetEnabled(false);
	// Turns the tone, in place, into plain 0.25 or -0.25, so the check below needs no exact phase.
	source->SetFilter([](std::span<float> stereo) { for (float& sample : stereo) sample = sample > 0 ? 0.25f : -0.25f; });
	run.Seconds(0.5);
	source->SetFilter({});
	// The source loses its clip but must go on with the samples it is playing.
	Destroy(source->Clip());
	run.Frames(3);
	CHECK(source->Clip() == nullptr);
	CHECK(source->IsPlaying());
	AudioClip* loud = MakeClip(0.5, 0.9f);
	// Stopped before it is heard; the second twenty must start afresh. Together they would reach
	// 18, so the output has to be limited, to about 0.891.
	for (int i = 0; i < 20; ++i) source->PlayOneShot(loud);
	source->Stop();
	CHECK_FALSE(source->IsPlaying());
	for (int i = 0; i < 20; ++i) source->PlayOneShot(loud);
	CHECK(source->IsPlaying());
	run.Seconds(0.4);
	run.End();
	CHECK(std::abs(run.At(0.4)) < 0.01f);
	CHECK(IsNear(std::abs(run.At(0.9)), 0.25f));
	CHECK(run.At(1.2) > 0.8f);
	CHECK(run.At(1.2) < 0.892f); // -1 dB
}

TEST_CASE("Copies take turns, or climb to high notes until there is a pause")
{
	TestRun run;
	// The versions differ in length, so their sample count tells which one was chosen.
	const auto copy = [](int length) { return Recording::Make(std::vector<int16_t>(size_t(length)), 1, Rate); };
	AudioClip turns({copy(1), copy(2)}, 0), climbs({copy(1), copy(2), copy(3)}, 1);
	std::string played;
	for (int i = 0; i < 4; ++i) played += std::to_string(turns.NextVersion()->Count()) + std::to_string(climbs.NextVersion()->Count()) + " ";
	run.Seconds(1.1);
	// The climbing clip gives 1, 2, 3 and then 2, staying near the top, and after a pause of 1.1 s
	// it begins at 1 again.
	CHECK(played + std::to_string(climbs.NextVersion()->Count()) == "11 22 13 22 1");
}

TEST_CASE("A damaged sound file is an error and no clip")
{
	TestRun run;
	// The length is given because the bytes contain zeros, which would end a plain C string.
	// Below, "abcd" is a literal of its own, as the hex escape before it would swallow its letters
	// as digits.
	const std::string format("fmt \x10\0\0\0\1\0\2\0\x80\xbb\0\0\0\xee\2\0\4\0\x10\0", 24);
	const std::string start = std::string("RIFF\0\0\0\0WAVE", 12);
	const std::pair<std::string, std::string> cases[]{
		{"", "cannot read"},
		{"not a sound at all", "no WAV file"},
		{start + format, "no samples"},
		{start + std::string("data\4\0\0\0abcd", 12), "before their format"},
		{start + format + std::string("data\xff\xff\xff\xff" "abcd", 12), "cut off"},
	};
	int number = 0;
	for (const auto& [bytes, error] : cases)
	{
		const std::string name = "damaged" + std::to_string(number++);
		run.AddFile("sounds/" + name + ".wav", bytes);
		CHECK(Resources::Load<AudioClip>("Audio/SFX/" + name) == nullptr);
		CHECK(run.Logged(error));
	}
	run.AddFile("sounds/whole.wav", start + format + std::string("data\4\0\0\0abcd", 12));
	REQUIRE(Resources::Load<AudioClip>("Audio/SFX/whole"));
	CHECK(Resources::Load<AudioClip>("Audio/SFX/whole")->SampleCount() == 1);
	CHECK(Resources::Load<AudioClip>("Audio/SFX/none") == nullptr);
	// There is no file called steps: the name is found through the index, which lists the file
	// whole twice.
	run.AddFile("sounds/index.txt", "step 0 0 damaged whole\nsteps 1 0 whole whole\n"); // names of several versions
	CHECK(Resources::Load<AudioClip>("Audio/SFX/steps"));
}

TEST_CASE("A loop follows its beginning without a seam, also after a pause")
{
	Listener run;
	// 0.505 s is no whole number of frames, so the change to the loop falls inside a frame.
	AudioClip *begin = MakeClip(0.505, 0.2f), *loop = MakeClip(0.1, 0.2f);
	AudioSource* source = run.Source(begin);
	source->SetLooping(true);
	source->Play();
	// Queued behind the clip that plays, which then runs once although the source loops. The pause
	// moves the change from 0.505 to 0.755.
	source->PlayNext(loop);
	run.Seconds(0.25);
	CHECK(source->Clip() == begin);
	source->Pause();
	run.Seconds(0.25);
	source->UnPause();
	run.Seconds(1);
	CHECK(source->Clip() == loop);
	source->Stop();
	// Nothing is playing that it could follow, so the call must leave the clip as it is.
	source->PlayNext(begin); // after nothing
	CHECK(source->Clip() == loop);
	run.End();
	CHECK(IsNear(run.At(1.45), 0.2f));
	CHECK(run.LargestStep(0.51, 1.49) < 0.001f);
}

TEST_CASE("Music plays on when the sound card is pulled out, on another one or in silence")
{
	// Has to be set before the device is opened, so that the test runs without a sound card.
	setenv("SDL_AUDIODRIVER", "dummy", 1);
	TestRun run;
	auto* source = SceneObject::New("Source")->Add<AudioSource>();
	source->SetClip(MakeClip(9, 0.1f));
	REQUIRE(Audio::OpenDevice());
	source->Play();
	const auto passes = [&](float before)
	{
		// The device plays in real time, so the test sleeps between frames. It gives up after 200
		// tries, about a second.
		for (int i = 0; i < 200 && source->Position() <= before; ++i, run.Frame()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
		return source->Position() > before;
	};
	CHECK(passes(0));
	SDL_Event pulledOut{};
	pulledOut.adevice.type = SDL_AUDIODEVICEREMOVED;
	pulledOut.adevice.which = 2; // the first one has this number
	SDL_PushEvent(&pulledOut);
	run.Frame();
	CHECK(run.Logged("the sound card is gone"));
	CHECK(passes(source->Position()));
	// From here no device asks for samples, so the position must follow the time of the frames.
	Audio::CloseDevice();
	const float position = source->Position();
	run.Seconds(0.5);
	CHECK(source->Position() == doctest::Approx(position + 0.5).epsilon(0.01));
}

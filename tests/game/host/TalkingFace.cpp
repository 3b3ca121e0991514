/*
 * Plays a made-up line to a host and counts the frames in which his mouth is open. The same face
 * is then led through a whole line, a line without sound and a line whose source disappears, and
 * has to fall silent after each.
 */
#include "TestRun.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <cmath>
#include <engine/audio/Recording.h>
#include <game/host/TalkingFace.h>

TEST_CASE("The host's mouth moves while he is heard, is shut in the pauses, and his microphone goes up after the line")
{
	TestRun run;
	SceneObject* host = Copy(*Resources::Load<SceneObject>("Prefabs/host/LivingHost"));
	auto* face = host->Add<RadazTrovapark::Host::TalkingFace>();
	const auto* picture = host->Find("figure/bot/torso/head/face")->Get<Radaz::Sprites::RadazSprite>();

	constexpr int Rate = 48000;
	std::vector<int16_t> line(Rate); // a word, half a second of silence, a word
	// It is a tone of about 229 Hz (0.03 * 48000 / 2π), in the first 12000 samples and after
	// sample 36000.
	for (int i = 0; i < Rate; ++i) if (i < Rate / 4 || i > Rate * 3 / 4) line[size_t(i)] = int16_t(9000 * std::sin(i * 0.03));
	auto* voice = SceneObject::New("Voice")->Add<AudioSource>();
	voice->SetClip(Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::move(line), 1, Rate))));
	run.Frames(2);
	voice->Play();
	face->StartTalking(voice);

	const auto openFrames = [&](int frames)
	{
		int open = 0;
		for (int i = 0; i < frames; ++i) run.Frame(), open += picture->CurrentSprite() != "face-neutral-0";
		return open;
	};
	CHECK(openFrames(14) > 9);
	CHECK(host->Get<Animator>()->IsInState("Talk"));
	// The frames that aren't counted here and below keep the edges of the words out of the counts.
	run.Frames(4);
	CHECK(openFrames(20) == 0);
	run.Frames(8);
	CHECK(openFrames(12) > 7);
	run.Seconds(0.5);
	CHECK(openFrames(10) == 0);
	CHECK(host->Get<Animator>()->IsInState("Silent"));
	CHECK_FALSE(face->IsTalking());

	face->Mime(0.5f); // with voices switched off
	CHECK(openFrames(25) > 9);
	run.Seconds(0.5);
	CHECK(openFrames(10) == 0);

	voice->Play();
	face->StartTalking(voice);
	run.Frames(10);
	// The source goes in the middle of the word, so the face has to finish without it.
	Destroy(&voice->Owner());
	run.Seconds(0.5);
	CHECK(host->Get<Animator>()->IsInState("Silent"));
	CHECK(openFrames(10) == 0);
}

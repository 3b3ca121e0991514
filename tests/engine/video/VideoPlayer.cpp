#include "Listener.h"
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/packing/FilmPacker.h>
#include <engine/video/VideoPlayer.h>

namespace
{

constexpr int Width = 50, Height = 30, FrameRate = 30;

// Picture N has a brightness of its own, and a red corner at the upper left.
uint8_t Brightness(int picture) { return uint8_t(40 + picture * 3); }

struct Cinema : TestRun
{
	VideoClip* AddFilm(const std::string& name, int pictures, double secondsOfSound)
	{
		FilmPacker packer(Width, Height, FrameRate);
		for (int i = 0; i < pictures; ++i)
		{
			std::vector<uint8_t> pixels(Width * Height * 4, Brightness(i));
			for (int y = 0; y < 16; ++y) for (int x = 0; x < 16; ++x) pixels[size_t(y * Width + x) * 4] = 230, pixels[size_t(y * Width + x) * 4 + 1] = pixels[size_t(y * Width + x) * 4 + 2] = 20;
			packer.AddPicture(pixels);
		}
		const std::vector<float> tone(size_t(secondsOfSound * 48000), 0.25f);
		const SoundToPack sound{tone};
		AddFile("data/" + name + ".ogv", packer.Finish(tone.empty() ? nullptr : &sound));
		return Resources::Load<VideoClip>(name);
	}

	VideoPlayer* Play(VideoClip* clip)
	{
		auto* player = SceneObject::New("Player")->Add<VideoPlayer>();
		player->SetSource(player->Add<AudioSource>());
		player->SetClip(clip);
		player->Play();
		return player;
	}
};

bool Shows(const VideoPlayer* player, int picture)
{
	const Picture seen = player->CurrentTexture()->Read();
	const auto corner = seen.At(5, 5), rest = seen.At(40, 25);
	return player->Frame() == picture && std::abs(rest.r - Brightness(picture)) < 6 && std::abs(rest.b - Brightness(picture)) < 6 && corner.r > 200 && corner.g < 60;
}

}

TEST_CASE("A film's pictures keep step with its sound; it pauses, goes to any place and round and round")
{
	Cinema run;
	VideoClip* film = run.AddFilm("film", 60, 2);
	REQUIRE(film);
	CHECK(film->Length() == doctest::Approx(2));
	CHECK(film->Sound()->Length() == doctest::Approx(2));
	VideoPlayer* player = run.Play(film);
	int ended = 0;
	player->Ended.Add(player, [&] { ++ended; });
	run.Seconds(0.5);
	CHECK(player->Position() == doctest::Approx(player->Get<AudioSource>()->Position()));
	CHECK(Shows(player, int(player->Position() * FrameRate + 0.001)));

	player->Pause();
	const int paused = player->Frame();
	run.Seconds(0.5);
	CHECK(Shows(player, paused));
	player->Play();
	for (const double place : {1.5, 0.2}) // forwards and back
	{
		player->SetPosition(place);
		run.Frame();
		CHECK(Shows(player, int(player->Position() * FrameRate + 0.001)));
	}
	player->IsLooping = true;
	run.Seconds(2.2);
	CHECK(ended == 1);
	CHECK(player->Frame() < 20);
	player->IsLooping = false;
	run.Seconds(2);
	CHECK(ended == 2);
	CHECK_FALSE(player->IsPlaying());
}

TEST_CASE("Films that are silent or cut off play as far as they go, and what is no film isn't one")
{
	Cinema run;
	VideoPlayer* silent = run.Play(run.AddFilm("silent", 20, 0));
	run.Seconds(0.5);
	CHECK(Shows(silent, 15));
	run.Seconds(0.3);
	CHECK_FALSE(silent->IsPlaying());

	run.AddFilm("whole", 60, 2);
	const std::string whole = ReadFile(AssetFiles::Roots().front() / "data/whole.ogv");
	run.AddFile("data/cut.ogv", whole.substr(0, whole.size() * 3 / 4));
	VideoPlayer* cut = run.Play(Resources::Load<VideoClip>("cut"));
	run.Seconds(1);
	CHECK(Shows(cut, 30));
	run.Seconds(2);
	CHECK_FALSE(cut->IsPlaying());
	std::string broken = whole;
	for (size_t i = broken.size() / 4 * 3; i < broken.size(); i += 97) broken[i] = char(i);
	run.AddFile("data/broken.ogv", broken);
	VideoPlayer* half = run.Play(Resources::Load<VideoClip>("broken"));
	run.Seconds(0.5);
	CHECK(Shows(half, 15));
	run.Seconds(2.5);
	CHECK_FALSE(half->IsPlaying());
	run.AddFile("data/noise.ogv", "OggS and nothing else");
	CHECK(Resources::Load<VideoClip>("noise") == nullptr);
	CHECK(run.Logged("no film"));
}

TEST_CASE("Large pictures arrive whole")
{
	constexpr int Side = 320, Count = 80; // the second whole picture comes after 64
	Cinema run;
	RandomGenerator random(5);
	std::vector<uint8_t> noise(Side * Side * 4);
	for (size_t i = 0; i < noise.size(); i += 4) noise[i] = noise[i + 1] = noise[i + 2] = uint8_t(random.Next());
	FilmPacker packer(Side, Side, FrameRate, 63);
	for (int i = 0; i < Count; ++i) packer.AddPicture(noise);
	run.AddFile("data/noise.ogv", packer.Finish(nullptr));
	VideoPlayer* player = run.Play(Resources::Load<VideoClip>("noise"));
	for (const int picture : {1, Count - 2})
	{
		player->SetPosition((picture + 0.5) / FrameRate);
		run.Frame(0);
		const Picture seen = player->CurrentTexture()->Read();
		int error = 0;
		for (int x = 0; x < Side; ++x) error += std::abs(seen.At(x, 100).g - noise[size_t(100 * Side + x) * 4]);
		CHECK(error / Side < 8);
	}
}

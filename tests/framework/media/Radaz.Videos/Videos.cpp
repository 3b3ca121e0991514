#include "TestRun.h"
#include <Radaz.Videos/RadazVideoPlayer.h>
#include <engine/core/Preferences.h>
#include <engine/core/SceneObject.h>
#include <engine/packing/FilmPacker.h>

using namespace Radaz::Videos;
using namespace Radaz::Videos::Assets;

TEST_CASE("A film is fitted into its place")
{
	const glm::vec2 wide{16, 9}, place{4, 3};
	const std::tuple<VideoAspectRatio, float, float> cases[]{
		{VideoAspectRatio::NoScaling, 16, 9}, {VideoAspectRatio::FitVertically, 5.333f, 3}, {VideoAspectRatio::FitHorizontally, 4, 2.25f},
		{VideoAspectRatio::FitInside, 4, 2.25f}, {VideoAspectRatio::FitOutside, 5.333f, 3}, {VideoAspectRatio::Stretch, 4, 3}};
	for (const auto& [ratio, width, height] : cases)
	{
		const glm::vec2 size = ScaledSize(ratio, wide, place);
		CHECK(size.x == doctest::Approx(width).epsilon(0.001));
		CHECK(size.y == doctest::Approx(height).epsilon(0.001));
	}
}

TEST_CASE("Who has seen a film to its end may skip it; it waits in the background, and a missing one is told")
{
	TestRun run;
	FilmPacker packer(32, 32, 30);
	for (int i = 0; i < 30; ++i) packer.AddPicture(std::vector<uint8_t>(32 * 32 * 4, 90));
	run.AddFile("data/Trailer.ogv", packer.Finish(nullptr));
	run.AddFile("data/Film.xml", "<VideoResource _clip='Trailer' _uiControlsMask='7'/>");
	auto* film = &Resources::Need<VideoResource>("Film");
	auto* player = SceneObject::New("Player")->Add<RadazVideoPlayer>();
	std::string told;
	const auto note = [&](const char* what) { return [&told, what](VideoResource*) { told += what; }; };
	player->PrepareCompleted.Add(player, note("prepared "));
	player->PlaybackStarted.Add(player, note("started "));
	player->PlaybackCompleted.Add(player, note("completed "));
	player->PlaybackSkipped.Add(player, note("skipped "));
	player->ErrorReceived.Add(player, note("error "));

	player->Prepare(film);
	run.Frame();
	player->Play(film);
	CHECK_FALSE(film->Offers(VideoResource::SkipButton));
	CHECK(film->Offers(VideoResource::PauseButton));
	run.Seconds(0.5);
	CHECK(player->NormalizedTime() == doctest::Approx(0.5).epsilon(0.05));
	App::SetFocus(false);
	run.Seconds(2);
	App::SetFocus(true);
	run.Seconds(0.6);
	CHECK(told == "prepared started completed ");
	CHECK(Preferences::GetInt("Trailer_ViewCount") == 1);
	CHECK(film->Offers(VideoResource::SkipButton));

	told = "";
	player->Play(film);
	run.Seconds(0.2);
	player->Skip();
	auto* missing = DataAsset::New<VideoResource>();
	missing->SetUrl("/nowhere/film.ogv");
	player->Play(missing);
	CHECK(told == "started skipped error ");
	CHECK(run.Logged("no film to play"));
}

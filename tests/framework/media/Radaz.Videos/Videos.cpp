/*
 * Plays small grey films of known length through RadazVideoPlayer and checks the order of its
 * events, its position and what reaches the screen, a texture or an audio source. A VideoResource
 * says where the film comes from, be it the app's files, a bundle or an address, and the player
 * takes it from there to the target on its own object. Handlers add to a string or a counter,
 * which the test compares after letting time pass.
 */
#include "TestRun.h"
#include <Radaz.Videos/RadazVideoPlayer.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <engine/audio/Recording.h>
#include <engine/bundles/Bundle.h>
#include <engine/core/Preferences.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Picture.h>
#include <engine/packing/FilmPacker.h>
#include <engine/web/WebRequest.h>
#include <tests/engine/web/LocalServer.h>

using namespace Radaz::Videos;
using namespace Radaz::Videos::Assets;

namespace
{

// Every byte of a picture is 90, so any point of it can be checked against one value. At 30
// pictures a second, 30 of them last 1 second and 15 half a second. The result is the content of a
// film file, to be written with AddFile or sent by a server.
std::string GreyFilm(int width, int height, int pictures)
{
	FilmPacker packer(width, height, 30);
	for (int i = 0; i < pictures; ++i) packer.AddPicture(std::vector<uint8_t>(size_t(width * height * 4), 90));
	return packer.Finish(nullptr);
}

}

TEST_CASE("A film is fitted into its place")
{
	const glm::vec2 wide{16, 9}, place{4, 3};
	// By height the scale is 3 / 9, which gives a width of 16 / 3 = 5.333; by width it is 4 / 16,
	// which gives a height of 9 / 4 = 2.25. FitInside takes the smaller scale, FitOutside the
	// larger, and Stretch gives up the proportions.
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
	run.AddFile("data/Trailer.ogv", GreyFilm(32, 32, 30));
	run.AddFile("data/Film.xml", "<VideoResource _clip='Trailer' _uiControlsMask='7'/>");
	auto* film = &Resources::Need<VideoResource>("Film");
	auto* player = SceneObject::New("Player")->Add<RadazVideoPlayer>();
	std::string told;
	// The inner lambda keeps the pointer by value, since the parameter is gone when the event
	// comes; the string is held by reference. The space after each word lets the whole order of
	// events be compared as one string.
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
	CHECK(told.ends_with("started skipped "));
	run.AddFile("data/Slow.xml", fmt::format("<VideoResource _source='Url' _url='file://{}' _timeUpdateMode='GameTime'/>", AssetFiles::Find("data/Trailer", {".ogv"}).string()));
	player->Play(&Resources::Need<VideoResource>("Slow"));
	// This film follows game time: 0.6 seconds at half speed give 0.3, and the 2 seconds at scale
	// 0 add nothing.
	Time::SetScale(0.5f);
	run.Seconds(0.6);
	CHECK(player->NormalizedTime() == doctest::Approx(0.3).epsilon(0.1));
	Time::SetScale(0);
	run.Seconds(2);
	CHECK(player->NormalizedTime() == doctest::Approx(0.3).epsilon(0.1));
	Time::SetScale(1);
	player->Stop();
	told = "";
	auto* missing = DataAsset::New<VideoResource>();
	missing->SetUrl("/nowhere/film.ogv");
	player->Play(missing);
	// No frame runs in between, so the error is told from within Play, and no start comes before
	// it.
	CHECK(told == "error ");
	CHECK(run.Logged("no film to play"));
}

TEST_CASE("A film that was downloaded fills a camera's view, or a texture, faster and in the player's language")
{
	using namespace Radaz::Videos::Output;
	using namespace Radaz::Localization;
	TestRun run;
	Headless::Begin(60, 80);
	run.AddFile("Configs/Localization.json", R"({"SupportedLocales": ["en", "fr"]})");
	run.AddFile("Configs/Localization/ISO-639.json", R"({"Items": [{"Alpha2": "EN"}, {"Alpha2": "FR", "Alpha3B": "FRE"}]})");
	// Lies under "later", where the key Trailer doesn't lead, until the bundle is written from it.
	// The first call of Clip therefore finds nothing, and that result must not stick, because the
	// same resource is played afterwards.
	run.AddFile("later/data/Trailer.ogv", GreyFilm(64, 32, 30));
	run.AddFile("data/Film.xml", "<AssetBundleVideoResource _assetBundlePath='Bundles/${Application.platform}/films' _assetKey='Trailer' _playbackSpeed='2'>"
		"<_audioTracks><track _language='de' _sound='Audio/VO/german'/><track _language='fre' _sound='Audio/VO/french' _volume='0.5'/></_audioTracks></AssetBundleVideoResource>");
	for (const char* name : {"Audio/VO/german", "Audio/VO/french"})
		Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(48000), 1, 48000)), name);
	Radaz::Core::CoreServices::Set<Radaz::Localization::Services::ILocalizationService>(std::make_shared<Radaz::Localization::Services::LocalizationService>());
	// The locale is "fr" but the track says "fre"; the ISO-639 entry above joins the two. So the
	// second track is expected, with its volume of 0.5.
	Radaz::Core::CoreServices::Get<Radaz::Localization::Services::ILocalizationService>()->SetLocale(*Radaz::Localization::Locales::Locale::Parse("fr"));

	run.AddFile("scenes/cinema.xml", "<scene uses='Engine Radaz.Videos Radaz.Videos.Output'>"
		"<object id='camera' position='5 0 -50'><Camera isOrthographic='true' orthographicSize='40' farPlane='100'/></object>"
		"<object name='Wall'><RadazVideoPlayer/><CameraVideoTarget _camera='#camera' _cameraAlpha='0.5'/></object>"
		"<object name='Canvas'><RadazVideoPlayer _audioSource='#speaker'/><RenderTextureVideoTarget/></object><object id='speaker' name='Speaker'><AudioSource/></object></scene>");
	Scenes::Load("cinema");
	auto* film = &Resources::Need<VideoResource>("Film");
	CHECK_FALSE(film->Clip());
	Bundle::Write(AppFolders::Get().persistent / "Bundles/Android/films", AssetFiles::Roots().front() / "later", {"data/Trailer.ogv"});

	auto* wall = Scenes::FindObject("Wall")->Get<RadazVideoPlayer>();
	int seen = 0, sought = 0, ended = 0;
	wall->FrameReady.Add(wall, [&](VideoResource*, int) { ++seen; });
	wall->SeekCompleted.Add(wall, [&](VideoResource*) { ++sought; });
	wall->PlaybackCompleted.Add(wall, [&](VideoResource*) { ++ended; });
	wall->Play(film);
	run.Seconds(0.2);
	// An orthographic size of 40 makes the view 80 units high and, on a screen of 60 by 80, 60
	// wide. The film is twice as wide as it is high and gets 60 by 30. The far plane lies at -50 +
	// 100 = 50, and the picture stands just before it at 49.
	const Bounds picture = wall->Get<MeshRenderer>()->WorldBounds();
	CHECK(picture.Size().x == doctest::Approx(60));
	CHECK(picture.Size().y == doctest::Approx(30));
	CHECK(picture.Centre().x == doctest::Approx(5));
	CHECK(picture.Centre().z == doctest::Approx(49));
	const Picture screen = Drawing::ReadScreen();
	// Half of 90 over black gives 45. The picture covers the rows from 25 to 55, so row 10 stays
	// black.
	CHECK(std::abs(screen.At(30, 40).r - 45) < 6);
	CHECK(screen.At(30, 10).r == 0);
	const AudioSource& sound = Radaz::Audio::AudioManager::Instance().VideoAudioSource();
	CHECK(sound.Clip() == Resources::Load<AudioClip>("Audio/VO/french"));
	CHECK(sound.Volume() == 0.5f);
	CHECK(wall->NormalizedTime() == doctest::Approx(0.4).epsilon(0.1));
	wall->Pause();
	// Counted anew, so that in three paused frames only the picture brought by the seek shows up.
	seen = 0;
	wall->SetNormalizedTime(0.8f);
	run.Frames(3);
	CHECK(seen == 1); // who drags the slider sees where he is
	CHECK(sought == 1);
	wall->Resume();
	// At speed 2 these 0.2 seconds cover 0.4 of the film, more than the 0.2 left after the seek.
	run.Seconds(0.2);
	CHECK(ended == 1);

	auto* canvas = Scenes::FindObject("Canvas")->Get<RadazVideoPlayer>();
	auto* texture = RenderTexture::New(40, 40);
	canvas->Get<RenderTextureVideoTarget>()->SetTargetTexture(texture);
	const AudioSource& speaker = *Scenes::FindObject("Speaker")->Get<AudioSource>();
	Radaz::Audio::AudioManager::Instance().MuteMusic();
	canvas->Play(film);
	CHECK(speaker.IsMuted());
	Radaz::Audio::AudioManager::Instance().MuteMusic(false);
	CHECK_FALSE(speaker.IsMuted());
	run.Seconds(0.1);
	// The texture was made 40 by 40 and takes on the film's proportions, keeping its width; with
	// no alpha set, the grey arrives as the full 90.
	CHECK(glm::ivec2(texture->Width(), texture->Height()) == glm::ivec2(40, 20));
	CHECK(std::abs(texture->Read().At(20, 10).r - 90) < 6);
}

TEST_CASE("A film of the web is fetched once, when it is prepared or played, and may be heard while music is off")
{
	TestRun run;
	const std::string film = GreyFilm(32, 32, 30);
	// Other paths are answered with 200 and a page, so a wrong address shows only when the content
	// is read as a film. The lambda refers to the film's bytes, which are declared before the
	// server and so outlive it.
	LocalServer server([&](const LocalServer::Question& question) { return LocalServer::Answer{200, question.path == "/films/Trailer.ogv" ? film : "<html>"}; },
		LocalServer::Certificate, LocalServer::CertificateKey);
	WebClient::AddTrustAnchor(LocalServer::Certificate);
	auto* song = Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::vector<int16_t>(48000), 1, 48000)), "Audio/Music/song");
	run.AddFile("data/Film.xml", "<VideoResource _source='Url' _url='" + server.Address() + "/films/Trailer.ogv' _audioClip='Audio/Music/song'/>");
	auto* wall = SceneObject::New("Wall");
	const auto& device = *wall->Add<Radaz::Videos::Output::AudioDeviceTarget>();
	auto* player = wall->Add<RadazVideoPlayer>();
	std::string told;
	player->PrepareCompleted.Add(player, [&](VideoResource*) { told += "prepared "; });
	player->PlaybackStarted.Add(player, [&](VideoResource*) { told += "started "; });
	player->ErrorReceived.Add(player, [&](VideoResource*) { told += "error "; });

	auto* resource = &Resources::Need<VideoResource>("Film");
	player->Prepare(resource);
	run.Frame();
	CHECK(told.empty());
	CHECK(FramesUntil(run, [&] { return told == "prepared "; }));
	Radaz::Audio::AudioManager::Instance().MuteMusic();
	player->Play(resource);
	run.Frames(2);
	CHECK(told == "prepared started ");
	CHECK(device.Get<AudioSource>()->Clip() == song);
	CHECK_FALSE(device.Get<AudioSource>()->IsMuted());

	told.clear();
	auto* again = DataAsset::New<VideoResource>();
	again->SetUrl(resource->Url());
	player->Play(again);
	run.Frames(2);
	// Another resource with the same address starts without a second request; what was fetched
	// belongs to the address, not to the resource.
	CHECK(told == "started ");
	CHECK(server.QuestionCount() == 1);
	again->SetUrl(server.Address() + "/films/page.ogv");
	player->Play(again);
	// The string wasn't cleared: "started " comes from the play before, so content that can't be
	// read leads to an error without a start of its own.
	CHECK(FramesUntil(run, [&] { return told == "started error "; }));
}

TEST_CASE("A screen that shows a film goes on behind it, also when there is none")
{
	// Both rounds must reach the foyer through LEAVE, the action named in FLOW_ACTION_ON_CLOSED:
	// one after a film of half a second, the other after a failure to play.
	for (const char* film : {"Film", "Missing"})
	{
		TestRun run;
		run.AddFile("data/Trailer.ogv", GreyFilm(32, 32, 15));
		run.AddFile("data/Film.xml", "<VideoResource _clip='Trailer'/>");
		run.AddFile("data/Missing.xml", "<VideoResource _source='Url' _url='/nowhere/film.ogv'/>");
		run.AddFile("scenes/cinema.xml", "<scene uses='Radaz.Videos.Views'><object name='Cinema'><VideoView/></object></scene>");
		run.AddFile("scenes/foyer.xml", "<scene uses='Radaz.Flow'><object name='Foyer'><View/></object></scene>");
		run.AddFile("XML/Flow.xml", fmt::format(R"(<flow><action key="CLOSE"/><action key="LEAVE" view="FOYER"/><action key="PLAY_VIDEO" view="PLAYER" popup="true"/>
			<view key="PLAYER" name="VideoPlayer"/><view key="FOYER" name="Foyer"/><view key="CINEMA" name="Cinema">
				<parameter key="VIDEO_RESOURCE_REFERENCE">{}</parameter><parameter key="FLOW_ACTION_ON_CLOSED">LEAVE</parameter></view></flow>)", film));
		run.KeepAppsFiles();
		auto& flow = Radaz::Flow::FlowManager::Instance();
		flow.Launch("XML/Flow", {}, "CINEMA");
		run.Seconds(2);
		CHECK(flow.CurrentView()->Key == "FOYER");
	}
}

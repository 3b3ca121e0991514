/*
 * Runs ContentProvider against a local HTTPS server and checks what it fetches, keeps, finds again
 * and throws away. Fetching sets up the server, trusts its certificate and counts callbacks,
 * failures and finished queues. Tests start a download, run frames until a count has risen if the
 * network is needed, and then look at the textures and at the files in the cache. The last test
 * needs no network and measures durations on the test's own clock.
 */
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Downloads/Requests/ContentProvider.h>
#include <Radaz.Hardware/HardwareService.h>
#include <TestRun.h>
#include <engine/device/Plugins.h>
#include <engine/drawing/Picture.h>
#include <engine/web/WebRequest.h>
#include <tests/engine/web/LocalServer.h>

using namespace Radaz::Downloads::Requests;

namespace
{

struct Fetching : TestRun
{
	// Stands before server, whose handler reads it: members are built in this order and destroyed
	// in reverse.
	const std::vector<uint8_t> pixels = Picture(7, 5).Encode();
	LocalServer server{[this](const LocalServer::Question& question) -> LocalServer::Answer
	{
		// Only what follows the last slash decides. A name that isn't listed below gets the
		// picture of 7 by 5.
		const std::string name = question.path.substr(question.path.rfind('/') + 1);
		if (name == "missing.png") return {404, "nothing here"};
		if (name == "page.png") return {200, "<html>please log in</html>"};
		if (name == "empty.mp4") return {200, ""};
		if (name == "round.png") return {302, "", "Location: /prod/round.png\r\n"};
		// cut.png breaks off after 20 bytes; the largest size_t sets no such limit for the others.
		return {200, std::string(pixels.begin(), pixels.end()), "", name == "cut.png" ? 20 : size_t(-1)};
	}, LocalServer::Certificate, LocalServer::CertificateKey};
	std::unique_ptr<ContentProvider> provider = std::make_unique<ContentProvider>();
	int answers = 0, failures = 0, ends = 0;

	Fetching()
	{
		WebClient::AddTrustAnchor(LocalServer::Certificate);
		provider->DownloadFailed.Add(provider.get(), [this](CachedDownloadRequest&) { ++failures; });
		provider->RequestCompleted.Add(provider.get(), [this] { ++ends; });
	}

	Callback<> Count() { return [this] { ++answers; }; }
	std::string At(const std::string& path) const { return server.Address() + "/prod/" + path; }
	static std::filesystem::path Kept(const std::string& path) { return CachedDownloadRequest::CachePath() / path; }
};

}

TEST_CASE_FIXTURE(Fetching, "A picture is fetched once, and then there at once, also offline and for other hosts")
{
	// Kept as "prod/my icon.png": the %20 is decoded, and the query and the host are left out.
	// That is why the same path on another host finds it later.
	const std::string icon = At("my%20icon.png?size=2");
	// icon stands here twice, which makes three callbacks but only two questions and two textures.
	provider->QueueRequest({icon, At("other.png"), icon}, Count());
	CHECK_FALSE(provider->GetTextureForUri(icon));
	CHECK(FramesUntil(*this, [&] { return ends == 1; }));
	CHECK(answers == 3);
	CHECK(server.QuestionCount() == 2);
	CHECK(provider->TextureCount() == 2);
	REQUIRE(provider->GetTextureForUri(icon));
	CHECK(provider->GetTextureForUri(icon)->Width() == 7);
	CHECK(provider->LocalPath(icon) == Kept("prod/my icon.png").string());

	WebClient::SetOnline(false);
	for (const char* name : {"shipped.png", "damaged.png"}) AddFile(std::string("remote/prod/") + name, std::string(pixels.begin(), pixels.end()));
	// This file is in the cache but is no picture, so the shipped one of the same name has to step
	// in.
	WriteFile(Kept("prod/damaged.png"), "half of");
	// A new provider has no textures in memory, so these have to come from the disk. The handlers
	// for failures and ends stay with the old one; only answers is counted from here on.
	provider = std::make_unique<ContentProvider>();
	for (const std::string uri : {"https://else.example/prod/my%20icon.png", "https://else.example/prod/shipped.png", "https://else.example/prod/damaged.png"})
	{
		answers = 0;
		provider->Download(uri, Count());
		// No frame has run since Download, so what is on the device is answered within the call.
		CHECK(answers == 1);
		REQUIRE(provider->GetTextureForRemoteUri(uri));
		CHECK(provider->GetTextureForRemoteUri(uri)->Height() == 5);
	}
}

TEST_CASE_FIXTURE(Fetching, "What doesn't come whole and as a picture is told and never kept")
{
	// Takes the five letters of "https" off the address and puts "http" in their place.
	const std::string plain = "http" + server.Address().substr(5);
	// The %2F would decode to slashes and lead out of the cache folder, "/" names no file, and
	// "words" is no address at all.
	for (const std::string& uri : {At("missing.png"), At("page.png"), At("picture.ogv"), At("empty.mp4"), At("cut.png"), At("round.png"), plain + "/prod/plain.png",
		server.Address() + "/..%2F..%2Foutside.png", server.Address() + "/", std::string("https://127.0.0.1:1/gone.png"), std::string("words")})
	{
		CAPTURE(uri);
		answers = failures = 0;
		provider->Download(uri, Count());
		CHECK(FramesUntil(*this, [&] { return failures == 1; }));
		// The callback comes after a failure too, so that nobody who waits is left waiting.
		CHECK(answers == 1);
		CHECK_FALSE(provider->GetTextureForUri(uri));
	}
	// Not even the cache folder was made, so no part of a file was left behind either.
	CHECK_FALSE(std::filesystem::exists(Kept("")));
}

TEST_CASE_FIXTURE(Fetching, "On a full disk nothing is begun, and those who wait hear of it")
{
	Radaz::Core::CoreServices::Set<Radaz::Hardware::HardwareService>(std::make_shared<Radaz::Hardware::HardwareService>());
	// A million bytes would hold this small picture many times over, yet the provider already
	// takes it for a full disk.
	Plugins::SetAnswer("com.radaz.hardware.AndroidStorage", "getAvailableFreeSpace", int64_t(1'000'000));
	provider->Download(At("icon.png"), Count());
	CHECK(FramesUntil(*this, [&] { return failures == 1; }));
	CHECK(answers == 1);
	CHECK_FALSE(std::filesystem::exists(Kept("")));
}

TEST_CASE_FIXTURE(Fetching, "Old files that nobody names any more go when all have named theirs")
{
	for (const char* name : {"old.png", "named.png", "young.png"}) WriteFile(Kept("prod/") / name, "x");
	// young.png keeps the time at which it was written, while the other two become 100 days old.
	for (const char* name : {"old.png", "named.png"})
		std::filesystem::last_write_time(Kept("prod/") / name, std::filesystem::file_time_type::clock::now() - std::chrono::days(100));
	const ContentProvider::CleanupCacheRequestInfo cleanup(server.Address() + "/prod");
	// Two calls announce two lists of names, and nothing is deleted until both have come. The
	// queued clean-up brings the first and the download of young.png the second, so old.png is
	// still there in between.
	provider->RequiresCachedAssetCleanup();
	provider->RequiresCachedAssetCleanup();
	provider->QueueCachedAssetsCleanup(ContentProvider::CleanupCacheRequestInfo(cleanup.BaseUri, At("named.png")));
	provider->Download("words");
	CHECK(std::filesystem::exists(Kept("prod/old.png")));
	provider->Download(At("young.png"), {}, cleanup);
	// old.png is old and unnamed, so it goes. named.png is just as old but was named.
	CHECK_FALSE(std::filesystem::exists(Kept("prod/old.png")));
	CHECK(std::filesystem::exists(Kept("prod/named.png")));
	CHECK(std::filesystem::exists(Kept("prod/young.png")));
}

TEST_CASE("Durations don't follow the device's clock")
{
	TestRun run;
	DurationTracker tracker;
	CHECK(tracker.End() == 0);
	tracker.Begin();
	// The clock goes back five hours in the middle of the measurement, and still 2.9 seconds have
	// to come out: 2 in whole seconds, about 2900 in milliseconds.
	run.clock->SetUtc(Time::Utc() - std::chrono::hours(5));
	run.Seconds(2.9);
	CHECK(tracker.CurrentTimeElapsed() == 2);
	CHECK(tracker.EndInMilliseconds() == doctest::Approx(2900).epsilon(0.01));
	CHECK(Timestamp::GetUnixTimestamp() == std::floor(Timestamp::GetUnixTimestampMilliseconds() / 1000));
}

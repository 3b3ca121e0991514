/*
 * Runs the downloader against a local HTTPS server and checks what ends up on the disk, in the
 * events and in the server's counters. The fixture writes a configuration that points the app at
 * the server; a case then changes the server's files map, starts requests and lets frames pass
 * until they end, because results are looked for after frames have run. Three things are compared
 * afterwards: the content folder, the diary written by the event handlers, and how much the server
 * was asked or has sent. The files map belongs to the server's answers too, so change it while no
 * request is under way.
 */
#include "ContentServer.h"
#include <Radaz.Downloads/AssetDownloader.h>
#include <Radaz.Downloads/AssetLocator.h>
#include <Radaz.Downloads/Debug/DebugWindow.h>
#include <Radaz.Downloads/Dlc/FileManager.h>
#include <Radaz.Downloads/FileIO/Files.h>
#include <Radaz.Downloads/Manifest/ManifestManager.h>
#include <Radaz.Downloads/Requests/ManifestRequest.h>
#include <Radaz.Downloads/Requests/RequestFactory.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/text/TextMesh.h>

using namespace Radaz::Downloads;
using namespace Radaz::Downloads::Requests;
using Radaz::Downloads::Manifest::ManifestManager;

namespace
{

// The fixture gives a case one server and one diary, while the downloader is the app's shared
// instance. A limit set on it, such as one request at a time, therefore holds for the rest of the
// case.
struct Downloading : TestRun
{
	struct Listener : Object {} listener;
	ContentServer server;
	AssetDownloader& downloader = AssetDownloader::Instance();
	const std::filesystem::path content = FileIO::Files::PersistentAssets().Path();
	// Holds "+path " for a success and "-path " for a failure in the order the events came, so one
	// string shows both the outcome and the order.
	std::string diary;

	// The certificate must be trusted before the first request, or the connection to the server
	// would be refused. The configuration is forgotten after the new one is written, so that the
	// next load finds this server's address.
	Downloading()
	{
		WebClient::AddTrustAnchor(LocalServer::Certificate);
		AddFile("data/AssetDownloader/AssetDownloaderConfiguration.xml", server.Configuration());
		Resources::Forget("AssetDownloader/AssetDownloaderConfiguration");
	}

	// The handlers are added before the start, so that even a request that ends at once gets into
	// the diary. Two calls for one path write two entries, also when the file is fetched once.
	std::shared_ptr<AssetDownloadRequest> Start(const std::string& path)
	{
		const auto request = RequestFactory::CreateRequest(path);
		request->OnSucceeded.Add(&listener, [this](AssetDownloadRequest& each) { diary += "+" + each.RelativePath() + " "; });
		request->OnFailed.Add(&listener, [this](AssetDownloadRequest& each) { diary += "-" + each.RelativePath() + " "; });
		return request->StartDownload();
	}

	// Waits for the end and gives the reason, which is None after a success. A failed CHECK
	// doesn't stop the case, so after a wait in vain the reason is that of an unfinished request.
	FailReason Fetch(const std::string& path)
	{
		const auto request = Start(path);
		CHECK(FramesUntil(*this, [&] { return request->HasEnded(); }));
		return request->FailReason();
	}

	// Plays a whole update: a new list is published, read by the app, and then what it names is
	// fetched. The two waits keep that order, since DownloadAll needs the list that
	// InitializeManifest brings.
	void Synchronize()
	{
		// List() covers whatever is in the map, so the old list has to go first, or the new one
		// would name Manifest.json as well.
		server.files.erase("Manifest.json");
		server.files["Manifest.json"] = server.List();
		ManifestManager::InitializeManifest();
		CHECK(FramesUntil(*this, [] { return !ManifestManager::IsInitializing(); }));
		ManifestManager::DownloadAll();
		CHECK(FramesUntil(*this, [] { return !ManifestManager::IsUpdating(); }));
		Frames(2);
	}

	// Gives "nothing" for a file that isn't there, so don't use that word as the content of a test
	// file.
	std::string Here(const std::string& path) const { return ReadFileIfThere(content / path).value_or("nothing"); }
};

// Some content comes with the app.
struct DownloadingMore : Downloading
{
	// Taken before the constructor body changes the folders, so that the destructor can put them
	// back for the cases that follow.
	const AppFolders before = AppFolders::Get();

	// Changes just the shipped folder. The base class has already worked out its content path,
	// which stays right because the persistent folder is the same.
	DownloadingMore() { AppFolders::Set({AssetFiles::Roots().front(), before.persistent, before.cache}); }
	~DownloadingMore() { AppFolders::Set(before); }
	static void Ship(const std::string& path, const std::string& bytes) { WriteFile(AppFolders::Get().shipped / "Content" / path, bytes); }
};

// The side serves as a mark: a width of 30 read later shows that these bytes, and not an older
// picture or a fallback, were loaded.
std::string PictureOf(int side)
{
	const std::vector<uint8_t> bytes = Picture(side, side).Encode();
	return {bytes.begin(), bytes.end()};
}

}

TEST_CASE_FIXTURE(Downloading, "A picture, a bundle and a changed document come into the running app, however often the line breaks")
{
	const auto folder = AssetFiles::Roots().front();
	WriteFile(folder / "later/words/new.txt", "from the bundle");
	// The bundle names its file relative to the folder "later". Once the bundle is loaded, the
	// same file is found as the resource "words/new", without its extension.
	Bundle::Write(folder / "pack", folder / "later", {"words/new.txt"});
	server.files = {{"Images/a.png", PictureOf(20)}, {"Bundles/Android/words", ReadFile(folder / "pack")}, {"Bundles/Android/list.json", "{}"}, {"Bundles/iOS/words", "x"}, {"Texts/news.json", "{\"a\": 1}"}};
	Synchronize();
	CHECK(Here("Texts/news.json") == "{\"a\": 1}");
	// The list names the iOS bundle too, but this app takes those for Android. The skipped one
	// mustn't count as outdated either, or the update would have no end.
	CHECK(Here("Bundles/iOS/words") == "nothing");
	CHECK(ManifestManager::OutdatedFiles().empty());

	server.files["Texts/news.json"] = "{\"a\": 2, \"b\": \"" + std::string(5000, 'x') + "\"}";
	server.files["Images/b.png"] = PictureOf(30);
	// The largest size_t lets the list through uncut. The next three answers with a body end after
	// at most 1000, 20 and 2000 bytes; answers to HEAD use up no cut.
	server.cuts = {size_t(-1), 1000, 20, 2000}; // the first is the list
	server.sent = 0;
	Synchronize();
	// A cut may leave a file for the next update, so up to three more are run. The bound turns a
	// file that can't be finished into a failed check instead of an endless loop.
	for (int i = 0; i < 3 && !ManifestManager::OutdatedFiles().empty(); ++i)
	{
		CHECK(Here("Texts/news.json") == "{\"a\": 1}"); // the old one stays until the new one is whole
		Synchronize();
	}
	CHECK(Here("Texts/news.json") == server.files["Texts/news.json"]);
	CHECK(ManifestManager::OutdatedFiles().empty());
	// The unchanged picture and bundle add nothing to the sum. A download that was cut has to ask
	// for the rest with Range and If-Range; starting again from byte 0 would push the count above
	// this.
	size_t changed = server.files["Texts/news.json"].size() + server.files["Images/b.png"].size() + server.files["Manifest.json"].size();
	CHECK(server.sent == changed); // nothing came twice

	// From here on the server can't help, so the picture and the bundle must come from what the
	// update left on the disk.
	WebClient::SetOnline(false);
	const auto picture = RequestFactory::CreateRequest<TextureDownloadRequest>("Images/b.png");
	const auto words = RequestFactory::CreateRequest<BundleDownloadRequest>("Bundles/Android/words");
	for (const std::shared_ptr<AssetDownloadRequest>& each : {std::shared_ptr<AssetDownloadRequest>(picture), std::shared_ptr<AssetDownloadRequest>(words)})
	{
		each->StartDownload();
		CHECK(FramesUntil(*this, [&] { return each->HasEnded(); }));
	}
	CHECK(picture->GetRequestContents()->Width() == 30);
	REQUIRE(words->GetRequestContents());
	CHECK(Resources::Load<TextAsset>("words/new")->text == "from the bundle");
}

TEST_CASE_FIXTURE(Downloading, "What the server sends is looked at before it takes a place")
{
	using enum FailReason;
	// An older file lies in the place of the picture, to show that a refused answer doesn't
	// overwrite it.
	WriteFile(content / "Images/page.png", "the old one");
	server.files = {{"Images/page.png", "<html>please log in</html>"}, {"Bundles/Android/empty", ""}, {"Bundles/Android/cut", "bundle 1\1"}, {"Texts/broken.json", "<html/>"}, {"Texts/error.xml", "<?xml version=\"1.0\"?><Error>AccessDenied</Error>"},
		{"Texts/good.json", "{}"}, {"Texts/huge.txt", std::string(17 << 20, 'x')}};
	// These hashes don't match what the server holds. So "{}" for good.json is a proper document
	// and is refused all the same, because its hash isn't "0123".
	server.files["Manifest.json"] = R"({"Texts/good.json": {"hash": "0123"}, "Images/page.png": {"hash": "45"}})";
	ManifestManager::InitializeManifest();
	CHECK(FramesUntil(*this, [] { return ManifestManager::IsInitialized(); }));
	// The first group fails by what comes back: the wrong kind of content, an empty or cut bundle,
	// an error document, a wrong hash, a 404, or 17 MiB of text. The last two paths lead out of
	// the content folder and are refused as requests.
	const std::pair<const char*, FailReason> cases[]{{"Images/page.png", InvalidResponse}, {"Bundles/Android/empty", InvalidResponse}, {"Bundles/Android/cut", InvalidResponse},
		{"Texts/broken.json", InvalidResponse}, {"Texts/error.xml", InvalidResponse}, {"Texts/good.json", InvalidResponse}, {"Texts/missing.txt", InvalidResponse}, {"Texts/huge.txt", InvalidResponse},
		{"../outside.txt", InvalidRequest}, {"/tmp/outside.txt", InvalidRequest}};
	for (const auto& [path, reason] : cases)
	{
		CAPTURE(path);
		CHECK(Fetch(path) == reason);
	}
	CHECK(Here("Images/page.png") == "the old one");
	// Refused answers leave not even an empty folder behind.
	CHECK_FALSE(std::filesystem::exists(content / "Texts"));
	CHECK_FALSE(std::filesystem::exists(content / "Bundles"));
	WebClient::SetOnline(false); // the server is down
	// The device still reports a connection here, so the failure is a TimeOut. Once the
	// reachability is None, the same fetch blames the internet instead.
	CHECK(Fetch("Texts/later.txt") == TimeOut);
	Device::SetInternetReachability(Reachability::None);
	CHECK(Fetch("Texts/later.txt") == CannotConnectToInternet);
}

// Without the fixture there is no configuration, hence no server to ask. The log names that cause,
// and the request still ends, with TimeOut rather than CannotConnectToInternet.
TEST_CASE("An app without a content server doesn't blame the internet")
{
	TestRun run;
	ManifestManager::InitializeManifest();
	CHECK(run.Logged("ServerNotAvailable"));
	const auto request = RequestFactory::CreateRequest("Texts/a.txt")->StartDownload();
	CHECK(FramesUntil(run, [&] { return request->HasEnded(); }));
	CHECK(request->FailReason() == FailReason::TimeOut);
}

TEST_CASE_FIXTURE(Downloading, "The server's list can't reach what is none of its business")
{
	Manifest::ServerManifest list;
	// One entry is left: the two for a.png count once. The others go because the value is no
	// table, or the path is empty, leaves the folder, has an empty or ".." part, or belongs to the
	// downloader itself, as Local.json and Temp do.
	list.ParseJSON(R"({"a.png": {"hash": "1"}, "a.png": {"hash": "2"}, "b.png": "words", "../x": {}, "/x": {}, "Local.json": {}, "Temp/x": {}, "c//d": {}, "e/../a.png": {}, "": {}})");
	CHECK(list.Entries().size() == 1);
	list.ParseJSON("<html/>");
	CHECK(list.Entries().empty());
	// The document is valid JSON followed by 17 MiB of spaces, so it is its size that gets it
	// refused.
	WriteFile(list.FilePath(), "{\"a.png\": {}}" + std::string(17 << 20, ' '));
	list.Load();
	CHECK(list.Entries().empty());

	std::filesystem::remove(list.FilePath());
	// The link can be opened, but reading from its start fails, which differs from a file that
	// isn't there. The old file is removed first because a link can't be created over an existing
	// name.
	std::filesystem::create_symlink("/proc/self/mem", list.FilePath()); // can't be read
	WebClient::SetOnline(false);
	ManifestManager::InitializeManifest();
	CHECK(FramesUntil(*this, [] { return ManifestManager::IsInitialized(); })); // or every download would wait for it
	CHECK(Logged("can't read"));
}

TEST_CASE_FIXTURE(Downloading, "So many at a time, the others in their order, and each file once")
{
	for (const char* name : {"a", "b", "c", "d"}) server.files[std::string(name) + ".txt"] = name;
	// With one place, a.txt takes it and the others have to queue, which makes the order in the
	// diary certain.
	downloader.SetMaxConcurrentRequests(1);
	for (const char* path : {"a.txt", "b.txt", "c.txt"}) Start(path);
	// Joins the b.txt that already waits: both report right after each other and before c.txt, and
	// four starts cost the server three questions. Paths keep their case, so B.txt is unknown.
	const auto again = Start("b.txt");
	CHECK(downloader.GetRequestState("a.txt") == AssetDownloadState::Downloading);
	CHECK(downloader.GetRequestState("b.txt") == AssetDownloadState::Queued);
	CHECK(downloader.GetRequestState("B.txt") == AssetDownloadState::NotStarted);
	CHECK(FramesUntil(*this, [&] { return !downloader.IsDownloading(); }));
	CHECK(diary == "+a.txt +b.txt +b.txt +c.txt ");
	CHECK(again->IsComplete());
	CHECK(server.QuestionCount() == 3);

	diary.clear();
	// While new requests are yielded, d.txt stays out of the queue, even after some frames. It
	// goes on once they are resumed.
	downloader.YieldNewRequests();
	Start("d.txt");
	Frames(3);
	CHECK(downloader.GetRequestState("d.txt") == AssetDownloadState::Yielded);
	downloader.ResumeYieldedRequests();
	Start("missing.txt");
	// No frame runs between the pause and the check, so the pause itself ends both requests. The
	// server does have d.txt, which shows that its failure isn't a 404; fetching it later works.
	App::SetPaused(true);
	App::SetPaused(false);
	CHECK(diary == "-d.txt -missing.txt ");
	CHECK(downloader.ActiveDownloadRequests().empty());
	CHECK(downloader.PendingRequests().empty());
	CHECK(Fetch("d.txt") == FailReason::None);
	const auto patient = Start("later.txt");
	// The first try gets a 404. The handler then puts the file on the server and starts the same
	// request again from within its own event. The second request shared the first try and keeps
	// its failure.
	patient->OnCompleted.Add(&listener, [&](AssetDownloadRequest& each)
	{
		server.files["later.txt"] = "here";
		each.StartDownload();
	});
	const auto second = Start("later.txt");
	CHECK(FramesUntil(*this, [&] { return patient->IsComplete(); }));
	CHECK(Here("later.txt") == "here");
	CHECK(second->Failed()); // it hadn't come at first

	diary.clear();
	for (const char* name : {"e.txt", "f.txt"}) server.files[name] = name;
	// The update's own children write no diary, so the single "+f.txt " comes from the request
	// started beside it.
	const auto update = BulkRequest::CreateOrGetRequest("update", {"e.txt", "f.txt"})->StartDownload();
	Start("f.txt"); // waits for the update, which takes it along
	CHECK(FramesUntil(*this, [&] { return update->HasEnded(); }));
	CHECK(diary == "+f.txt ");
	server.files["Manifest.json"] = server.List();
	WriteFile(content / "Manifest.json", "{}");
	ManifestManager::InitializeManifest();
	// Started while the list is still on its way, so it has to wait. Asking for Manifest.json at
	// the same time must neither block nor spoil that, and the "{}" on the disk gives way to the
	// server's list.
	const auto waiting = Start("f.txt"); // for the list
	CHECK(Fetch("Manifest.json") == FailReason::None);
	CHECK(FramesUntil(*this, [&] { return waiting->IsComplete(); }));
	CHECK(Here("Manifest.json") == server.files["Manifest.json"]);
	WebClient::SetOnline(false);
	CHECK(Fetch("Manifest.json") == FailReason::None); // the last one counts
	CHECK_THROWS_AS(downloader.SetMaxConcurrentRequests(0), std::invalid_argument);
}

TEST_CASE_FIXTURE(Downloading, "A request that is begun anew at once is known as before, and a silent server ends it when its time is over")
{
	server.files["a.txt"] = "a";
	server.isSilent = true;
	const auto request = Start("a.txt");
	Frames(3);
	// The abort and the new start happen without a frame between them. Clearing up after the abort
	// mustn't remove the new try, or the state would no longer be Downloading.
	downloader.AbortRequest(request);
	request->StartDownload();
	Frames(3);
	CHECK(downloader.GetRequestState("a.txt") == AssetDownloadState::Downloading);
	// Steps of 1 carry the app's clock past the limit without a real wait: a duration of 30 takes
	// 32 frames.
	Frames(int(request->TimeoutDuration) + 2, 1);
	CHECK(request->FailReason() == FailReason::TimeOut);
	// The server's answer loops while this is set, so it has to be cleared for that loop to end.
	server.isSilent = false;
}

TEST_CASE_FIXTURE(Downloading, "Somebody asks whether a file has to be fetched")
{
	std::string answers;
	// Waits until the text has grown, so the answers stay in the order of the questions.
	const auto ask = [&]
	{
		const size_t before = answers.size();
		AssetDownloader::ValidateUpToDate("Texts/a.txt", [&](bool isOutdated) { answers += isOutdated ? "yes " : "no "; });
		CHECK(FramesUntil(*this, [&] { return answers.size() > before; }));
	};
	server.files["Texts/a.txt"] = "1";
	ask();
	Fetch("Texts/a.txt");
	ask();
	server.files["Texts/a.txt"] = "2";
	ask();
	server.files.clear();
	ask();
	// Yes while the file isn't here, no once it is fetched, yes when the server's copy changes,
	// and no when the server has lost it, since there is nothing to fetch then.
	CHECK(answers == "yes no yes no ");
}

TEST_CASE_FIXTURE(Downloading, "Before a file is fetched the server tells how large it is, and what else it knows")
{
	server.files["a.txt"] = "seven..";
	std::string answers;
	int count = 0;
	for (const char* path : {"a.txt", "gone.txt"})
	{
		const auto request = RequestFactory::CreateRequest(path);
		request->RequestContentLength([&](std::optional<int64_t> length) { answers += fmt::format("{} ", length.value_or(-1)), ++count; });
		// A path brings three answers, so the remainders 1, 2 and 0 mark the first, second and
		// third. The next question waits until the one before has been answered.
		CHECK(FramesUntil(*this, [&] { return count % 3 == 1; }));
		request->RequestHeader(RequestHeader::ETag, [&](const std::string& version) { answers += version.empty() ? "? " : "known ", ++count; });
		CHECK(FramesUntil(*this, [&] { return count % 3 == 2; }));
		request->RequestHeaders([&](const AssetDownloadRequest::Headers& headers) { answers += headers.empty() ? "none " : "some ", ++count; });
		CHECK(FramesUntil(*this, [&] { return count % 3 == 0; }));
	}
	CHECK(answers == "7 known some -1 ? none ");
	// Answers to HEAD return before the server counts bytes. A zero therefore proves that no file
	// was fetched just to learn its size.
	CHECK(server.sent == 0);
}

TEST_CASE_FIXTURE(Downloading, "What had come whole when the app was ended is no hindrance")
{
	server.files["a.txt"] = "whole";
	WriteFile(content / "Temp/a.txt", "whole");
	// The version is the server's ETag, quotes included, so the rest is asked for from byte 5 of
	// 5. The server answers that with 416, and the request must still put the file in its place.
	WriteFile(content / "Temp/a.txt.version", "\"" + ToHex(Md5("whole")) + "\"");
	CHECK(Fetch("a.txt") == FailReason::None);
	CHECK(Here("a.txt") == "whole");
}

TEST_CASE_FIXTURE(Downloading, "A part is no whole because the server has nothing to add, and its version needn't find room on the disk")
{
	server.files["a.txt"] = "whole";
	WriteFile(content / "Temp/a.txt", "wh");
	WriteFile(content / "Temp/a.txt.version", "\"" + ToHex(Md5("whole")) + "\"");
	// A 204 brings no bytes. With 2 of 5 on the disk, taking it for the end would leave "wh" as
	// the whole file.
	server.hasNoContent = true;
	CHECK(Fetch("a.txt") == FailReason::InvalidResponse);
	server.hasNoContent = false;
	std::filesystem::remove(content / "Temp/a.txt.version");
	// A folder stands where the version belongs, and the folder x inside it keeps a plain remove
	// from clearing it away. The file before it had to go first, as a folder can't be made over
	// it.
	std::filesystem::create_directories(content / "Temp/a.txt.version/x"); // can't be written, nor read
	CHECK(Fetch("a.txt") == FailReason::None);
	CHECK(Here("a.txt") == "whole");
}

TEST_CASE_FIXTURE(DownloadingMore, "Listed files that are there already, or come with the app, aren't wanted any more")
{
	server.files = {{"here.txt", "a"}, {"shipped.txt", "b"}};
	// Neither file came through a download. Their bytes match the listed hashes, and that must be
	// enough.
	WriteFile(content / "here.txt", "a");
	Ship("shipped.txt", "b");
	Synchronize();
	CHECK(ManifestManager::OutdatedFiles().empty());
}

TEST_CASE_FIXTURE(DownloadingMore, "A damaged picture goes, and the one that comes with the app or the fallback stands in for it at once")
{
	for (const char* path : {"a.png", "b.png"}) WriteFile(content / path, "half of");
	Ship("a.png", PictureOf(20));
	// Asks for the contents without a start or a frame, so the picture must come from what is at
	// hand. A width of 20 means the shipped one and 5 the fallback.
	const auto widthOf = [&](const char* path)
	{
		const auto request = RequestFactory::CreateRequest<TextureDownloadRequest>(path);
		request->SetFallbackTexture(Texture::New(Picture(5, 5), "fallback"));
		return request->GetRequestContents()->Width();
	};
	CHECK(widthOf("a.png") == 20);
	CHECK(widthOf("b.png") == 5);
	CHECK(Here("b.png") == "nothing");

	const auto aborted = RequestFactory::CreateRequest<TextureDownloadRequest>("c.png");
	aborted->SetFallbackTexture(Texture::New(Picture(5, 5), "fallback"));
	aborted->StartDownload();
	downloader.AbortRequest(aborted);
	CHECK(aborted->HasEnded());
}

TEST_CASE_FIXTURE(Downloading, "Two copies of the app don't write into one file")
{
	// Plays the other copy of the app and holds the lock until the case ends. The half file in
	// Temp belongs to it and stays untouched, while this app still gets its own a.txt whole.
	const FolderLock other(content / "Temp");
	WriteFile(content / "Temp/a.txt", "half of");
	WriteFile(content / "Temp/a.txt.version", "\"1\"");
	server.files["a.txt"] = "whole";
	CHECK(Fetch("a.txt") == FailReason::None);
	CHECK(Here("a.txt") == "whole");
	CHECK(Here("Temp/a.txt") == "half of");
}

TEST_CASE_FIXTURE(Downloading, "Several files report as one, and one that fails ends them only if it should")
{
	server.files = {{"a.txt", "a"}, {"c.txt", "c"}, {"d.ogg", "d"}};
	for (const bool isStrict : {false, true})
	{
		diary.clear();
		// Six names make four children: the empty one is dropped and a.txt counts once. The server
		// has no b.txt, which is the failure both rounds are about.
		const auto bulk = BulkRequest::CreateOrGetRequest(isStrict ? "strict" : "mild", {"a.txt", "", "b.txt", "c.txt", "a.txt", "d.ogg"});
		CHECK(bulk->ChildRequestCount() == 4);
		bulk->AbortOnChildRequestFailed = isStrict;
		bulk->OnChildRequestSucceeded.Add(&listener, [this](AssetDownloadRequest& each) { diary += each.RelativePath() + " "; });
		bulk->OnFailed.Add(&listener, [this](AssetDownloadRequest& each) { diary += "failed:" + each.GetFailingRequest()->RelativePath() + " "; });
		bulk->OnCompleted.Add(&listener, [this](AssetDownloadRequest&) { diary += "over"; });
		bulk->StartDownload();
		// The same tag with the same files gives back the running request, whatever their order.
		CHECK(BulkRequest::CreateOrGetRequest(bulk->Tag, {"d.ogg", "a.txt", "b.txt", "c.txt"}) == bulk);
		CHECK(FramesUntil(*this, [&] { return bulk->HasEnded(); }));
		// The failure is reported when b.txt fails, not at the end. The mild request goes on with
		// c.txt and d.ogg and counts as complete; the strict one stops there.
		CHECK(diary == (isStrict ? "a.txt failed:b.txt over" : "a.txt failed:b.txt c.txt d.ogg over"));
		CHECK(bulk->IsComplete() == !isStrict);
		Frames(2);
	}
}

TEST_CASE_FIXTURE(Downloading, "A file with a version beside it is fetched when that has changed, and offline the old one does")
{
	// The doubled braces are single ones after formatting. The hash is a plain mark such as "1",
	// not worked out from the song, so a difference between two versions is what counts.
	const auto version = [](const char* hash) { return fmt::format(R"({{"RelativePath": "song.txt", "AssetFileHash": "{}"}})", hash); };
	server.files = {{"song.manifest", version("1")}, {"song.txt", "first"}};
	const auto fetch = [&]
	{
		diary.clear();
		Start("song.manifest");
		CHECK(FramesUntil(*this, [&] { return !diary.empty(); }));
		Frames(3);
		return diary + Here("song.txt");
	};
	CHECK(fetch() == "+song.txt first");
	// The song changes but its version doesn't, so the old song stays until the manifest says "2".
	server.files["song.txt"] = "second";
	CHECK(fetch() == "+song.txt first");
	server.files["song.manifest"] = version("2");
	CHECK(fetch() == "+song.txt second");
	WebClient::SetOnline(false);
	// The left-over file already names version 3 while the song is still the second. Offline the
	// second must do; online the left-over mustn't pass for proof that version 3 is here, so
	// "third" has to be fetched.
	WriteFile(content / "song.manifest__NEW", version("3")); // the app was ended before its song had come
	CHECK(fetch() == "+song.txt second");
	WebClient::SetOnline(true);
	server.files["song.manifest"] = version("3");
	server.files["song.txt"] = "third";
	CHECK(fetch() == "+song.txt third");
	server.files["song.manifest"] = version("4");
	server.files.erase("song.txt");
	downloader.SetMaxConcurrentRequests(1);
	const auto update = BulkRequest::CreateOrGetRequest("songs", {"song.manifest"})->StartDownload();
	Start("song.txt"); // waits for the update, which takes it along
	CHECK(FramesUntil(*this, [&] { return update->HasEnded(); }));
	CHECK(update->Failed()); // its song hasn't come
	WebClient::SetOnline(false);
	std::filesystem::remove(content / "song.txt");
	CHECK(fetch() == "-song.manifest nothing");
	WebClient::SetOnline(true);
	// A manifest that names itself leads to no song, so the request has to fail rather than follow
	// it.
	server.files["song.manifest"] = R"({"RelativePath": "song.manifest"})";
	CHECK(fetch() == "-song.manifest nothing");
}

TEST_CASE_FIXTURE(Downloading, "The developers' window fetches all there is, and shows how it went")
{
	auto& window = Debug::DebugWindow::Instance();
	// A frame goes first so that the window can bring its texts up to date. The bars between them
	// let a search check neighbouring texts in one go.
	const auto texts = [&]
	{
		std::string all;
		Frame();
		for (const TextMesh* text : Scenes::FindAll<TextMesh>()) all += text->text + "|";
		return all;
	};
	// Rows count from the top in 32nds of the height, while touches count from the bottom: row 3.2
	// is 0.1 from the top, so the touch lands at 0.9. Press and release need separate frames to be
	// seen as a tap.
	const auto press = [&](float column, float row) // the window's rows, as parts of the screen
	{
		Touches::Press(0, glm::vec2(column, 1 - row / 32) * glm::vec2(Drawing::ScreenSize()));
		Frame();
		Touches::Release(0);
		Frames(2);
	};
	server.files = {{"a.txt", "a"}, {"gone.txt", "b"}};
	// The list is written while gone.txt is still there and the file is taken away afterwards. It
	// is thus listed, but its download fails, which gives the window an error to show.
	server.files["Manifest.json"] = server.List();
	server.files.erase("gone.txt");
	window.Show();
	CHECK(texts().find("|Refresh Manifest|") != std::string::npos);
	press(0.9f, 4.7f);
	CHECK(FramesUntil(*this, [] { return ManifestManager::IsInitialized(); }));
	press(0.4f, 3.2f);
	CHECK(FramesUntil(*this, [] { return ManifestManager::BulkRequest() && !ManifestManager::IsUpdating(); }));
	CHECK(texts().find("|Complete|") != std::string::npos);
	CHECK(texts().find("|gone.txt: ERROR_RETRIEVE_CONTENT|") != std::string::npos);
	press(0.6f, 1.7f);
	CHECK(texts().find("a.txt|  Hash: 0cc175b9c0f1b6a831c399e269772661  Date: today|  Up To Date.|") != std::string::npos);
	CHECK(texts().find("  Out of Date.|Update|") != std::string::npos);
	press(0.1f, 1.7f);
	press(0.5f, 7.7f);
	CHECK(Here("a.txt") == "nothing");
	window.Hide();
	CHECK(texts().find("Debug Window|") != std::string::npos);
	// The texts may still exist after this, so the check below asks whether they are active
	// instead of whether they are found.
	Debug::DebugWindow::ShouldShowDebugButton() = [] { return false; };
	Frame();
	const auto shown = Scenes::FindAll<TextMesh>();
	CHECK(std::ranges::none_of(shown, [](const TextMesh* text) { return text->IsActiveAndEnabled(); }));
}

TEST_CASE_FIXTURE(Downloading, "Content is found by names that stay when it moves")
{
	// Two steps lead to a path: the structure turns the name Stickers.Farm into the key FARM, and
	// the second document turns FARM into the path. Stickers alone is a table and gives no key,
	// and SEA has no path at first.
	AddFile("Configs/DLCStructure.json", R"({"Version": "FARM", "Stickers": {"Farm": "FARM", "Sea": "SEA", "Count": 3}})");
	AddFile("Configs/DLCPaths.json", R"({"FARM": "Bundles/Android/farm"})");
	Dlc::FileManager::Load();
	CHECK(Dlc::FileManager::GetPath("Stickers.Farm") == "Bundles/Android/farm");
	CHECK(Dlc::FileManager::GetPath("Stickers").empty());
	CHECK(Logged("Key Stickers not found in DLC Structure!"));
	CHECK(Dlc::FileManager::GetPath("Stickers.Sea").empty());
	CHECK(Logged("Path Key SEA not found in DLC Paths!"));
	// Its value FARM is a key that does have a path, so a plain lookup would wrongly find a bundle
	// here.
	CHECK(Dlc::FileManager::GetPath("Version").empty()); // that is no content
	Dlc::FileManager::SetDLCPaths({{"SEA", "Bundles/sea"}});
	CHECK(Dlc::FileManager::GetPath("Stickers.Sea") == "Bundles/sea");
}

TEST_CASE_FIXTURE(Downloading, "Paths and names as the server has them")
{
	CHECK(AssetLocator::GetRemoteUri("Images/my icon.png") == "https://" + server.Host() + "/1.0.0/dev/Images/my%20icon.png");
	CHECK(AssetLocator::GetBundlePath("ui") == "Bundles/Android/ui");
	// A path that is already complete stays as it is, so the folder isn't put before it twice.
	CHECK(AssetLocator::GetBundlePath("Bundles/Android/ui") == "Bundles/Android/ui");
	CHECK(AssetDownloader::GetLocalizedBundleName("intro", "EN-US") == "intro_en-us");
	// The language goes before the extension, in lower case.
	CHECK(AssetDownloader::GetLocalizedBundleName("intro.json", "fr") == "intro_fr.json");
	CHECK(Radaz::Downloads::Utilities::ErrorMessages::GetDownloadFailureErrorMessage(FailReason::InvalidRequest) == "ERROR_UNEXPECTED");
	CHECK_THROWS_WITH(RequestFactory::CreateRequest("Images/a"), "There is no extension on the relative path Images/a");
	CHECK_THROWS_WITH(RequestFactory::CreateRequest("Images/a.PNG"), "Unsupported extension '.PNG'. Can't create request for type");
	CHECK_THROWS_AS(RequestFactory::CreateRequest<TextDownloadRequest>("Images/a.png"), std::invalid_argument);
}

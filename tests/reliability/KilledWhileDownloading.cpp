// Kills the app at random moments while it downloads files that keep changing, and checks that only whole ones have taken
// their places.
//
//     ninja -C build killed-while-downloading && build/killed-while-downloading 200
#define DOCTEST_CONFIG_IMPLEMENT
#include <Radaz.Downloads/FileIO/Files.h>
#include <Radaz.Downloads/Requests/ContentProvider.h>
#include <Radaz.Downloads/Requests/RequestFactory.h>
#include <TestRun.h>
#include <csignal>
#include <cstdio>
#include <engine/drawing/Picture.h>
#include <engine/files/Hashes.h>
#include <engine/web/WebRequest.h>
#include <random>
#include <sys/wait.h>
#include <tests/engine/web/LocalServer.h>

using namespace Radaz::Downloads;

namespace
{

// Any part of it differs from the same part of another version; it begins with the sum of its rest.
std::string Document(int version)
{
	// Each line holds the version times 1000003 plus the length so far: version 1 begins with
	// 1000003 and 1000011, version 2 with 2000006 and 2000014. A document put together from two
	// versions therefore no longer fits its sum.
	std::string text;
	while (text.size() < 300'000) text += std::to_string(version * 1'000'003 + int(text.size())) + "\n";
	return ToHex(Md5(text)) + text;
}

// The first 32 characters are the MD5 sum in hexadecimal and cover all that follows, so a document
// that was cut short or mixed fails, and so does one without any text.
bool IsWhole(const std::string& document) { return document.size() > 32 && ToHex(Md5(std::string_view(document).substr(32))) == document.substr(0, 32); }

[[noreturn]] void Serve(int report)
{
	std::atomic<int> questions = 0;
	const std::vector<uint8_t> picture = Picture(100, 100).Encode();
	const LocalServer server([&](const LocalServer::Question& question) -> LocalServer::Answer
	{
		if (question.path.ends_with(".png")) return {200, std::string(picture.begin(), picture.end())};
		// Pictures have been answered above and don't count. Questions 1 to 4 get version 0, 5 to
		// 9 get version 1, and the count goes on over all the children, since they share this
		// server.
		const int version = ++questions / 5;
		const std::string document = Document(version), mark = fmt::format("\"{}\"", version);
		const size_t range = question.headers.find("Range: bytes=");
		// A part is sent only if If-Range names the present version. Otherwise the whole document
		// comes, so that bytes of a new version are not appended to the beginning of an old one.
		if (range == std::string::npos || question.headers.find("If-Range: " + mark) == std::string::npos) return {200, document, "ETag: " + mark + "\r\n"};
		const size_t from = std::stoul(question.headers.substr(range + 13));
		return {206, document.substr(from), fmt::format("ETag: {}\r\nContent-Range: bytes {}-{}/{}\r\n", mark, from, document.size() - 1, document.size())};
	}, LocalServer::Certificate, LocalServer::CertificateKey);
	const std::string address = server.Address();
	if (write(report, address.data(), address.size()) != ssize_t(address.size())) _exit(1);
	while (true) pause();
}

[[noreturn]] void DownloadForEver(const std::filesystem::path& device, const std::string& server, int number)
{
	setenv("TMPDIR", device.c_str(), 1); // what it can't clear away itself goes with the device
	TestRun run(device);
	run.AddFile("data/AssetDownloader/AssetDownloaderConfiguration.xml", "<AssetDownloaderConfiguration _remoteHost=\"" + server.substr(8) + "\"/>");
	Resources::ForgetAll();
	WebClient::AddTrustAnchor(LocalServer::Certificate);
	Requests::ContentProvider provider;
	std::shared_ptr<Requests::AssetDownloadRequest> request;
	for (int i = 0; true; ++i)
	{
		// This loop has one document under way at a time; when it has ended, the next starts
		// together with a picture. The child's number and the round make each picture's name a new
		// one.
		if (!request || request->HasEnded())
		{
			run.Frame();
			request = Requests::RequestFactory::CreateRequest("news.txt");
			request->IsFetchedAnyway = true;
			request->StartDownload();
			provider.Download(fmt::format("{}/icons/{}-{}.png", server, number, i));
		}
		run.Frame();
		usleep(200);
	}
}

}

int main(int count, char** arguments)
{
	doctest::Context checks;
	// There is no test case here, and doctest needs a context for checks made outside of one.
	checks.setAsDefaultForAssertsOutOfTestCases();
	const int kills = count > 1 ? std::atoi(arguments[1]) : 200;
	const TemporaryFolder device;
	int report[2];
	if (pipe(report) != 0) return 2;
	const pid_t server = fork();
	if (server == 0) Serve(report[1]);
	char address[100]{};
	// Waits until the server has told its address. One byte less than the array holds is read, so
	// a zero stays at the end.
	if (read(report[0], address, sizeof address - 1) <= 0) return 2;

	std::mt19937 random(std::random_device{}());
	int mistakes = 0, versions = 0;
	std::string last;
	for (int i = 0; i < kills; ++i)
	{
		const pid_t child = fork();
		if (child == 0) DownloadForEver(device.path, address, i);
		usleep(50'000 + random() % 400'000);
		kill(child, SIGKILL);
		// The child must be gone before its files are looked at, or they could still change. The
		// folder stays for the next child.
		waitpid(child, nullptr, 0);

		// A missing document is no mistake, as the child may have been killed before the first one
		// was in place.
		const std::string document = ReadFileIfThere(device.path / "persistent/Content/news.txt").value_or("");
		if (!document.empty() && !IsWhole(document)) std::printf("kill %d: the document is broken\n", ++mistakes);
		versions += document != last;
		last = document;
	}
	int pictures = 0;
	for (const auto& entry : std::filesystem::directory_iterator(device.path / "persistent/remote/icons"))
	{
		if (entry.path().extension() != ".png") continue; // not in a picture's place
		++pictures;
		try { Picture::Read(entry.path()); }
		catch (const std::exception& error) { std::printf("%s is broken: %s\n", entry.path().c_str(), error.what()), ++mistakes; }
	}
	kill(server, SIGKILL);
	waitpid(server, nullptr, 0);
	std::printf("%d kills, %d versions of the document, %d pictures, %d mistakes\n", kills, versions, pictures, mistakes);
	// Fewer than two versions or pictures also count as failure, because such a run has put too
	// little to the test.
	return mistakes > 0 || versions < 2 || pictures < 2;
}

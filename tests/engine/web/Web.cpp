#include "LocalServer.h"
#include <TestRun.h>
#include <arpa/inet.h>
#include <engine/device/Device.h>
#include <engine/web/Network.h>
#include <engine/web/WebRequest.h>

namespace
{

using Answer = LocalServer::Answer;
using Question = LocalServer::Question;

void Send(TestRun& run, const std::shared_ptr<WebRequest>& request)
{
	request->Send();
	CHECK(request->ResponseCode() == -1);
	CHECK(FramesUntil(run, [&] { return request->IsDone(); }));
}

std::string Large() { return std::string(20 << 20, 'x'); }

Answer Talk(const Question& question)
{
	if (question.path == "/moved") return {302, "elsewhere", "Location: /echo\r\nX-Old: 1\r\n"};
	if (question.path == "/missing") return {404, "nothing here"};
	if (question.path == "/cut") return {200, "0123456789", "", 4};
	if (question.path == "/large") return {200, Large()};
	return {200, question.method + " " + question.body + (question.headers.find("X-Key: a b\r\n") != std::string::npos ? " with key" : ""), "ETag: \"5\"\r\n"};
}

struct Counter : WebReceiver
{
	int64_t announced = 0, wanted = 0;
	size_t received = 0;
	bool isComplete = false;

	void OnContentLength(int64_t length) override { announced = length; }
	bool OnData(std::string_view bytes) override { return (received += bytes.size()) < size_t(wanted); }
	void OnCompleted() override { isComplete = true; }
};

}

TEST_CASE("A web server's answers arrive between frames")
{
	TestRun run;
	LocalServer server(&Talk);
	const auto post = WebRequest::Post(server.Address() + "/moved", "{}");
	const auto get = WebRequest::Get(server.Address() + "/echo");
	get->SetHeader("X-Key", "a b");
	int calls = 0;
	get->Send({[&](WebRequest& request) { calls += request.Result() == WebResult::Success; }});
	std::this_thread::sleep_for(std::chrono::milliseconds(100));
	CHECK(!get->IsDone()); // no frame has passed
	CHECK(FramesUntil(run, [&] { return get->IsDone(); }));
	CHECK(calls == 1);
	CHECK(get->Body() == "GET  with key");
	CHECK(get->ResponseCode() == 200);
	CHECK(get->Progress() == 1);
	CHECK(get->Header("etag") == "\"5\"");

	Send(run, post);
	CHECK(post->Body() == "POST {}"); // also at the new address
	CHECK(post->Header("X-Old").empty());

	const auto head = WebRequest::Head(server.Address() + "/echo");
	Send(run, head);
	CHECK(head->Header("Content-Length") == "5");
	CHECK(head->Body().empty());
	CHECK_THROWS(get->SetHeader("X-Key", "a\r\nCookie: b"));
}

TEST_CASE("An answer that is too large for the memory is refused as soon as that is known")
{
	TestRun run;
	LocalServer server([](const Question&) { return Answer{200, "the first bytes", "Content-Length: 999999999\r\n"}; });
	const auto get = WebRequest::Get(server.Address());
	Send(run, get);
	CHECK(get->Result() == WebResult::ConnectionError);
	CHECK(get->Error() == "the answer is too large to be kept in memory");
}

TEST_CASE("What goes wrong on the way is told apart from what the server refuses")
{
	TestRun run;
	LocalServer server(&Talk);
	const std::tuple<std::string, WebResult, int, std::string_view> cases[] = {
		{server.Address() + "/missing", WebResult::ProtocolError, 404, "nothing here"},
		{server.Address() + "/cut", WebResult::ConnectionError, 200, "0123"},
		{"http://127.0.0.1:1/", WebResult::ConnectionError, 0, ""},
		{"file:///etc/passwd", WebResult::ConnectionError, 0, ""},
		{"no address", WebResult::ConnectionError, 0, ""},
	};
	for (const auto& [address, result, code, body] : cases)
	{
		CAPTURE(address);
		const auto request = WebRequest::Get(address);
		Send(run, request);
		CHECK(request->Result() == result);
		CHECK(request->ResponseCode() == code);
		CHECK(request->Body() == body);
		CHECK(!request->Error().empty());
	}
	Device::SetInternetReachability(Reachability::None);
	const auto request = WebRequest::Get(server.Address() + "/echo");
	Send(run, request);
	CHECK(request->Result() == WebResult::ConnectionError);
	CHECK(server.QuestionCount() == 2);
}

TEST_CASE("A receiver takes large answers in parts, and may end them")
{
	TestRun run;
	LocalServer server(&Talk);
	for (const bool isWhole : {true, false})
	{
		const auto counter = std::make_shared<Counter>();
		counter->wanted = isWhole ? 1 << 30 : 1000;
		const auto request = WebRequest::Get(server.Address() + "/large");
		request->SetReceiver(counter);
		Send(run, request);
		CHECK(request->Result() == (isWhole ? WebResult::Success : WebResult::ConnectionError));
		CHECK(counter->announced == int64_t(Large().size()));
		CHECK((counter->received == Large().size()) == isWhole);
		CHECK(counter->isComplete == isWhole);
		CHECK(request->Body().empty());
	}
}

TEST_CASE("Requests can be aborted, and end with the run")
{
	int calls = 0;
	std::atomic<bool> mayAnswer = false;
	LocalServer server([&](const Question&)
	{
		while (!mayAnswer) std::this_thread::sleep_for(std::chrono::milliseconds(1));
		return Answer{200, "late"};
	});
	const auto count = [&](WebRequest&) { ++calls; };
	{
		TestRun run;
		const auto request = WebRequest::Get(server.Address());
		request->Send({count});
		request->Abort();
		CHECK(FramesUntil(run, [&] { return request->IsDone(); }));
		CHECK(request->Error() == "aborted");
		CHECK(calls == 1);
		WebRequest::Get(server.Address())->Send({count});
	}
	TestRun next;
	mayAnswer = true;
	next.Frames(3);
	std::this_thread::sleep_for(std::chrono::milliseconds(100));
	next.Frames(3);
	CHECK(calls == 1);
}

TEST_CASE("A server must show a certificate that counts")
{
	TestRun run;
	LocalServer server(&Talk, LocalServer::Certificate, LocalServer::CertificateKey);
	const auto stranger = WebRequest::Get(server.Address() + "/echo");
	Send(run, stranger);
	CHECK(stranger->Result() == WebResult::ConnectionError);
	CHECK(server.QuestionCount() == 0);

	WebClient::AddTrustAnchor(LocalServer::Certificate);
	const auto known = WebRequest::Get(server.Address() + "/echo");
	Send(run, known);
	CHECK(known->Result() == WebResult::Success);

	const auto another = WebRequest::Get(server.Address() + "/echo"); // it has a good certificate, but it isn't the one
	another->SetPinnedKey("sha256//AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA=");
	Send(run, another);
	CHECK(another->Result() == WebResult::ConnectionError);
}

TEST_CASE("Names are looked up and datagrams exchanged without waiting")
{
	TestRun run;
	HostLookup lookup("localhost"), wrong("no such name.invalid");
	CHECK(FramesUntil(run, [&] { return lookup.IsDone() && wrong.IsDone(); }));
	REQUIRE(!lookup.Addresses().empty());
	CHECK(wrong.Addresses().empty());

	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	socklen_t size = sizeof address;
	const int server = socket(AF_INET, SOCK_DGRAM, 0);
	REQUIRE(bind(server, reinterpret_cast<sockaddr*>(&address), size) == 0);
	getsockname(server, reinterpret_cast<sockaddr*>(&address), &size);

	UdpSocket client({"127.0.0.1"}, ntohs(address.sin_port));
	CHECK(!client.Receive());
	CHECK(client.Send("time?"));
	char text[16];
	sockaddr_in from{};
	const auto count = recvfrom(server, text, sizeof text, 0, reinterpret_cast<sockaddr*>(&from), &size);
	CHECK(std::string(text, size_t(count)) == "time?");
	sendto(server, "noon", 4, 0, reinterpret_cast<sockaddr*>(&from), size);
	std::optional<std::string> answer;
	CHECK(FramesUntil(run, [&] { return bool(answer = client.Receive()); }));
	CHECK(answer == "noon");

	close(server);
	client.Send("still there?");
	CHECK(FramesUntil(run, [&] { return !client.Receive() && client.HasFailed(); }));
	CHECK_THROWS(UdpSocket({"localhost"}, 1));
}

TEST_CASE("A file that was cut off goes on where it ends, and begins anew when the server has another one")
{
	TestRun run;
	const std::string whole = "0123456789";
	bool hasChanged = false;
	LocalServer server([&](const Question& question) -> Answer
	{
		if (question.path == "/missing") return {404, "nothing here"};
		if (question.path == "/empty") return {200, ""};
		const size_t range = question.headers.find("Range: bytes=");
		if (range == std::string::npos) return {200, whole, "", 4};
		if (hasChanged) return {200, "other"};
		const size_t from = std::stoul(question.headers.substr(range + 13));
		return {206, whole.substr(from), fmt::format("Content-Range: bytes {}-9/10\r\n", from)};
	});
	const TemporaryFolder folder;
	const auto fetch = [&](const char* path)
	{
		const auto request = WebRequest::Get(server.Address() + path);
		request->SetFile(folder.path / "file");
		Send(run, request);
		CHECK(request->Body().empty());
		return request->Result();
	};
	CHECK(fetch("/file") == WebResult::ConnectionError);
	CHECK(ReadFile(folder.path / "file") == "0123");
	CHECK(fetch("/missing") == WebResult::ProtocolError);
	CHECK(ReadFile(folder.path / "file") == "0123");
	CHECK(fetch("/file") == WebResult::Success);
	CHECK(ReadFile(folder.path / "file") == whole);
	hasChanged = true;
	CHECK(fetch("/file") == WebResult::Success);
	CHECK(ReadFile(folder.path / "file") == "other");
	CHECK(fetch("/empty") == WebResult::Success);
	CHECK(ReadFile(folder.path / "file") == "");
}

#pragma once
#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A small web server on this machine for tests, as talkative or rude as they want it.
//
//     LocalServer server([](const LocalServer::Question& question) { return LocalServer::Answer{200, "hello"}; });
//     WebRequest::Get(server.Address() + "/list")
class LocalServer
{
public:
	struct Question
	{
		std::string method, path, headers, body;
	};

	struct Answer
	{
		int code = 200;
		std::string body;
		std::string headers = {}; // "Name: value\r\n" for each more
		size_t cutAfter = size_t(-1); // hangs up after so many bytes of the body
	};

	using Talk = std::function<Answer(const Question&)>;

	// For the address 127.0.0.1, made for these tests: WebClient::AddTrustAnchor(LocalServer::Certificate).
	static const char* const Certificate;
	static const char* const CertificateKey;

	// With a certificate and its key (PEM texts) it speaks https.
	explicit LocalServer(Talk talk, std::string certificate = {}, std::string key = {});
	~LocalServer();

	std::string Address() const; // "http://127.0.0.1:41234"
	int QuestionCount() const { return m_QuestionCount; }

private:
	struct Line;
	void Run();
	void Serve(int socket);

	const Talk m_Talk;
	void* m_Tls = nullptr;
	int m_Socket = -1, m_Port = 0;
	std::atomic<int> m_QuestionCount = 0;
	std::atomic<bool> m_IsEnding = false;
	std::thread m_Thread;
};

// Frames until it is true; real time passes, since the network knows no other.
template <class Run, class Condition> bool FramesUntil(Run& run, Condition isTrue)
{
	for (int i = 0; i < 5000; ++i)
	{
		if (isTrue()) return true;
		std::this_thread::sleep_for(std::chrono::milliseconds(2));
		run.Frame();
	}
	return false;
}

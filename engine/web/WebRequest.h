#pragma once
#include <engine/core/Event.h>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine
{

class Wait;
struct WebTransfer;

enum class WebResult
{
	InProgress,
	Success,
	ConnectionError, // no whole answer came: no network, a wrong certificate, a cut line, too slow, aborted
	ProtocolError,   // the server answered with an error, 400 or above
};

// Takes an answer's data as it arrives instead of keeping it all in memory. Called on the main thread, between frames.
class WebReceiver
{
public:
	virtual ~WebReceiver() = default;
	virtual void OnContentLength(int64_t) {}
	virtual bool OnData(std::string_view bytes) = 0; // false ends the transfer
	virtual void OnCompleted() {}                    // after the last data of a whole answer
};

// One question to a web server. The transfer goes on by itself, off the main thread; what can be asked here changes only
// between frames.
//
//     auto request = WebRequest::Get("https://play.example/list.json");
//     request->SetHeader("Cookie", cookie);
//     request->Send({this, &Catalogue::OnListArrived});     // void OnListArrived(WebRequest& request)
//
// A routine waits for it with `co_await *request`. Certificates are always checked.
class WebRequest : public std::enable_shared_from_this<WebRequest>
{
public:
	~WebRequest();
	static std::shared_ptr<WebRequest> Get(std::string address);
	static std::shared_ptr<WebRequest> Head(std::string address);
	static std::shared_ptr<WebRequest> Post(std::string address, std::string body, std::string_view contentType = "application/json");

	// Before it is sent.
	void SetHeader(std::string_view name, std::string_view value);
	void SetReceiver(std::shared_ptr<WebReceiver> receiver);
	void SetFile(const std::filesystem::path& file); // the data goes there as it comes; a missing rest is put behind what is there
	void SetPatience(int seconds);  // with a server that is silent: half a minute at first, 0 without end
	void SetPinnedKey(std::string key); // "sha256//..." of the only server that counts, besides a good certificate

	void Send(Callback<WebRequest&> onDone = {});
	void Abort(); // ends it as a connection error, in the next frame

	const std::string& Address() const { return m_Address; }
	bool IsDone() const { return m_Result != WebResult::InProgress; }
	operator Wait() const; // until it is done
	WebResult Result() const { return m_Result; }
	const std::string& Error() const { return m_Error; } // in words; empty after a success
	int ResponseCode() const { return m_ResponseCode; }  // -1 until an answer begins, 0 when none came
	int64_t ContentLength() const { return m_ContentLength; } // -1 while it isn't known
	int64_t Received() const { return m_Received; }      // bytes so far
	float Progress() const;                              // of the answer's data, 0 to 1; 0 while its length isn't known
	const std::string& Body() const { return m_Body; }   // empty when a receiver takes it, which it has to beyond 64 MB
	std::string Header(std::string_view name) const;     // of the answer; the case of the name doesn't count
	const std::vector<std::pair<std::string, std::string>>& Headers() const { return m_Headers; }

private:
	friend class WebClient;
	WebRequest(std::string address, std::string_view method);
	void TakeNews();
	void TakeData(std::string data);
	void RefuseIfTooLarge(int64_t size);
	void Finish(const std::string& connectionError);

	const std::string m_Address;
	std::shared_ptr<WebTransfer> m_Transfer;
	std::shared_ptr<WebReceiver> m_Receiver;
	Callback<WebRequest&> m_OnDone;
	bool m_IsSent = false;
	WebResult m_Result = WebResult::InProgress;
	int m_ResponseCode = -1;
	int64_t m_ContentLength = -1, m_Received = 0;
	std::string m_Error, m_Body;
	std::vector<std::pair<std::string, std::string>> m_Headers;
};

class WebClient
{
public:
	static Event<const WebRequest&>& Answered(); // any of them has come to its end, well or not

	// Switched off, every request fails as if there were no network: for tests and scripted runs.
	static bool IsOnline();
	static void SetOnline(bool isOnline);

	// Certificates that count besides the system's own, as PEM text: for test servers.
	static void AddTrustAnchor(std::string pem);

	static void Deliver(const std::shared_ptr<WebTransfer>& transfer); // called by the engine when there is news
};

}

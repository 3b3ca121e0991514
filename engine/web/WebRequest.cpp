/*
 * Keeps the main thread's side of web requests: it fills a transfer with the question, hands it to
 * the web thread and turns the news that comes back into what callers can read. Send enters the
 * request in a table shared by all requests, Deliver finds it there again, and Finish takes it
 * out. Headers, file, patience and pinned key have to be set before Send, because the web thread
 * reads them without a lock.
 */
#include "WebRequest.h"
#include "WebTransfer.h"
#include <curl/curl.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Routine.h>
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

// 67,108,864 bytes; an answer of exactly this size is still kept.
constexpr int64_t MostKept = 64 << 20; // bytes of an answer, unless a receiver takes them

struct State
{
	bool isOnline = true;
	Event<const WebRequest&> answered;
	std::vector<std::string> trustAnchors;
	// The request owns the transfer whose address is the key, so a key stays valid as long as its
	// entry.
	std::map<const WebTransfer*, std::shared_ptr<WebRequest>> running; // also when nobody else holds them any more
};

PerRun<State> s_State;

WebThread& Thread()
{
	// The thread ends before the libraries below it put away their things: what is made later goes first.
	static const CURLcode s_IsReady = curl_global_init(CURL_GLOBAL_DEFAULT);
	(void)s_IsReady;
	static WebThread s_Thread([](std::shared_ptr<WebTransfer> transfer)
	{
		// This runs on the web thread. The closure shares the transfer, which therefore outlives
		// its request if need be.
		App::RunOnMainThread([transfer = std::move(transfer)] { WebClient::Deliver(transfer); });
	});
	return s_Thread;
}

}

// ---- asking ----

WebRequest::WebRequest(std::string address, std::string_view method) : m_Address(std::move(address)), m_Transfer(std::make_shared<WebTransfer>())
{
	m_Transfer->address = m_Address;
	m_Transfer->method = method;
}

// The constructor is private, which rules out std::make_shared here.
std::shared_ptr<WebRequest> WebRequest::Get(std::string address) { return std::shared_ptr<WebRequest>(new WebRequest(std::move(address), "GET")); }
std::shared_ptr<WebRequest> WebRequest::Head(std::string address) { return std::shared_ptr<WebRequest>(new WebRequest(std::move(address), "HEAD")); }

std::shared_ptr<WebRequest> WebRequest::Post(std::string address, std::string body, std::string_view contentType)
{
	std::shared_ptr<WebRequest> request(new WebRequest(std::move(address), "POST"));
	request->m_Transfer->body = std::move(body);
	request->SetHeader("Content-Type", contentType);
	return request;
}

void WebRequest::SetHeader(std::string_view name, std::string_view value)
{
	// A line break in a value would begin another header. The length 3 is given so that the null
	// byte is searched for too; a bare literal would end before it.
	const bool isOneLine = name.find_first_of("\r\n:") == name.npos && value.find_first_of(std::string_view("\r\n\0", 3)) == value.npos;
	if (!isOneLine || name.empty()) throw std::invalid_argument(fmt::format("\"{}\" can't be a header of a web request", name));
	// For curl, "Name;" sends a header without a value, while "Name:" would take the header out.
	m_Transfer->headers.push_back(value.empty() ? fmt::format("{};", name) : fmt::format("{}: {}", name, value));
}

void WebRequest::SetReceiver(std::shared_ptr<WebReceiver> receiver) { m_Receiver = std::move(receiver); }
void WebRequest::SetFile(const std::filesystem::path& file)
{
	// With an error code a missing file doesn't throw but counts as 0 bytes. A file of 1000 bytes
	// asks for "bytes=1000-", which is everything behind its last byte.
	std::error_code missing;
	const auto size = std::filesystem::file_size(file, missing);
	m_Transfer->file = file.string();
	m_Transfer->fileSize = missing ? 0 : int64_t(size);
	if (m_Transfer->fileSize > 0) SetHeader("Range", fmt::format("bytes={}-", size));
}

void WebRequest::SetPatience(int seconds) { m_Transfer->patience = seconds; }
void WebRequest::SetPinnedKey(std::string key) { m_Transfer->pinnedKey = std::move(key); }

void WebRequest::Send(Callback<WebRequest&> onDone)
{
	if (std::exchange(m_IsSent, true)) throw std::logic_error("a web request is sent once: " + m_Address);
	m_OnDone = std::move(onDone);
	// The table holds the request until Finish, so the caller may drop its own pointer.
	s_State->running[m_Transfer.get()] = shared_from_this();
	if (!s_State->isOnline)
	{
		// No lock is needed, as the web thread never gets this transfer. The end takes the usual
		// way through Deliver, with response code 0.
		m_Transfer->news = {WebTransfer::Head(), {}, "the network is switched off"};
		App::RunOnMainThread([transfer = m_Transfer] { WebClient::Deliver(transfer); });
		return;
	}
	m_Transfer->trustAnchors = s_State->trustAnchors;
	Thread().Add(m_Transfer);
}

void WebRequest::Abort()
{
	if (IsDone() || !m_IsSent) return;
	// Only a mark: the web thread ends the transfer, and its last news calls onDone as usual.
	m_Transfer->isAborted = true;
	Thread().Wake();
}

WebRequest::operator Wait() const { return Wait([self = shared_from_this()] { return self->IsDone(); }); }

WebRequest::~WebRequest() { m_Transfer->isAborted = true; }

// ---- the answer ----

void WebRequest::TakeNews()
{
	WebTransfer::News news;
	{
		// News and mark are taken in one go, so whatever is added afterwards is posted anew.
		// Receivers and callbacks run after the lock is released.
		const std::lock_guard lock(m_Transfer->lock);
		m_Transfer->isPosted = false;
		news = std::exchange(m_Transfer->news, {});
	}
	if (news.head)
	{
		m_ResponseCode = news.head->code;
		m_ContentLength = news.head->contentLength;
		m_Headers = std::move(news.head->headers);
		if (m_Receiver && m_ContentLength >= 0) Log::Guard(nullptr, [&] { m_Receiver->OnContentLength(m_ContentLength); });
	}
	// An announced length that is too large ends the request before any of its data is kept.
	if (news.head) RefuseIfTooLarge(m_ContentLength);
	m_Received += news.written;
	if (!news.data.empty() && !m_Transfer->isAborted) TakeData(std::move(news.data));
	if (news.end) Finish(*news.end);
}

void WebRequest::RefuseIfTooLarge(int64_t size)
{
	// An unknown length, -1, passes here; TakeData then checks the bytes as they add up.
	if (m_Receiver || !m_Transfer->file.empty() || m_Transfer->method == "HEAD" || size <= MostKept) return;
	m_Error = "the answer is too large to be kept in memory";
	Abort();
}

void WebRequest::TakeData(std::string data)
{
	m_Received += int64_t(data.size());
	RefuseIfTooLarge(m_Received);
	bool isWanted = true;
	if (!m_Receiver) m_Body += data;
	else isWanted = Log::Guard(nullptr, [&] { isWanted = m_Receiver->OnData(data); }) && isWanted;
	if (!isWanted) m_Transfer->isAborted = true;
	Thread().Wake(); // there is room for more
}

void WebRequest::Finish(const std::string& connectionError)
{
	// A reason noted earlier, such as a too large answer, wins over "aborted", and that over
	// curl's words. A 404 that came whole has no error up to here and becomes a ProtocolError.
	if (m_Error.empty()) m_Error = m_Transfer->isAborted ? "aborted" : connectionError;
	m_Result = !m_Error.empty() ? WebResult::ConnectionError : m_ResponseCode >= 400 ? WebResult::ProtocolError : WebResult::Success;
	if (m_Result == WebResult::ProtocolError) m_Error = fmt::format("the server answered with {}", m_ResponseCode);
	if (m_Receiver && m_Result == WebResult::Success) Log::Guard(nullptr, [&] { m_Receiver->OnCompleted(); });
	m_Receiver = nullptr;
	s_State->running.erase(m_Transfer.get());
	s_State->answered(*this);
	std::exchange(m_OnDone, {})(*this);
}

float WebRequest::Progress() const
{
	if (m_Result == WebResult::Success) return 1;
	// 512 of 2048 bytes give 0.25. When a file is continued, both numbers count the missing rest
	// alone.
	return m_ContentLength > 0 ? std::min(float(m_Received) / float(m_ContentLength), 1.f) : 0;
}

std::string WebRequest::Header(std::string_view name) const
{
	// The first of several headers with the same name wins; Headers() has them all.
	for (const auto& [each, value] : m_Headers) if (IsSameInAnyCase(each, name)) return value;
	return {};
}

// ---- client ----

void WebClient::Deliver(const std::shared_ptr<WebTransfer>& transfer)
{
	const auto found = s_State->running.find(transfer.get());
	if (found == s_State->running.end()) return; // of an earlier run of the app
	// This copy keeps the request alive while Finish takes it out of the table and calls back.
	const std::shared_ptr<WebRequest> request = found->second;
	request->TakeNews();
}

Event<const WebRequest&>& WebClient::Answered() { return s_State->answered; }
bool WebClient::IsOnline() { return s_State->isOnline; }
void WebClient::SetOnline(bool isOnline) { s_State->isOnline = isOnline; }
void WebClient::AddTrustAnchor(std::string pem) { s_State->trustAnchors.push_back(std::move(pem)); }

}

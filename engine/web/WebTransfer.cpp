/*
 * Runs all transfers on one thread with one curl multi handle and gathers what arrives as news for
 * the main thread. Add puts a transfer in a queue under the thread's lock; the loop in Run begins
 * it, lets curl work, ends what is finished or aborted, and sleeps until something happens. Curl's
 * callbacks land in Running, which changes the news under the transfer's own lock. The list of
 * running transfers has no lock: it belongs to the thread, and the destructor touches it only
 * after the join.
 */
#include "WebTransfer.h"
#include <cerrno>
#include <csignal>
#include <cstring>
#include <curl/curl.h>
#include <engine/files/Unicode.h>
#include <fcntl.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <unistd.h>

namespace Engine
{

namespace
{

// More data than this waits on the server's side until the main thread has taken some.
constexpr size_t MostWaitingData = 4 << 20;
constexpr int LongestPause = 1000; // ms; a wake-up ends it earlier

// Curl calls this while it sets up TLS. The certificates join those already in the store, the
// first of each text; a text without one adds nothing. The store takes its own reference, so ours
// is freed.
CURLcode AddTrustAnchors(CURL*, void* context, void* transfer)
{
	X509_STORE* store = SSL_CTX_get_cert_store(static_cast<SSL_CTX*>(context));
	for (const std::string& pem : static_cast<WebTransfer*>(transfer)->trustAnchors)
	{
		BIO* source = BIO_new_mem_buf(pem.data(), int(pem.size()));
		X509* certificate = PEM_read_bio_X509(source, nullptr, nullptr, nullptr);
		if (certificate) X509_STORE_add_cert(store, certificate);
		X509_free(certificate);
		BIO_free(source);
	}
	return CURLE_OK;
}

}

// One transfer under way, with its curl handle, header list and open file. Curl keeps pointers to
// this object and to the error buffer in it, so it must not move: the list holds it by unique_ptr.
struct WebThread::Running
{
	std::shared_ptr<WebTransfer> transfer;
	const WebThread& thread;
	CURL* curl = curl_easy_init();
	curl_slist* headers = nullptr;
	char error[CURL_ERROR_SIZE] = "";
	bool isPaused = false;
	bool isHeadTold = false;
	int file = -1;
	std::string fileError;
	std::vector<std::pair<std::string, std::string>> answerHeaders;

	Running(std::shared_ptr<WebTransfer> transfer, const WebThread& thread);
	~Running()
	{
		// The handle goes first, as it still points at the header list.
		curl_easy_cleanup(curl);
		curl_slist_free_all(headers);
		if (file >= 0) close(file);
	}

	// Changes the news under the lock and posts only if no post is pending: ten pieces that arrive
	// before the main thread looks cause one post. The post itself happens outside the lock.
	template <class Change> void Tell(Change change)
	{
		{
			const std::lock_guard lock(transfer->lock);
			change(transfer->news);
			if (std::exchange(transfer->isPosted, true)) return;
		}
		thread.m_Post(transfer);
	}

	void TellHead();
	size_t TakeHeader(std::string_view line);
	size_t TakeData(std::string_view bytes);
	bool OpenFile(long code);
	size_t WriteToFile(std::string_view bytes);
};

WebThread::Running::Running(std::shared_ptr<WebTransfer> given, const WebThread& thread) : transfer(std::move(given)), thread(thread)
{
	// The option call is variadic and converts nothing, so numbers must be given as long, as in
	// 1L.
	const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(curl, option, value); };
	set(CURLOPT_URL, transfer->address.c_str());
	set(CURLOPT_PROTOCOLS_STR, "http,https");
	set(CURLOPT_REDIR_PROTOCOLS_STR, transfer->address.starts_with("http:") ? "http,https" : "https"); // never back to the open
	set(CURLOPT_FOLLOWLOCATION, 1L);
	set(CURLOPT_MAXREDIRS, 10L);
	set(CURLOPT_NOSIGNAL, 1L);
	set(CURLOPT_QUICK_EXIT, 1L); // or the end of one transfer waits for a name that nobody knows, and all others with it
	set(CURLOPT_ERRORBUFFER, error);
	set(CURLOPT_CONNECTTIMEOUT, long(transfer->patience));
	set(CURLOPT_LOW_SPEED_LIMIT, 1L); // bytes a second
	set(CURLOPT_LOW_SPEED_TIME, long(transfer->patience));
	set(CURLOPT_SSL_CTX_FUNCTION, &AddTrustAnchors);
	set(CURLOPT_SSL_CTX_DATA, transfer.get());
	if (!transfer->pinnedKey.empty()) set(CURLOPT_PINNEDPUBLICKEY, transfer->pinnedKey.c_str());
	if (transfer->method == "HEAD") set(CURLOPT_NOBODY, 1L);
	// Curl doesn't copy the body but reads it from the transfer, which lives as long as the
	// handle. With the size given, null bytes in it don't cut it short.
	if (transfer->method == "POST")
	{
		set(CURLOPT_POSTREDIR, long(CURL_REDIR_POST_301 | CURL_REDIR_POST_302)); // or the new address gets nothing, and answers that all is well
		set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer->body.size()));
		set(CURLOPT_POSTFIELDS, transfer->body.data());
	}
	for (const std::string& header : transfer->headers) headers = curl_slist_append(headers, header.c_str());
	set(CURLOPT_HTTPHEADER, headers);

	using Take = size_t (*)(char*, size_t, size_t, void*);
	set(CURLOPT_HEADERFUNCTION, Take([](char* text, size_t, size_t size, void* self) { return static_cast<Running*>(self)->TakeHeader({text, size}); }));
	set(CURLOPT_HEADERDATA, this);
	set(CURLOPT_WRITEFUNCTION, Take([](char* text, size_t, size_t size, void* self) { return static_cast<Running*>(self)->TakeData({text, size}); }));
	set(CURLOPT_WRITEDATA, this);
}

// Curl hands over one line at a time. After a 301 that leads to a 200, the second status line
// clears the first answer's headers. Returning anything but the line's size would end the
// transfer.
size_t WebThread::Running::TakeHeader(std::string_view line)
{
	const size_t colon = line.find(':');
	if (line.starts_with("HTTP/")) answerHeaders.clear(); // what came before only led here
	else if (colon != line.npos) answerHeaders.emplace_back(line.substr(0, colon), TrimBlanks(line.substr(colon + 1)));
	return line.size();
}

void WebThread::Running::TellHead()
{
	// Told once, since the headers are moved out. OpenFile reads them, so it has to come before
	// this.
	if (std::exchange(isHeadTold, true)) return;
	long code = 0;
	curl_off_t length = -1;
	curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &code);
	curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
	Tell([&](auto& news) { news.head = {int(code), length, std::move(answerHeaders)}; });
}

size_t WebThread::Running::TakeData(std::string_view bytes)
{
	// Taking fewer bytes than offered makes curl end the transfer.
	if (transfer->isAborted) return 0;
	if (!transfer->file.empty()) return WriteToFile(bytes);
	{
		const std::lock_guard lock(transfer->lock);
		// Looked at before adding, so the waiting data can pass the limit by one piece. Curl keeps
		// a refused piece and offers it again after the pause, which is why nothing is added here.
		isPaused = transfer->news.data.size() > MostWaitingData;
	}
	if (isPaused) return CURL_WRITEFUNC_PAUSE;
	TellHead();
	Tell([&](auto& news) { news.data += bytes; });
	return bytes.size();
}

// Begins anew, unless the server goes on exactly where the file ends.
bool WebThread::Running::OpenFile(long code)
{
	// With 1000 bytes in the file the range must begin with "bytes 1000-"; the dash keeps 10005
	// from matching.
	bool isRest = false;
	for (const auto& [name, value] : answerHeaders)
		isRest = isRest || (ToLower(name) == "content-range" && value.starts_with("bytes " + std::to_string(transfer->fileSize) + "-"));
	// A 206 is appended, while a 200 brings the whole and empties the file first.
	if (code == 206 && !isRest) fileError = "the server sends another part than the missing one";
	else file = open(transfer->file.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | (code == 206 ? O_APPEND : O_TRUNC), 0600);
	if (file >= 0 && code == 206 && ftruncate(file, transfer->fileSize) != 0) close(std::exchange(file, -1)); // an aborted request may have added to it
	if (file < 0 && fileError.empty()) fileError = std::string("can't write: ") + std::strerror(errno);
	return file >= 0;
}

size_t WebThread::Running::WriteToFile(std::string_view bytes)
{
	long code = 0;
	curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &code);
	if (code != 200 && code != 206) return bytes.size(); // the words of an error are not the file
	// Opened only when a fitting answer is there, so a failed request leaves the old file as it
	// was.
	if (file < 0 && !OpenFile(code)) return 0;
	TellHead();
	for (std::string_view left = bytes; !left.empty();)
	{
		// A write may take only part of the bytes; the loop goes on with the rest.
		const ssize_t count = write(file, left.data(), left.size());
		if (count < 0 && errno == EINTR) continue;
		if (count < 0)
		{
			fileError = std::string("can't write: ") + std::strerror(errno);
			return 0;
		}
		left.remove_prefix(size_t(count));
	}
	Tell([&](auto& news) { news.written += int64_t(bytes.size()); });
	return bytes.size();
}

// The thread is declared last in the class and so starts last, when the lock, the queue and the
// multi handle are there.
WebThread::WebThread(std::function<void(std::shared_ptr<WebTransfer>)> post) : m_Post(std::move(post)), m_Multi(curl_multi_init()), m_Thread(&WebThread::Run, this) {}

WebThread::~WebThread()
{
	{
		const std::lock_guard lock(m_Lock);
		m_IsEnding = true;
	}
	Wake();
	m_Thread.join();
	// Order matters: each handle leaves the multi handle, then is cleaned up, and the multi handle
	// goes last. The dropped transfers get no end.
	for (const auto& running : m_Running) curl_multi_remove_handle(m_Multi, running->curl);
	m_Running.clear();
	curl_multi_cleanup(m_Multi);
}

void WebThread::Add(std::shared_ptr<WebTransfer> transfer)
{
	{
		const std::lock_guard lock(m_Lock);
		m_Waiting.push_back(std::move(transfer));
	}
	Wake();
}

// May be called from any thread. A wake-up that comes before the poll makes the next poll return
// at once, so none is lost.
void WebThread::Wake() { curl_multi_wakeup(m_Multi); }

void WebThread::Run()
{
	sigset_t brokenPipe; // a server that hangs up is an error of one transfer, not the end of the app
	sigemptyset(&brokenPipe);
	sigaddset(&brokenPipe, SIGPIPE);
	pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
	while (true)
	{
		std::vector<std::shared_ptr<WebTransfer>> waiting;
		{
			const std::lock_guard lock(m_Lock);
			if (m_IsEnding) return;
			// Swapped out, so that Add never waits while transfers begin.
			waiting.swap(m_Waiting);
		}
		for (auto& transfer : waiting) Begin(std::move(transfer));
		EndAborted();
		for (const auto& running : m_Running)
		{
			if (!running->isPaused) continue;
			// Cleared before the call, because curl may offer the kept data within it, and
			// TakeData may then set it again.
			running->isPaused = false; // goes back to true at once if nothing has been taken
			curl_easy_pause(running->curl, CURLPAUSE_CONT);
		}
		int count = 0;
		curl_multi_perform(m_Multi, &count);
		EndFinished();
		curl_multi_poll(m_Multi, nullptr, 0, LongestPause, nullptr);
	}
}

void WebThread::Begin(std::shared_ptr<WebTransfer> transfer)
{
	m_Running.push_back(std::make_unique<Running>(std::move(transfer), *this));
	curl_multi_add_handle(m_Multi, m_Running.back()->curl);
}

void WebThread::EndAborted()
{
	// Backwards, because End removes the entry: those behind it have been looked at already.
	for (size_t i = m_Running.size(); i-- > 0;) if (m_Running[i]->transfer->isAborted) End(i, "aborted");
}

void WebThread::EndFinished()
{
	int left = 0;
	while (const CURLMsg* message = curl_multi_info_read(m_Multi, &left))
	{
		if (message->msg != CURLMSG_DONE) continue;
		// Read before End, since the message is no longer valid once its handle is removed.
		const CURLcode code = message->data.result;
		// Handles enter and leave the multi handle together with their entry in the list, so this
		// finds one.
		const auto found = std::find_if(m_Running.begin(), m_Running.end(), [&](const auto& running) { return running->curl == message->easy_handle; });
		// If the file can't be opened here, fileError turns the good end into a failed one.
		if (code == CURLE_OK && !(*found)->transfer->file.empty()) (*found)->WriteToFile({}); // an empty answer has made no file yet
		const std::string detail = (*found)->error;
		End(size_t(found - m_Running.begin()), code == CURLE_OK ? "" : detail.empty() ? curl_easy_strerror(code) : detail);
	}
}

// The end is the last news of a transfer. The head goes before it even when no answer came, then
// with code 0, and the file is closed by then. A file error replaces curl's, which would only
// speak of a failed write.
void WebThread::End(size_t index, std::string error)
{
	const auto running = std::move(m_Running[index]);
	m_Running.erase(m_Running.begin() + index);
	curl_multi_remove_handle(m_Multi, running->curl);
	running->TellHead();
	if (running->file >= 0) close(std::exchange(running->file, -1)); // whoever hears of the end may move it
	if (!running->fileError.empty()) error = running->fileError;
	running->Tell([&](auto& news) { news.end = std::move(error); });
}

}

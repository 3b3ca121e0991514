#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

namespace Engine
{

// What the main thread and the web thread know together about one request.
struct WebTransfer
{
	// Set before it begins, only read afterwards.
	std::string address, method, body;
	std::vector<std::string> headers;
	std::vector<std::string> trustAnchors;
	std::string pinnedKey;
	int patience = 30; // seconds, with a silent server
	std::string file; // takes the data, if it isn't empty: nothing of it passes the main thread
	int64_t fileSize = 0; // of what is there already

	std::atomic<bool> isAborted = false;

	struct Head // how the answer begins
	{
		int code = 0; // none came
		int64_t contentLength = -1;
		std::vector<std::pair<std::string, std::string>> headers;
	};
	struct News
	{
		std::optional<Head> head;
		std::string data;
		std::optional<std::string> end; // what went wrong with the connection; empty when all came
		int64_t written = 0; // bytes of data that went into the file
	};
	std::mutex lock;
	News news;             // for the main thread, which takes it; under the lock, as is the next
	bool isPosted = false; // it will look anyway
};

// Runs all transfers on one thread of its own.
class WebThread
{
public:
	explicit WebThread(std::function<void(std::shared_ptr<WebTransfer>)> post); // called there when a transfer has news
	~WebThread(); // drops what is under way

	void Add(std::shared_ptr<WebTransfer> transfer);
	void Wake(); // a transfer was aborted, or its data taken

private:
	struct Running;
	void Run();
	void Begin(std::shared_ptr<WebTransfer> transfer);
	void EndFinished();
	void EndAborted();
	void End(size_t index, std::string error);

	const std::function<void(std::shared_ptr<WebTransfer>)> m_Post;
	void* const m_Multi;
	std::vector<std::unique_ptr<Running>> m_Running; // of the thread itself
	std::mutex m_Lock;
	std::vector<std::shared_ptr<WebTransfer>> m_Waiting;
	bool m_IsEnding = false;
	std::thread m_Thread;
};

}

#pragma once
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

namespace Radaz::Saving
{

// Writes save files on a thread of its own, one after the other: the file, then its backup. Each takes its place whole, so
// that at any moment at least one of the two is good.
class SaveFileWriter
{
public:
	SaveFileWriter();
	~SaveFileWriter(); // what was handed over is still written

	// `failed` is called on the main thread, with the reason.
	void Write(std::filesystem::path file, std::filesystem::path backup, std::string text, std::function<void(const std::string& why)> failed);
	void Wait();

private:
	struct Job
	{
		std::filesystem::path file, backup;
		std::string text;
		std::function<void(const std::string& why)> failed;
	};

	void Run();

	std::mutex m_Mutex;
	std::condition_variable m_HasChanged;
	std::deque<Job> m_Jobs;
	bool m_IsWriting = false;
	bool m_IsEnding = false;
	std::thread m_Thread; // last: it uses all the others
};

}

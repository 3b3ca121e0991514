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
	// What became of a file: why it could not be written, or nothing.
	using Tell = std::function<void(const std::string& failure)>;

	SaveFileWriter();
	~SaveFileWriter(); // what was handed over is still written

	void Write(std::filesystem::path file, std::filesystem::path backup, std::string text, Tell tell);
	void Wait();
	void TellResults(); // calls what was given to Write, for all that has been written

private:
	struct Job
	{
		std::filesystem::path file, backup;
		std::string text;
		Tell tell;
		std::string failure;
	};

	void Run();

	std::mutex m_Mutex;
	std::condition_variable m_HasChanged;
	std::deque<Job> m_Jobs;
	std::deque<Job> m_Finished;
	bool m_IsWriting = false;
	bool m_IsEnding = false;
	std::thread m_Thread; // last: it uses all the others
};

}

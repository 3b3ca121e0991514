#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace Radaz::Saving
{

// Writes files on a thread of its own, one after the other.
class SaveFileWriter
{
public:
	// What became of a file: why it could not be written, or nothing.
	using Tell = std::function<void(const std::string& failure)>;

	SaveFileWriter();
	~SaveFileWriter(); // what was handed over is still written

	// What `write` throws is told. One that hasn't begun yet gives way to a younger one of the same name.
	void Write(std::string name, std::function<void()> write, Tell tell);
	void Wait();
	void TellResults(); // calls what was given to Write, for all that has been written

private:
	struct Job
	{
		std::string name;
		std::function<void()> write;
		Tell tell;
		std::string failure;
	};

	void Run();

	std::mutex m_Mutex;
	std::condition_variable m_HasChanged;
	std::deque<Job> m_Jobs;
	std::vector<Job> m_Finished;
	bool m_IsWriting = false;
	bool m_IsEnding = false;
	std::thread m_Thread; // last: it uses all the others
};

}

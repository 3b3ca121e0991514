/*
 * Passes jobs from callers to one background thread through a queue under a mutex; finished jobs
 * wait in a second list until TellResults runs their callbacks on the thread that calls it.
 */
#include "SaveFileWriter.h"

namespace Radaz::Saving
{

SaveFileWriter::SaveFileWriter() : m_Thread([this] { Run(); }) {}

SaveFileWriter::~SaveFileWriter()
{
	{
		const std::lock_guard lock(m_Mutex);
		m_IsEnding = true;
	}
	m_HasChanged.notify_all();
	m_Thread.join();
}

void SaveFileWriter::Write(std::string name, std::function<void()> write, Tell tell)
{
	{
		const std::lock_guard lock(m_Mutex);
		// A job that Run has already taken is no longer here, so it finishes first; a dropped one
		// never gets its tell called.
		std::erase_if(m_Jobs, [&](const Job& job) { return job.name == name; });
		m_Jobs.push_back({std::move(name), std::move(write), std::move(tell), {}});
	}
	m_HasChanged.notify_all();
}

void SaveFileWriter::Wait()
{
	std::unique_lock lock(m_Mutex);
	m_HasChanged.wait(lock, [this] { return m_Jobs.empty() && !m_IsWriting; });
}

void SaveFileWriter::TellResults()
{
	std::vector<Job> finished;
	{
		const std::lock_guard lock(m_Mutex);
		if (m_Finished.empty()) return;
		// Swapped out so that tell runs without the lock and may call Write.
		finished.swap(m_Finished);
	}
	for (const Job& job : finished) job.tell(job.failure);
}

void SaveFileWriter::Run()
{
	std::unique_lock lock(m_Mutex);
	while (true)
	{
		m_HasChanged.wait(lock, [this] { return !m_Jobs.empty() || m_IsEnding; });
		if (m_Jobs.empty()) return;
		Job job = std::move(m_Jobs.front());
		m_Jobs.pop_front();
		m_IsWriting = true;
		lock.unlock();
		try
		{
			job.write();
		}
		catch (const std::exception& error)
		{
			job.failure = error.what();
		}
		lock.lock();
		m_Finished.push_back(std::move(job));
		m_IsWriting = false;
		m_HasChanged.notify_all();
	}
}

}

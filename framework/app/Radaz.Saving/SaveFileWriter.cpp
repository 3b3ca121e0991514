#include "SaveFileWriter.h"
#include "FileStorage/SignedSaveFile.h"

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

void SaveFileWriter::Write(std::filesystem::path file, std::filesystem::path backup, std::string text, Tell tell)
{
	{
		const std::lock_guard lock(m_Mutex);
		std::erase_if(m_Jobs, [&](const Job& job) { return job.file == file; }); // the younger text holds all of the older
		m_Jobs.push_back({std::move(file), std::move(backup), std::move(text), std::move(tell), {}});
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
	std::deque<Job> finished;
	{
		const std::lock_guard lock(m_Mutex);
		finished.swap(m_Finished);
	}
	for (const Job& job : finished) job.tell(job.failure);
}

void SaveFileWriter::Run()
{
	using FileStorage::SignedSaveFile;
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
			SignedSaveFile::WriteContentToFile(job.file, job.text);
			SignedSaveFile::WriteContentToFile(job.backup, job.text);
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

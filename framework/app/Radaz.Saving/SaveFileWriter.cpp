#include "SaveFileWriter.h"
#include <engine/core/App.h>
#include <engine/files/FileAccess.h>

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

void SaveFileWriter::Write(std::filesystem::path file, std::filesystem::path backup, std::string text, std::function<void(const std::string&)> failed)
{
	{
		const std::lock_guard lock(m_Mutex);
		std::erase_if(m_Jobs, [&](const Job& job) { return job.file == file; }); // the younger text holds all of the older
		m_Jobs.push_back({std::move(file), std::move(backup), std::move(text), std::move(failed)});
	}
	m_HasChanged.notify_all();
}

void SaveFileWriter::Wait()
{
	std::unique_lock lock(m_Mutex);
	m_HasChanged.wait(lock, [this] { return m_Jobs.empty() && !m_IsWriting; });
}

void SaveFileWriter::Run()
{
	std::unique_lock lock(m_Mutex);
	while (true)
	{
		m_HasChanged.wait(lock, [this] { return !m_Jobs.empty() || m_IsEnding; });
		if (m_Jobs.empty()) return;
		const Job job = std::move(m_Jobs.front());
		m_Jobs.pop_front();
		m_IsWriting = true;
		lock.unlock();
		try
		{
			WriteFile(job.file, job.text, Survive::MachineFailure);
			WriteFile(job.backup, job.text);
		}
		catch (const std::exception& error)
		{
			App::RunOnMainThread([failed = job.failed, why = std::string(error.what())] { failed(why); });
		}
		lock.lock();
		m_IsWriting = false;
		m_HasChanged.notify_all();
	}
}

}

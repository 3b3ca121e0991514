/*
 * Points the persistent and cache folders of AppFolders into a folder of the run's own, so a Trial
 * must be made before anything there is locked or opened, and deletes that folder at the end
 * unless the caller named it.
 */
#include "Trial.h"
#include <csignal>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <unistd.h>

namespace
{

constexpr std::string_view Beginning = "trovapark-trial-"; // then the process

// Runs that crashed or were killed could not do it themselves.
void RemoveLeftFolders()
{
	std::error_code ignored;
	for (const auto& entry : std::filesystem::directory_iterator(std::filesystem::temp_directory_path(), ignored))
	{
		const std::string name = entry.path().filename();
		// trovapark-trial-1234-aB3xYz gives 1234, as atoi stops at the dash; a name with another
		// beginning gives 0. Signal 0 only asks whether the process exists: ESRCH means it is
		// gone, while one that may not be signalled keeps its folder.
		const int process = name.starts_with(Beginning) ? std::atoi(name.c_str() + Beginning.size()) : 0;
		if (process > 0 && kill(process, 0) != 0 && errno == ESRCH) std::filesystem::remove_all(entry.path(), ignored);
	}
}

std::filesystem::path NewFolder()
{
	// mkdtemp writes over the six X in place, so name holds the real path afterwards.
	std::string name = std::filesystem::temp_directory_path() / fmt::format("{}{}-XXXXXX", Beginning, getpid());
	if (!mkdtemp(name.data())) throw FileError("no folder can be made in " + std::filesystem::temp_directory_path().string());
	return name;
}

}

Trial::Trial(const std::filesystem::path& memory) : m_IsKept(!memory.empty())
{
	RemoveLeftFolders();
	m_Folder = m_IsKept ? std::filesystem::absolute(memory) : NewFolder();
	AppFolders::Set({AppFolders::Get().shipped, m_Folder / "persistent", m_Folder / "cache"});
}

Trial::~Trial()
{
	std::error_code ignored;
	if (!m_IsKept) std::filesystem::remove_all(m_Folder, ignored);
}

#include "Trial.h"
#include <engine/files/FileAccess.h>

Trial::Trial()
{
	std::string name = std::filesystem::temp_directory_path() / "trovapark-trial-XXXXXX";
	if (!mkdtemp(name.data())) throw FileError("no folder can be made in " + std::filesystem::temp_directory_path().string());
	m_Folder = name;
	AppFolders::Set({AppFolders::Get().shipped, m_Folder / "persistent", m_Folder / "cache"});
}

Trial::~Trial()
{
	std::error_code ignored;
	std::filesystem::remove_all(m_Folder, ignored);
}

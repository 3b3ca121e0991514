#pragma once
#include <filesystem>

// A run that a script or random fingers play begins like a fresh installation and leaves nothing behind: so it goes the
// same way each time, and the player's saved game is safe from it. One with a memory finds what the last one has saved there.
class Trial
{
public:
	explicit Trial(const std::filesystem::path& memory = {}); // empty: none
	~Trial();

private:
	std::filesystem::path m_Folder;
	bool m_IsKept;
};

#pragma once
#include <filesystem>

// A run that a script or random fingers play begins like a fresh installation and leaves nothing behind: so it goes the
// same way each time, and the player's saved game is safe from it.
class Trial
{
public:
	Trial();
	~Trial();

private:
	std::filesystem::path m_Folder;
};

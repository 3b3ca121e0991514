#pragma once
#include "Namespace.h"
#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine
{

class FileError : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

std::string ReadFile(const std::filesystem::path& file);                    // throws FileError
std::optional<std::string> ReadFileIfThere(const std::filesystem::path& file); // none when it doesn't exist; throws otherwise
std::string ReadTextFile(const std::filesystem::path& file);                // the same as UTF-8, whatever Unicode it is stored in

// Writes under another name first and then renames, so that a reader finds the old file or the new one and never a part.
// Folders that are missing are made. What must survive a crash of the machine is forced to the disk, which takes some
// milliseconds. Throws FileError.
enum class Survive { Crash, MachineFailure };
void WriteFile(const std::filesystem::path& file, std::string_view bytes, Survive survive = Survive::Crash);

// The same for what tools make and any user of the machine may read. Other files are for their owner only.
void WriteContentFile(const std::filesystem::path& file, std::string_view bytes);

// Takes away what WriteFile has left beside this file when the app was ended in the middle of it.
void RemoveUnfinished(const std::filesystem::path& file);

// Gives a file that was read and is wrong another name, "file.broken", for those who wonder later where it has gone.
// False when there is none.
bool SetAside(const std::filesystem::path& file);

// A path from outside text, below the folder. None when it leads out of it, or is no path at all.
std::optional<std::filesystem::path> PathBelow(const std::filesystem::path& folder, std::string_view path);

// Makes sure that only one app writes into a folder. One that can't be written is free for all.
class FolderLock
{
public:
	explicit FolderLock(const std::filesystem::path& folder);
	~FolderLock();
	FolderLock(const FolderLock&) = delete;
	FolderLock& operator=(const FolderLock&) = delete;
	bool IsTaken() const { return m_IsTaken; } // by another one

private:
	int m_File = -1;
	bool m_IsTaken = false;
};

// Where the app's own files are. Tests set them to folders of their own.
struct AppFolders
{
	std::filesystem::path shipped;    // what came with the app; only read
	std::filesystem::path persistent; // saved games and settings
	std::filesystem::path cache;      // may be emptied at any time

	static const AppFolders& Get();
	static void Set(AppFolders folders);
};

}

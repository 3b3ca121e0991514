#pragma once
#include "Hashes.h"
#include <filesystem>
#include <string>

// Files that are too large for the memory. All of it takes as long as the disk does, so it belongs on another thread.
namespace Engine
{

std::string HashOfFile(const std::filesystem::path& file, HashKind kind); // in hexadecimal digits; throws FileError

// One that is whole takes the place of another: there is always the old one or the new one, also after a power cut. Folders
// that are missing are made. Throws FileError.
void MoveIntoPlace(const std::filesystem::path& from, const std::filesystem::path& to);

// Forces the name of a new file to the disk. Its contents alone wouldn't be found after a power cut.
void KeepName(const std::filesystem::path& file);

}

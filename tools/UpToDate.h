#pragma once
#include <cstdint>
#include <engine/files/FileAccess.h>
#include <filesystem>
#include <set>
#include <string_view>

// What tells a tool whether something that it has made is still up to date. Dates don't: a file that was moved here or
// taken from a backup is new and has an old one.

inline uint64_t Hash(std::string_view text, uint64_t before = 14695981039346656037u)
{
	for (const char letter : text) before = (before ^ uint8_t(letter)) * 1099511628211u;
	return before;
}

// Of the names and contents of all files in a folder.
inline uint64_t HashOfFiles(const std::filesystem::path& folder, uint64_t before = Hash(""))
{
	std::set<std::filesystem::path> files;
	for (const auto& entry : std::filesystem::directory_iterator(folder)) if (entry.is_regular_file()) files.insert(entry.path());
	for (const auto& file : files) before = Hash(Engine::ReadFile(file), Hash(file.filename().string(), before));
	return before;
}

// Clears away what was made earlier and isn't any more: the app would still find it.
inline void RemoveAllBut(const std::set<std::filesystem::path>& made, const std::filesystem::path& folder)
{
	if (!std::filesystem::exists(folder)) return;
	std::set<std::filesystem::path> old;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
		if (!entry.is_directory() && !made.contains(entry.path())) old.insert(entry.path());
	for (const auto& file : old) std::filesystem::remove(file);
}

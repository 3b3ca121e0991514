#pragma once
#include <atomic>
#include <engine/files/FileAccess.h>
#include <fcntl.h>
#include <filesystem>
#include <fmt/format.h>
#include <map>
#include <sys/stat.h>
#include <unistd.h>

// What a tool has made of something is there for all clones on this machine, as what has been compiled is. A file is kept
// under a key that says what it was made from; clones link to it, so that it takes its space on the disk and in memory
// once. Without the cache all is simply made anew, so nothing here fails.
class SharedCache
{
public:
	~SharedCache() { if (m_HasNew) RemoveUnused(); }

	bool Fetch(uint64_t key, const std::filesystem::path& to) const
	{
		const std::filesystem::path kept = PathOf(key);
		std::error_code missing;
		if (!std::filesystem::exists(kept, missing)) return false;
		const timespec times[]{{0, UTIME_NOW}, {0, UTIME_OMIT}}; // used now; that it was changed would reload it in all running apps
		utimensat(AT_FDCWD, kept.c_str(), times, 0);
		return Link(kept, to);
	}

	void Keep(uint64_t key, const std::filesystem::path& made)
	{
		using std::filesystem::perms;
		std::error_code ignored; // whoever wrote into it in one clone would change it in all
		std::filesystem::permissions(made, perms::owner_write, std::filesystem::perm_options::remove, ignored);
		if (Link(made, PathOf(key))) m_HasNew = true;
	}

private:
	static constexpr uintmax_t MostBytes = 3'000'000'000;

	static std::filesystem::path Folder() { return Engine::AppFolders::Get().cache / "made"; }
	static std::filesystem::path PathOf(uint64_t key) { return Folder() / fmt::format("{:016x}", key); }

	static bool Link(const std::filesystem::path& from, const std::filesystem::path& to)
	{
		static std::atomic<int> s_Count = 0;
		const std::filesystem::path next = fmt::format("{}.{}-{}", to.string(), getpid(), ++s_Count);
		std::error_code failure;
		std::filesystem::create_directories(to.parent_path(), failure);
		std::filesystem::create_hard_link(from, next, failure);
		if (failure) std::filesystem::copy_file(from, next, failure); // on another disk
		if (!failure) std::filesystem::rename(next, to, failure);
		std::error_code isGone; // it stays when both were the same file before
		std::filesystem::remove(next, isGone);
		return !failure;
	}

	// Makes room by what nobody has used for the longest time.
	static void RemoveUnused()
	{
		std::multimap<std::pair<time_t, long>, std::pair<std::filesystem::path, uintmax_t>> byUse;
		uintmax_t bytes = 0;
		std::error_code gone;
		for (const auto& entry : std::filesystem::directory_iterator(Folder(), gone))
		{
			struct stat file{};
			if (stat(entry.path().c_str(), &file) != 0) continue;
			byUse.emplace(std::pair(file.st_atim.tv_sec, file.st_atim.tv_nsec), std::pair(entry.path(), uintmax_t(file.st_size)));
			bytes += uintmax_t(file.st_size);
		}
		if (bytes <= MostBytes) return;
		for (const auto& [time, file] : byUse)
		{
			if (bytes <= MostBytes / 4 * 3) return;
			std::filesystem::remove(file.first, gone);
			bytes -= file.second;
		}
	}

	std::atomic<bool> m_HasNew = false;
};

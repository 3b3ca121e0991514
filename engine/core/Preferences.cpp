/*
 * Keeps typed values by name in memory for one run and carries them to a text file and a backup.
 * Open reads the newer readable copy; getters and setters then touch memory alone, and changes
 * raise a version number. SaveLater compares that number with the one on disk, turns the entries
 * into text and hands back a function that writes it. That function may run on another thread,
 * since it shares just the locked Disk. Until Open has been called, there is no Disk and nothing
 * is written.
 */
#include "Preferences.h"
#include "Log.h"
#include "PerRun.h"
#include <array>
#include <charconv>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/files/Uri.h>
#include <fmt/format.h>
#include <map>
#include <mutex>
#include <variant>

// The file is text, one value a line: its kind, key and value, escaped as in web addresses. The last line has a check sum of
// all before; the first version had none.
//
//     trovapark-preferences 2
//     integer FirstLaunch 0
//     text PlayerName Captain%20FuzzyPickle
//     end 5f0c1e...
namespace Engine
{

namespace
{

using Preference = std::variant<int, float, std::string>;
using Entries = std::map<std::string, Preference, std::less<>>;

// Shared with the thread that writes.
struct Disk
{
	const std::filesystem::path file, backup;
	// Held for a whole write of both files, so that two writers can't mix and the test of the
	// version holds until the end.
	std::mutex lock{};
	std::atomic<uint64_t> written = 0; // the version that lies there
};

struct KeptState
{
	Entries entries;
	uint64_t version = 0; // counts the changes
	std::shared_ptr<Disk> disk;
	bool isUnread = false; // there is a file, but it can't be read
};

PerRun<KeptState> s_Kept;

constexpr std::string_view Heading = "trovapark-preferences 2\n", FirstHeading = "trovapark-preferences 1\n";
// In the order of the alternatives of Preference, as Written picks a kind by the index of the
// variant.
constexpr std::string_view Kinds[] = {"integer", "float", "text"};

struct LaterVersion : std::runtime_error { using runtime_error::runtime_error; };

std::string CheckSum(std::string_view text) { return ToHex(Sha256(text)).substr(0, 32); }

template <class Number> Number ReadNumber(std::string_view text)
{
	Number value{};
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	if (error != std::errc() || end != text.data() + text.size()) throw std::runtime_error("\"" + std::string(text) + "\" is no number");
	return value;
}

// The lines between the first and the last.
std::string_view EntriesIn(std::string_view text)
{
	// Only the last 4 characters, "end" and its newline, are cut off; the newline before them ends
	// the last entry. Without entries it is the heading's own, and nothing is left.
	if (text.starts_with(FirstHeading) && text.ends_with("\nend\n")) return text.substr(FirstHeading.size(), text.size() - FirstHeading.size() - 4);
	constexpr std::string_view name = Heading.substr(0, Heading.size() - 2);
	// Sought from the back, because a key such as Friend puts "end " before its value too.
	const size_t end = text.rfind("end ");
	if (!text.starts_with(name) || end == text.npos) throw std::runtime_error("its beginning or its end is missing");
	// The sum is tested before the version, so that a heading with a damaged number counts as
	// damage and not as a later version.
	if (text.substr(end) != fmt::format("end {}\n", CheckSum(text.substr(0, end)))) throw std::runtime_error("it is damaged");
	if (!text.starts_with(Heading)) throw LaterVersion("they are of a later version of the app");
	return text.substr(Heading.size(), end - Heading.size());
}

Entries Read(std::string_view text)
{
	Entries entries;
	for (std::string_view rest = EntriesIn(text); !rest.empty(); rest.remove_prefix(rest.find('\n') + 1))
	{
		const std::string_view line = rest.substr(0, rest.find('\n'));
		// Without a space, first is npos, first + 1 wraps to 0 and second is npos too. An empty
		// text is fine: its line ends with the second space.
		const size_t first = line.find(' '), second = line.find(' ', first + 1);
		if (second == line.npos) throw std::runtime_error("\"" + std::string(line) + "\" is no entry");
		const std::string_view kind = line.substr(0, first), value = line.substr(second + 1);
		const std::string key = UnescapeUri(line.substr(first + 1, second - first - 1));
		if (kind == Kinds[0]) entries[key] = ReadNumber<int>(value);
		else if (kind == Kinds[1]) entries[key] = ReadNumber<float>(value);
		else if (kind == Kinds[2]) entries[key] = UnescapeUri(value);
		else throw std::runtime_error("nothing is known about " + std::string(kind));
	}
	return entries;
}

std::string Written(const Entries& entries)
{
	std::string text(Heading);
	for (const auto& [key, entry] : entries)
	{
		const std::string value = std::visit([]<class T>(const T& v) -> std::string
		{
			if constexpr (std::is_same_v<T, std::string>) return EscapeUri(v);
			else return fmt::format("{}", v);
		}, entry);
		text += fmt::format("{} {} {}\n", Kinds[entry.index()], EscapeUri(key), value);
	}
	return text + fmt::format("end {}\n", CheckSum(text));
}

// The file is written last. So a backup that is newer is one whose file couldn't be written.
std::array<std::filesystem::path, 2> NewestFirst(const Disk& disk)
{
	std::error_code none;
	// A file that isn't there yields the earliest time there is, so it doesn't beat one that is.
	// At equal times the file itself goes first.
	const auto written = [&](const std::filesystem::path& file) { return std::filesystem::last_write_time(file, none); };
	if (written(disk.backup) > written(disk.file)) return {disk.backup, disk.file};
	return {disk.file, disk.backup};
}

// What the player had counts more than what a run without it has begun anew.
void TakeStored()
{
	KeptState& state = *s_Kept;
	// When SaveLater tries again, the flag is still set from before, so the warning is logged once
	// and not at each save.
	const bool isFirstTime = !std::exchange(state.isUnread, false);
	for (const auto& file : NewestFirst(*state.disk))
	{
		try
		{
			const auto text = ReadFileIfThere(file);
			if (!text) continue;
			Entries stored = Read(*text);
			// merge takes over only the keys that stored lacks: with Level 5 on disk, and Level 1
			// and Coins 3 in memory, the result is Level 5 and Coins 3.
			stored.merge(state.entries);
			state.entries = std::move(stored);
			state.isUnread = false;
			if (file == state.disk->backup) ++state.version; // the file itself is written anew
			return;
		}
		catch (const LaterVersion& error) // it comes back to them
		{
			// Ends the search, so an older backup isn't taken in its place. While the flag is set,
			// SaveLater writes nothing over the file.
			state.isUnread = true;
			if (isFirstTime) Log::Warning(fmt::format("the preferences stay as they are, and nothing is kept now: {}", error.what()));
			return;
		}
		catch (const FileError& error)
		{
			state.isUnread = true;
			if (isFirstTime) Log::Warning(fmt::format("the preferences can't be read now: {}", error.what()));
		}
		catch (const std::exception& error)
		{
			SetAside(file);
			Log::Warning(fmt::format("the preferences could not be read ({}); they are kept in {}.broken", error.what(), file.string()));
		}
	}
}

template <class T> T Get(std::string_view key, T otherwise)
{
	const auto found = s_Kept->entries.find(key);
	const T* value = found == s_Kept->entries.end() ? nullptr : std::get_if<T>(&found->second);
	return value ? *value : otherwise;
}

void Set(std::string_view key, Preference value)
{
	++s_Kept->version;
	s_Kept->entries.insert_or_assign(std::string(key), std::move(value));
}

}

void Preferences::Open(const std::filesystem::path& file)
{
	*s_Kept = {};
	s_Kept->disk.reset(new Disk{file, file.string() + ".backup"});
	for (const auto& each : {s_Kept->disk->file, s_Kept->disk->backup}) RemoveUnfinished(each);
	TakeStored();
}

std::function<void()> Preferences::SaveLater()
{
	if (!s_Kept->disk) return {};
	if (s_Kept->isUnread) TakeStored();
	if (s_Kept->isUnread || s_Kept->disk->written == s_Kept->version) return {};
	// The text is made here, on the caller's thread; the function has only copies and the Disk, so
	// the entries may change while it runs.
	return [disk = s_Kept->disk, version = s_Kept->version, text = Written(s_Kept->entries)]
	{
		const std::lock_guard lock(disk->lock);
		// If version 7 is on disk already, a function made for version 5 that runs late does
		// nothing.
		if (version <= disk->written) return;
		std::exception_ptr failure;
		for (const auto& file : {disk->backup, disk->file})
		{
			try { WriteFile(file, text, Survive::MachineFailure); }
			catch (const FileError&) { failure = std::current_exception(); } // the other one may still keep it
		}
		if (failure) std::rethrow_exception(failure);
		// Not reached after a failure of either file, so the next SaveLater offers the write
		// again.
		disk->written = version;
	};
}

void Preferences::Save()
{
	try
	{
		if (const auto write = SaveLater()) write();
	}
	catch (const FileError& error)
	{
		Log::Error(fmt::format("the preferences could not be written: {}", error.what()));
	}
}

int Preferences::GetInt(std::string_view key, int otherwise) { return Get(key, otherwise); }
float Preferences::GetFloat(std::string_view key, float otherwise) { return Get(key, otherwise); }
std::string Preferences::GetText(std::string_view key, std::string_view otherwise) { return Get(key, std::string(otherwise)); }
void Preferences::SetInt(std::string_view key, int value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetText(std::string_view key, std::string value) { Set(key, std::move(value)); }
bool Preferences::Has(std::string_view key) { return s_Kept->entries.contains(key); }

void Preferences::Delete(std::string_view key)
{
	const auto found = s_Kept->entries.find(key);
	if (found == s_Kept->entries.end()) return;
	s_Kept->entries.erase(found);
	++s_Kept->version;
}

void Preferences::DeleteAll()
{
	// Adds 1 or 0, so emptying what is empty causes no write; it must come before clear.
	s_Kept->version += !s_Kept->entries.empty();
	s_Kept->entries.clear();
}

}

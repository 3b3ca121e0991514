#include "Preferences.h"
#include "Log.h"
#include "PerRun.h"
#include <charconv>
#include <engine/files/FileAccess.h>
#include <engine/files/Uri.h>
#include <fmt/format.h>
#include <fstream>
#include <map>
#include <variant>

// The file is text, one value a line: its kind, key and value, escaped as in web addresses.
//
//     trovapark-preferences 1
//     integer FirstLaunch 0
//     text PlayerName Captain%20FuzzyPickle
//     end
namespace Engine
{

namespace
{

using Entry = std::variant<int, float, std::string>;

struct State
{
	std::map<std::string, Entry, std::less<>> entries;
	std::filesystem::path file;
	bool isChanged = false;
};

PerRun<State> s_State;

constexpr std::string_view Heading = "trovapark-preferences 1";
constexpr std::string_view Kinds[] = {"integer", "float", "text"};

template <class Number> Number ReadNumber(std::string_view text)
{
	Number value{};
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	if (error != std::errc() || end != text.data() + text.size()) throw std::runtime_error("\"" + std::string(text) + "\" is no number");
	return value;
}

std::map<std::string, Entry, std::less<>> Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary);
	std::map<std::string, Entry, std::less<>> entries;
	std::string line;
	if (!std::getline(stream, line) || line != Heading) throw std::runtime_error("the first line is not as expected");
	while (std::getline(stream, line) && line != "end")
	{
		const size_t first = line.find(' '), second = line.find(' ', first + 1);
		if (second == line.npos) throw std::runtime_error("\"" + line + "\" is no entry");
		const std::string kind = line.substr(0, first), key = UnescapeUri(line.substr(first + 1, second - first - 1)), value = line.substr(second + 1);
		if (kind == Kinds[0]) entries[key] = ReadNumber<int>(value);
		else if (kind == Kinds[1]) entries[key] = ReadNumber<float>(value);
		else if (kind == Kinds[2]) entries[key] = UnescapeUri(value);
		else throw std::runtime_error("nothing is known about " + kind);
	}
	if (line != "end") throw std::runtime_error("the end is missing");
	return entries;
}

template <class T> T Get(std::string_view key, T otherwise)
{
	const auto found = s_State->entries.find(key);
	const T* value = found == s_State->entries.end() ? nullptr : std::get_if<T>(&found->second);
	return value ? *value : otherwise;
}

void Set(std::string_view key, Entry value)
{
	s_State->isChanged = true;
	s_State->entries.insert_or_assign(std::string(key), std::move(value));
}

}

void Preferences::Open(const std::filesystem::path& file)
{
	*s_State = {};
	s_State->file = file;
	RemoveUnfinished(file);
	if (!std::filesystem::exists(file)) return;
	try
	{
		s_State->entries = Read(file);
	}
	catch (const std::exception& error)
	{
		std::filesystem::path aside = file;
		aside += ".broken";
		std::error_code failure;
		std::filesystem::rename(file, aside, failure);
		Log::Warning(fmt::format("the preferences could not be read ({}); they are kept in {}", error.what(), aside.string()));
	}
}

void Preferences::Save()
{
	if (!s_State->isChanged || s_State->file.empty()) return;
	std::string text = fmt::format("{}\n", Heading);
	for (const auto& [key, entry] : s_State->entries)
	{
		const std::string value = std::visit([]<class T>(const T& v) -> std::string
		{
			if constexpr (std::is_same_v<T, std::string>) return EscapeUri(v);
			else return fmt::format("{}", v);
		}, entry);
		text += fmt::format("{} {} {}\n", Kinds[entry.index()], EscapeUri(key), value);
	}
	try
	{
		WriteFile(s_State->file, text += "end\n", Survive::MachineFailure);
		s_State->isChanged = false;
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
bool Preferences::Has(std::string_view key) { return s_State->entries.contains(key); }

void Preferences::Delete(std::string_view key)
{
	const auto found = s_State->entries.find(key);
	if (found == s_State->entries.end()) return;
	s_State->entries.erase(found);
	s_State->isChanged = true;
}

void Preferences::DeleteAll()
{
	s_State->isChanged = s_State->isChanged || !s_State->entries.empty();
	s_State->entries.clear();
}

}

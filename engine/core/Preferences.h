#pragma once
#include "Namespace.h"
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Engine
{

// Small values that outlive the app: numbers and texts by name. Each keeps its type; asked for as another, it gives the
// default. They are in memory at once and on disk when the app pauses or quits, or when Save is called.
class Preferences
{
public:
	// Reads the file and writes there from now on, with a backup beside it. What is damaged is set aside; what can't be read
	// today is left alone, and taken over as soon as it can. Without a file, values last as long as the run.
	static void Open(const std::filesystem::path& file);
	static void Save();

	// For those who write on a thread of their own: writes the values as they are now, unless younger ones are on disk already;
	// throws a FileError. Empty when there is nothing to write.
	static std::function<void()> SaveLater();

	static int GetInt(std::string_view key, int otherwise = 0);
	static float GetFloat(std::string_view key, float otherwise = 0);
	static std::string GetText(std::string_view key, std::string_view otherwise = {});
	static void SetInt(std::string_view key, int value);
	static void SetFloat(std::string_view key, float value);
	static void SetText(std::string_view key, std::string value);

	static bool Has(std::string_view key);
	static void Delete(std::string_view key);
	static void DeleteAll();
};

}

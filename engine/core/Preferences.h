#pragma once
#include "Namespace.h"
#include <filesystem>
#include <string>
#include <string_view>

namespace Engine
{

// Small values that outlive the app: numbers and texts by name. Each keeps its type; asked for as another, it gives the
// default. They are in memory at once and on disk when the app pauses or quits, or when Save is called.
class Preferences
{
public:
	// Reads the file and writes there from now on. One that can't be understood is set aside, and the app begins anew.
	// Without a file, values last as long as the run.
	static void Open(const std::filesystem::path& file);
	static void Save();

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

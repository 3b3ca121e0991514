#pragma once
#include <Radaz.Json/JsonFile.h>
#include <filesystem>

namespace Radaz::Configurations::Extensions
{

class JsonFileExtensions
{
public:
	using JsonFile = Radaz::Json::JsonFile;

	// The same members with the same values, in any order. The server's check sum of a document, ":hash", doesn't count.
	static bool IsEqualByValue(const JsonFile* a, const JsonFile* b);

	static void WriteFile(const JsonFile& document, const std::filesystem::path& path); // readable; throws FileError
	static std::shared_ptr<JsonFile> Clone(const JsonFile& document);
};

}

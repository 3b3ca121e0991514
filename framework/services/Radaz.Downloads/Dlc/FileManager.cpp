#include "FileManager.h"
#include <Radaz.Debugging/Devorla.h>

namespace Radaz::Downloads::Dlc
{

namespace
{

class TextsConfiguration : public Configurations::FilterableConfiguration
{
public:
	FileManager::Texts Texts;

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		Texts.clear();
		Flatten("", document.Values());
	}

private:
	void Flatten(const std::string& prefix, const JsonTable& table)
	{
		for (const auto& [name, value] : table)
		{
			if (value.IsTable()) Flatten(prefix + name + ".", value.Table());
			else if (!value.Text().empty()) Texts[prefix + name] = value.Text();
		}
	}
};

class PathsConfiguration : public TextsConfiguration
{
public:
	std::string Key() const override { return "DLCPaths"; }
};

class StructureConfiguration : public TextsConfiguration
{
public:
	std::string Key() const override { return "DLCStructure"; }
};

struct Content
{
	Ref<TextsConfiguration> paths, structure;
};
PerRun<Content> s_Content;

const FileManager::Texts& TextsOf(const Ref<TextsConfiguration>& configuration)
{
	static const FileManager::Texts s_None;
	return configuration ? configuration->Texts : s_None;
}

std::string Look(const FileManager::Texts& in, const std::string& key, const char* where)
{
	if (const auto found = in.find(key); found != in.end()) return found->second;
	Debugging::Devorla::LogWarningFormat("FileManager", where, key);
	return {};
}

}

const FileManager::Texts& FileManager::DLCStructure() { return TextsOf(s_Content->structure); }
const FileManager::Texts& FileManager::DLCPaths() { return TextsOf(s_Content->paths); }

void FileManager::Load()
{
	s_Content->paths = Configurations::DynamicConfiguration::Loaded<PathsConfiguration>();
	s_Content->structure = Configurations::DynamicConfiguration::Loaded<StructureConfiguration>();
}

std::string FileManager::GetPath(const std::string& key)
{
	const std::string path = Look(DLCStructure(), key, "Key {0} not found in DLC Structure!");
	return path.empty() ? "" : Look(DLCPaths(), path, "Path Key {0} not found in DLC Paths!");
}

}

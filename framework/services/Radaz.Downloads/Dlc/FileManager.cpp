#include "FileManager.h"
#include <Radaz.Debugging/Devorla.h>

namespace Radaz::Downloads::Dlc
{

namespace
{

class TextsConfiguration : public Configurations::FilterableConfiguration
{
public:
	std::map<std::string, std::string> Texts;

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

std::string Look(const Ref<TextsConfiguration>& in, const std::string& key, const char* where)
{
	const auto found = in ? in->Texts.find(key) : std::map<std::string, std::string>::iterator();
	if (in && found != in->Texts.end()) return found->second;
	Debugging::Devorla::LogWarningFormat("FileManager", where, key);
	return {};
}

}

void FileManager::Load()
{
	s_Content->paths = Configurations::DynamicConfiguration::Loaded<PathsConfiguration>();
	s_Content->structure = Configurations::DynamicConfiguration::Loaded<StructureConfiguration>();
}

std::string FileManager::GetPath(const std::string& key)
{
	const std::string path = Look(s_Content->structure, key, "Key {0} not found in DLC Structure!");
	return path.empty() ? "" : Look(s_Content->paths, path, "Path Key {0} not found in DLC Paths!");
}

}

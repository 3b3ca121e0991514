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
};

class PathsConfiguration : public TextsConfiguration
{
public:
	std::string Key() const override { return "DLCPaths"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		Texts.clear();
		for (const auto& [name, value] : document.Values()) if (!value.Text().empty()) Texts[name] = value.Text();
	}
};

class StructureConfiguration : public TextsConfiguration
{
public:
	std::string Key() const override { return "DLCStructure"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		Texts.clear();
		for (const auto& [name, value] : document.Values()) if (value.IsTable()) Flatten(name + ".", value.Table());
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

struct Table
{
	Ref<TextsConfiguration> document; // none: a game has set the texts itself
	FileManager::Texts own;

	const FileManager::Texts& Texts() const { return document ? document->Texts : own; }
};

struct Content
{
	Table paths, structure;
};
PerRun<Content> s_Content;

std::string Look(const FileManager::Texts& in, const std::string& key, const char* where)
{
	if (const auto found = in.find(key); found != in.end()) return found->second;
	Debugging::Devorla::LogWarningFormat("FileManager", where, key);
	return {};
}

}

const FileManager::Texts& FileManager::DLCStructure() { return s_Content->structure.Texts(); }
const FileManager::Texts& FileManager::DLCPaths() { return s_Content->paths.Texts(); }
void FileManager::SetDLCStructure(Texts structure) { s_Content->structure = {nullptr, std::move(structure)}; }
void FileManager::SetDLCPaths(Texts paths) { s_Content->paths = {nullptr, std::move(paths)}; }

void FileManager::Load()
{
	s_Content->paths = {Configurations::DynamicConfiguration::Loaded<PathsConfiguration>(), {}};
	s_Content->structure = {Configurations::DynamicConfiguration::Loaded<StructureConfiguration>(), {}};
}

std::string FileManager::GetPath(const std::string& key)
{
	const std::string path = Look(DLCStructure(), key, "Key {0} not found in DLC Structure!");
	return path.empty() ? "" : Look(DLCPaths(), path, "Path Key {0} not found in DLC Paths!");
}

}

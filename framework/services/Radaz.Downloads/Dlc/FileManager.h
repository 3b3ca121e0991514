#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>

namespace Radaz::Downloads::Dlc
{

// Where downloaded content lies, by names that stay when it moves. Configs/DLCStructure.json says which path key is meant,
// {"Stickers": {"Farm": "FARM"}}, and Configs/DLCPaths.json its path, {"FARM": "Bundles/Android/farm"}:
//
//     RequestFactory::CreateRequest(FileManager::GetPath("Stickers.Farm"))
class FileManager
{
public:
	static void Load();
	static std::string GetPath(const std::string& key); // empty, with a warning, when it isn't known

	using Texts = std::map<std::string, std::string>;
	static const Texts& DLCStructure(); // all names, "Stickers.Farm", with their path keys
	static const Texts& DLCPaths();     // all path keys with their paths
	static void SetDLCStructure(Texts structure); // instead of the document's, also of a later one; until the next Load
	static void SetDLCPaths(Texts paths);
};

}

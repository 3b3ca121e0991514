#pragma once
#include "../SharedCache.h"
#include "CutFile.h"

// All parts of one folder: an atlas by the name of its path, "GameTiles/ZadoZuz".
struct Atlas
{
	std::string path;
	CutDrawing parts;

	std::string Leaf() const { return path.substr(path.rfind('/') + 1); }
};

int PageSide(size_t scale); // in pixels

// Lays the parts of several atlases on shared pages and writes these, with an atlas template for each:
//
//     SpriteAtlases/GameTiles/0@0.703125x.page
//     templates/SpriteAtlases/GameTiles/ZadoZuz/ZadoZuzData.xml
//
// What is used together lies together: first the parts that all atlases of the group have (the cards of all games ...), then
// on pages of their own those that are said to be seen apart. Answers the files written, below the output folder.
std::vector<std::string> WriteAtlases(std::vector<Atlas>& group, const std::string& groupPath, const std::filesystem::path& output, SharedCache& cache);

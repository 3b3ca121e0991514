/*
 * Edits and sorts the list of source textures. Searches go through FindIndex, removals through
 * RemoveRange, which checks the bounds. Sorting goes from CompareTextureName to NaturalSort, which
 * splits names into runs, pads their numbers with zeros and then compares plain text.
 */
#include "RadazSpriteAtlasBuilderTextureListContainer.h"
#include <Radaz.Types/Errors.h>
#include <algorithm>
#include <charconv>
#include <filesystem>
#include <fmt/format.h>

namespace Radaz::Sprites::AtlasBuilder
{

namespace
{

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

// Digits and all else, in turn.
std::vector<std::string> Runs(const std::string& text)
{
	std::vector<std::string> runs;
	for (const char letter : text)
	{
		// A new run starts where digits meet other letters: "frame10b" gives "frame", "10" and
		// "b". Runs are never empty, so back() is fine here.
		if (runs.empty() || IsDigit(runs.back().back()) != IsDigit(letter)) runs.emplace_back();
		runs.back() += letter;
	}
	return runs;
}

}

void RadazSpriteAtlasBuilderTextureInfo::SetTexturePath(const std::string& path)
{
	_texturePath = path;
	const std::filesystem::path file = std::filesystem::path(path).filename();
	const std::string extension = file.extension().string();
	_name = file.string();
	// Takes out the extension wherever it occurs, so "a.png.png" becomes "a". Without the check
	// for an empty one this would never end, as an empty string is found in any text.
	for (size_t at = _name.find(extension); !extension.empty() && at != std::string::npos; at = _name.find(extension)) _name.erase(at, extension.size());
}

bool RadazSpriteAtlasBuilderTextureListContainer::Contains(const std::string& path) const
{
	return FindIndex([&](const Info& info) { return info.TexturePath() == path; }) >= 0;
}

void RadazSpriteAtlasBuilderTextureListContainer::RemoveRange(int index, int count)
{
	// Checked before anything is erased, so a failed call leaves the list as it was. A count of 0
	// is allowed, even at the very end.
	if (index < 0 || count < 0 || index + count > Count()) throw ArgumentOutOfRangeError("index");
	TextureInfos.erase(TextureInfos.begin() + index, TextureInfos.begin() + index + count);
}

int RadazSpriteAtlasBuilderTextureListContainer::FindIndex(const Predicate& predicate) const
{
	const auto found = std::find_if(TextureInfos.begin(), TextureInfos.end(), predicate);
	return found == TextureInfos.end() ? -1 : int(found - TextureInfos.begin());
}

void RadazSpriteAtlasBuilderTextureListContainer::Remove(const Predicate& predicate)
{
	if (const int index = FindIndex(predicate); index >= 0) RemoveAt(index);
}

void RadazSpriteAtlasBuilderTextureListContainer::SortByName()
{
	// Stable, so textures whose names compare as equal keep their order.
	std::stable_sort(TextureInfos.begin(), TextureInfos.end(), [](const Info& a, const Info& b) { return CompareTextureName(&a, &b) < 0; });
}

void RadazSpriteAtlasBuilderTextureListContainer::SetOverlapForAll(bool overlap)
{
	for (Info& info : TextureInfos) info.OverlapVertices = overlap;
}

int RadazSpriteAtlasBuilderTextureListContainer::NaturalSort(const std::string& string1, const std::string& string2)
{
	const auto runs1 = Runs(string1), runs2 = Runs(string2);
	size_t longest = 0;
	// Both names must be padded to one width, or their digits wouldn't line up. The longest run of
	// either is wide enough for any number in them: for "frame2" and "frame10" it is 5, which
	// gives "frame00002" and "frame00010".
	for (const auto* runs : {&runs1, &runs2}) for (const std::string& run : *runs) longest = std::max(longest, run.size());
	const std::string format(longest, '0');
	return GetNaturalString(runs1, format).compare(GetNaturalString(runs2, format));
}

std::string RadazSpriteAtlasBuilderTextureListContainer::GetNaturalString(const std::vector<std::string>& matches, const std::string& format)
{
	std::string text;
	for (const std::string& run : matches)
	{
		int number = 0;
		const auto [end, error] = std::from_chars(run.data(), run.data() + run.size(), number);
		// A run counts as a number only if all of it was read and it begins with a digit. One too
		// large for an int stays as text, and so does a "-5" that a caller passes in.
		const bool isNumber = error == std::errc() && end == run.data() + run.size() && IsDigit(run.front());
		text += isNumber ? fmt::format("{:0{}}", number, format.size()) : run;
	}
	return text;
}

int RadazSpriteAtlasBuilderTextureListContainer::CompareTextureName(const Info* texture1, const Info* texture2)
{
	const bool has1 = texture1 && !texture1->Name().empty(), has2 = texture2 && !texture2->Name().empty();
	// Null and an empty name count alike: two such are equal, and one comes before any named
	// texture (0 - 1 = -1).
	if (!has1 || !has2) return int(has1) - int(has2);
	return NaturalSort(texture1->Name(), texture2->Name());
}

}

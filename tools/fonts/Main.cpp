// Makes the pages of letters from the fonts: fonts FOLDER OUTPUT. Each FOLDER/NAME.xml becomes OUTPUT/NAME.page and
// OUTPUT/NAME.font.
#include "../UpToDate.h"
#include "../Workers.h"
#include "Face.h"
#include <algorithm>
#include <engine/drawing/PageFile.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>
#include <engine/files/Xml.h>
#include <fmt/format.h>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>
#include <stb/stb_rect_pack.h>

using Engine::FontFile;
using Engine::PageFile;

namespace
{

constexpr char32_t NoBreakSpace = 0xA0;
constexpr char32_t NarrowNoBreakSpace = 0x202F; // stands before French signs, but faces lack it

// One character to be drawn. It carries its own result, so that the threads in Draw each write to
// their own element and share nothing.
struct Wanted
{
	std::filesystem::path face;
	char32_t character = 0;
	float heavier = 0;
	DrawnGlyph drawn = {};
};

std::vector<char32_t> ReadCharacters(const std::string& ranges)
{
	std::vector<char32_t> characters;
	std::istringstream words(ranges);
	for (std::string word; words >> word;)
	{
		const auto dash = word.find('-');
		// Hexadecimal: "20-7E" is a range, "A9" a single character. std::stoul stops at the dash
		// by itself, so the first number needs no cutting.
		const auto first = std::stoul(word, nullptr, 16), last = dash == word.npos ? first : std::stoul(word.substr(dash + 1), nullptr, 16);
		for (auto each = first; each <= last; ++each) characters.push_back(char32_t(each));
	}
	return characters;
}

// A pair of letters a line, and how much closer they stand, in the face's own units.
void ReadKerning(FontFile& font, const std::filesystem::path& file, float unitsPerSize)
{
	std::ifstream stream(file);
	std::string pair;
	// Without a kerning file the stream fails at once, and the font simply gets no pairs from this
	// face.
	for (float closer = 0; stream >> pair >> closer;)
	{
		std::string_view letters = pair;
		const char32_t first = Engine::TakeCharacter(letters), second = Engine::TakeCharacter(letters);
		// From the face's units to parts of the font's size: 50 of 1000 units become 0.05.
		font.kerning[FontFile::Pair(first, second)] = closer / unitsPerSize;
	}
}

std::vector<DrawnGlyph> Draw(std::vector<Wanted> wanted)
{
	std::vector<std::string> errors;
	OnAllCores<Wanted>(wanted, errors, [](Wanted& each)
	{
		thread_local std::map<std::filesystem::path, Face> t_Faces; // a face serves one thread only
		// The face is opened only when this thread meets its path for the first time; later
		// characters use the open one.
		each.drawn = t_Faces.try_emplace(each.face, each.face).first->second.Draw(each.character, each.heavier);
	});
	if (!errors.empty()) throw std::runtime_error(errors.front());
	std::vector<DrawnGlyph> drawn;
	for (Wanted& each : wanted) drawn.push_back(std::move(each.drawn));
	return drawn;
}

// The edge at 0 becomes 128, and the ends are cut off: 1 would give 256.5 and becomes 255, -1
// gives 0.
uint8_t ToByte(float distance) { return uint8_t(std::clamp(128.5f + distance * 128, 0.f, 255.f)); }

// Gives each letter a place, then writes the distances there. Each round fills one fresh page with
// what still fits, and the rest waits for the next. Letters need no gaps between them, as
// Face::Draw has already left room round each.
PageFile Pack(std::vector<DrawnGlyph>& drawn)
{
	std::vector<stbrp_rect> open;
	for (size_t i = 0; i < drawn.size(); ++i)
	{
		const Engine::Glyph& glyph = drawn[i].glyph;
		// The id keeps the index into drawn, since positions in open shift as packed letters are
		// erased. Blanks have no pixels and need no place.
		if (glyph.pixelWidth) open.push_back({int(i), glyph.pixelWidth, glyph.pixelHeight, 0, 0, 0});
	}
	uint16_t page = 0;
	for (; !open.empty(); ++page)
	{
		std::vector<stbrp_node> nodes(FontFile::PageSize);
		stbrp_context context;
		stbrp_init_target(&context, FontFile::PageSize, FontFile::PageSize, nodes.data(), int(nodes.size()));
		stbrp_pack_rects(&context, open.data(), int(open.size()));
		for (const stbrp_rect& each : open)
		{
			if (!each.was_packed) continue;
			Engine::Glyph& glyph = drawn[each.id].glyph;
			glyph.x = uint16_t(each.x);
			glyph.y = uint16_t(each.y);
			glyph.page = page;
		}
		// A round that places nothing would repeat forever, as the next page is just as empty.
		if (std::erase_if(open, [](const stbrp_rect& each) { return each.was_packed; }) == 0) throw std::runtime_error("a letter is larger than a page");
	}

	// Two pages share one layer: 3 pages need 2 layers. A font of blanks alone still gets one.
	PageFile file(FontFile::PageSize, FontFile::PageSize, std::max((page + 1) / 2, 1));
	for (const DrawnGlyph& each : drawn)
		for (int y = 0; y < each.glyph.pixelHeight; ++y)
			for (int x = 0; x < each.glyph.pixelWidth; ++x)
			{
				// Even pages use channels 0 and 3 of a layer, odd ones 1 and 2. The first of each
				// pair holds the distance multiplied by FineSteps, which is finer near the edge
				// but reaches its limits sooner; the other covers the whole Reach.
				const bool isSecond = each.glyph.page % 2;
				uint8_t* pixel = file.Layer(each.glyph.page / 2) + ((each.glyph.y + y) * FontFile::PageSize + each.glyph.x + x) * 4;
				const float distance = each.distances[y * each.glyph.pixelWidth + x] / FontFile::Reach;
				pixel[isSecond ? 1 : 0] = ToByte(distance * FontFile::FineSteps);
				pixel[isSecond ? 2 : 3] = ToByte(distance);
			}
	return file;
}

float Length(const Engine::XmlElement& element, std::string_view name)
{
	const auto length = Engine::ReadNumber(element[name]);
	if (!length) element.Fail(fmt::format("{} is no number: \"{}\"", name, element[name]));
	return float(*length);
}

void Make(const std::filesystem::path& description, const std::filesystem::path& output)
{
	const auto document = Engine::XmlDocument::FromFile(description);
	const Engine::XmlElement top = document.Root();
	FontFile font;
	font.ascent = Length(top, "above");
	font.descent = Length(top, "below");
	font.lineHeight = font.ascent + font.descent;
	std::vector<Wanted> wanted;
	std::set<char32_t> known;
	Wanted missing; // the sign for letters that no face has: that of the last one, which has been asked for them too
	for (const Engine::XmlElement element : top.Children("face"))
	{
		const auto file = description.parent_path() / element["file"];
		const Face face(file);
		const float heavier = element.Has("heavier") ? Length(element, "heavier") : 0;
		const std::string ranges(element["characters"]);
		for (const char32_t each : ranges.empty() ? face.Characters() : ReadCharacters(ranges))
		{
			if (!face.Has(each)) throw std::runtime_error(fmt::format("{} has no character {:04X}", file.string(), uint32_t(each)));
			// The first face that offers a character keeps it, so the order of the faces in the
			// description matters. A face without a list offers all it has.
			if (known.insert(each).second) wanted.push_back({file, each, heavier});
		}
		// Overwritten by each face, so the last one remains. Character 0 has no entry in a face's
		// table and makes FreeType load glyph 0.
		missing = {file, 0, heavier};
		ReadKerning(font, std::filesystem::path(file).replace_extension(".kerning"), face.UnitsPerSize());
	}

	wanted.push_back(missing);
	std::vector<DrawnGlyph> drawn = Draw(wanted);
	const PageFile pages = Pack(drawn);
	for (const DrawnGlyph& each : drawn) font.glyphs[each.character] = each.glyph;
	Engine::Glyph narrow = font.glyphs[NoBreakSpace];
	narrow.advance *= 0.6f;
	// emplace changes nothing if a face has brought this character itself. Otherwise it is a
	// no-break space with 0.6 of the advance: 0.25 becomes 0.15.
	font.glyphs.emplace(NarrowNoBreakSpace, narrow);
	const auto made = output / description.stem();
	pages.Write(made.string() + ".page");
	font.Write(made.string() + ".font");
}

}

int main(int count, char** words)
{
	if (count != 3) return std::cerr << "usage: fonts FOLDER OUTPUT\n", 2;
	const std::filesystem::path folder = words[1], output = words[2], madeFrom = output / "made-from";
	// The hash covers the folder's files and starts from TOOL_VERSION, so a new version of the
	// tool makes the fonts again even if their sources are the same.
	const std::string source = std::to_string(HashOfFiles(folder, Hash(TOOL_VERSION)));
	if (Engine::ReadFileIfThere(madeFrom) == source) return 0;
	RemoveAllBut({}, output);
	for (const auto& entry : std::filesystem::directory_iterator(folder))
	{
		if (entry.path().extension() != ".xml") continue;
		try { Make(entry.path(), output); }
		catch (const std::exception& error)
		{
			std::cerr << entry.path().string() << ": " << error.what() << "\n";
			return 1;
		}
	}
	// Written last, when all descriptions have succeeded. After a failure the stored hash doesn't
	// match these sources, and the next run tries again.
	Engine::WriteContentFile(madeFrom, source);
}

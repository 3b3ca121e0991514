#include "Atlas.h"
#include "../UpToDate.h"
#include <algorithm>
#include <cstring>
#include <engine/drawing/PageFile.h>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <numeric>
#include <span>
#define STB_RECT_PACK_IMPLEMENTATION
#include <stb_rect_pack.h>

namespace
{

constexpr int HeightSteps = 32; // of a page: in these the app gives its memory away

struct Placed
{
	const Atlas* atlas = nullptr;
	const CutPart* part = nullptr;
	int page = 0;
	int x = 0;
	int y = 0;
};

// "GameCard_ZadoZuz" of the atlas ZadoZuz plays the same role as "GameCard_ZuziviVeduz" of its neighbour.
std::string RoleOf(const Placed& each)
{
	std::string name = each.part->name;
	if (const size_t at = name.find(each.atlas->Leaf()); at != name.npos) name.erase(at, each.atlas->Leaf().size());
	return name;
}

// Places all of these on one page in the order that is best at most times, if they fit.
bool Pack(const std::vector<Placed*>& parts, int side)
{
	std::vector<stbrp_rect> rectangles;
	for (const Placed* each : parts) rectangles.push_back({int(rectangles.size()), each->part->pixels.width, each->part->pixels.height, 0, 0, 0});
	std::vector<stbrp_node> nodes(side);
	stbrp_context context;
	stbrp_init_target(&context, side, side, nodes.data(), side);
	if (!stbrp_pack_rects(&context, rectangles.data(), int(rectangles.size()))) return false;
	for (const stbrp_rect& each : rectangles) parts[each.id]->x = each.x, parts[each.id]->y = each.y;
	return true;
}

// Tries harder, where it decides on a whole page: the large ones first by what counts as large, along either side.
bool PackSomehow(const std::vector<Placed*>& parts, int side)
{
	if (Pack(parts, side)) return true;
	using Size = int (*)(int width, int height);
	constexpr Size Sizes[] = {[](int, int height) { return height; }, [](int width, int) { return width; }, [](int width, int height) { return width * height; },
		[](int width, int height) { return std::max(width, height); }, [](int width, int height) { return width + height; }};
	std::vector<stbrp_node> nodes(side);
	for (const bool isTurned : {false, true})
		for (const int heuristic : {STBRP_HEURISTIC_Skyline_BL_sortHeight, STBRP_HEURISTIC_Skyline_BF_sortHeight})
			for (const Size size : Sizes)
			{
				std::vector<Placed*> ordered = parts;
				std::stable_sort(ordered.begin(), ordered.end(), [&](const Placed* a, const Placed* b)
				{
					return size(a->part->pixels.width, a->part->pixels.height) > size(b->part->pixels.width, b->part->pixels.height);
				});
				stbrp_context context;
				stbrp_init_target(&context, side, side, nodes.data(), side);
				stbrp_setup_heuristic(&context, heuristic);
				const bool isPacked = std::all_of(ordered.begin(), ordered.end(), [&](Placed* each) // alone, or they would be sorted again
				{
					stbrp_rect place{0, each->part->pixels.width, each->part->pixels.height, 0, 0, 0};
					if (isTurned) std::swap(place.w, place.h);
					if (!stbrp_pack_rects(&context, &place, 1)) return false;
					each->x = isTurned ? place.y : place.x;
					each->y = isTurned ? place.x : place.y;
					return true;
				});
				if (isPacked) return true;
			}
	return false;
}

// Fills page after page in the order of the list, and what is left free with whatever fits; answers the number of pages, with
// those that were there before.
int PackAll(std::span<Placed> parts, int side, int pages)
{
	const auto sizeOf = [](const Placed* each) { return each->part->pixels.width * each->part->pixels.height; };
	std::vector<Placed*> left;
	for (Placed& each : parts) left.push_back(&each);
	for (; !left.empty(); ++pages)
	{
		std::vector<Placed*> here, later;
		int free = side * side;
		if (std::accumulate(left.begin(), left.end(), int64_t(0), [&](int64_t sum, const Placed* each) { return sum + sizeOf(each); }) <= free && PackSomehow(left, side))
		{
			for (Placed* each : left) each->page = pages;
			return pages + 1;
		}
		for (Placed* each : left)
		{
			here.push_back(each);
			if (sizeOf(each) <= free && Pack(here, side))
			{
				free -= sizeOf(each);
				continue;
			}
			here.pop_back();
			later.push_back(each);
		}
		if (here.empty()) throw std::runtime_error(fmt::format("the part \"{}\" in the folder {} is too large for a page; perhaps a smaller data-scale is enough", left.front()->part->name, left.front()->atlas->path));
		Pack(here, side);
		for (Placed* each : here) each->page = pages;
		left = std::move(later);
	}
	return pages;
}

// Pages are as high as what lies on them.
std::vector<int> HeightsOf(const std::vector<Placed>& parts, int pages, int side)
{
	std::vector<int> heights(size_t(pages), 1);
	for (const Placed& each : parts) heights[size_t(each.page)] = std::max(heights[size_t(each.page)], each.y + each.part->pixels.height);
	const int step = side / HeightSteps;
	for (int& height : heights) height = (height + step - 1) / step * step;
	return heights;
}

// Those that are seen apart come last, each company on a page that nobody else has to load.
int PackInCompany(std::vector<Placed>& parts, int side)
{
	const auto companyOf = [](const Placed& each) { return std::pair(each.part->apart.empty() ? nullptr : each.atlas, std::string_view(each.part->apart)); };
	std::stable_sort(parts.begin(), parts.end(), [&](const Placed& a, const Placed& b) { return companyOf(a) < companyOf(b); });
	int pages = 0;
	for (auto from = parts.begin(); from != parts.end();)
	{
		const auto to = std::find_if(from, parts.end(), [&](const Placed& each) { return companyOf(each) != companyOf(*from); });
		pages = PackAll({from, to}, side, pages);
		from = to;
	}
	return pages;
}

// Says what a page looks like: after an edit most pages of many drawings are as they were.
uint64_t KeyOf(const std::vector<Placed>& parts, int number, float scale)
{
	uint64_t key = Hash(fmt::format("page as high as needed {}", scale));
	for (const Placed& each : parts) if (each.page == number) key = Hash(fmt::format("{} {} {} {};", each.part->source, each.part->name, each.x, each.y), key);
	return key;
}

Engine::PageFile Draw(const std::vector<Placed>& parts, int number, int side, int height)
{
	Engine::PageFile page(side, height);
	for (const Placed& each : parts)
	{
		if (each.page != number) continue;
		const Pixels& pixels = each.part->pixels;
		for (int y = 0; y < pixels.height; ++y)
			std::memcpy(&page.pixels[(size_t(each.y + y) * side + each.x) * 4], &pixels.data[size_t(y) * pixels.width], size_t(pixels.width) * 4);
	}
	return page;
}

std::string Number(double value)
{
	const double rounded = std::round(value * 1e4) / 1e4;
	return fmt::format("{}", rounded == 0 ? 0 : rounded);
}

// A sky or a haze, of which one column of pixels stands for the whole width, needs no picture where its colours go over into
// each other: that is drawn several times faster. Answers the rows between which they do so evenly; none when there are edges.
std::vector<int> StopsOf(const CutPart& part)
{
	constexpr int SharpestStep = 12, MostStops = 24;
	if (part.columns.front().pixel != part.columns.back().pixel || part.rows.size() != 2) return {};
	const int end = int(part.rows.back().pixel), x = int(part.columns.front().pixel);
	const auto channel = [&](int y, int i) { return int(part.pixels.At(x, y) >> 8 * i & 255); };
	const auto isEven = [&](int from, int to)
	{
		for (int y = from; y <= to; ++y)
			for (int i = 0; i < 4; ++i)
				if (std::abs(channel(from, i) + float(channel(to, i) - channel(from, i)) * float(y - from) / float(to - from) - float(channel(y, i))) > 1) return false;
		return true;
	};
	std::vector<int> stops{int(part.rows.front().pixel)};
	for (int y = stops.front() + 1; y < end; ++y)
	{
		for (int i = 0; i < 4; ++i) if (std::abs(channel(y, i) - channel(y - 1, i)) > SharpestStep) return {};
		if (!isEven(stops.back(), y)) stops.push_back(y - 1);
	}
	if (stops.back() != end - 1) stops.push_back(end - 1);
	return stops.size() > MostStops ? std::vector<int>() : stops;
}

// The mesh as the app takes it: points and their places on the page, line by line from the upper left corner.
class SpriteText
{
public:
	SpriteText(const Placed& placed, int width, int height) : m_Placed(placed), m_Width(width), m_Height(height) {}

	std::string Write(const std::string& material)
	{
		const CutPart& part = *m_Placed.part;
		if (const std::vector<int> stops = StopsOf(part); !stops.empty()) return WriteGradient(stops);
		for (const MeshLine& row : part.rows) for (const MeshLine& column : part.columns) Add(column, row);
		for (const auto& [x, y, width, height] : part.solid)
		{
			const auto across = Between(part.columns, x, x + width), down = Between(part.rows, y, y + height);
			for (size_t i = 0; i + 1 < down.size(); ++i, ++m_Solids)
				for (const MeshLine& row : {down[i], down[i + 1]}) for (const MeshLine& column : {across.front(), across.back()}) Add(column, row);
		}

		std::string text = fmt::format("<SpriteData Name=\"{}\" Material=\"{}\" Vertices=\"{}\" Uvs=\"{}\"", part.name, material, m_Points, m_Places);
		if (part.columns.size() + part.rows.size() > 4) text += fmt::format(" Indices=\"{}\"", GridTriangles());
		if (part.isPlate) text += fmt::format(" Borders=\"{}\"", Borders());
		if (!part.solid.empty()) text += fmt::format(" SolidIndices=\"{}\"", SolidTriangles());
		return text + "/>";
	}

private:
	std::string WriteGradient(const std::vector<int>& stops) const
	{
		const CutPart& part = *m_Placed.part;
		const MeshLine &top = part.rows.front(), &bottom = part.rows.back();
		std::string points, places, colors, triangles;
		size_t count = 0;
		bool isSolid = true;
		const auto add = [&](float pixel, int y)
		{
			const std::string at = Number(top.at + (pixel - top.pixel) * (bottom.at - top.at) / (bottom.pixel - top.pixel));
			const uint32_t color = part.pixels.At(int(part.columns.front().pixel), y), opacity = color >> 24;
			const auto pure = [&](int shift) { return opacity ? std::min((color >> shift & 255) * 255 / opacity, 255u) : 255; }; // it is multiplied
			isSolid = isSolid && opacity == 255;
			for (const MeshLine& column : part.columns)
			{
				const char* comma = count++ ? ", " : "";
				points += fmt::format("{}{} {}", comma, Number(column.at), at);
				places += fmt::format("{}0 0", comma);
				colors += fmt::format("{}#{:02X}{:02X}{:02X}{:02X}", count > 1 ? " " : "", pure(0), pure(8), pure(16), opacity);
			}
			if (count > 2) triangles += (triangles.empty() ? "" : " ") + Quad(count - 4, count - 3, count - 2, count - 1);
		};
		add(top.pixel, stops.front());
		for (const int y : stops) add(float(y) + 0.5f, y);
		add(bottom.pixel, stops.back());
		return fmt::format("<SpriteData Name=\"{}\" Material=\"Materials/Plain\" Vertices=\"{}\" Uvs=\"{}\" Colors=\"{}\" Indices=\"{}\"{}/>", part.name, points, places, colors, triangles,
			isSolid ? fmt::format(" SolidIndices=\"{}\"", triangles) : "");
	}

	// The lines between two pixels, with those two: where the mesh is pulled, a solid area is too.
	static std::vector<MeshLine> Between(const std::vector<MeshLine>& lines, int first, int end)
	{
		if (lines.front().pixel == lines.back().pixel) return lines; // stretched
		std::vector<MeshLine> found;
		const auto add = [&](int pixel)
		{
			const size_t i = size_t(std::upper_bound(lines.begin() + 1, lines.end() - 1, float(pixel), [](float at, const MeshLine& line) { return at < line.pixel; }) - lines.begin());
			const MeshLine &a = lines[i - 1], &b = lines[i];
			found.push_back({a.at + (float(pixel) - a.pixel) * (b.at - a.at) / (b.pixel - a.pixel), float(pixel)});
		};
		add(first);
		for (const MeshLine& line : lines) if (line.pixel > float(first) && line.pixel < float(end)) found.push_back(line);
		add(end);
		return found;
	}

	void Add(const MeshLine& column, const MeshLine& row)
	{
		m_Points += fmt::format("{}{} {}", m_Points.empty() ? "" : ", ", Number(column.at), Number(row.at));
		m_Places += fmt::format("{}{:.8g} {:.8g}", m_Places.empty() ? "" : ", ", (m_Placed.x + column.pixel) / m_Width, 1 - (m_Placed.y + row.pixel) / m_Height);
	}

	static std::string Quad(size_t upperLeft, size_t upperRight, size_t lowerLeft, size_t lowerRight)
	{
		return fmt::format("{} {} {} {} {} {}", upperLeft, lowerRight, upperRight, lowerLeft, lowerRight, upperLeft);
	}

	// Such as the middle of a frame, which can be most of what it takes to draw it.
	bool IsEmpty(size_t column, size_t row) const
	{
		const CutPart& part = *m_Placed.part;
		const auto first = [](const MeshLine& line) { return std::max(int(std::floor(line.pixel)) - 1, 0); }; // a smooth picture looks at the next pixel, too
		const auto end = [](const MeshLine& line, int size) { return std::min(int(std::ceil(line.pixel)) + 1, size); };
		for (int y = first(part.rows[row]); y < end(part.rows[row + 1], part.pixels.height); ++y)
			for (int x = first(part.columns[column]); x < end(part.columns[column + 1], part.pixels.width); ++x)
				if (!part.pixels.IsClear(x, y)) return false;
		return true;
	}

	std::string GridTriangles() const
	{
		const size_t columns = m_Placed.part->columns.size(), rows = m_Placed.part->rows.size();
		std::string text;
		for (size_t y = 0; y + 1 < rows; ++y)
			for (size_t x = 0; x + 1 < columns; ++x)
			{
				if (IsEmpty(x, y)) continue;
				const size_t first = y * columns + x;
				text += (text.empty() ? "" : " ") + Quad(first, first + 1, first + columns, first + columns + 1);
			}
		return text;
	}

	std::string SolidTriangles() const
	{
		std::string text;
		const size_t first = m_Placed.part->columns.size() * m_Placed.part->rows.size();
		for (size_t i = first; i < first + 4 * m_Solids; i += 4) text += (text.empty() ? "" : " ") + Quad(i, i + 1, i + 2, i + 3);
		return text;
	}

	// Left, right, top, bottom: what keeps its size when a plate is pulled.
	std::string Borders() const
	{
		const auto ends = [](const std::vector<MeshLine>& lines)
		{
			if (lines.size() == 2) return std::string("0 0");
			return Number(std::abs(lines[1].at - lines[0].at)) + " " + Number(std::abs(lines[3].at - lines[2].at));
		};
		return ends(m_Placed.part->columns) + " " + ends(m_Placed.part->rows);
	}

	const Placed& m_Placed;
	const int m_Width, m_Height; // of the page
	std::string m_Points, m_Places;
	size_t m_Solids = 0; // rectangles behind the grid's points
};

}

int PageSide(size_t scale) { return scale == 0 ? 2048 : 1024; }

std::vector<std::string> WriteAtlases(std::vector<Atlas>& group, const std::string& groupPath, const std::filesystem::path& output, SharedCache& cache)
{
	std::vector<std::string> written;
	std::map<const Atlas*, std::string> resolutions;
	for (size_t scale = 0; scale < Scales.size(); ++scale)
	{
		std::vector<Placed> parts;
		for (const Atlas& atlas : group) for (const CutPart& part : atlas.parts[scale]) parts.push_back({&atlas, &part});
		std::stable_sort(parts.begin(), parts.end(), [&](const Placed& a, const Placed& b)
		{
			if (a.part->isLink != b.part->isLink) return a.part->isLink; // first, so that all links of a hose lie on one page
			return group.size() > 1 && RoleOf(a) < RoleOf(b);
		});
		const int side = PageSide(scale), pages = PackInCompany(parts, side);
		const std::vector<int> heights = HeightsOf(parts, pages, side);

		const auto pagePath = [&](int page) { return fmt::format("SpriteAtlases/{}/{}@{}x", groupPath, page, Scales[scale]); };
		for (int page = 0; page < pages; ++page)
		{
			written.push_back(pagePath(page) + ".page");
			const std::filesystem::path file = output / written.back();
			const uint64_t key = KeyOf(parts, page, Scales[scale]);
			if (cache.Fetch(key, file)) continue;
			Draw(parts, page, side, heights[size_t(page)]).Write(file);
			cache.Keep(key, file);
		}

		for (const Atlas& atlas : group)
		{
			std::string keys, values;
			for (const Placed& each : parts)
			{
				if (each.atlas != &atlas) continue;
				keys += (keys.empty() ? "" : " ") + each.part->name;
				values += "\t\t\t\t\t\t\t" + SpriteText(each, side, heights[size_t(each.page)]).Write(pagePath(each.page)) + "\n";
			}
			resolutions[&atlas] += fmt::format("\t\t\t\t<AtlasDataResolution _scale=\"{}\">\n\t\t\t\t\t<_spriteDataList _keys=\"{}\">\n\t\t\t\t\t\t<_values>\n{}"
				"\t\t\t\t\t\t</_values>\n\t\t\t\t\t</_spriteDataList>\n\t\t\t\t</AtlasDataResolution>\n", Scales[scale], keys, values);
		}
	}

	for (const Atlas& atlas : group)
	{
		std::string names;
		for (const CutPart& part : atlas.parts[0]) names += (names.empty() ? "" : " ") + part.name;
		written.push_back(fmt::format("templates/SpriteAtlases/{}/{}Data.xml", atlas.path, atlas.Leaf()));
		WriteContentFile(output / written.back(), fmt::format("<template uses=\"Radaz.Sprites\">\n\t<object name=\"{3}Data\">\n"
			"\t\t<RadazSpriteAtlasData _atlasName=\"{0}\" _createdVersion=\"1\" _generatedVersion=\"1\" _sprites=\"{1}\">\n\t\t\t<_resolutions>\n{2}\t\t\t</_resolutions>\n"
			"\t\t</RadazSpriteAtlasData>\n\t</object>\n</template>\n", atlas.path, names, resolutions[&atlas], atlas.Leaf()));
	}
	return written;
}

#include "Atlas.h"
#include <algorithm>
#include <cstring>
#include <engine/drawing/PageFile.h>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#define STB_RECT_PACK_IMPLEMENTATION
#include <stb_rect_pack.h>

namespace
{

struct Placed
{
	const Atlas* atlas = nullptr;
	const CutPart* part = nullptr;
	int page = 0;
	int x = 0;
	int y = 0;
};

int PageSide(size_t scale) { return scale == 0 ? 2048 : 1024; }

// "GameCard_ZadoZuz" of the atlas ZadoZuz plays the same role as "GameCard_ZuziviVeduz" of its neighbour.
std::string RoleOf(const Placed& each)
{
	std::string name = each.part->name;
	if (const size_t at = name.find(each.atlas->Leaf()); at != name.npos) name.erase(at, each.atlas->Leaf().size());
	return name;
}

// Places all of these on one page, if they fit.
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

// Fills page after page in the order of the list, and what is left free with whatever fits; answers the number of pages.
int PackAll(std::vector<Placed>& parts, int side)
{
	std::vector<Placed*> left;
	for (Placed& each : parts) left.push_back(&each);
	int pages = 0;
	for (; !left.empty(); ++pages)
	{
		std::vector<Placed*> here, later;
		int free = side * side;
		for (Placed* each : left)
		{
			const int size = each->part->pixels.width * each->part->pixels.height;
			here.push_back(each);
			if (size <= free && Pack(here, side))
			{
				free -= size;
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

Engine::PageFile Draw(const std::vector<Placed>& parts, int number, int side)
{
	Engine::PageFile page(side, side);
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

// The mesh as the app takes it: points and their places on the page, line by line from the upper left corner.
class SpriteText
{
public:
	SpriteText(const Placed& placed, int side) : m_Placed(placed), m_Side(side) {}

	std::string Write(const std::string& material)
	{
		const CutPart& part = *m_Placed.part;
		for (const MeshLine& row : part.rows) for (const MeshLine& column : part.columns) Add(column, row);
		for (const auto& [x, y, width, height] : part.solid)
			for (const int bottom : {0, 1}) for (const int right : {0, 1})
				Add(At(part.columns, x + right * width), At(part.rows, y + bottom * height));

		std::string text = fmt::format("<SpriteData Name=\"{}\" Material=\"{}\" Vertices=\"{}\" Uvs=\"{}\"", part.name, material, m_Points, m_Places);
		if (!part.IsPlain()) text += fmt::format(" Indices=\"{}\" Borders=\"{}\"", GridTriangles(), Borders());
		if (!part.solid.empty()) text += fmt::format(" SolidIndices=\"{}\"", SolidTriangles());
		return text + "/>";
	}

private:
	static MeshLine At(const std::vector<MeshLine>& lines, int pixel)
	{
		const MeshLine &a = lines.front(), &b = lines.back();
		return {a.at + (pixel - a.pixel) * (b.at - a.at) / (b.pixel - a.pixel), float(pixel)};
	}

	void Add(const MeshLine& column, const MeshLine& row)
	{
		m_Points += fmt::format("{}{} {}", m_Points.empty() ? "" : ", ", Number(column.at), Number(row.at));
		m_Places += fmt::format("{}{:.8g} {:.8g}", m_Places.empty() ? "" : ", ", (m_Placed.x + column.pixel) / m_Side, 1 - (m_Placed.y + row.pixel) / m_Side);
	}

	static std::string Quad(size_t upperLeft, size_t upperRight, size_t lowerLeft, size_t lowerRight)
	{
		return fmt::format("{} {} {} {} {} {}", upperLeft, lowerRight, upperRight, lowerLeft, lowerRight, upperLeft);
	}

	std::string GridTriangles() const
	{
		const size_t columns = m_Placed.part->columns.size(), rows = m_Placed.part->rows.size();
		std::string text;
		for (size_t y = 0; y + 1 < rows; ++y)
			for (size_t x = 0; x + 1 < columns; ++x)
			{
				const size_t first = y * columns + x;
				text += (text.empty() ? "" : " ") + Quad(first, first + 1, first + columns, first + columns + 1);
			}
		return text;
	}

	std::string SolidTriangles() const
	{
		std::string text;
		for (size_t i = 0; i < m_Placed.part->solid.size(); ++i) text += (i ? " " : "") + Quad(i * 4 + 4, i * 4 + 5, i * 4 + 6, i * 4 + 7);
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
	const int m_Side;
	std::string m_Points, m_Places;
};

}

std::vector<std::string> WriteAtlases(std::vector<Atlas>& group, const std::string& groupPath, const std::filesystem::path& output)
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
		const int side = PageSide(scale), pages = PackAll(parts, side);

		const auto pagePath = [&](int page) { return fmt::format("SpriteAtlases/{}/{}@{}x", groupPath, page, Scales[scale]); };
		for (int page = 0; page < pages; ++page)
		{
			written.push_back(pagePath(page) + ".page");
			Draw(parts, page, side).Write(output / written.back());
		}

		for (const Atlas& atlas : group)
		{
			std::string keys, values;
			for (const Placed& each : parts)
			{
				if (each.atlas != &atlas) continue;
				keys += (keys.empty() ? "" : " ") + each.part->name;
				values += "\t\t\t\t\t\t\t" + SpriteText(each, side).Write(pagePath(each.page)) + "\n";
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

#include "Cut.h"
#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <functional>
#include <numeric>
#include <optional>

namespace
{

constexpr int Reach = 1536;           // no part may reach further from its pivot, in units
constexpr int RoughStep = 16;         // units to a pixel when a part is searched for
constexpr int ExactPixels = 2;        // pixels to a unit when the end of an edge is searched for
constexpr int SheetWidth = 4096;
constexpr int LargestSheet = 8000;
constexpr int PixelsInBatch = 6'000'000;
constexpr int SmallestSolid = 1000;   // smaller solid areas save nothing when drawn apart
constexpr int MostSolids = 3;

struct Box
{
	int left, top, right, bottom; // right and bottom lie outside
};

std::optional<Box> FindInk(const Pixels& pixels, const Box& in)
{
	Box box{in.right, in.bottom, in.left, in.top};
	for (int y = in.top; y < in.bottom; ++y)
		for (int x = in.left; x < in.right; ++x)
			if (!pixels.IsClear(x, y))
				box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x + 1), std::max(box.bottom, y + 1)};
	if (box.left >= box.right) return std::nullopt;
	return box;
}

Box BoxOf(const Window& window) { return {window.left, window.top, window.left + window.pixelsWide, window.top + window.pixelsHigh}; }

// Lays windows side by side in rows, high ones first; answers the height that they take.
int Arrange(std::vector<Window>& windows)
{
	std::stable_sort(windows.begin(), windows.end(), [](const Window& a, const Window& b) { return a.pixelsHigh > b.pixelsHigh; });
	int x = 0, y = 0, rowHeight = 0;
	for (Window& window : windows)
	{
		if (x > 0 && x + window.pixelsWide > SheetWidth) x = 0, y += rowHeight, rowHeight = 0;
		window.left = x;
		window.top = y;
		x += window.pixelsWide;
		rowHeight = std::max(rowHeight, window.pixelsHigh);
	}
	return y + rowHeight;
}

int WidthOf(const std::vector<Window>& windows)
{
	int width = 1;
	for (const Window& window : windows) width = std::max(width, window.left + window.pixelsWide);
	return width;
}

// The longest run of equal lines across the picture: where a plate can be pulled.
std::pair<int, int> LongestRun(int count, const std::function<bool(int)>& isLikeNext)
{
	std::pair<int, int> longest(0, 0);
	for (int first = 0; first < count;)
	{
		int last = first;
		while (last + 1 < count && isLikeNext(last)) ++last;
		if (last - first > longest.second - longest.first) longest = {first, last};
		first = last + 1;
	}
	return longest;
}

Pixels WithoutColumns(const Pixels& from, int first, int count)
{
	Pixels to(from.width - count, from.height);
	for (int y = 0; y < to.height; ++y)
		for (int x = 0; x < to.width; ++x) to.At(x, y) = from.At(x < first ? x : x + count, y);
	return to;
}

Pixels WithoutRows(const Pixels& from, int first, int count)
{
	Pixels to(from.width, from.height - count);
	for (int y = 0; y < to.height; ++y)
		for (int x = 0; x < to.width; ++x) to.At(x, y) = from.At(x, y < first ? y : y + count);
	return to;
}

bool IsRowLikeNext(const Pixels& pixels, int y)
{
	const auto row = pixels.data.begin() + ptrdiff_t(y) * pixels.width;
	return std::equal(row, row + pixels.width, row + pixels.width);
}

// Keeps one line of a run, and lets the mesh end its corners in the middle of that line.
void AddSlice(std::vector<MeshLine>& lines, int first, int last)
{
	const MeshLine begin = lines.front(), end = lines.back();
	const float unitsPerPixel = (end.at - begin.at) / (end.pixel - begin.pixel);
	const auto at = [&](float pixel) { return begin.at + (pixel - begin.pixel) * unitsPerPixel; };
	lines = {begin, {at(first + 0.5f), first + 0.5f}, {at(last + 0.5f), first + 0.5f}, {end.at, end.pixel - (last - first)}};
}

// A plate: all but one of the longest run of equal lines can be left out.
void Slice(CutPart& cut, const Part& part)
{
	const Pixels& all = cut.pixels;
	cut.isPlate = part.hasSliceX || part.hasSliceY;
	if (part.hasSliceX)
	{
		const auto [first, last] = LongestRun(all.width, [&](int x)
		{
			for (int y = 0; y < all.height; ++y) if (all.At(x, y) != all.At(x + 1, y)) return false;
			return true;
		});
		AddSlice(cut.columns, first, last);
		cut.pixels = WithoutColumns(all, first, last - first);
	}
	if (part.hasSliceY)
	{
		const auto [first, last] = LongestRun(all.height, [&](int y) { return IsRowLikeNext(all, y); });
		AddSlice(cut.rows, first, last);
		cut.pixels = WithoutRows(all, first, last - first);
	}
}

// Strips such as hills are one colour below their outline. Three of the equal rows stay, and the middle one is pulled: so
// none of its neighbours shines in, and solid areas reach over it. Answers for how many rows each row stands.
std::vector<int> KeepEqualRowsOnce(CutPart& cut)
{
	const auto [first, last] = LongestRun(cut.pixels.height, [&](int y) { return IsRowLikeNext(cut.pixels, y); });
	const int spared = last - first - 2;
	std::vector<int> heights(cut.pixels.height, 1);
	if (spared < 8) return heights;
	AddSlice(cut.rows, first + 1, last - 1);
	cut.pixels = WithoutRows(cut.pixels, first + 1, spared);
	heights.resize(cut.pixels.height);
	heights[first + 1] += spared;
	return heights;
}

// The largest rectangle of a mask, by the heights of its columns above each row. Rows may stand for several.
std::array<int, 4> LargestRectangle(const std::vector<bool>& mask, int width, const std::vector<int>& rowHeights)
{
	std::array<int, 4> best{};
	const int height = int(rowHeights.size());
	int largest = 0;
	std::vector<int> heights(width + 1), open, drawn(height + 1);
	std::partial_sum(rowHeights.begin(), rowHeights.end(), drawn.begin() + 1);
	for (int y = 0; y < height; ++y)
	{
		open.clear();
		for (int x = 0; x <= width; ++x)
		{
			heights[x] = x < width && mask[size_t(y) * width + x] ? heights[x] + 1 : 0;
			while (!open.empty() && heights[open.back()] >= heights[x])
			{
				const int high = heights[open.back()];
				open.pop_back();
				const int left = open.empty() ? 0 : open.back() + 1;
				const int size = (drawn[y + 1] - drawn[y + 1 - high]) * (x - left);
				if (size > largest) largest = size, best = {left, y + 1 - high, x - left, high};
			}
			open.push_back(x);
		}
	}
	return largest < SmallestSolid ? std::array<int, 4>{} : best;
}

void FindSolid(CutPart& cut, const std::vector<int>& rowHeights)
{
	const Pixels& all = cut.pixels;
	if (cut.isPlate) return;
	if (cut.columns[0].pixel == cut.columns[1].pixel) // one column stands for the whole width: a sky
	{
		if (std::all_of(all.data.begin(), all.data.end(), [](uint32_t pixel) { return pixel >> 24 == 255; })) cut.solid.push_back({0, 1, all.width, all.height - 2});
		return;
	}
	if (std::accumulate(rowHeights.begin(), rowHeights.end(), 0) * all.width < SmallestSolid) return;
	std::vector<bool> mask(all.data.size());
	for (int y = 1; y + 1 < all.height; ++y)
		for (int x = 1; x + 1 < all.width; ++x)
		{
			bool isSolid = true; // with its neighbours, which shine in when the sprite is drawn larger or turned
			for (int dy = -1; dy <= 1; ++dy) for (int dx = -1; dx <= 1; ++dx) isSolid = isSolid && all.IsSolid(x + dx, y + dy);
			mask[size_t(y) * all.width + x] = isSolid;
		}
	for (int i = 0; i < MostSolids; ++i)
	{
		const auto found = LargestRectangle(mask, all.width, rowHeights);
		if (found[2] == 0) return;
		cut.solid.push_back(found);
		for (int y = found[1]; y < found[1] + found[3]; ++y)
			for (int x = found[0]; x < found[0] + found[2]; ++x) mask[size_t(y) * all.width + x] = false;
	}
}

// What lies beside the outermost pixels: a clear one that was cut with them, one like themselves, or that of the other end.
// Without the latter two, clear pixels would shine in where copies meet, or along the screen's edge.
enum class Beside { Clear, Same, OtherEnd };

Beside BesideOf(bool endsAtItsEdge, float repeat) { return !endsAtItsEdge ? Beside::Clear : repeat > 0 ? Beside::OtherEnd : Beside::Same; }

Pixels WithFrame(const Pixels& inner, Beside across, Beside upwards)
{
	const int moreX = across != Beside::Clear, moreY = upwards != Beside::Clear;
	const auto from = [](int at, int count, Beside beside) { return beside == Beside::OtherEnd ? (at + count) % count : std::clamp(at, 0, count - 1); };
	Pixels framed(inner.width + 2 * moreX, inner.height + 2 * moreY);
	for (int y = 0; y < framed.height; ++y)
		for (int x = 0; x < framed.width; ++x)
			framed.At(x, y) = inner.At(from(x - moreX, inner.width, across), from(y - moreY, inner.height, upwards));
	return framed;
}

// The first and the last line of a mesh. Beside clear pixels it ends in their middle: soft enough when it is turned, and
// nothing of its neighbours on the page shines in.
std::vector<MeshLine> Ends(float from, float unitsPerPixel, int count, bool isExact)
{
	const float inside = isExact ? 0 : 0.5f;
	return {{from + inside * unitsPerPixel, inside}, {from + (float(count) - inside) * unitsPerPixel, float(count) - inside}};
}

Pixels Copied(const Pixels& from, const Box& box)
{
	Pixels to(box.right - box.left, box.bottom - box.top);
	for (int y = 0; y < to.height; ++y) std::copy_n(&from.data[size_t(y + box.top) * from.width + box.left], to.width, &to.data[size_t(y) * to.width]);
	return to;
}

}

Cutter::Cutter(const Drawing& drawing, const SvgRenderer& renderer) : m_Drawing(drawing), m_Renderer(renderer)
{
	if (drawing.Parts().empty()) return;
	FindRoughSizes();
	FindExactSizes();
}

void Cutter::FindRoughSizes()
{
	constexpr int Side = 2 * Reach / RoughStep;
	std::vector<Window> windows;
	for (const Part& part : m_Drawing.Parts()) windows.push_back({part.name, -Reach, -Reach, 2 * Reach, 2 * Reach, Side, Side});
	const int height = Arrange(windows);
	const Pixels sheet = m_Renderer.Render(m_Drawing.Sheet(windows, WidthOf(windows), height), m_Drawing.Name());
	for (const Window& window : windows)
	{
		const auto ink = FindInk(sheet, BoxOf(window));
		if (!ink) throw std::runtime_error(fmt::format("{}: the part \"{}\" is empty", m_Drawing.Name(), window.part));
		const Box box{ink->left - window.left, ink->top - window.top, ink->right - window.left, ink->bottom - window.top};
		if (box.left == 0 || box.top == 0 || box.right == Side || box.bottom == Side)
			throw std::runtime_error(fmt::format("{}: the part \"{}\" reaches more than {} units from its pivot", m_Drawing.Name(), window.part, Reach));
		const auto units = [](int pixel) { return float(pixel * RoughStep - Reach); };
		m_Ink[window.part] = {units(box.left - 1), units(box.top - 1), units(box.right + 1), units(box.bottom + 1)};
	}
}

// Said before anything is cut. Strips and plates may still shrink.
void Cutter::CheckSizes(float scale, int pageSide) const
{
	constexpr float Uncertain = 2 * RoughStep;
	for (const Part& part : m_Drawing.Parts())
	{
		const Ink& ink = m_Ink.at(part.name);
		if (part.repeatY > 0 && std::abs(ink.top + ink.bottom) / 2 > std::max<float>(part.repeatY / 4, RoughStep))
			throw std::runtime_error(fmt::format("{}: the part \"{}\" repeats, so its pivot is the middle of its period", m_Drawing.Name(), part.name));
		const Window window = WindowOn(part, ink, scale);
		const float spare = (part.EndsAtItsEdge() ? 0 : Uncertain * scale * part.largestShown) + float(pageSide);
		if ((float(window.pixelsWide) > spare && !part.hasSliceX) || (float(window.pixelsHigh) > spare && !part.hasSliceY && part.repeatX == 0))
			throw std::runtime_error(fmt::format("{}: the part \"{}\", {:.0f} x {:.0f} units, is too large for a page; a smaller data-scale may be enough", m_Drawing.Name(), part.name, window.width, window.height));
	}
}

// What is cut at its very edge must be known to half a unit: its four edges are looked at from nearby.
void Cutter::FindExactSizes()
{
	constexpr int Near = 3 * RoughStep;
	std::vector<Window> windows;
	for (const Part& part : m_Drawing.Parts())
	{
		if (!part.EndsAtItsEdge()) continue;
		const Ink& ink = m_Ink[part.name];
		const float width = ink.right - ink.left, height = ink.bottom - ink.top;
		const auto look = [&](float x, float y, float w, float h)
		{
			windows.push_back({part.name, x, y, w, h, int(w * ExactPixels), int(h * ExactPixels)});
		};
		look(ink.left, ink.top, Near, height);
		look(ink.left, ink.top, width, Near);
		look(ink.right - Near, ink.top, Near, height);
		look(ink.left, ink.bottom - Near, width, Near);
	}
	if (windows.empty()) return;

	const int height = Arrange(windows);
	const Pixels sheet = m_Renderer.Render(m_Drawing.Sheet(windows, WidthOf(windows), height), m_Drawing.Name());
	std::map<std::string, Ink> exact;
	for (const Window& window : windows)
	{
		const auto box = FindInk(sheet, BoxOf(window));
		if (!box) continue; // fades out before it gets there
		const float x = window.x - window.left / float(ExactPixels), y = window.y - window.top / float(ExactPixels);
		const Ink seen{x + box->left / float(ExactPixels), y + box->top / float(ExactPixels), x + box->right / float(ExactPixels), y + box->bottom / float(ExactPixels)};
		const auto [known, isFirst] = exact.emplace(window.part, seen);
		if (!isFirst) known->second = {std::min(known->second.left, seen.left), std::min(known->second.top, seen.top),
			std::max(known->second.right, seen.right), std::max(known->second.bottom, seen.bottom)};
	}
	for (const auto& [name, ink] : exact) m_Ink[name] = ink;
}

Window Cutter::WindowOn(const Part& part, const Ink& ink, float scale) const
{
	const float pixels = scale * part.largestShown; // to a unit
	struct Side { float from, length; int pixels; };
	const auto look = [&](float from, float to, bool endsAtItsEdge, float repeat) -> Side
	{
		if (!endsAtItsEdge) // on pixels counted from the pivot
		{
			const float first = std::floor(from * pixels), count = std::ceil(to * pixels) - first;
			return {first / pixels, count / pixels, int(count)};
		}
		if (repeat > 0) from = -repeat / 2, to = repeat / 2;
		return {from, to - from, std::max(1, int(std::lround((to - from) * pixels)))};
	};
	Side x = look(ink.left, ink.right, part.EndsAtItsEdge(), part.repeatX);
	const Side y = look(ink.top, ink.bottom, part.EndsAtItsEdgeUpwards(), part.repeatY);
	if (part.isStretched) x = {(ink.left + ink.right) / 2 - 0.5f / pixels, 1 / pixels, 1};
	return {part.name, x.from, y.from, x.length, y.length, x.pixels, y.pixels};
}

std::vector<std::vector<Window>> Cutter::Batches(float scale) const
{
	std::vector<std::vector<Window>> batches;
	int pixels = PixelsInBatch;
	for (const Part& part : m_Drawing.Parts())
	{
		const Window window = WindowOn(part, m_Ink.at(part.name), scale);
		if (pixels >= PixelsInBatch) batches.emplace_back(), pixels = 0;
		batches.back().push_back(window);
		pixels += window.pixelsWide * window.pixelsHigh;
	}
	return batches;
}

std::vector<CutPart> Cutter::Cut(const std::vector<Window>& batch, float scale) const
{
	std::vector<Window> windows = batch;
	const int height = Arrange(windows);
	if (height > LargestSheet || WidthOf(windows) > LargestSheet) throw std::runtime_error(m_Drawing.Name() + ": a part is too large to be drawn");
	const Pixels sheet = m_Renderer.Render(m_Drawing.Sheet(windows, WidthOf(windows), height), m_Drawing.Name());
	std::vector<CutPart> parts;
	for (const Window& window : windows) parts.push_back(CutOne(sheet, window, scale));
	return parts;
}

CutPart Cutter::CutOne(const Pixels& sheet, const Window& window, float scale) const
{
	const Part& part = *m_Drawing.Find(window.part);
	const bool isExact = part.EndsAtItsEdge(), isExactUpwards = part.EndsAtItsEdgeUpwards();
	Box box = BoxOf(window);
	const auto ink = FindInk(sheet, box);
	if (!ink) throw std::runtime_error(fmt::format("{}: nothing is left of \"{}\" at scale {}", m_Drawing.Name(), part.name, scale));
	if (!isExact) box.left = ink->left - 1, box.right = ink->right + 1;
	if (!isExactUpwards) box.top = ink->top - 1, box.bottom = ink->bottom + 1;

	CutPart cut;
	cut.name = part.name;
	cut.isLink = part.isLink;
	cut.apart = part.apart;
	cut.pixels = Copied(sheet, box);
	const float unitsX = window.width / float(window.pixelsWide), unitsY = window.height / float(window.pixelsHigh);
	cut.columns = Ends(window.x + float(box.left - window.left) * unitsX, unitsX, cut.pixels.width, isExact);
	cut.rows = Ends(window.y + float(box.top - window.top) * unitsY, unitsY, cut.pixels.height, isExactUpwards);
	for (MeshLine& row : cut.rows) row.at = -row.at;
	if (part.isStretched) cut.columns = {{m_Ink.at(part.name).left, 0.5f}, {m_Ink.at(part.name).right, 0.5f}};

	Slice(cut, part);
	std::vector<int> rowHeights(cut.pixels.height, 1);
	if (part.repeatX > 0 && part.repeatY == 0) rowHeights = KeepEqualRowsOnce(cut);
	cut.pixels = WithFrame(cut.pixels, BesideOf(isExact, part.repeatX), BesideOf(isExactUpwards, part.repeatY));
	if (isExact) for (MeshLine& column : cut.columns) column.pixel += 1;
	if (isExactUpwards)
	{
		for (MeshLine& row : cut.rows) row.pixel += 1;
		rowHeights.insert(rowHeights.begin(), 1);
		rowHeights.push_back(1);
	}
	FindSolid(cut, rowHeights);
	return cut;
}

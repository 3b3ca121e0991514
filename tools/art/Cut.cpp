#include "Cut.h"
#include <algorithm>
#include <cmath>
#include <fmt/format.h>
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

// Keeps one line of a run, and lets the mesh end its corners in the middle of that line.
void AddSlice(std::vector<MeshLine>& lines, int first, int last)
{
	const MeshLine begin = lines.front(), end = lines.back();
	const float unitsPerPixel = (end.at - begin.at) / (end.pixel - begin.pixel);
	const auto at = [&](float pixel) { return begin.at + (pixel - begin.pixel) * unitsPerPixel; };
	lines = {begin, {at(first + 0.5f), first + 0.5f}, {at(last + 0.5f), first + 0.5f}, {end.at, end.pixel - (last - first)}};
}

void Slice(CutPart& cut, const Part& part)
{
	const Pixels& all = cut.pixels;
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
		const auto [first, last] = LongestRun(all.height, [&](int y)
		{
			return std::equal(&all.data[size_t(y) * all.width], &all.data[size_t(y + 1) * all.width], &all.data[size_t(y + 1) * all.width]);
		});
		AddSlice(cut.rows, first, last);
		cut.pixels = WithoutRows(all, first, last - first);
	}
}

// The largest rectangle of a mask, by the heights of its columns above each row.
std::array<int, 4> LargestRectangle(const std::vector<bool>& mask, int width, int height)
{
	std::array<int, 4> best{};
	std::vector<int> heights(width + 1), open;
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
				if (high * (x - left) > best[2] * best[3]) best = {left, y + 1 - high, x - left, high};
			}
			open.push_back(x);
		}
	}
	return best;
}

void FindSolid(CutPart& cut)
{
	const Pixels& all = cut.pixels;
	if (!cut.IsPlain() || cut.columns[0].pixel == cut.columns[1].pixel || all.width * all.height < SmallestSolid) return;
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
		const auto found = LargestRectangle(mask, all.width, all.height);
		if (found[2] * found[3] < SmallestSolid) return;
		cut.solid.push_back(found);
		for (int y = found[1]; y < found[1] + found[3]; ++y)
			for (int x = found[0]; x < found[0] + found[2]; ++x) mask[size_t(y) * all.width + x] = false;
	}
}

// A frame of one pixel, equal to what lies beside it: without it, clear pixels would shine in along the edge.
void RepeatEdges(CutPart& cut, bool isStrip)
{
	const Pixels inner = std::move(cut.pixels);
	cut.pixels = Pixels(inner.width + 2, inner.height + 2);
	for (int y = 0; y < cut.pixels.height; ++y)
		for (int x = 0; x < cut.pixels.width; ++x)
		{
			const int fromX = isStrip ? (x - 1 + inner.width) % inner.width : std::clamp(x - 1, 0, inner.width - 1);
			cut.pixels.At(x, y) = inner.At(fromX, std::clamp(y - 1, 0, inner.height - 1));
		}
	for (MeshLine& line : cut.columns) line.pixel += 1;
	for (MeshLine& line : cut.rows) line.pixel += 1;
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
	if (!part.EndsAtItsEdge())
	{
		const float left = std::floor(ink.left * pixels), top = std::floor(ink.top * pixels);
		const float width = std::ceil(ink.right * pixels) - left, height = std::ceil(ink.bottom * pixels) - top;
		return {part.name, left / pixels, top / pixels, width / pixels, height / pixels, int(width), int(height)};
	}
	Ink seen = ink;
	if (part.repeatX > 0) seen.left = -part.repeatX / 2, seen.right = part.repeatX / 2;
	if (part.isStretched) seen.left = (ink.left + ink.right) / 2 - 0.5f / pixels, seen.right = seen.left + 1 / pixels;
	const auto whole = [&](float length) { return std::max(1, int(std::lround(length * pixels))); };
	const float width = seen.right - seen.left, height = seen.bottom - seen.top;
	return {part.name, seen.left, seen.top, width, height, part.isStretched ? 1 : whole(width), whole(height)};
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
	CutPart cut;
	cut.name = part.name;
	cut.isLink = part.isLink;
	if (part.EndsAtItsEdge())
	{
		cut.pixels = Copied(sheet, BoxOf(window));
		cut.columns = {{window.x, 0}, {window.x + window.width, float(window.pixelsWide)}};
		if (part.isStretched)
		{
			const Ink& ink = m_Ink.at(part.name);
			cut.columns = {{ink.left, 0.5f}, {ink.right, 0.5f}};
		}
		cut.rows = {{-window.y, 0}, {-window.y - window.height, float(window.pixelsHigh)}};
		RepeatEdges(cut, part.repeatX > 0);
	}
	else
	{
		const auto ink = FindInk(sheet, BoxOf(window));
		if (!ink) throw std::runtime_error(fmt::format("{}: nothing is left of \"{}\" at scale {}", m_Drawing.Name(), part.name, scale));
		const Box box{ink->left - 1, ink->top - 1, ink->right + 1, ink->bottom + 1};
		const float pixels = scale * part.largestShown;
		cut.pixels = Copied(sheet, box);
		const float left = window.x + (box.left - window.left) / pixels, top = window.y + (box.top - window.top) / pixels;
		// The mesh ends in the middle of the clear pixels: soft enough when it is turned, and nothing of its neighbours on the
		// page shines in.
		const auto lines = [&](float from, int count, float direction) -> std::vector<MeshLine>
		{
			return {{direction * (from + 0.5f / pixels), 0.5f}, {direction * (from + (count - 0.5f) / pixels), count - 0.5f}};
		};
		cut.columns = lines(left, cut.pixels.width, 1);
		cut.rows = lines(top, cut.pixels.height, -1);
		Slice(cut, part);
	}
	FindSolid(cut);
	return cut;
}

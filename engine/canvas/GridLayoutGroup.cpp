/*
 * Lays children out in equal cells, row by row, one axis at a time. Widths come first: the column
 * count found from the width decides how many rows the height needs, so Measure on axis 1 reads a
 * rectangle whose width is already given. Measure and Arrange both take their columns from
 * ColumnsIn there, so that the rows measured are the rows filled.
 */
#include "GridLayoutGroup.h"
#include <algorithm>

namespace Engine
{

REGISTER(GridLayoutGroup)

namespace { int RowsFor(size_t cells, int columns) { return (int(cells) + columns - 1) / columns; } }

void GridLayoutGroup::SetGaps(glm::vec2 value)
{
	SetSpacing(value.x);
	Change(rowSpacing, std::optional<float>(value.y));
}

int GridLayoutGroup::ColumnsIn(float width) const
{
	const float cell = cellSize.x + Gaps().x;
	if (columns > 0) return columns;
	// A row has one gap fewer than cells, so a gap is added to the width: 580 with cells of 180
	// and gaps of 20 gives 600 / 200 = 3. The 0.001 keeps a rounding error from costing a column.
	return cell > 0 ? std::clamp(int((width + Gaps().x) / cell + 0.001f), 1, 1000) : 1;
}

// Like a text it would like to be one long row, and wraps where there is less room.
LayoutSize GridLayoutGroup::Measure(std::span<const LayoutChild> children, int axis) const
{
	if (children.empty()) return {};
	if (axis == 0) return {LengthOf(columns > 0 ? columns : 1, 0), LengthOf(columns > 0 ? columns : int(children.size()), 0), 0};
	const float width = Rect().Size().x - Padding().x - Padding().z;
	const float height = LengthOf(RowsFor(children.size(), ColumnsIn(width)), 1);
	return {height, height, 0};
}

void GridLayoutGroup::Arrange(std::span<const LayoutChild> children, int axis, float room)
{
	if (children.empty()) return;
	const int across = ColumnsIn(axis == 0 ? room : Rect().Size().x - Padding().x - Padding().z);
	const int cells = axis == 0 ? (columns > 0 ? columns : std::min(across, int(children.size()))) : RowsFor(children.size(), across);
	const float gap = Gaps()[axis];
	const bool isFilling = int(Expands()) & (axis + 1);
	// Solves cells * (length + gap) - gap = room: 620 for 3 columns with gaps of 10 gives 630 / 3
	// - 10 = 200.
	const float length = isFilling ? std::max((room + gap) / cells - gap, 0.f) : cellSize[axis];
	const float begin = isFilling ? 0 : (room - LengthOf(cells, axis)) * AlignedPart(axis);
	for (int i = 0; i < int(children.size()); ++i) Place(children[i], axis, begin + (axis == 0 ? i % across : i / across) * (length + gap), length);
}

}

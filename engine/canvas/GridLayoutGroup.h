#pragma once
#include "LayoutGroup.h"

namespace Engine
{

// Children in cells of one size, row by row.
//
//     <GridLayoutGroup cellSize="180 180" spacing="20"/>                 as many beside each other as there is room for
//     <GridLayoutGroup columns="3" cellSize="180 90" spacing="20"/>      always three
//     <GridLayoutGroup columns="3" cellSize="180 90" expands="Wide"/>    which share the whole width
class GridLayoutGroup : public LayoutGroup
{
public:
	glm::vec2 CellSize() const { return cellSize; }
	void SetCellSize(glm::vec2 value) { Change(cellSize, value); }
	int Columns() const { return columns; }
	void SetColumns(int value) { Change(columns, value); }
	glm::vec2 Gaps() const { return {Spacing(), rowSpacing.value_or(Spacing())}; }
	void SetGaps(glm::vec2 value);

	LayoutSize Measure(std::span<const LayoutChild> children, int axis) const override;
	void Arrange(std::span<const LayoutChild> children, int axis, float room) override;

private:
	int ColumnsIn(float width) const;
	float LengthOf(int cells, int axis) const { return cells * (cellSize[axis] + Gaps()[axis]) - (cells ? Gaps()[axis] : 0); }

	glm::vec2 cellSize{100};
	int columns = 0;                 // 0: as many as there is room for
	std::optional<float> rowSpacing; // else rows lie as far apart as columns

	FIELDS(cellSize, columns, rowSpacing)
};

}

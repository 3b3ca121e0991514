/*
 * Sizes a grid's square cells by the width of another element, and its gaps along with them.
 * Enabling notes the grid's own values and disabling puts them back.
 */
#include "GridLayoutGroupScaler.h"

namespace Radaz::UI::Utilities
{

REGISTER(GridLayoutGroupScaler)

void GridLayoutGroupScaler::BackupInitialValues()
{
	const auto* grid = Get<GridLayoutGroup>();
	if (!grid) return;
	// Zero means not noted yet, so values set beforehand or noted earlier are kept.
	if (_initialCellSize == glm::vec2(0)) _initialCellSize = grid->CellSize();
	if (_initialSpacing == glm::vec2(0)) _initialSpacing = grid->Gaps();
}

void GridLayoutGroupScaler::RestoreInitialValues()
{
	auto* grid = Get<GridLayoutGroup>();
	if (!grid) return;
	grid->SetCellSize(_initialCellSize);
	grid->SetGaps(_initialSpacing);
}

void GridLayoutGroupScaler::OnRectangleChanged()
{
	if (IsActiveAndEnabled()) UpdateCellSize();
}

void GridLayoutGroupScaler::UpdateCellSize()
{
	auto* grid = Get<GridLayoutGroup>();
	if (!grid || !_parentRectTransform || grid->Columns() < 1) return;
	const float columns = float(grid->Columns());
	const float cell = _parentRectTransform->Size().x / columns - grid->Gaps().x * columns / 2;
	grid->SetCellSize(glm::vec2(cell));
	// Gaps shrink with the cells: 100 instead of 200 turns 16 into 8. The test keeps zero out of
	// the division.
	if (_initialCellSize.x > 0) grid->SetGaps(cell / _initialCellSize.x * _initialSpacing);
}

}

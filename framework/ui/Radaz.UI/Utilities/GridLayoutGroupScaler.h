#pragma once
#include <engine/canvas/GridLayoutGroup.h>

namespace Radaz::UI::Utilities
{

// Makes the cells of a grid with a fixed number of columns so large that they fill the width of another element.
//
//     <GridLayoutGroup columns="3" cellSize="200 200" spacing="16"/><GridLayoutGroupScaler _parentRectTransform="#page"/>
class GridLayoutGroupScaler : public CanvasPart
{
public:
	void UpdateCellSize();
	void BackupInitialValues();
	void RestoreInitialValues();

protected:
	void OnEnable() override { BackupInitialValues(); }
	void OnDisable() override { RestoreInitialValues(); }
	void OnRectangleChanged() override;

private:
	Ref<RectTransform> _parentRectTransform;
	glm::vec2 _initialCellSize{0}, _initialSpacing{0}; // as they were before; 0: the grid's own

	FIELDS(_parentRectTransform, _initialCellSize, _initialSpacing)
};

}

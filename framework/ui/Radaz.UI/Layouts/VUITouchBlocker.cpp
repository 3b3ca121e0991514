/*
 * Keeps a flat box collider as large as the canvas rectangle of its object, measured on waking and
 * again whenever the rectangle changes.
 */
#include "VUITouchBlocker.h"
#include <engine/canvas/RectTransform.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI
{

REGISTER(VUITouchBlocker)

void VUITouchBlocker::AddNeeded()
{
	if (!Get<RectTransform>()) Add<RectTransform>();
	if (!Get<BoxCollider3D>()) Add<BoxCollider3D>();
}

void VUITouchBlocker::OnRectangleChanged()
{
	const Rectangle area = Need<RectTransform>().Rect();
	auto& box = Need<BoxCollider3D>();
	box.SetCentre({area.Centre(), 0});
	box.SetSize({area.width, area.height, 0});
}

}

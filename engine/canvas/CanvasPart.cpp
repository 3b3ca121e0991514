/*
 * Gives its object a rectangle if it has none, and looks that up on first use.
 */
#include "CanvasPart.h"

namespace Engine
{

void CanvasPart::AddNeeded()
{
	if (!Get<RectTransform>()) Add<RectTransform>();
}

void CanvasPart::FindRect() const { m_Rect = &Need<RectTransform>(); }

}

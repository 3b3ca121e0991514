/*
 * Puts an element's own wishes over the sizes its content wants, and marks the layout when one
 * changes.
 */
#include "LayoutElement.h"

namespace Engine
{

REGISTER(LayoutElement)

void LayoutElement::Set(float& field, float value)
{
	if (field == value) return;
	field = value;
	Rect().MarkForLayout();
}

void LayoutElement::ApplyTo(LayoutSize& size, int axis) const
{
	if (minimum[axis] >= 0) size.minimum = minimum[axis];
	if (preferred[axis] >= 0)
	{
		size.preferred = preferred[axis];
		// A smaller preferred size takes the minimum down with it, else the content's minimum
		// would win: content of 100 with a preferred 60 gets a minimum of 60.
		if (minimum[axis] < 0) size.minimum = std::min(size.minimum, size.preferred);
	}
	if (flexible[axis] >= 0) size.flexible = flexible[axis];
}

}

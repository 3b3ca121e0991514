/*
 * A press starts the function unless EventFunction answers a place with NaN in it; pointer moves
 * then update the place, and are ignored while the function isn't in use.
 */
#include "BezierHelperFunction.h"

namespace Radaz::Curves
{

void BezierHelperFunction::ProcessHelperFunction(Key currentlyHeldKey)
{
	if (currentlyHeldKey != ShortcutKeyCode) return;
	if (EventFunction) OutputPosition = EventFunction();
	IsBeingUsed = !EventFunction || IsOutputValid(OutputPosition);
}

void BezierHelperFunction::ProcessHelperFunction(glm::vec3 position)
{
	if (!IsBeingUsed) return;
	if (PositionFunction) OutputPosition = PositionFunction(position);
	else IsBeingUsed = IsOutputValid(OutputPosition);
}

}

#pragma once
#include <engine/core/SceneObject.h>

namespace Radaz::UI::Components
{

// Cuts an object with all below it off at two places of the world: at two heights, or at the left and the right. It counts
// until it is called again.
void Clip(SceneObject& root, bool isVertical, float topOrLeft, float bottomOrRight);

}

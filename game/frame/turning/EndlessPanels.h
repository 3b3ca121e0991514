#pragma once
#include <engine/core/SceneObject.h>

namespace RadazTrovapark
{

// Two panels, side by side below one parent, pass without an end: once one of them has gone past the middle, the other one
// follows it. They are as wide as they are far apart.
void MovePanels(SceneObject& parent, SceneObject& one, SceneObject& two, float way, float width);

}

#pragma once
#include <engine/animation/ClipPlayer.h>
#include <engine/core/SceneObject.h>

namespace RadazTrovapark::Tangram
{

// Neighbours, who have consecutive numbers, don't all blink at once.
inline void LiveInOwnTime(const SceneObject& whose, int number)
{
	for (ClipPlayer* clips : whose.GetAllBelow<ClipPlayer>(true)) clips->speed = 0.75f + 0.05f * float(number * 7 % 10);
}

}

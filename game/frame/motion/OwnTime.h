#pragma once
#include <Radaz.Sprites/Sway.h>
#include <cmath>
#include <engine/animation/ClipPlayer.h>
#include <engine/core/SceneObject.h>

namespace RadazTrovapark
{

// Neighbours, who have consecutive numbers, neither blink nor sway all at once.
inline void LiveInOwnTime(const SceneObject& whose, int number)
{
	for (ClipPlayer* clips : whose.GetAllBelow<ClipPlayer>(true)) clips->speed = 0.75f + 0.05f * float(number * 7 % 10);
	for (auto* sway : whose.GetAllBelow<Radaz::Sprites::Sway>(true)) if (sway->phase == 0) sway->phase = std::fmod(0.37f * float(number), 1.f);
}

}

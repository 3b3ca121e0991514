/*
 * Bends a row of children into a travelling wave. Waking notes the places of those far enough from
 * the pivot, and each frame sets them anew from these, so children added later stay still.
 */
#include "Wave.h"
#include <algorithm>
#include <cmath>
#include <engine/core/Time.h>
#include <numbers>

namespace Radaz::Sprites
{

REGISTER(Wave)

void Wave::OnWake()
{
	for (SceneObject* child : Owner().Children())
		if (std::abs(child->LocalPosition().y) >= begin) m_Parts.push_back({child, child->LocalPosition()});
}

float Wave::At(float distance) const
{
	const float strength = std::clamp((distance - begin) / rise, 0.f, 1.f);
	// The distance is taken off, so crests travel away from the pivot: with length 400, a part 100
	// away lags a quarter turn.
	const double turns = std::fmod(Time::SinceStart() / period, 1.) - distance / length;
	return shift * strength * float(std::sin(turns * 2 * std::numbers::pi));
}

void Wave::OnFrame()
{
	for (const Part& part : m_Parts)
	{
		const float distance = std::abs(part.position.y), up = part.position.y < 0 ? -1.f : 1.f;
		part.object->SetLocalPosition(part.position + glm::vec3(At(distance), 0, 0));
		// The slope between one unit before and one behind. If the shift grows from 3 to 5 there,
		// a part above turns by -45 degrees, and one below by 45.
		part.object->SetLocalAngles({0, 0, glm::degrees(std::atan2(At(distance - 1) - At(distance + 1), 2.f)) * up});
	}
}

}

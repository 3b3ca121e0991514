/*
 * Spreads a finger's movement and its lifting over frames, for a finger that is already pressed.
 */
#include "Fingers.h"
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace Engine
{

Routine MoveFinger(int finger, glm::vec2 from, glm::vec2 to, float seconds)
{
	const float begin = Time::RealSinceStart();
	for (float part = 0; part < 1;)
	{
		co_await NextFrame();
		// Capped at 1, so the last move lands exactly on the target.
		part = seconds > 0 ? std::min((Time::RealSinceStart() - begin) / seconds, 1.f) : 1;
		Touches::Move(finger, glm::mix(from, to, part));
	}
}

Routine LiftFinger(int finger)
{
	Touches::Release(finger);
	do co_await NextFrame();
	while (Touches::Find(finger));
}

}

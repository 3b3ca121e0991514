#pragma once
#include <engine/core/Routine.h>
#include <glm/glm.hpp>

namespace Engine
{

// What scripted fingers do over several frames; places are in pixels.
Routine MoveFinger(int finger, glm::vec2 from, glm::vec2 to, float seconds);
Routine LiftFinger(int finger); // ends when everybody has seen that it has gone

}

/*
 * Moves objects by the clock, or holds them upright. Swaying starts from the place, rotation and
 * scale noted on waking and never from the last frame's, so no error adds up.
 */
#include "Sway.h"
#include <cmath>
#include <engine/core/Time.h>
#include <numbers>

namespace Radaz::Sprites
{

REGISTER(Sway)
REGISTER(Turns)
REGISTER(StaysUpright)

void Sway::OnWake()
{
	m_Position = Owner().LocalPosition();
	m_Rotation = Owner().LocalRotation();
	m_Scale = Owner().LocalScale();
}

void Sway::OnFrame()
{
	// With period 2 and phase 0.25, after 5 seconds: 0.5 + 0.25 = 0.75 turns, whose sine is -1.
	const float now = float(std::sin((std::fmod(Time::SinceStart() / period, 1.) + phase) * 2 * std::numbers::pi));
	if (shift != glm::vec2(0)) Owner().SetLocalPosition(m_Position + glm::vec3(shift * now, 0));
	if (angle != 0) Owner().SetLocalRotation(m_Rotation * RotationFromAngles({0, 0, angle * now}));
	if (scale != glm::vec2(0)) Owner().SetLocalScale(m_Scale * glm::vec3(1 + scale.x * now, 1 + scale.y * now, 1));
}

void Turns::OnFrame() { Owner().Turn({0, 0, speed * Time::Frame()}); }
void StaysUpright::OnLateFrame() { Owner().SetRotation(glm::quat(1, 0, 0, 0)); }

}

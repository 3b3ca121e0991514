/*
 * Shifts an object from its starting place towards the pointer, within a small circle.
 */
#include "Gaze.h"
#include <engine/canvas/Canvas.h>
#include <engine/canvas/RectTransform.h>
#include <engine/device/Touches.h>

namespace Radaz::AgeGates
{

REGISTER(Gaze)

void Gaze::OnWake() { m_Middle = Owner().LocalPosition(); }

void Gaze::OnFrame()
{
	constexpr float Near = 60; // from there on they don't look aside as far as they can
	const auto* element = Owner().GetAbove<RectTransform>();
	if (!element || !element->Canvas()) return;
	const glm::vec2 way(Owner().Parent()->ToLocal(element->Canvas()->PointAt(Touches::PointerPosition())) - m_Middle);
	const float length = std::sqrt(way.x * way.x + way.y * way.y);
	// With a reach of 6, a pointer 30 away shifts it by 3, and one at 60 or beyond by 6.
	Owner().SetLocalPosition(m_Middle + glm::vec3(way * (m_Reach / std::max(length, Near)), 0));
}

}

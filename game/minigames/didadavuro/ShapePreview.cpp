/*
 * Draws the outline of the jelly's present size just in front of the next gate, so that it can be
 * compared with the mouth. SetShown only allows it; OnLateFrame decides in each frame whether a
 * gate is near enough, moves the outline there and redraws it when the size has changed.
 */
#include "ShapePreview.h"

namespace RadazTrovapark::DidadAvuro
{

REGISTER(ShapePreview)

namespace
{

constexpr float MAX_RAYCAST_DISTANCE = 50; // units to the gate
constexpr float BeforeGate = 0.12f;
constexpr int CornerSteps = 6;

}

void ShapePreview::OnWake() { SetShown(false); }

void ShapePreview::SetShown(bool isShown)
{
	m_IsShown = isShown;
	// Hidden in either case; when shown, the next late frame switches it on if a gate is near.
	m_Line->Owner().SetActive(false);
}

void ShapePreview::OnLateFrame()
{
	if (!m_IsShown) return;
	const DidadAvuroGate* gate = m_LevelController->NextGate();
	const bool isNear = gate && gate->Owner().Position().z - m_Player->Owner().Position().z < MAX_RAYCAST_DISTANCE;
	m_Line->Owner().SetActive(isNear);
	if (!isNear) return;
	Owner().SetPosition(gate->Owner().Position() - glm::vec3(0, 0, BeforeGate));
	const glm::vec2 size = m_Player->Size();
	if (m_DrawnSize != size) Draw(size);
}

// A loaf: flat below, round above.
void ShapePreview::Draw(glm::vec2 size)
{
	m_DrawnSize = size;
	// The points are local to the line, so its world scale is taken out. One factor serves both
	// axes, which needs an even scale.
	const glm::vec2 units = size / m_Line->Owner().WorldScale().x;
	// At 2 wide and 2 high the lower corners have a radius of 0.24, the upper ones are 0.96 by
	// 1.2. The sides don't cross as long as the height is at least 0.3 of the width.
	const glm::vec2 below(units.x * 0.12f), above(units.x * 0.48f, units.y * 0.6f);
	m_Points.clear();
	const auto corner = [&](glm::vec2 middle, glm::vec2 radius, float from)
	{
		for (int i = 0; i <= CornerSteps; ++i)
		{
			const float angle = from + glm::half_pi<float>() * float(i) / CornerSteps;
			m_Points.push_back({middle + radius * glm::vec2(std::cos(angle), std::sin(angle)), 0});
		}
	};
	const float side = units.x / 2, quarter = glm::half_pi<float>();
	// The corners go anticlockwise from the lower right, each a quarter turn of 7 points; the
	// straight edges come from joining them.
	corner({side - below.x, below.y}, below, -quarter);
	corner({side - above.x, units.y - above.y}, above, 0);
	corner({above.x - side, units.y - above.y}, above, quarter);
	corner({below.x - side, below.y}, below, 2 * quarter);
	m_Points.push_back(m_Points.front());
	m_Line->SetPoints(m_Points);
}

}

/*
 * Gives the follow camera a goal that stays in the middle and rises with the knight, but not below
 * a starting height.
 */
#include "VudadozazeCamera.h"
#include "PathGrid.h"

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazeCamera)

namespace
{

constexpr float STARTING_CAMERA_OFFSET = 250;
constexpr float REFERENCE_SCREEN_HALF_WIDTH = 192;

}

void VudadozazeCamera::Init(SceneObject& knight, float maxYDeltaOffset)
{
	Follow(&knight);
	m_MaxYDeltaOffset = maxYDeltaOffset;
	Jump();
}

std::optional<glm::vec3> VudadozazeCamera::Goal() const
{
	if (!Target()) return {};
	const glm::vec2 knight = Target()->Position();
	// With an offset of 60, a knight at x 96 and y 300 gives 330, and at x -96 it gives 270.
	const float height = std::max(knight.y + m_MaxYDeltaOffset * knight.x / REFERENCE_SCREEN_HALF_WIDTH, STARTING_CAMERA_OFFSET);
	return glm::vec3(0, height, DepthAt({0, height}));
}

}

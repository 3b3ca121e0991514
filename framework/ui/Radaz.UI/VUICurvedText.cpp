/*
 * Keeps the text's box as wide as its share of the circle, and bends the flat mesh round that
 * circle.
 */
#include "VUICurvedText.h"
#include <glm/gtc/constants.hpp>

namespace Radaz::UI
{

REGISTER(VUICurvedText)

void VUICurvedText::OnFrame()
{
	const float width = Circumference() * wrapAngle / 360;
	if (Rect().Size().x != width) Rect().SetSize(0, width);
}

void VUICurvedText::Write(Mesh& mesh) const
{
	VUIText::Write(mesh);
	const float length = radius * scaleFactor;
	if (length == 0) return;
	std::vector<glm::vec3> points = mesh.Points();
	for (glm::vec3& point : points)
	{
		// The way along the line becomes an angle: at a length of 50, x = 50 is 1 radian. Taking
		// length off again leaves the point (0, 0) where it was.
		const float angle = point.x / length;
		point = glm::vec3(glm::vec2(std::sin(angle), std::cos(angle)) * (point.y + length) - glm::vec2(0, length), point.z);
	}
	mesh.SetPoints(std::move(points));
}

}

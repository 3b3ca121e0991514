/*
 * Stretches a sliced sprite by moving its points outward from the middle, after the base has built
 * the mesh as drawn. A new size rebuilds it.
 */
#include "Plate.h"
#include "SpriteData.h"

namespace Radaz::Sprites
{

REGISTER(Plate)

void Plate::SetSize(glm::vec2 value)
{
	if (value == size) return;
	size = value;
	Refresh(false, false);
}

// Half of the points lie left of (or above) the part that is pulled, the others beyond it.
void Plate::Build(bool checkForOriginalMaterial, bool synchronousLoad)
{
	RadazSprite::Build(checkForOriginalMaterial, synchronousLoad);
	const auto& sprite = CurrentSpriteData();
	if (!sprite || sprite->Borders == glm::vec4(0) || size == glm::vec2(0)) return;

	// A copy, as the drawn points must stay the starting point for the next size.
	std::vector<glm::vec3> points = sprite->Vertices;
	const glm::vec2 first(points.front()), last(points.back()), drawn(last.x - first.x, first.y - last.y);
	const glm::vec2 middle = (first + last) / 2.f;
	const glm::vec2 corners(sprite->Borders.x + sprite->Borders.y, sprite->Borders.z + sprite->Borders.w);
	// Each side gets half of the difference: drawn 100 wide, a size of 340 moves the points by 120
	// to either side. A direction without a size or a first border is multiplied by 0 and stays as
	// drawn.
	const glm::vec2 more = (glm::max(size, corners) - drawn) / 2.f * glm::vec2(size.x > 0 && sprite->Borders.x > 0, size.y > 0 && sprite->Borders.z > 0);
	for (glm::vec3& point : points)
	{
		point.x += point.x < middle.x ? -more.x : more.x;
		point.y += point.y < middle.y ? -more.y : more.y;
	}
	SpriteMesh()->SetPoints(std::move(points));
}

}

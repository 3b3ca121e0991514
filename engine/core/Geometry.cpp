/*
 * Finds the box around a transformed box, and reads and writes rectangles as four numbers.
 */
#include "Geometry.h"

namespace Engine
{

Bounds Bounds::Moved(const glm::mat4& by) const
{
	if (IsEmpty()) return {};
	const glm::mat3 turn(by);
	const glm::vec3 half = HalfSize();
	// Absolute values keep the reach from cancelling out: half size (2, 1, 0), turned 90 degrees
	// about z, gives (1, 2, 0).
	const glm::vec3 reach = glm::abs(turn[0]) * half.x + glm::abs(turn[1]) * half.y + glm::abs(turn[2]) * half.z;
	const glm::vec3 centre(by * glm::vec4(Centre(), 1));
	return {centre - reach, centre + reach};
}

void Value<Rectangle>::Read(Rectangle& value, const ValueSource& source)
{
	glm::vec4 numbers(0);
	Value<glm::vec4>::Read(numbers, source);
	value = {numbers.x, numbers.y, numbers.z, numbers.w};
}

std::string Value<Rectangle>::Write(const Rectangle& value)
{
	return Value<glm::vec4>::Write({value.x, value.y, value.width, value.height});
}

}

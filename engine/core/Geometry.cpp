#include "Geometry.h"

namespace Engine
{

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

/*
 * Builds, parses and checks vectors, quaternions and boxes. Both Parse methods go through
 * ParseNumbers, where an empty list means failure and becomes a zero vector. The random helpers
 * draw from the shared GlobalRandom, so their results depend on what was drawn before.
 */
#include "VectorExtensions.h"
#include <algorithm>
#include <cmath>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Values.h>
#include <engine/files/NumberText.h>
#include <fmt/format.h>

namespace Radaz::Extensions
{

namespace
{

// The numbers of "(1, 2, 3)". A warning and none when there are more, fewer or other things.
std::vector<double> ParseNumbers(std::string_view text, size_t count, bool areWhole)
{
	std::string bare(text);
	std::erase_if(bare, [](char c) { return c == '(' || c == ')'; });
	const auto parts = SplitAtCommas(bare);
	std::vector<double> numbers;
	for (const std::string_view part : parts)
	{
		const auto number = ReadNumber(part);
		if (number && (!areWhole || RoundToInt(*number) == *number)) numbers.push_back(*number);
	}
	// Both counts matter: with count 3, "1,2,3,x" has three numbers but four parts, and "1,x,3"
	// has three parts but two numbers; both fail.
	if (parts.size() == count && numbers.size() == count) return numbers;
	Log::Warning("Cannot parse text: " + bare);
	return {};
}

}

template <class Vector> Vector VectorExtensions<Vector>::GetRandom01() { return Each([](int) { return GlobalRandom::Value(); }); }

template <class Vector> std::string VectorExtensions<Vector>::ToStringInvariant(Vector self)
{
	std::string text;
	for (int i = 0; i < Vector::length(); ++i) text += fmt::format("{}{}", i ? ", " : "(", self[i]);
	return text + ")";
}

// The two template members above are defined outside the header, so they can be linked only for
// the vector types instantiated here.
template class VectorExtensions<glm::vec2>;
template class VectorExtensions<glm::vec3>;

std::vector<glm::vec2> Vector2Extensions::GetCartesianProduct(const std::vector<float>& optionsX, const std::vector<float>& optionsY)
{
	std::vector<glm::vec2> all;
	all.reserve(optionsX.size() * optionsY.size());
	// For x of {1, 2} and y of {3, 4} the order is (1,3), (1,4), (2,3), (2,4); an empty axis gives
	// an empty list.
	for (const float x : optionsX) for (const float y : optionsY) all.emplace_back(x, y);
	return all;
}

std::vector<glm::vec3> Vector3Extensions::GetCartesianProduct(const std::vector<float>& optionsX, const std::vector<float>& optionsY,
	const std::vector<float>& optionsZ)
{
	std::vector<glm::vec3> all;
	all.reserve(optionsX.size() * optionsY.size() * optionsZ.size());
	for (const float x : optionsX) for (const float y : optionsY) for (const float z : optionsZ) all.emplace_back(x, y, z);
	return all;
}

std::vector<glm::vec3> Vector3Extensions::GetCubeVertices(float scale)
{
	// A scale of 2 gives the ends -1 and 1, hence eight corners around the origin with edges of
	// length 2.
	const std::vector<float> ends{-scale / 2, scale / 2};
	return GetCartesianProduct(ends, ends, ends);
}

glm::vec3 Vector3Extensions::Parse(std::string_view text)
{
	const auto numbers = ParseNumbers(text, 3, false);
	return numbers.empty() ? glm::vec3(0) : glm::vec3(numbers[0], numbers[1], numbers[2]);
}

glm::ivec2 Vector2IntExtensions::Parse(std::string_view text)
{
	const auto numbers = ParseNumbers(text, 2, true);
	return numbers.empty() ? glm::ivec2(0) : glm::ivec2(numbers[0], numbers[1]);
}

bool QuaternionExtensions::IsDefault(glm::quat self)
{
	return AboutEqual(self.x, 0) && AboutEqual(self.y, 0) && AboutEqual(self.z, 0) && AboutEqual(self.w, 0);
}

bool QuaternionExtensions::IsValid(glm::quat self)
{
	const bool isZero = self.x == 0 && self.y == 0 && self.z == 0 && self.w == 0;
	// A NaN in any component carries through the sum, so one test covers all four.
	return !isZero && !std::isnan(self.x + self.y + self.z + self.w);
}

glm::vec3 BoundsExtensions::GetRandomPoint(const Bounds& self)
{
	// Draws x, then y, then z; another order would give other points from the same random
	// sequence.
	const float x = GlobalRandom::Range(self.min.x, self.max.x), y = GlobalRandom::Range(self.min.y, self.max.y);
	return {x, y, GlobalRandom::Range(self.min.z, self.max.z)};
}

}

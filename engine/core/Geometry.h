#pragma once
#include "Values.h"
#include <glm/glm.hpp>
#include <limits>

// Plain shapes that drawing, physics, touches and layout hand to each other.
namespace Engine
{

struct Ray
{
	glm::vec3 origin{0};
	glm::vec3 direction{0, 0, 1}; // of length 1

	glm::vec3 At(float distance) const { return origin + direction * distance; }
};

// A box along the axes. One that holds nothing yet takes the shape of the first point that is added.
struct Bounds
{
	glm::vec3 min{std::numeric_limits<float>::max()};
	glm::vec3 max{std::numeric_limits<float>::lowest()};

	static Bounds Around(glm::vec3 centre, glm::vec3 size) { return {centre - size * 0.5f, centre + size * 0.5f}; }

	bool IsEmpty() const { return min.x > max.x; }
	glm::vec3 Centre() const { return IsEmpty() ? glm::vec3(0) : (min + max) * 0.5f; }
	glm::vec3 Size() const { return IsEmpty() ? glm::vec3(0) : max - min; }
	glm::vec3 HalfSize() const { return Size() * 0.5f; }

	void Add(glm::vec3 point) { min = glm::min(min, point); max = glm::max(max, point); }
	void Add(const Bounds& other) { min = glm::min(min, other.min); max = glm::max(max, other.max); }
	void Grow(glm::vec3 bySize) { min -= bySize * 0.5f; max += bySize * 0.5f; }

	bool Contains(glm::vec3 point) const
	{
		return glm::all(glm::greaterThanEqual(point, min)) && glm::all(glm::lessThanEqual(point, max));
	}
	bool Touches(const Bounds& other) const
	{
		return glm::all(glm::greaterThanEqual(other.max, min)) && glm::all(glm::lessThanEqual(other.min, max));
	}
	glm::vec3 NearestTo(glm::vec3 point) const { return glm::clamp(point, min, max); }

	// The box around this one after it was moved, turned and scaled.
	Bounds Moved(const glm::mat4& by) const;

	bool operator==(const Bounds&) const = default;
};

// x and y are the lower left corner, on the screen as in the world.
struct Rectangle
{
	float x = 0;
	float y = 0;
	float width = 0;
	float height = 0;

	float Right() const { return x + width; }
	float Top() const { return y + height; }
	glm::vec2 Centre() const { return {x + width * 0.5f, y + height * 0.5f}; }
	glm::vec2 Size() const { return {width, height}; }

	// The left and lower edges belong to it, the right and upper ones don't.
	bool Contains(glm::vec2 point) const { return point.x >= x && point.x < Right() && point.y >= y && point.y < Top(); }

	bool operator==(const Rectangle&) const = default;
};

template <> struct Value<Rectangle> : PlainValue<Rectangle> // "0 0 1 1"
{
	static void Read(Rectangle& value, const ValueSource& source);
	static std::string Write(const Rectangle& value);
};

}

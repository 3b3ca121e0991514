/*
 * Holds small numeric helpers without any state, for comparing, blending, stepping towards a
 * target and wrapping angles. The angle functions rest on Repeat, which brings a difference into
 * one full turn, and ShortWay then picks the direction. Thresholds keep very short vectors and
 * equal ends from leading to a division by zero.
 */
#include "Numbers.h"
#include <algorithm>
#include <cfenv>
#include <cmath>
#include <limits>

namespace Engine
{

namespace
{

constexpr float EqualDistanceSquared = 9.9999994e-11f;
constexpr float ShortestLength = 1e-5f;

// From 10 to 350 the difference is 340, which is over 180 and becomes -20. From 350 to 10 it is
// -340, which Repeat makes 20.
float ShortWay(float from, float to) // degrees, -180 to 180
{
	const float turn = Repeat(to - from, 360);
	return turn > 180 ? turn - 360 : turn;
}

int ToInt(float value)
{
	// Converting a float that doesn't fit is undefined in C++, so it is tested first. NaN fails
	// both comparisons and gives the smallest integer too.
	const bool fits = value >= -2147483648.f && value < 2147483648.f;
	return fits ? int(value) : std::numeric_limits<int>::min();
}

}

bool AboutEqual(float a, float b)
{
	// The tolerance grows with the numbers: near 1000 it is about 0.001. The tiny second term lets
	// zero equal zero, as 0 < 0 would be false.
	return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), std::numeric_limits<float>::denorm_min() * 8);
}

bool AboutEqual(glm::vec3 a, glm::vec3 b) { return glm::dot(a - b, a - b) < EqualDistanceSquared; }
bool AboutEqual(glm::vec4 a, glm::vec4 b) { return glm::dot(a - b, a - b) < EqualDistanceSquared; }

glm::vec3 Normalized(glm::vec3 vector)
{
	const float length = glm::length(vector);
	return length > ShortestLength ? vector / length : glm::vec3(0);
}

glm::vec2 Normalized(glm::vec2 vector) { return glm::vec2(Normalized(glm::vec3(vector, 0))); }

float AngleBetween(glm::vec3 a, glm::vec3 b)
{
	const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
	// Rounding can push the cosine just past 1, where acos gives NaN; hence the clamp.
	return lengths < 1e-15f ? 0 : glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

float Blend(float from, float to, float t) { return from + (to - from) * std::clamp(t, 0.f, 1.f); }
float BlendAngles(float from, float to, float t) { return from + ShortWay(from, to) * std::clamp(t, 0.f, 1.f); }
// Also works downwards: from 10 to 0, the value 7.5 gives -2.5 / -10 = 0.25.
float BlendRatio(float from, float to, float value) { return from == to ? 0 : std::clamp((value - from) / (to - from), 0.f, 1.f); }

float MoveTowards(float from, float to, float atMost)
{
	return std::abs(to - from) <= atMost ? to : from + std::copysign(atMost, to - from);
}

glm::vec3 MoveTowards(glm::vec3 from, glm::vec3 to, float atMost)
{
	const float distance = glm::length(to - from);
	// The test for zero distance matters when atMost is negative, which moves away from the target
	// and would divide by zero here.
	return distance <= atMost || distance == 0 ? to : from + (to - from) / distance * atMost;
}

float MoveAngleTowards(float from, float to, float atMost)
{
	const float way = ShortWay(from, to);
	// A step isn't wrapped: from 350 towards 10 by at most 15 gives 365.
	return std::abs(way) <= atMost ? to : from + std::copysign(atMost, way);
}

// Direction and length change separately, each within its own limit. Where a vector is too short
// to have a direction, it moves in a straight line instead.
glm::vec3 RotateTowards(glm::vec3 from, glm::vec3 to, float degreesAtMost, float lengthAtMost)
{
	const float fromLength = glm::length(from), toLength = glm::length(to);
	if (fromLength < ShortestLength || toLength < ShortestLength) return MoveTowards(from, to, lengthAtMost);
	const float angle = AngleBetween(from, to);
	const float length = MoveTowards(fromLength, toLength, lengthAtMost);
	if (angle < 1e-4f) return to / toLength * length;

	glm::vec3 axis = Normalized(glm::cross(from, to));
	// Opposite vectors have a zero cross product, so any axis at a right angle will do. It is
	// built from x or y, whichever the vector leans to less, so that this product can't vanish as
	// well.
	if (axis == glm::vec3(0)) axis = Normalized(glm::cross(from, std::abs(from.x) < std::abs(from.y) ? glm::vec3(1, 0, 0) : glm::vec3(0, 1, 0)));
	return glm::angleAxis(glm::radians(std::min(angle, degreesAtMost)), axis) * (from / fromLength) * length;
}

// The clamp is for rounding: a tiny negative value plus length can round to length itself, so the
// upper end is a possible result.
float Repeat(float value, float length) { return std::clamp(value - std::floor(value / length) * length, 0.f, length); }
// For 10 near 350, Repeat turns -160 into 200, and 350 + 200 - 180 gives 370.
float AngleNear(float other, float angle) { return other + Repeat(angle - other + 180, 360) - 180; }

glm::vec3 SmoothDamp(glm::vec3 from, glm::vec3 to, glm::vec3& velocity, float seconds, float frame, float maxSpeed)
{
	if (frame <= 0) return from;
	seconds = std::max(seconds, 0.0001f);
	const float omega = 2 / seconds, x = omega * frame;
	// Stands in for exp(-x) at less cost. With seconds 0.5 and frame 0.02, x is 0.08 and both give
	// about 0.923.
	const float fading = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);

	glm::vec3 change = from - to;
	const float length = glm::length(change), longest = maxSpeed * seconds;
	// Limits the speed by pulling the goal nearer: the spring then acts as if the target were at
	// most maxSpeed * seconds away.
	if (length > longest) change *= longest / length;
	const glm::vec3 target = from - change;

	const glm::vec3 step = (velocity + omega * change) * frame;
	velocity = (velocity - omega * step) * fading;
	const glm::vec3 next = target + (change + step) * fading;
	// Positive when the step has gone beyond the target, seen along the way from the start.
	if (glm::dot(to - from, next - to) <= 0) return next;
	velocity = glm::vec3(0); // it would swing over the target
	return to;
}

float SmoothDamp(float from, float to, float& velocity, float seconds, float frame, float maxSpeed)
{
	glm::vec3 velocityAlongX(velocity, 0, 0);
	const float next = SmoothDamp(glm::vec3(from, 0, 0), glm::vec3(to, 0, 0), velocityAlongX, seconds, frame, maxSpeed).x;
	velocity = velocityAlongX.x;
	return next;
}

int RoundToInt(float value) { return ToInt(std::nearbyint(value)); }
int TruncateToInt(float value) { return ToInt(value); }

}

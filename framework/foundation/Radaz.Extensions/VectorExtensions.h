/*
 * Offers static helpers for glm vectors, quaternions and boxes, none of which keeps state.
 * VectorExtensions holds what 2D and 3D vectors share; Vector2Extensions and Vector3Extensions
 * inherit it for vec2 and vec3 and add methods of their own. GetRandom01 and ToStringInvariant are
 * only declared in the template and are instantiated in the source file for those two types.
 */
#pragma once
#include <engine/core/Geometry.h>
#include <engine/core/Numbers.h>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Extensions
{

// Helpers for 2D and 3D vectors that glm lacks; all work on each component for itself.
template <class Vector>
class VectorExtensions
{
public:
	static Vector Abs(Vector self) { return glm::abs(self); }
	static Vector Mul(Vector self, Vector other) { return self * other; }
	// Follows the float rules and throws nothing: a zero in other gives infinity, or NaN for 0 /
	// 0, in that component.
	static Vector Div(Vector self, Vector other) { return self / other; }
	static Vector InverseScale(Vector self, Vector other) { return self / other; }
	// A comparison with NaN is false, so where self has a NaN the component of other is taken.
	static Vector Min(Vector self, Vector other) { return Each([&](int i) { return self[i] < other[i] ? self[i] : other[i]; }); }
	static Vector Max(Vector self, Vector other) { return Each([&](int i) { return self[i] > other[i] ? self[i] : other[i]; }); }
	// Compares signed values: (-5, 2) gives 2, not 5.
	static float MaxComponent(Vector self)
	{
		float largest = self[0];
		for (int i = 1; i < Vector::length(); ++i) largest = std::max(largest, self[i]);
		return largest;
	}

	static bool IsNaN(Vector self) { return glm::any(glm::isnan(self)); }
	static bool IsAnyComponentNaN(Vector self) { return IsNaN(self); }
	static bool IsInfinity(Vector self) { return glm::any(glm::isinf(self)); }
	static bool IsAnyComponentInfinity(Vector self) { return IsInfinity(self); }

	// At most 90 degrees between them; zero agrees with every direction.
	static bool IsSameDirection(Vector self, Vector other) { return glm::dot(Normalized(self), Normalized(other)) >= 0; }

	static Vector GetRandom01(); // each component drawn from the engine's generator

	static std::string ToStringInvariant(Vector self); // "(1.5, -2)"
	static std::string ToInvariantString(Vector self) { return ToStringInvariant(self); }

protected:
	// Calls of with 0, 1 and so on in rising order; GetRandom01 depends on this for which draw
	// lands in which component.
	static Vector Each(auto of)
	{
		Vector result{};
		for (int i = 0; i < Vector::length(); ++i) result[i] = of(i);
		return result;
	}
};

class Vector2Extensions : public VectorExtensions<glm::vec2>
{
public:
	// Every combination, the last axis changing fastest.
	static std::vector<glm::vec2> GetCartesianProduct(const std::vector<float>& optionsX, const std::vector<float>& optionsY);
	static glm::vec4 ToVector3(glm::vec2 self, float z) { return {self, z, 0}; }
	static glm::vec4 ToVector4(glm::vec2 self, float z, float w) { return {self, z, w}; }
};

class Vector3Extensions : public VectorExtensions<glm::vec3>
{
public:
	static std::vector<glm::vec3> GetCartesianProduct(const std::vector<float>& optionsX, const std::vector<float>& optionsY,
		const std::vector<float>& optionsZ);
	static std::vector<glm::vec3> GetCubeVertices(float scale);
	static glm::vec4 ToVector4(glm::vec3 self, float w) { return {self, w}; }
	static glm::vec3 Parse(std::string_view text); // "(1, 2, 3)"; zero with a warning when it is none
};

class Vector2IntExtensions
{
public:
	static glm::ivec2 Parse(std::string_view text); // "(4, -2)"
};

class Vector3IntExtensions
{
public:
	// Converted to float before the product, so fractions survive: (1, 2, 3) times 0.5 is (0.5, 1,
	// 1.5).
	static glm::vec3 Multiply(glm::ivec3 self, float scalar) { return glm::vec3(self) * scalar; }
};

class QuaternionExtensions
{
public:
	static bool IsAnyComponentNaN(glm::quat self) { return glm::any(glm::isnan(self)); }
	static bool IsDefault(glm::quat self); // all zero, which is no turn at all
	// False for an exactly zero quaternion or one with a NaN; it doesn't ask for unit length.
	static bool IsValid(glm::quat self);
};

class BoundsExtensions
{
public:
	// Testing the two extreme corners is enough, as a box along the axes has no point beyond them.
	static bool Contains(const Bounds& self, const Bounds& bounds) { return self.Contains(bounds.min) && self.Contains(bounds.max); }
	static glm::vec3 GetRandomPoint(const Bounds& self);
	static float GetVolume(const Bounds& self) { return self.Size().x * self.Size().y * self.Size().z; }
};

}

#pragma once
#include <string_view>

// A transform of a drawing: x' = a x + c y + e, y' = b x + d y + f.
struct Transform
{
	double a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

	static Transform Read(std::string_view text); // throws when it is none
	Transform operator*(const Transform& inner) const;
};

// The same as place, turn and scale of an object: y up, angles counter-clockwise in degrees.
struct Pose
{
	double x = 0, y = 0, turn = 0, scaleX = 1, scaleY = 1;

	static Pose Of(const Transform& transform); // throws when it is slanted, which no object can be
};

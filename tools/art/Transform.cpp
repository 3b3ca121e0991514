/*
 * Reads the transforms of a drawing's text into one matrix, and takes such a matrix apart into
 * place, turn and scale. Transform::Read cuts the text at the brackets, has Numbers and One make a
 * matrix of each piece and multiplies them in the order written. Pose::Of works on the finished
 * product and turns y upwards. Unknown names, wrong counts of numbers and slanted matrices end in
 * a std::runtime_error.
 */
#include "Transform.h"
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <string>
#include <vector>

namespace
{

constexpr double DegreesPerRadian = 180 / std::numbers::pi;

std::vector<double> Numbers(std::string text)
{
	for (char& letter : text) if (letter == ',') letter = ' ';
	std::vector<double> numbers;
	for (const char* at = text.c_str(); *at;)
	{
		char* end = nullptr;
		const double number = std::strtod(at, &end);
		if (end == at) break;
		numbers.push_back(number);
		at = end;
	}
	return numbers;
}

Transform One(const std::string& name, const std::vector<double>& n)
{
	const auto has = [&](size_t count) { return n.size() == count; };
	if (name == "translate" && (has(1) || has(2))) return {1, 0, 0, 1, n[0], has(2) ? n[1] : 0};
	if (name == "scale" && (has(1) || has(2))) return {n[0], 0, 0, has(2) ? n[1] : n[0], 0, 0};
	if (name == "matrix" && has(6)) return {n[0], n[1], n[2], n[3], n[4], n[5]};
	if (name == "rotate" && (has(1) || has(3)))
	{
		const double c = std::cos(n[0] / DegreesPerRadian), s = std::sin(n[0] / DegreesPerRadian);
		const Transform turn{c, s, -s, c, 0, 0};
		// The rightmost factor acts first: it brings the point (n[1], n[2]) to the origin, and the
		// leftmost one brings it back.
		return has(1) ? turn : Transform{1, 0, 0, 1, n[1], n[2]} * turn * Transform{1, 0, 0, 1, -n[1], -n[2]};
	}
	throw std::runtime_error("can't read the transform \"" + name + "\"");
}

}

Transform Transform::operator*(const Transform& i) const
{
	return {a * i.a + c * i.b, b * i.a + d * i.b, a * i.c + c * i.d, b * i.c + d * i.d, a * i.e + c * i.f + e, b * i.e + d * i.f + f};
}

Transform Transform::Read(std::string_view text)
{
	Transform all;
	while (true)
	{
		const size_t begin = text.find_first_not_of(" ,\t\r\n");
		if (begin == text.npos) return all;
		const size_t open = text.find('(', begin), close = text.find(')', begin);
		if (open == text.npos || close == text.npos) throw std::runtime_error("can't read the transform \"" + std::string(text) + "\"");
		// What is written last acts first on a point: "translate(10) scale(2)" takes x = 1 to 2
		// and then to 12.
		all = all * One(std::string(text.substr(begin, open - begin)), Numbers(std::string(text.substr(open + 1, close - open - 1))));
		text.remove_prefix(close + 1);
	}
}

Pose Pose::Of(const Transform& t)
{
	Pose pose{.x = t.e, .y = -t.f};
	pose.scaleX = std::hypot(t.a, t.b);
	if (pose.scaleX == 0) throw std::runtime_error("a scale of 0 leaves nothing to be seen");
	pose.scaleY = (t.a * t.d - t.b * t.c) / pose.scaleX;
	if (std::abs(t.a * t.c + t.b * t.d) > 1e-3 * pose.scaleX * std::abs(pose.scaleY) + 1e-6) throw std::runtime_error("objects can't be slanted");
	pose.turn = -std::atan2(t.b, t.a) * DegreesPerRadian;
	if (pose.scaleY < 0) // mirror images are written with left and right changed
	{
		// scale(-1, 1) arrives here with scaleX 1, scaleY -1 and turn -180; half a turn and two
		// changed signs make it turn 0 and scaleX -1.
		pose.turn += pose.turn > 0 ? -180 : 180;
		pose.scaleX = -pose.scaleX;
		pose.scaleY = -pose.scaleY;
	}
	return pose;
}

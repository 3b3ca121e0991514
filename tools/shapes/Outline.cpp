/*
 * Reads the text of an outline into points, with rounded corners as quarter ellipses in as few
 * steps as the tolerance allows.
 */
#include "Outline.h"
#include <engine/core/Values.h>
#include <glm/gtc/constants.hpp>

int StepsNeeded(int steps, float radius, float tolerance)
{
	if (tolerance <= 0 || radius <= 0) return steps;
	// A sharp right angle lies 0.414 times the radius outside its arc at most; if even that is
	// below the tolerance, no step is needed.
	if (radius * (glm::root_two<float>() - 1) < tolerance) return 0;
	// The angle whose chord strays from the arc by just the tolerance: radius 1 and tolerance 0.1
	// give 0.902, so a quarter circle takes 2 steps.
	const float widest = 2 * std::acos(std::max(1 - tolerance / radius, 0.f));
	return std::min(steps, int(std::ceil(glm::half_pi<float>() / widest)));
}

std::vector<glm::vec2> ReadOutline(std::string_view text, int steps, bool isClosed, float tolerance)
{
	struct Corner
	{
		glm::vec2 place;
		glm::vec2 rounding{0}; // before and after it
	};
	std::vector<Corner> corners;
	for (const std::string_view part : Engine::SplitAtCommas(text))
	{
		std::vector<float> numbers;
		Engine::Value<std::vector<float>>::Read(numbers, Engine::TextSource(part));
		if (numbers.size() < 2 || numbers.size() > 4) throw std::runtime_error("a corner is \"x y\" or \"x y rounding\", not \"" + std::string(part) + "\"");
		Corner corner{{numbers[0], numbers[1]}};
		if (numbers.size() > 2) corner.rounding = {numbers[2], numbers.back()};
		corners.push_back(corner);
	}
	if (corners.size() < 2) throw std::runtime_error("an outline needs two corners or more");

	std::vector<glm::vec2> line;
	// Roundings that meet would give the same point twice, and a side without length has no
	// direction for later steps such as Inset.
	const auto add = [&](glm::vec2 point) { if (line.empty() || glm::distance(line.back(), point) > 1e-5f) line.push_back(point); };
	for (size_t i = 0; i < corners.size(); ++i)
	{
		const Corner& corner = corners[i];
		const bool isEnd = !isClosed && (i == 0 || i + 1 == corners.size());
		const int needed = StepsNeeded(steps, std::max(corner.rounding.x, corner.rounding.y), tolerance);
		if (isEnd || corner.rounding == glm::vec2(0) || needed == 0)
		{
			add(corner.place);
			continue;
		}
		const glm::vec2 before = corners[(i + corners.size() - 1) % corners.size()].place, after = corners[(i + 1) % corners.size()].place;
		const glm::vec2 in = glm::normalize(before - corner.place) * corner.rounding.x, out = glm::normalize(after - corner.place) * corner.rounding.y;
		for (int step = 0; step <= needed; ++step)
		{
			const float angle = glm::half_pi<float>() * float(step) / float(needed);
			// For "0 1, 2 1 0.5, 2 0" this runs from 1.5 1 through about 1.854 0.854 to 2 0.5.
			add(corner.place + in * (1 - std::sin(angle)) + out * (1 - std::cos(angle)));
		}
	}
	if (isClosed && glm::distance(line.front(), line.back()) < 1e-5f) line.pop_back();
	return line;
}

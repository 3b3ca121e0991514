/*
 * Keeps keys sorted by time and joins each two neighbours with a cubic that meets their heights
 * and slopes. Slopes come from the file, or from SmoothSlopes when only points are given.
 * Evaluating relies on the order, so both ways of making a curve sort first.
 */
#include "Curve.h"
#include <algorithm>
#include <fmt/format.h>

namespace Engine
{

namespace
{

bool IsEarlier(const Curve::Key& a, const Curve::Key& b) { return a.time < b.time; }

// Two keys at the same time make a jump, which counts as level here instead of dividing by 0.
float Slope(const Curve::Key& a, const Curve::Key& b) { return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0; }

// Level at peaks, valleys and both ends; in between never steeper than what keeps the line between its keys.
void SmoothSlopes(std::vector<Curve::Key>& keys)
{
	for (size_t i = 1; i + 1 < keys.size(); ++i)
	{
		const float before = Slope(keys[i - 1], keys[i]);
		const float after = Slope(keys[i], keys[i + 1]);
		// The harmonic mean, which stays below twice the flatter side: 1 and 3 give 1.5. If the
		// sides differ in sign or one is level, the slope is 0.
		const float slope = before * after > 0 ? 2 * before * after / (before + after) : 0;
		keys[i].in = keys[i].out = slope;
	}
}

}

Curve::Curve(std::vector<Key> keys) : m_Keys(std::move(keys)) { std::stable_sort(m_Keys.begin(), m_Keys.end(), IsEarlier); }

Curve Curve::Smooth(std::vector<glm::vec2> points)
{
	Curve curve;
	for (const glm::vec2 point : points) curve.m_Keys.push_back({point.x, point.y});
	std::stable_sort(curve.m_Keys.begin(), curve.m_Keys.end(), IsEarlier);
	SmoothSlopes(curve.m_Keys);
	return curve;
}

Curve Curve::Straight(glm::vec2 from, glm::vec2 to)
{
	// With both slopes equal to that of the line, the cubic becomes the straight line itself.
	const float slope = Slope({from.x, from.y}, {to.x, to.y});
	return Curve({{from.x, from.y, slope, slope}, {to.x, to.y, slope, slope}});
}

float Curve::operator()(float time) const
{
	if (m_Keys.empty()) return 0;
	// The first key later than time, so length below is above 0, and at a jump the last of the
	// keys at that time counts.
	const auto next = std::upper_bound(m_Keys.begin(), m_Keys.end(), Key{time}, IsEarlier);
	if (next == m_Keys.begin()) return m_Keys.front().value;
	if (next == m_Keys.end()) return m_Keys.back().value;

	const Key& a = next[-1];
	const Key& b = *next;
	const float length = b.time - a.time;
	const float t = (time - a.time) / length;
	const float rise = t * t * (3 - 2 * t);
	// For "0 0 0 4, 1 1 0 0" at 0.5 the heights give 0.5 and the slopes add 0.25 * 2, so 1.
	return a.value + (b.value - a.value) * rise + length * t * (1 - t) * (a.out * (1 - t) - b.in * t);
}

void Value<Curve>::Read(Curve& value, const ValueSource& source)
{
	std::vector<Curve::Key> keys;
	std::vector<glm::vec2> points;
	for (const std::string_view text : SplitAtCommas(source.Text()))
	{
		const PartSource part(text, source);
		Curve::Key key;
		float* const numbers = &key.time;
		// The numbers are read straight into the key as an array, so Key must stay four floats in
		// this order.
		static_assert(sizeof key == 4 * sizeof(float));
		const int count = Words(part.Text()).size() == 4 ? 4 : 2;
		ReadNumbers(numbers, count, part);
		if (count == 2) points.emplace_back(key.time, key.value);
		keys.push_back(key);
	}
	if (!points.empty() && points.size() != keys.size()) source.Fail("either all keys of a curve have slopes or none");
	value = points.empty() ? Curve(keys) : Curve::Smooth(points);
}

std::string Value<Curve>::Write(const Curve& value)
{
	std::string text;
	// Slopes are always written, so a smooth curve comes back with the same line.
	for (const auto& key : value.Keys()) text += fmt::format("{}{} {} {} {}", text.empty() ? "" : ", ", key.time, key.value, key.in, key.out);
	return text;
}

}

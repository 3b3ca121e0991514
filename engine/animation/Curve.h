#pragma once
#include <engine/core/Values.h>
#include <vector>

namespace Engine
{

// A line through points that a designer sets: height over time, as a rule over 0 to 1. Before the first key and after the
// last it stays level. Files write the keys as "time value" with commas between them:
//
//     <Hop m_Height="0 0, 0.5 1, 1 0"/>
//
// Such keys are joined smoothly, without swinging past any of them. "time value in out" sets the slopes to the key's left
// and right by hand: "0 0 0 4, 1 1 0 0" starts steeply.
class Curve
{
public:
	struct Key
	{
		float time = 0;
		float value = 0;
		float in = 0;  // slopes: value per unit of time
		float out = 0;
	};

	Curve() = default;
	explicit Curve(std::vector<Key> keys); // in any order
	static Curve Smooth(std::vector<glm::vec2> points);
	static Curve Straight(glm::vec2 from = {0, 0}, glm::vec2 to = {1, 1});

	float operator()(float time) const; // 0 without keys
	float Length() const { return m_Keys.empty() ? 0 : m_Keys.back().time; }
	const std::vector<Key>& Keys() const { return m_Keys; }

private:
	std::vector<Key> m_Keys;
};

template <> struct Value<Curve> : PlainValue<Curve>
{
	static void Read(Curve& value, const ValueSource& source);
	static std::string Write(const Curve& value);
};

}

#pragma once
#include "Namespace.h"
#include <array>
#include <cstdint>
#include <functional>
#include <glm/glm.hpp>
#include <vector>

namespace Engine
{

// The engine's own random generator, shared by the whole app. Levels depend on its numbers, so they are the same for
// ever, and effects that only please the eye (particles, blinking) must draw from a generator of their own.
// Every function draws exactly once, except where it says so.
class GlobalRandom
{
public:
	using State = std::array<uint64_t, 2>;

	static void Seed(int seed);
	static State GetState();
	static void SetState(const State& state);

	static float Value();                       // 0 to 1, never 1 itself
	static float Range(float from, float to);   // never reaches `to`, unless both are the same
	static int Range(int from, int to);         // the same: 0 to 2 is 0 or 1
	static int Other(int last, int count);      // of 0 to count - 1 any but the last one; -1: there was none
	static glm::vec2 InCircle();                // inside the unit circle; draws twice
	static glm::vec3 InSphere();                // inside the unit sphere; draws three times

	// For tests: these values come first, one for each draw, each in [0, 1).
	static void PlayBack(std::vector<float> values);
};

// The generator itself, for whoever needs one of their own.
class RandomGenerator
{
public:
	RandomGenerator() : RandomGenerator(1) {}
	explicit RandomGenerator(uint64_t seed);
	uint64_t Next();
	float Value() { return float(Next() >> 40) * 0x1p-24f; }
	float Range(float from, float to) { return from + (to - from) * Value(); }
	int Other(int last, int count);
	glm::vec2 InCircle(); // inside the unit circle

	GlobalRandom::State state;
};

}

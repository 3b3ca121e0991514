/*
 * Gives out random numbers from one shared generator and does the arithmetic for generators that
 * others own. The functions of GlobalRandom take their numbers through Draw(), which hands out
 * values set by PlayBack before it asks the generator. InCircle and Other turn draws into results
 * through the same helpers in both classes, so equal draws give equal results.
 */
#include "GlobalRandom.h"
#include "PerRun.h"
#include <cmath>

namespace Engine
{

namespace
{

struct Shared
{
	RandomGenerator generator;
	std::vector<float> played; // the next one last
};

PerRun<Shared> s_Shared;

float Draw()
{
	// The generator stands still while played values last, so its sequence goes on afterwards
	// where it was.
	if (s_Shared->played.empty()) return s_Shared->generator.Value();
	const float value = s_Shared->played.back();
	s_Shared->played.pop_back();
	return value;
}

constexpr float FullTurn = 6.28318530718f;

glm::vec2 PointInCircle(float turn, float area)
{
	// Area grows with the square of the distance, so the root spreads points evenly: an area of
	// 0.25 lies at distance 0.5.
	const float angle = turn * FullTurn, distance = std::sqrt(area);
	return {std::cos(angle) * distance, std::sin(angle) * distance};
}

}

// Spreads the seed over the whole state; neighbouring seeds have nothing in common.
RandomGenerator::RandomGenerator(uint64_t seed)
{
	for (uint64_t& word : state)
	{
		seed += 0x9E3779B97F4A7C15;
		uint64_t mixed = seed;
		mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
		mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
		word = mixed ^ (mixed >> 31);
	}
}

uint64_t RandomGenerator::Next()
{
	const auto turned = [](uint64_t word, int bits) { return (word << bits) | (word >> (64 - bits)); };
	const uint64_t a = state[0], b = state[0] ^ state[1];
	const uint64_t result = a + state[1];
	state = {turned(a, 24) ^ b ^ (b << 16), turned(b, 37)};
	return result;
}

glm::vec2 RandomGenerator::InCircle()
{
	// Two declarations fix the order of the draws; as arguments of one call they could be
	// evaluated either way round.
	const float turn = Value(), area = Value();
	return PointInCircle(turn, area);
}

void GlobalRandom::Seed(int seed) { s_Shared->generator = RandomGenerator(uint64_t(int64_t(seed))); }
GlobalRandom::State GlobalRandom::GetState() { return s_Shared->generator.state; }
void GlobalRandom::SetState(const State& state) { s_Shared->generator.state = state; }
float GlobalRandom::Value() { return Draw(); }

float GlobalRandom::Range(float from, float to)
{
	const float value = from + (to - from) * Draw();
	return value == to && from != to ? std::nextafter(to, from) : value; // rounding may have reached it
}

int GlobalRandom::Range(int from, int to)
{
	return int(int64_t(from) + int64_t(std::floor((double(to) - from) * Draw())));
}

// Picks among one number fewer and steps over the last one: with last 2, count 5 and draw 0.5,
// next is 2 and becomes 3. A count of 0 or 1 gives 0, even if that was the last.
static int OtherOf(int last, int count, float draw)
{
	const bool leavesLast = last >= 0 && count > 1;
	const int next = int(draw * float(count - leavesLast));
	return next + (leavesLast && next >= last);
}

int GlobalRandom::Other(int last, int count) { return OtherOf(last, count, Draw()); }
int RandomGenerator::Other(int last, int count) { return OtherOf(last, count, Value()); }

glm::vec2 GlobalRandom::InCircle()
{
	const float turn = Draw(), area = Draw();
	return PointInCircle(turn, area);
}

glm::vec3 GlobalRandom::InSphere()
{
	// Even steps in z cut the sphere's surface into equal areas, and the cube root does the same
	// for volume: 0.125 lies at distance 0.5.
	const float z = Draw() * 2 - 1, angle = Draw() * FullTurn, distance = std::cbrt(Draw());
	const float ring = std::sqrt(1 - z * z);
	return glm::vec3(std::cos(angle) * ring, std::sin(angle) * ring, z) * distance;
}

// Stored in reverse, so that Draw() can take the first value cheaply from the end. What was left
// of an earlier list is dropped.
void GlobalRandom::PlayBack(std::vector<float> values) { s_Shared->played.assign(values.rbegin(), values.rend()); }

}

/*
 * Draws repeatable numbers from a 55-number ring and splits one seeded stream into many. Root
 * keeps the first Random, and GetRandomInstance derives a new seed from it without drawing a
 * number, so what one stream draws leaves the others alone. The order in which objects of one
 * class ask for their streams does matter, since their count goes into the seed. Root has to be
 * initialized before it can hand out streams.
 */
#include "Random.h"
#include <Radaz.Types/Errors.h>
#include <cmath>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/core/PerRun.h>
#include <engine/core/TypeName.h>
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Radaz::SeededRandom
{

namespace
{

constexpr std::string_view DEBUG_SEEDED_RANDOM_TAG = "SEEDED_RANDOM";
constexpr uint32_t PRIME_2 = 1986967; // tells one stream of a class from the next
constexpr int Biggest = 2147483647;

PerRun<std::shared_ptr<Random>> m_RootRandom;

// Wraps a negative difference round: 3 and 5 give 2147483645.
int Difference(int a, int b) { return a >= b ? a - b : a - b + Biggest; }

// Of a class name. It must be the same on every device and in every version, so it is none of the standard library's.
uint32_t HashOf(std::string_view name)
{
	uint32_t even = 5381, odd = 5381;
	for (const char16_t unit : ToUtf16(name))
	{
		even = (even * 33) ^ unit;
		std::swap(even, odd);
	}
	// The two halves swap after each unit, so after an odd number of them they have changed places
	// and are put back.
	if (ToUtf16(name).size() % 2) std::swap(even, odd);
	return even + odd * 1566083941u;
}

}

SubtractiveGenerator::SubtractiveGenerator(int seed)
{
	// INT32_MIN has no positive counterpart in an int, so std::abs couldn't be used on it.
	int last = 161803398 - (seed == INT32_MIN ? Biggest : std::abs(seed)), next = 1;
	m_Numbers[54] = last;
	for (int i = 1; i < 55; ++i)
	{
		// 21 and 55 share no factor, so i from 1 to 54 reaches places 0 to 53 once each: 20, 41, 7
		// and so on. Place 54 was filled before.
		int& number = m_Numbers[21 * i % 55 - 1];
		number = next;
		next = last - next;
		if (next < 0) next += Biggest;
		last = number;
	}
	for (int pass = 0; pass < 4; ++pass)
		for (int i = 0; i < 55; ++i)
		{
			// Subtracted unsigned, because the first number may be negative and a signed
			// difference could overflow.
			m_Numbers[i] = int(uint32_t(m_Numbers[i]) - uint32_t(m_Numbers[(i + 31) % 55]));
			if (m_Numbers[i] < 0) m_Numbers[i] += Biggest;
		}
}

double SubtractiveGenerator::Next()
{
	int& number = m_Numbers[m_At];
	number = Difference(number, m_Numbers[(m_At + 21) % 55]);
	if (number == Biggest) --number;
	m_At = (m_At + 1) % 55;
	return number * (1. / Biggest);
}

void Random::InitState(int seed)
{
	m_Seed = seed;
	m_Random.emplace(seed);
	m_InstanceKeys.clear();
}

float Random::value()
{
	return std::min(float(m_Random.value().Next()), std::nextafter(1.f, 0.f)); // the largest would be rounded up to 1
}

float Random::Range(float min, float max) { return (max - min) * value() + min; }

int Random::Range(int min, int max)
{
	if (min > max) throw ArgumentOutOfRangeError("min");
	// The width is taken as a double, since max - min may not fit an int. Range(0, 3) with 0.9
	// drawn gives 2.7, cut to 2.
	return int(min + int64_t(m_Random.value().Next() * (double(max) - min)));
}

glm::vec2 Random::insideUnitCircle()
{
	const float x = 2 * value() - 1;
	const float y = 2 * value() - 1;
	return Normalized(glm::vec2(x, y)) * value();
}

std::shared_ptr<Random> Random::GetRandomInstance(ISeed& seedable)
{
	const uint32_t key = HashOf(SimpleName(typeid(seedable)));
	const uint32_t offset = seedable.GetSeedOffset();
	// Counts from 1, so the second object of a class with the same offset gets a seed that is
	// 1986967 higher. The sum is unsigned so that it may wrap.
	const uint32_t count = ++m_InstanceKeys[int(key)];
	return std::make_shared<Random>(MergeSeeds(int(key + offset + count * PRIME_2)));
}

int Random::MergeSeeds(int seed) const { return int(uint32_t(seed) + uint32_t(m_Seed)); }

void Random::Reset(bool resetInstanceKeys)
{
	if (!IsInitialized()) return;
	m_Random.emplace(m_Seed);
	// Without this the count goes on, and objects that ask again get streams other than before.
	if (resetInstanceKeys) m_InstanceKeys.clear();
}

void Root::Initialize(int seed)
{
	Log::Info(fmt::format("Seeded Random Root Initialized with {} seed.", seed), DEBUG_SEEDED_RANDOM_TAG);
	*m_RootRandom = std::make_shared<Random>(seed);
}

bool Root::IsInitialized() { return *m_RootRandom && (*m_RootRandom)->IsInitialized(); }

int Root::Seed()
{
	if (*m_RootRandom) return (*m_RootRandom)->Seed();
	Log::Error("Root Random not initialized.", DEBUG_SEEDED_RANDOM_TAG);
	return 0;
}

std::shared_ptr<Random> Root::GetRandomInstance(ISeed& seedable)
{
	return *m_RootRandom ? (*m_RootRandom)->GetRandomInstance(seedable) : nullptr;
}

}

#pragma once
#include <array>
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace Radaz::SeededRandom
{

class Random;

// An object that draws from a stream of its own: the same seed gives it the same numbers on every device, whatever others
// draw meanwhile. Generated levels and bags of pieces rely on it.
class ISeed
{
public:
	virtual ~ISeed() = default;

	// Takes its own generator with random.GetRandomInstance(*this). One that owns others hands that generator on to them.
	virtual void SeedRandom(Random& random) = 0;
	virtual int GetSeedOffset() { return 0; } // tells objects of one class apart
};

// Knuth's subtractive generator. Levels are made from its numbers, so they never change.
class SubtractiveGenerator
{
public:
	explicit SubtractiveGenerator(int seed);
	double Next(); // 0 to just below 1

private:
	std::array<int, 55> m_Numbers;
	int m_At = 0;
};

// A stream of random numbers, and the beginning of others: see Root for the first one.
class Random
{
public:
	Random() = default; // draws nothing before InitState
	explicit Random(int seed) { InitState(seed); }

	void InitState(int seed);
	int Seed() const { return m_Seed; }
	bool IsInitialized() const { return m_Random.has_value(); }

	float value();                        // 0 to 1, never 1 itself
	float Range(float min, float max);
	int Range(int min, int max);          // never max, unless both are the same
	glm::vec2 insideUnitCircle();         // any direction, any distance: denser towards the middle

	// A stream for this object. It depends on the seed, the name of its class, its offset, and how many of that class came before.
	std::shared_ptr<Random> GetRandomInstance(ISeed& seedable);
	int MergeSeeds(int seed) const;
	void Reset(bool resetInstanceKeys);   // begins the stream anew

private:
	int m_Seed = 0;
	std::optional<SubtractiveGenerator> m_Random;
	std::map<int, int> m_InstanceKeys;    // class name's hash to the number of streams handed out
};

// The stream that all others come from. The app seeds it when it starts.
class Root
{
public:
	static void Initialize(int seed);
	static bool IsInitialized();
	static int Seed();
	static std::shared_ptr<Random> GetRandomInstance(ISeed& seedable); // none before it was seeded
};

struct SeededRandomExtentions
{
	template <class T> static void Shuffle(std::vector<T>& list, Random& random)
	{
		for (int n = int(list.size()); n > 1; --n) std::swap(list[random.Range(0, n)], list[n - 1]);
	}
};

}

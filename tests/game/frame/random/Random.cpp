/*
 * Pins down the numbers that come from a seed and the way in which seeds are handed down from the
 * root to objects. The expected values are literal, since a change in the generator would change
 * the levels made with it. Root is shared state, so the cases initialize it themselves before they
 * rely on its seed.
 */
#include "TestRun.h"
#include <game/frame/random/Random.h>
#include <game/frame/random/RandomInitializer.h>
#include <numeric>

using namespace Radaz::SeededRandom;

namespace
{

// Renaming this type changes its hash and breaks the seeds expected below.
struct abc : ISeed // its name's hash is 1099313834
{
	std::shared_ptr<Random> random;
	void SeedRandom(Random& parent) override { random = parent.GetRandomInstance(*this); }
};

}

TEST_CASE("A seed gives the same numbers for ever, for levels are made of them")
{
	Random random(0);
	CHECK(random.value() == doctest::Approx(0.7262432699679598));
	CHECK(random.Range(0, 1000) == 817);
	CHECK(random.Range(5, 5) == 5);
	random.Reset(false);
	// Reset goes back to the first number: -10 + 20 * 0.726243 = 4.524865.
	CHECK(random.Range(-10.f, 10.f) == doctest::Approx(4.524865));
	// INT32_MIN has no positive counterpart in an int, so it must share the stream of INT32_MAX.
	CHECK(Random(INT32_MIN).value() == Random(INT32_MAX).value());

	std::vector<int> bag(10);
	std::iota(bag.begin(), bag.end(), 0);
	Random left(7), right(7);
	std::vector<int> same = bag;
	SeededRandomExtentions::Shuffle(bag, left);
	SeededRandomExtentions::Shuffle(same, right);
	CHECK(bag == same);
	for (int i = 0; i < 1000; ++i) CHECK(glm::length(left.insideUnitCircle()) < 1);
	CHECK_THROWS(left.Range(2, 1));
	CHECK_THROWS(Random().value());
}

TEST_CASE("Each seeded object draws from a stream of its own, which the root's seed decides")
{
	TestRun run;
	abc first, second;
	CHECK(Root::GetRandomInstance(first) == nullptr);
	CHECK(Root::Seed() == 0);
	CHECK(run.Logged("Root Random not initialized."));
	for (int again = 0; again < 2; ++again)
	{
		Root::Initialize(5);
		first.random = Root::GetRandomInstance(first);
		// Hash, plus 1986967 for each instance given out so far, plus the parent's seed.
		// Initializing again starts that count afresh, so both rounds give the same seeds.
		CHECK(first.random->Seed() == 1099313834 + 1986967 + 5);
		CHECK(Root::GetRandomInstance(second)->Seed() == first.random->Seed() + 1986967);
	}
	second.SeedRandom(*first.random);
	// The sum, 2202601607, doesn't fit an int. Adding unsigned makes it wrap by rule, to
	// -2092365689.
	CHECK(second.random->Seed() == int(1099313834u + 1986967u + uint32_t(first.random->Seed())));
}

TEST_CASE("The document's seed holds, and without one the clock's")
{
	TestRun run;
	auto* initializer = Radaz::Configurations::DynamicConfiguration::Create<RandomInitializer>();
	initializer->Initialize(0, false);
	const int early = Root::Seed();
	run.Frame();
	initializer->Initialize(0, false);
	CHECK(Root::Seed() != early);
	// A fraction is cut off and not rounded.
	initializer->LoadFromJsonString(R"({"Seed": 41.9})");
	CHECK(Root::Seed() == 41);
}

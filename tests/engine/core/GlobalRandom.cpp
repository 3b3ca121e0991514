/*
 * Pins down the sequence of GlobalRandom and the ends of its ranges. PlayBack feeds chosen
 * fractions in place of random ones, so the extreme cases come up for certain.
 */
#include "TestRun.h"
#include <engine/core/GlobalRandom.h>

TEST_CASE("The generator gives the same numbers for ever")
{
	TestRun run;
	GlobalRandom::Seed(7);
	const auto state = GlobalRandom::GetState();
	uint32_t sum = 0;
	// Multiplying by 31 makes the sum depend on the order of the numbers; it wraps around at 32
	// bits.
	for (int i = 0; i < 1000; ++i) sum = sum * 31 + uint32_t(GlobalRandom::Range(0, 1000000));
	CHECK(sum == 3051716544u);

	GlobalRandom::SetState(state);
	const float first = GlobalRandom::Value();
	GlobalRandom::Seed(7);
	CHECK(GlobalRandom::Value() == first);
}

TEST_CASE("Ranges hold at their ends")
{
	TestRun run;
	const float last = std::nextafter(1.f, 0.f);
	GlobalRandom::PlayBack({0, last, 0, last, 0.5f, last});
	CHECK(GlobalRandom::Range(3, 5) == 3);
	CHECK(GlobalRandom::Range(3, 5) == 4);
	CHECK(GlobalRandom::Range(-2.f, 2.f) == -2);
	// Floats near a million are 0.0625 apart, so plain rounding would land on the excluded upper
	// end.
	CHECK(GlobalRandom::Range(1e6f, 1e6f + 1) < 1e6f + 1);
	CHECK(GlobalRandom::Range(4, 4) == 4);
	GlobalRandom::PlayBack({0, 0.4f, last, last, 0});
	// 0.4 of the two remaining choices is still 0, and the last fraction gives 2 because 1 is
	// passed over.
	for (const int expected : {0, 0, 2}) CHECK(GlobalRandom::Other(1, 3) == expected);
	CHECK(GlobalRandom::Other(-1, 3) == 2);
	CHECK(GlobalRandom::Other(0, 1) == 0);
	CHECK(GlobalRandom::Range(INT32_MIN, INT32_MAX) < INT32_MAX);
	for (int i = 0; i < 1000; ++i) CHECK(glm::length(GlobalRandom::InSphere()) <= 1.00001f);
}

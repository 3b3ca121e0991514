/*
 * Checks the easing functions at their ends, in their symmetry and at sample points, then the
 * keyed curves read from text. Neither needs a scene or frames, as both are plain functions of
 * time. Read goes through the same Value<Curve> that writes curves back, so the round trip is
 * tested too.
 */
#include "TestRun.h"
#include <engine/animation/Curve.h>
#include <engine/animation/Ease.h>
#include <engine/core/Class.h>

TEST_CASE("every ease leads from exactly 0 to exactly 1, and its two halves mirror each other")
{
	// Walks the eases by number up to Flash, so one that is added behind Flash is not tested here.
	for (int i = 0; i <= int(Ease::Flash); ++i)
	{
		const Ease ease = Ease(i);
		CAPTURE(EnumName(ease));
		CHECK(Eased(ease, -1) == 0);
		CHECK(Eased(ease, 0.0001f) == doctest::Approx(0).epsilon(0.02));
		CHECK(Eased(ease, 0.9999f) == doctest::Approx(1).epsilon(0.02));
		CHECK(Eased(ease, 2) == 1);
		// InOut is asked first, as these names begin with "In" as well. The other branch takes the
		// next number for the partner, so each Out must directly follow its In.
		if (EnumName(ease).starts_with("InOut")) CHECK(Eased(ease, 0.3f) + Eased(ease, 0.7f) == doctest::Approx(1));
		else if (EnumName(ease).starts_with("In")) CHECK(Eased(ease, 0.3f) + Eased(Ease(i + 1), 0.7f) == doctest::Approx(1));
	}
}

TEST_CASE("eases have their shapes")
{
	struct { Ease ease; float time, way; } cases[] = {
		{Ease::Default, 0.5f, 0.75f}, {Ease::Linear, 0.3f, 0.3f}, {Ease::Flash, 0.3f, 0.3f}, {Ease::InQuad, 0.5f, 0.25f},
		{Ease::InOutCubic, 0.25f, 0.0625f}, {Ease::OutQuart, 0.5f, 0.9375f}, {Ease(14), 0.5f, 0.03125f}, // files hold numbers, too
		{Ease::InSine, 0.5f, 0.29289f}, {Ease::InExpo, 0.5f, 0.0303f}, {Ease::InCirc, 0.6f, 0.2f},
		{Ease::OutBack, 0.5f, 1.0877f}, {Ease::OutBounce, 1 / 2.75f, 1}, {Ease::OutElastic, 0.15f, 1.3536f},
	};
	for (const auto& each : cases)
	{
		CAPTURE(EnumName(each.ease));
		CHECK(Eased(each.ease, each.time) == doctest::Approx(each.way).epsilon(0.001));
	}
	// The third argument sets how far the ease overshoots: with 0 nothing is left but the cubic.
	CHECK(Eased(Ease::OutBack, 0.5f, 6) > Eased(Ease::OutBack, 0.5f));
	CHECK(Eased(Ease::OutBack, 0.5f, 0) == Eased(Ease::OutCubic, 0.5f));
}

static Curve Read(std::string_view text)
{
	Curve curve;
	Value<Curve>::Read(curve, TextSource(text));
	return curve;
}

TEST_CASE("a curve runs through its keys, level outside of them, and never swings past them by itself")
{
	// The keys are out of order on purpose. Between 0.25 and 0.5 both keys are 2, so 0.4 must give
	// exactly 2.
	const Curve hop = Read("1 0, 0 0, 0.25 2, 0.5 2");
	CHECK(hop(-1) == 0);
	CHECK(hop(0.25f) == 2);
	CHECK(hop(0.4f) == 2);
	CHECK(hop(7) == 0);
	float highest = 0;
	for (float t = 0; t < 1; t += 0.01f) highest = std::max(highest, hop(t));
	CHECK(highest == doctest::Approx(2));
	CHECK(Curve()(0.5f) == 0);
	CHECK(Curve::Straight()(0.3f) == doctest::Approx(0.3f));

	// The third and fourth numbers of a key are slopes. Halfway that gives 0.5 from the values and
	// 4 / 8 from the first slope, together 1.
	const Curve steep = Read("0 0 0 4, 1 1 0 0");
	CHECK(steep(0.5f) == doctest::Approx(1));
	CHECK(Read(Value<Curve>::Write(steep))(0.3f) == steep(0.3f));
	for (const char* wrong : {"0 0, x 1", "0 0, 1", "0 0, 1 1 0 0", "0 0,, 1 1"}) CHECK_THROWS(Read(wrong));
}

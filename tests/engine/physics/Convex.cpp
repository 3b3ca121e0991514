#include <doctest/doctest.h>
#include <engine/physics/Convex.h>
#include <random>

using V = glm::dvec3;

namespace
{

std::mt19937 s_Random(7);
double From(double low, double high) { return std::uniform_real_distribution(low, high)(s_Random); }
V Point(double reach) { return {From(-reach, reach), From(-reach, reach), From(-reach, reach)}; }
glm::dquat Turn() { return glm::normalize(glm::dquat(From(-1, 1), From(-1, 1), From(-1, 1), From(-1, 1))); }

struct Block
{
	V centre, half;
	glm::dquat turn;
	Convex Shape() const { return Convex::Box(centre, half, turn); }
};
Block RandomBlock(double size, double reach) { return {Point(reach), V(From(0.05, 1), From(0.05, 1), From(0.05, 1)) * size, Turn()}; }

// The slow sure way to tell whether two boxes overlap: no axis shows a gap between them.
double WidestGap(const Block& a, const Block& b, V shift)
{
	double widest = -1e9;
	const glm::dmat3 x = glm::mat3_cast(a.turn), y = glm::mat3_cast(b.turn);
	const auto look = [&](V axis)
	{
		if (glm::length(axis) < 1e-6) return;
		axis = glm::normalize(axis);
		double reach = 0;
		for (int i = 0; i < 3; ++i) reach += std::abs(dot(axis, x[i])) * a.half[i] + std::abs(dot(axis, y[i])) * b.half[i];
		widest = std::max(widest, std::abs(dot(axis, a.centre + shift - b.centre)) - reach);
	};
	for (int i = 0; i < 3; ++i)
	{
		look(x[i]);
		look(y[i]);
		for (int k = 0; k < 3; ++k) look(cross(x[i], y[k]));
	}
	return widest;
}

}

TEST_CASE("A cast box stops exactly where it begins to touch, and misses what it passes")
{
	int hits = 0, misses = 0;
	for (int i = 0; i < 20000; ++i)
	{
		const double size = std::pow(10., From(-1, 2));
		const Block a = RandomBlock(size, 3 * size), b = RandomBlock(size, size);
		const V way = Point(6 * size);
		const auto meeting = Cast(a.Shape(), way, b.Shape());
		if (!meeting)
		{
			for (int k = 0; k <= 50; ++k) REQUIRE(WidestGap(a, b, way * (k / 50.)) > -1e-3);
			++misses;
			continue;
		}
		++hits;
		const double gap = WidestGap(a, b, way * meeting->part);
		if (meeting->part == 0) REQUIRE(gap < 1e-5);
		else
		{
			REQUIRE(std::abs(gap) < 1e-4);
			REQUIRE(glm::distance(NearestOn(b.Shape(), meeting->point), meeting->point) < 1e-5);
			REQUIRE(GapBetween(Convex::Ball(meeting->point - way * meeting->part, 0), a.Shape()).distance < 1e-4);
			REQUIRE(dot(meeting->normal, way) < 0);
		}
	}
	CHECK(hits > 2000);
	CHECK(misses > 2000);
}

TEST_CASE("The gap between round and flat shapes")
{
	Convex capsule = Convex::Ball({0, -1, 0}, 0.5);
	capsule.Add({0, 1, 0});
	const Convex box = Convex::Box({3, 0, 0}, {1, 1, 1}, glm::dquat(1, 0, 0, 0));
	struct { Convex a, b; double distance; } cases[] = {
		{Convex::Ball({0, 0, 0}, 0.5), box, 1.5},
		{capsule, box, 1.5},
		{capsule, Convex::Ball({0, 3, 0}, 0.25), 1.25},
		{capsule, Convex::Ball({0.6, 0.3, 0}, 0.25), 0},
		{Convex::Ball({3, 0.2, 0.1}, 0), box, 0},
		{Convex::FlatBox({0, 0}, {1, 1}, 45), Convex::FlatBox({3, 0}, {1, 1}, 0), 2 - std::sqrt(2.)},
		{Convex::FlatBox({0, 0}, {1, 1}, 45), Convex::FlatBox({0.5, 0}, {1, 1}, 0), 0},
		{Convex::FlatBox({0, 0}, {0, 0}, 0), Convex::FlatBox({3, 0}, {1, 0}, 0), 2}, // scaled down to nothing
	};
	for (const auto& each : cases)
	{
		CHECK(GapBetween(each.a, each.b).distance == doctest::Approx(each.distance).epsilon(1e-9));
		CHECK(GapBetween(each.b, each.a).distance == doctest::Approx(each.distance).epsilon(1e-9));
		CHECK(DoOverlap(each.a, each.b) == (each.distance == 0));
	}
}

TEST_CASE("Shapes that nearly touch are told apart, although rounding makes one face look to both sides")
{
	Convex a, b;
	for (const V point : {V(-0.8, -0.8, -0.4), V(0, -0.3, 0.6), V(0.1, 0.6, 0.7), V(0.7, 0.4, 0.8)}) a.Add(point);
	for (const V point : {V(-0.5, 0.2, -1), V(-0.5, -0.3, 0), V(-1, 0.5, 0.5)}) b.Add(point);
	CHECK(GapBetween(a, b).distance == doctest::Approx(0.0205076));
}

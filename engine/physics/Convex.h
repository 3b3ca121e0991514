#pragma once
#include <engine/core/Geometry.h>
#include <array>
#include <glm/gtc/quaternion.hpp>
#include <optional>

namespace Engine
{

// The one solid shape of both physics worlds: the hull of up to eight points, grown by a radius. A ball is a single
// point, a capsule two, a box its corners; a flat shape has all its points at z = 0. Colliders are made of such parts,
// and what a query sends through the world is one too, so a single piece of geometry serves every pair.
//
// Everything is in doubles and without any skin: answers are right to 0.001 units at sizes from 0.05 to some thousands.
struct Convex
{
	static constexpr int MostPoints = 8;

	std::array<glm::dvec3, MostPoints> points;
	int count = 0;
	double radius = 0;

	static Convex Ball(glm::dvec3 centre, double radius);
	static Convex Box(glm::dvec3 centre, glm::dvec3 halfSize, glm::dquat rotation);
	static Convex FlatBox(glm::dvec2 centre, glm::dvec2 halfSize, double degrees);

	void Add(glm::dvec3 point) { points[count++] = point; }
	glm::dvec3 Centre() const;
	Engine::Bounds Bounds() const; // a hair too large, never too small
	bool IsFinite() const;
};

// The way between two shapes, where they are nearest to each other. When they overlap the distance is 0 and both points are
// one that lies in both shapes.
struct Gap
{
	double distance = 0;
	glm::dvec3 onA{0}, onB{0};
};
Gap GapBetween(const Convex& a, const Convex& b);
bool DoOverlap(const Convex& a, const Convex& b);
glm::dvec3 NearestOn(const Convex& shape, glm::dvec3 point); // the point itself when it lies inside

// What a shape meets first on its way.
struct Meeting
{
	double part = 0;       // of the way, 0 to 1; 0 also when they overlap from the start
	glm::dvec3 point{0};   // on the other's surface; of an overlap, the point nearest to the shape's centre
	glm::dvec3 normal{0};  // from the other to the shape; against the way, of an overlap
};
std::optional<Meeting> Cast(const Convex& shape, glm::dvec3 way, const Convex& other);

}

#include "Convex.h"

namespace Engine
{

namespace
{

using V = glm::dvec3;

constexpr double Touching = 1e-7;    // nearer than this counts as reached
constexpr double Coincident = 1e-10; // nearer than this is overlapping, as well as doubles can tell

// A corner of the difference of two shapes, a - b: the shapes overlap where that difference holds the origin.
struct Corner
{
	V at;
	int a = 0, b = 0;
};

// Up to four corners, and with which weights they make the point nearest to the origin.
struct Simplex
{
	std::array<Corner, 4> corners;
	std::array<double, 4> weights{};
	int count = 0;

	V Nearest() const
	{
		V sum(0);
		for (int i = 0; i < count; ++i) sum += corners[i].at * weights[i];
		return sum;
	}

	bool Holds(const Corner& corner) const
	{
		return std::any_of(corners.begin(), corners.begin() + count, [&](const Corner& c) { return c.a == corner.a && c.b == corner.b; });
	}
};

Simplex NearestOf(const Corner& a) { return {{a}, {1}, 1}; }

Simplex NearestOf(const Corner& a, const Corner& b)
{
	const V along = b.at - a.at;
	const double length = dot(along, along);
	const double t = length > 0 ? -dot(a.at, along) / length : 0;
	if (t <= 0) return NearestOf(a);
	if (t >= 1) return NearestOf(b);
	return {{a, b}, {1 - t, t}, 2};
}

Simplex Nearer(const Simplex& a, const Simplex& b)
{
	const V p = a.Nearest(), q = b.Nearest();
	return dot(p, p) <= dot(q, q) ? a : b;
}

Simplex NearestOf(const Corner& a, const Corner& b, const Corner& c)
{
	const V normal = cross(b.at - a.at, c.at - a.at);
	const double area = dot(normal, normal);
	const double u = dot(cross(b.at, c.at), normal), v = dot(cross(c.at, a.at), normal), w = dot(cross(a.at, b.at), normal);
	if (area > 0 && u > 0 && v > 0 && w > 0)
	{
		const double sum = u + v + w;
		return {{a, b, c}, {u / sum, v / sum, w / sum}, 3};
	}
	return Nearer(Nearer(NearestOf(a, b), NearestOf(b, c)), NearestOf(c, a));
}

// All four stay when the origin lies inside.
Simplex NearestOf(const Corner& a, const Corner& b, const Corner& c, const Corner& d)
{
	const auto isBeyond = [](const Corner& p, const Corner& q, const Corner& r, const Corner& inside)
	{
		const V normal = cross(q.at - p.at, r.at - p.at);
		return dot(-p.at, normal) * dot(inside.at - p.at, normal) <= 0;
	};
	// Of one that is nearly flat, rounding may hide the face that looks to the origin: so all are compared.
	if (isBeyond(a, b, c, d) || isBeyond(a, c, d, b) || isBeyond(a, d, b, c) || isBeyond(b, d, c, a))
		return Nearer(Nearer(NearestOf(a, b, c), NearestOf(a, c, d)), Nearer(NearestOf(a, d, b), NearestOf(b, d, c)));

	const auto volume = [](V x, V y, V z) { return dot(x, cross(y, z)); };
	const double whole = volume(b.at - a.at, c.at - a.at, d.at - a.at);
	const double u = volume(b.at, c.at, d.at) / whole, v = -volume(a.at, c.at, d.at) / whole, w = volume(a.at, b.at, d.at) / whole;
	return {{a, b, c, d}, {u, v, w, 1 - u - v - w}, 4};
}

Simplex Reduced(const Simplex& s)
{
	const auto& c = s.corners;
	switch (s.count)
	{
		case 1: return NearestOf(c[0]);
		case 2: return NearestOf(c[0], c[1]);
		case 3: return NearestOf(c[0], c[1], c[2]);
		default: return NearestOf(c[0], c[1], c[2], c[3]);
	}
}

int FarthestAlong(const Convex& shape, V direction)
{
	int best = 0;
	double reach = dot(shape.points[0], direction);
	for (int i = 1; i < shape.count; ++i)
	{
		const double next = dot(shape.points[i], direction);
		if (next > reach) { reach = next; best = i; }
	}
	return best;
}

// Between the hulls alone, without the radii; a stands shifted. Walks over the difference of the two hulls, always to
// the corner that lies farthest towards the origin, until none is nearer.
Gap GapBetweenHulls(const Convex& a, V shift, const Convex& b)
{
	const auto corner = [&](int i, int j) { return Corner{a.points[i] + shift - b.points[j], i, j}; };
	Simplex simplex = NearestOf(corner(0, 0));
	V nearest = simplex.Nearest();
	double size = 0;
	for (int round = 0; round < 64 && simplex.count < 4; ++round)
	{
		const double distance = dot(nearest, nearest);
		if (distance < Coincident * Coincident) break;
		const Corner next = corner(FarthestAlong(a, -nearest), FarthestAlong(b, nearest));
		size = std::max(size, dot(next.at, next.at));
		const double gain = distance - dot(nearest, next.at);
		if (gain <= 1e-13 * distance + 1e-15 * size || simplex.Holds(next)) break; // the rest is rounding

		Simplex grown = simplex;
		grown.corners[grown.count++] = next;
		grown = Reduced(grown);
		const V found = grown.Nearest();
		if (grown.count < 4 && dot(found, found) >= distance) break; // as near as doubles can tell
		simplex = grown;
		nearest = found;
	}

	Gap gap;
	for (int i = 0; i < simplex.count; ++i)
	{
		gap.onA += (a.points[simplex.corners[i].a] + shift) * simplex.weights[i];
		gap.onB += b.points[simplex.corners[i].b] * simplex.weights[i];
	}
	gap.distance = simplex.count == 4 || length(nearest) < Coincident ? 0 : length(nearest);
	return gap;
}

// Where two shapes that just touch do so: of a whole face, the place nearest to the first one's centre.
V TouchingPoint(const Convex& a, V shift, const Convex& b, V otherwise)
{
	V point = NearestOn(b, a.Centre() + shift);
	for (int round = 0; round < 32; ++round)
	{
		const V onA = NearestOn(a, point - shift) + shift;
		if (length(onA - point) < 1e-5) return point;
		point = NearestOn(b, onA);
	}
	return otherwise;
}

}

Convex Convex::Ball(V centre, double radius)
{
	Convex ball;
	ball.Add(centre);
	ball.radius = radius;
	return ball;
}

Convex Convex::Box(V centre, V halfSize, glm::dquat rotation)
{
	const glm::dmat3 axes = glm::mat3_cast(rotation);
	Convex box;
	for (int i = 0; i < 8; ++i) box.Add(centre + axes * (halfSize * V(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1)));
	return box;
}

Convex Convex::FlatBox(glm::dvec2 centre, glm::dvec2 halfSize, double degrees)
{
	const double angle = glm::radians(degrees);
	const V x = V(std::cos(angle), std::sin(angle), 0) * halfSize.x, y = V(-std::sin(angle), std::cos(angle), 0) * halfSize.y;
	Convex box;
	for (const V corner : {-x - y, x - y, x + y, -x + y}) box.Add(V(centre, 0) + corner);
	return box;
}

V Convex::Centre() const
{
	V sum(0);
	for (int i = 0; i < count; ++i) sum += points[i];
	return sum / double(std::max(count, 1));
}

Engine::Bounds Convex::Bounds() const
{
	Engine::Bounds bounds;
	for (int i = 0; i < count; ++i) bounds.Add(glm::vec3(points[i]));
	const glm::vec3 largest = glm::max(glm::abs(bounds.min), glm::abs(bounds.max));
	bounds.Grow(glm::vec3(2 * float(radius)) + largest * 1e-6f); // floats round off
	return bounds;
}

bool Convex::IsFinite() const
{
	double sum = radius;
	for (int i = 0; i < count; ++i) sum += std::abs(points[i].x) + std::abs(points[i].y) + std::abs(points[i].z);
	return sum < 1e12; // false for a NaN too
}

Gap GapBetween(const Convex& a, const Convex& b)
{
	Gap gap = GapBetweenHulls(a, V(0), b);
	const double radii = a.radius + b.radius;
	if (radii == 0 || gap.distance <= 0) return gap;
	const V towardsB = (gap.onB - gap.onA) / gap.distance;
	if (gap.distance <= radii)
	{
		gap.onA += towardsB * std::min(a.radius, gap.distance); // inside both
		gap.onB = gap.onA;
		gap.distance = 0;
		return gap;
	}
	gap.onA += towardsB * a.radius;
	gap.onB -= towardsB * b.radius;
	gap.distance -= radii;
	return gap;
}

V NearestOn(const Convex& shape, V point)
{
	const Gap gap = GapBetween(Convex::Ball(point, 0), shape);
	return gap.distance > 0 ? gap.onB : point;
}

bool DoOverlap(const Convex& a, const Convex& b) { return GapBetweenHulls(a, V(0), b).distance <= a.radius + b.radius; }

std::optional<Meeting> Cast(const Convex& shape, V way, const Convex& other)
{
	const double radii = shape.radius + other.radius;
	Meeting meeting;
	Gap gap;
	for (int round = 0; round < 64; ++round) // the distance is convex along the way, so these steps never go too far
	{
		gap = GapBetweenHulls(shape, way * meeting.part, other);
		if (gap.distance <= radii + Touching) break;
		meeting.normal = (gap.onA - gap.onB) / gap.distance;
		const double approach = dot(meeting.normal, way);
		if (approach >= 0) return {};
		meeting.part += (radii - gap.distance) / approach;
		if (meeting.part > 1) return {};
	}
	if (meeting.part > 0)
	{
		const V otherwise = gap.onB + meeting.normal * other.radius;
		const bool isFace = shape.radius == 0 && other.radius == 0 && shape.count > 1;
		meeting.point = isFace ? TouchingPoint(shape, way * meeting.part, other, otherwise) : otherwise;
		return meeting;
	}
	meeting.point = NearestOn(other, shape.Centre());
	if (const double length = glm::length(way); length > 0) meeting.normal = -way / length;
	return meeting;
}

}

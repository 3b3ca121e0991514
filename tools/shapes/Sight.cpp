/*
 * Draws a body as small depth pictures from all round and judges it by which face each pixel
 * shows. A Camera is framed once by a body's bounds; each Take then replaces its picture.
 * KeepWhatIsSeen adds up the pixels of both sides of each face over 126 pictures and drops the
 * hidden faces, while Difference compares the pictures of two bodies over 36.
 */
#include "Sight.h"
#include <algorithm>
#include <array>
#include <engine/core/Geometry.h>
#include <map>

namespace
{

constexpr int Side = 384;       // of a picture, in pixels
constexpr int FewPixels = 60;   // of a face in all pictures together: too small to be judged
constexpr float LeastShare = 0.2f; // of a face: what shows less is a crack between forms

// Directions all round, evenly, and those along the axes.
std::vector<glm::vec3> Directions(int count)
{
	std::vector<glm::vec3> directions{{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
	for (int i = 0; i < count; ++i)
	{
		// A spiral: each step turns by the golden angle and the heights are evenly spaced, never
		// quite reaching 1 or -1.
		const float height = 1 - (2 * float(i) + 1) / float(count), angle = float(i) * 2.39996f;
		directions.emplace_back(std::sqrt(1 - height * height) * glm::vec2(std::cos(angle), std::sin(angle)), height);
	}
	return directions;
}

// Pictures of bodies that tell which face is seen at each pixel.
class Camera
{
public:
	struct Pixel
	{
		float depth = std::numeric_limits<float>::max();
		int face = -1;
	};

	explicit Camera(const Body& body) : pixels(Side * Side)
	{
		for (const Body::Face& face : body.faces) for (const Body::Corner& corner : face.corners) m_Bounds.Add(corner.place);
	}

	// The diagonal of the bounds spans 380 of the 384 pixels, so the body fits from every
	// direction.
	float PixelSize() const { return glm::length(m_Bounds.Size()) / float(Side - 4); }

	void Take(const Body& body, glm::vec3 direction)
	{
		// Near the y axis the cross product with y would shrink to nothing, so x takes its place.
		const glm::vec3 right = glm::normalize(glm::cross(std::abs(direction.y) < 0.9f ? glm::vec3(0, 1, 0) : glm::vec3(1, 0, 0), direction));
		// The rows are the two picture axes and the view direction, scaled to pixels: z grows away
		// from the eye, so less depth is nearer.
		const glm::mat3 turn = glm::transpose(glm::mat3(right, glm::cross(direction, right), direction)) * (1 / PixelSize());
		std::fill(pixels.begin(), pixels.end(), Pixel());
		covered.assign(body.faces.size(), 0);
		for (size_t i = 0; i < body.faces.size(); ++i)
		{
			glm::vec3 corners[3];
			for (int side = 0; side < 3; ++side) corners[side] = turn * (body.faces[i].corners[side].place - m_Bounds.Centre()) + glm::vec3(float(Side) / 2, float(Side) / 2, 0);
			Draw(int(i), corners);
		}
	}

	std::vector<Pixel> pixels;
	std::vector<int> covered; // pixels of each face, seen or not

private:
	void Draw(int face, const glm::vec3 (&corners)[3])
	{
		const auto& [a, b, c] = corners;
		const glm::vec3 normal = glm::cross(b - a, c - a);
		// Seen edge-on, a face covers nothing, and the depth below would divide by 0.
		if (std::abs(normal.z) < 1e-6f) return;
		const glm::vec2 low = glm::min(glm::vec2(a), glm::min(glm::vec2(b), glm::vec2(c))), high = glm::max(glm::vec2(a), glm::max(glm::vec2(b), glm::vec2(c)));
		for (int y = std::max(int(low.y), 0); y <= std::min(int(high.y), Side - 1); ++y)
		{
			const float middle = float(y) + 0.5f;
			// Begins inside out, so that a row that no edge crosses stays empty.
			float left = high.x, right = low.x; // of the face in this row
			for (int i = 0; i < 3; ++i)
			{
				const glm::vec3 from = corners[i], to = corners[(i + 1) % 3];
				// An end exactly on the middle counts to one side only; level edges are skipped,
				// so nothing is divided by 0.
				if ((from.y <= middle) == (to.y <= middle)) continue;
				const float x = from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y);
				left = std::min(left, x);
				right = std::max(right, x);
			}
			// The right edge is left out, so neighbours don't share pixels: 2.3 to 5.5 gives 2, 3
			// and 4, and a face that begins at 5.5 takes 5.
			for (int x = std::max(int(std::ceil(left - 0.5f)), 0); float(x) + 0.5f < right && x < Side; ++x)
			{
				++covered[face];
				const float depth = a.z - (normal.x * (float(x) + 0.5f - a.x) + normal.y * (middle - a.y)) / normal.z;
				if (Pixel& pixel = pixels[y * Side + x]; depth < pixel.depth) pixel = {depth, face};
			}
		}
	}

	Engine::Bounds m_Bounds;
};

struct Sight // of one side of a face, in all pictures together
{
	int covered = 0, seen = 0; // pixels
	bool hasSpot = false;      // three of them wide
};

// The direction points away from the eye, so the normal of a visible front runs against it.
bool LooksAtFront(const Body::Face& face, glm::vec3 direction)
{
	const auto& [a, b, c] = face.corners;
	return glm::dot(glm::cross(b.place - a.place, c.place - a.place), direction) < 0;
}

// The back and the front of each face.
std::vector<std::array<Sight, 2>> LookFromAllSides(const Body& body)
{
	std::vector<std::array<Sight, 2>> sights(body.faces.size());
	Camera camera(body);
	for (const glm::vec3 direction : Directions(120))
	{
		camera.Take(body, direction);
		std::vector<Sight*> shown;
		for (size_t i = 0; i < body.faces.size(); ++i)
		{
			shown.push_back(&sights[i][LooksAtFront(body.faces[i], direction)]);
			shown.back()->covered += camera.covered[i];
		}
		// The outermost pixels are left out, for the test below reads all four neighbours.
		for (int y = 1; y < Side - 1; ++y)
			for (int x = 1; x < Side - 1; ++x)
			{
				const Camera::Pixel* pixel = &camera.pixels[y * Side + x];
				if (pixel->face < 0) continue;
				Sight& sight = *shown[pixel->face];
				++sight.seen;
				const auto isSame = [&](int offset) { return pixel[offset].face == pixel->face; };
				sight.hasSpot |= isSame(-1) && isSame(1) && isSame(-Side) && isSame(Side);
			}
	}
	return sights;
}

// Each edge has a face on both of its sides, so the backs of all are inside.
bool IsClosed(const Body& body)
{
	using Place = std::array<int, 3>;
	// Rounded to 1/16384, so that corners a trace apart count as one.
	const auto placeOf = [](const Body::Corner& corner) { const glm::ivec3 at(glm::round(corner.place * 16384.f)); return Place{at.x, at.y, at.z}; };
	std::map<std::pair<Place, Place>, int> missing;
	for (const Body::Face& face : body.faces)
		for (int side = 0; side < 3; ++side)
		{
			const Place from = placeOf(face.corners[side]), to = placeOf(face.corners[(side + 1) % 3]);
			// Neighbours run along their common edge in opposite directions, and +1 and -1 give 0.
			// Edges that round to a point don't count.
			if (from != to) missing[std::minmax(from, to)] += from < to ? 1 : -1;
		}
	return std::all_of(missing.begin(), missing.end(), [](const auto& edge) { return edge.second == 0; });
}

}

bool KeepWhatIsSeen(Body& body)
{
	const bool isClosed = IsClosed(body);
	const auto sights = LookFromAllSides(body);
	const auto isBackSeen = [&](const auto& sight) { return !isClosed && sight[0].hasSpot; };
	std::vector<Body::Face> seen;
	for (size_t i = 0; i < body.faces.size(); ++i)
	{
		const Sight& front = sights[i][1];
		// In doubt a face stays: one that covers 59 pixels does even if hidden, one that covers
		// 100 needs 20 of them seen, or a spot.
		if (isBackSeen(sights[i]) || front.hasSpot || front.covered < FewPixels || float(front.seen) >= float(front.covered) * LeastShare) seen.push_back(body.faces[i]);
	}
	body.faces = std::move(seen);
	return std::none_of(sights.begin(), sights.end(), isBackSeen);
}

float Difference(const Body& body, const Body& other)
{
	// Both are framed by the first body, so that a pixel means the same place in both pictures.
	Camera camera(body), otherCamera(body);
	int widest = 0;
	std::vector<int> spots(Side * Side); // the side of the largest square of differences that ends at each pixel
	for (const glm::vec3 direction : Directions(30))
	{
		camera.Take(body, direction);
		otherCamera.Take(other, direction);
		// No face counts as clear black, so differing outlines are found too.
		const auto colorAt = [](const Body& of, const Camera& in, size_t at) { return in.pixels[at].face < 0 ? Engine::Color(0, 0, 0, 0) : of.faces[in.pixels[at].face].color; };
		for (size_t at = Side + 1; at < spots.size(); ++at)
		{
			if (colorAt(body, camera, at) == colorAt(other, otherCamera, at)) spots[at] = 0;
			else spots[at] = 1 + std::min({spots[at - 1], spots[at - Side], spots[at - Side - 1]});
		}
		widest = std::max(widest, *std::max_element(spots.begin(), spots.end()));
	}
	return float(widest) * camera.PixelSize();
}

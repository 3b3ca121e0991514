#include "Sight.h"
#include <algorithm>
#include <array>
#include <engine/core/Geometry.h>
#include <map>

namespace
{

constexpr int Side = 384;       // of a picture, in pixels
constexpr int Views = 120;
constexpr int FewPixels = 60;   // of a face in all pictures together: too small to be judged
constexpr float LeastShare = 0.2f; // of a face: what shows less is a crack between forms

// Directions all round, evenly, and those along the axes.
std::vector<glm::vec3> Directions()
{
	std::vector<glm::vec3> directions{{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
	for (int i = 0; i < Views; ++i)
	{
		const float height = 1 - (2 * float(i) + 1) / float(Views), angle = float(i) * 2.39996f;
		directions.emplace_back(std::sqrt(1 - height * height) * glm::vec2(std::cos(angle), std::sin(angle)), height);
	}
	return directions;
}

// Looks at a body from outside, and notes how much of each face it sees.
class Observer
{
public:
	explicit Observer(const std::vector<Body::Face>& faces) : m_Faces(faces), m_Picture(Side * Side), m_Sights(faces.size())
	{
		for (const Body::Face& face : faces) for (const Body::Corner& corner : face.corners) m_Bounds.Add(corner.place);
	}

	void LookFrom(glm::vec3 direction)
	{
		const glm::vec3 right = glm::normalize(glm::cross(std::abs(direction.y) < 0.9f ? glm::vec3(0, 1, 0) : glm::vec3(1, 0, 0), direction));
		const glm::mat3 turn = glm::transpose(glm::mat3(right, glm::cross(direction, right), direction)) * (float(Side - 2) / glm::length(m_Bounds.Size()));
		std::fill(m_Picture.begin(), m_Picture.end(), Pixel());
		for (size_t i = 0; i < m_Faces.size(); ++i)
		{
			glm::vec3 corners[3];
			for (int side = 0; side < 3; ++side) corners[side] = turn * (m_Faces[i].corners[side].place - m_Bounds.Centre()) + glm::vec3(float(Side) / 2, float(Side) / 2, 0);
			Draw(int(i), corners);
		}
		NoteWhatIsSeen();
	}

	bool HasSeenFrontOf(size_t face) const
	{
		const Sight& sight = m_Sights[face][1];
		return sight.hasSpot || sight.covered < FewPixels || float(sight.seen) >= float(sight.covered) * LeastShare;
	}

	bool HasSeenBackOf(size_t face) const { return m_Sights[face][0].hasSpot; }

private:
	struct Sight // of one side of a face, in all pictures together
	{
		int covered = 0, seen = 0; // pixels
		bool hasSpot = false;      // three of them wide
	};

	struct Pixel
	{
		float depth = std::numeric_limits<float>::max();
		Sight* sight = nullptr; // what is seen there
	};

	void Draw(int face, const glm::vec3 (&corners)[3])
	{
		const auto& [a, b, c] = corners;
		const glm::vec3 normal = glm::cross(b - a, c - a);
		if (std::abs(normal.z) < 1e-6f) return;
		Sight& sight = m_Sights[face][normal.z < 0];
		const glm::vec2 low = glm::min(glm::vec2(a), glm::min(glm::vec2(b), glm::vec2(c))), high = glm::max(glm::vec2(a), glm::max(glm::vec2(b), glm::vec2(c)));
		for (int y = std::max(int(low.y), 0); y <= std::min(int(high.y), Side - 1); ++y)
		{
			const float middle = float(y) + 0.5f;
			float left = high.x, right = low.x; // of the face in this row
			for (int i = 0; i < 3; ++i)
			{
				const glm::vec3 from = corners[i], to = corners[(i + 1) % 3];
				if ((from.y <= middle) == (to.y <= middle)) continue;
				const float x = from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y);
				left = std::min(left, x);
				right = std::max(right, x);
			}
			for (int x = std::max(int(std::ceil(left - 0.5f)), 0); float(x) + 0.5f < right && x < Side; ++x)
			{
				++sight.covered;
				const float depth = a.z - (normal.x * (float(x) + 0.5f - a.x) + normal.y * (middle - a.y)) / normal.z;
				if (Pixel& pixel = m_Picture[y * Side + x]; depth < pixel.depth) pixel = {depth, &sight};
			}
		}
	}

	void NoteWhatIsSeen()
	{
		for (int y = 1; y < Side - 1; ++y)
			for (int x = 1; x < Side - 1; ++x)
			{
				const Pixel* pixel = &m_Picture[y * Side + x];
				if (!pixel->sight) continue;
				++pixel->sight->seen;
				const auto isSame = [&](int offset) { return pixel[offset].sight == pixel->sight; };
				pixel->sight->hasSpot |= isSame(-1) && isSame(1) && isSame(-Side) && isSame(Side);
			}
	}

	const std::vector<Body::Face>& m_Faces;
	Engine::Bounds m_Bounds;
	std::vector<Pixel> m_Picture;
	std::vector<std::array<Sight, 2>> m_Sights; // back and front
};

// Each edge has a face on both of its sides, so the backs of all are inside.
bool IsClosed(const Body& body)
{
	using Place = std::array<int, 3>;
	const auto placeOf = [](const Body::Corner& corner) { const glm::ivec3 at(glm::round(corner.place * 16384.f)); return Place{at.x, at.y, at.z}; };
	std::map<std::pair<Place, Place>, int> missing;
	for (const Body::Face& face : body.faces)
		for (int side = 0; side < 3; ++side)
		{
			const Place from = placeOf(face.corners[side]), to = placeOf(face.corners[(side + 1) % 3]);
			if (from != to) missing[std::minmax(from, to)] += from < to ? 1 : -1;
		}
	return std::all_of(missing.begin(), missing.end(), [](const auto& edge) { return edge.second == 0; });
}

}

void KeepWhatIsSeen(Body& body)
{
	const bool isClosed = IsClosed(body);
	Observer observer(body.faces);
	for (const glm::vec3 direction : Directions()) observer.LookFrom(direction);
	std::vector<Body::Face> seen;
	for (size_t i = 0; i < body.faces.size(); ++i)
	{
		Body::Face face = body.faces[i];
		if (observer.HasSeenFrontOf(i)) seen.push_back(face);
		if (isClosed || !observer.HasSeenBackOf(i)) continue;
		std::swap(face.corners[1], face.corners[2]);
		face.normal = -face.normal;
		seen.push_back(face);
	}
	body.faces = std::move(seen);
}

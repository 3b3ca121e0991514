/*
 * Lets the child objects run round the outline of a piece, a little inside its border. RunRound
 * works out the corners and the length of the way, and OnFrame moves all lights along it by one
 * shared m_Share. RunRound has to come before the first frame, since the length divides and
 * PlaceAt needs corners.
 */
#include "LandingLights.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Tangram
{

REGISTER(LandingLights)

namespace
{

constexpr float HalfSquare = 56;
constexpr float Inset = 14;     // where the dots lie
constexpr float RoundTime = 1.2f;
constexpr float Apart = 15;     // two lights of a row

// Counter-clockwise, in half squares from the middle.
std::vector<glm::vec2> CornersOf(PieceType type)
{
	switch (type)
	{
	case PieceType::Square: return {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
	case PieceType::Diamond: return {{0, -2}, {2, 0}, {0, 2}, {-2, 0}};
	case PieceType::Rectangle: return {{-2, -1}, {2, -1}, {2, 1}, {-2, 1}};
	case PieceType::SmallTriangle: return {{-1, -1}, {1, -1}, {-1, 1}};
	case PieceType::MediumTriangle: return {{-2, -1}, {2, -1}, {0, 1}};
	case PieceType::LargeTriangle: return {{-2, -2}, {2, -2}, {-2, 2}};
	case PieceType::Parallelogram: return {{-2, -1}, {0, -1}, {2, 1}, {0, 1}};
	}
	return {};
}

}

void LandingLights::RunRound(PieceType type)
{
	const auto outline = CornersOf(type);
	const size_t count = outline.size();
	m_Corners.clear();
	m_Length = 0;
	for (size_t i = 0; i < count; ++i)
	{
		// Adding count - 1 instead of taking 1 away keeps the unsigned index from going below zero
		// at the first corner.
		const glm::vec2 ahead = glm::normalize(outline[(i + 1) % count] - outline[i]), back = glm::normalize(outline[(i + count - 1) % count] - outline[i]);
		// Moves the corner along both its sides until it is Inset away from each; sharp corners
		// need more, hence the division by the sine. A square's corner at -56 comes to -42, and
		// its way round is 4 * 84 = 336.
		m_Corners.push_back(outline[i] * HalfSquare + (ahead + back) * (Inset / std::abs(ahead.x * back.y - ahead.y * back.x)));
	}
	for (size_t i = 0; i < count; ++i) m_Length += glm::distance(m_Corners[i], m_Corners[(i + 1) % count]);
}

void LandingLights::OnFrame()
{
	m_Share += Time::Frame() / RoundTime;
	const auto& lights = Owner().Children();
	// Even and odd children form the two rows, half a round apart; within a row each one follows
	// 15 units behind the one before.
	for (size_t i = 0; i < lights.size(); ++i) lights[i]->SetLocalPosition({PlaceAt(m_Share + float(i % 2) / 2 - float(i / 2) * Apart / m_Length), 0});
}

glm::vec2 LandingLights::PlaceAt(float share) const
{
	// On a square, share 0.3 is 100.8 units: 84 go to the first side, and the other 16.8 are a
	// fifth of the second.
	float way = Repeat(share, 1) * m_Length;
	for (size_t i = 0; i < m_Corners.size(); ++i)
	{
		const glm::vec2 from = m_Corners[i], to = m_Corners[(i + 1) % m_Corners.size()];
		const float length = glm::distance(from, to);
		if (way <= length) return glm::mix(from, to, way / length);
		way -= length;
	}
	// Reached only if rounding leaves a tiny rest after the last side.
	return m_Corners.front();
}

}

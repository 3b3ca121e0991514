/*
 * Keeps dots flowing from a piece to its gap: Lead sets both ends and shows or hides the dots, and
 * each late frame places them anew on the line between.
 */
#include "WayToGap.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(WayToGap)

namespace { constexpr float Height = 0.3f, Margin = 1.5f, WaysASecond = 0.35f; }

void WayToGap::Lead(RavoZuzaPuzzlePiece* piece, SceneObject* gap)
{
	m_Piece = piece;
	m_Gap = gap;
	// Taken once, before any frame scales the dots: later calls would read shrunken sizes.
	if (m_Sizes.empty()) for (const auto& dot : m_Dots) m_Sizes.push_back(dot->LocalScale());
	for (const auto& dot : m_Dots) dot->SetActive(piece && gap);
}

void WayToGap::OnLateFrame()
{
	if (!m_Piece || !m_Gap) return;
	const float half = m_Piece->Size().y / 2 + Margin;
	const glm::vec3 middle = PlaceOf(m_Piece->Middle(), Height);
	const glm::vec3 from = glm::vec3(m_Piece->Owner().DrawnMatrix()[3]) + middle + glm::vec3(0, 0, half), to = m_Gap->Position() + middle - glm::vec3(0, 0, half);
	for (size_t i = 0; i < m_Dots.size(); ++i)
	{
		const float way = float(std::fmod(Time::SinceStart() * WaysASecond + double(i) / double(m_Dots.size()), 1.));
		m_Dots[i]->SetPosition(glm::mix(from, to, way));
		// Full size from about a quarter to three quarters of the way; at the ends a dot shrinks
		// to a hundredth, which hides its jump back to the start.
		m_Dots[i]->SetLocalScale(m_Sizes[i] * std::min(1.f, 4 * std::min(way, 1 - way) + 0.01f));
	}
}

}

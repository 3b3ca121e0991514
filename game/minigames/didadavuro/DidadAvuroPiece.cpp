/*
 * Holds a stretch of path and a list of landmarks that is passed from front to back. Place starts
 * each use afresh, AddGate sorts gates in, and NextReached hands out what has been passed.
 */
#include "DidadAvuroPiece.h"

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroPiece)

void DidadAvuroPiece::OnWake()
{
	m_Path = &Need<Radaz::Curves::BezierPath>();
	m_Path->PreCalculatePoints();
	for (auto* landmark : Owner().GetAllBelow<DidadAvuroLandmark>(true)) m_Own.push_back(landmark);
}

void DidadAvuroPiece::Place(glm::vec3 position)
{
	Owner().SetPosition(position);
	Owner().ShowHereAtOnce();
	// Drops the gates of the last use, which may stand on another piece by now.
	m_Landmarks = m_Own;
	m_ReachedCount = 0;
}

void DidadAvuroPiece::SetShown(bool isShown)
{
	Owner().SetActive(isShown);
	// The gates aren't below the piece in the scene, so they must be switched separately.
	for (const auto& gate : m_GeneratedGates) gate->Owner().SetActive(isShown);
}

void DidadAvuroPiece::AddGate(DidadAvuroGate& gate, float at)
{
	gate.Owner().SetPosition(GetPosition(at / Length()));
	gate.Owner().ShowHereAtOnce();
	m_GeneratedGates.push_back(&gate);
	const auto isBefore = [](const auto& a, const auto& b) { return a->Owner().Position().z < b->Owner().Position().z; };
	// Needs a list sorted by z, so the piece's own landmarks must already be found in that order.
	m_Landmarks.insert(std::upper_bound(m_Landmarks.begin(), m_Landmarks.end(), Ref<DidadAvuroLandmark>(&gate), isBefore), &gate);
}

bool DidadAvuroPiece::HasAhead(eLandmark kind) const
{
	return std::any_of(m_Landmarks.begin() + int(m_ReachedCount), m_Landmarks.end(), [kind](const auto& landmark) { return landmark->Kind() == kind; });
}

DidadAvuroLandmark* DidadAvuroPiece::NextReached(float z)
{
	// Gives one landmark a call, so callers repeat it until null.
	if (m_ReachedCount == m_Landmarks.size() || m_Landmarks[m_ReachedCount]->Owner().Position().z > z) return nullptr;
	return m_Landmarks[m_ReachedCount++];
}

}

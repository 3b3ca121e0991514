/*
 * Builds road meshes and hillsides when a piece of the course wakes, and names a nameless piece
 * after its object.
 */
#include "RiderLevel.h"
#include "Hillside.h"

namespace RadazTrovapark::Rider
{

REGISTER(RiderLevel)

void RiderLevel::OnWake()
{
	if (m_LevelName.empty()) m_LevelName = Name();
	for (auto* road : Owner().GetAllBelow<RiderBezierPath>(true)) road->GenerateMesh();
	for (auto* hill : Owner().GetAllBelow<Hillside>(true)) hill->Build();
}

}

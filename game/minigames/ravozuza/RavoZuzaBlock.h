#pragma once
#include "RavoZuzaConstants.h"
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RavoZuza
{

// A block of the slab. It is gone when a saw cuts it off, or when nothing joins it to the piece any more.
class RavoZuzaBlock : public Component
{
public:
	bool m_TouchesRoot = false; // a block of the piece is beside it
	bool m_IsDoomed = false;    // cut off with others, and about to crumble

	void Initialize(glm::ivec2 cell, bool touchesRoot, float delay); // whole, at this place of the slab; seen so many seconds later
	glm::ivec2 GridCoordinates() const { return m_GridCoordinates; }

	void ChangeMeshToRegular() { Show(*m_StandardBreakableMesh); }
	void ChangeMeshToOverlap() { Show(*m_OverlapBreakableMesh); } // a saw is about to bite

	void FlyOff(glm::vec2 way);
	void Crumble();

private:
	void Show(Mesh& mesh);

	Ref<Mesh> m_StandardBreakableMesh, m_PaleMesh, m_OverlapBreakableMesh;

	glm::ivec2 m_GridCoordinates{0};
	Ref<MeshFilter> m_MeshFilter;

	FIELDS(m_StandardBreakableMesh, m_PaleMesh, m_OverlapBreakableMesh)
};

}

/*
 * Mixes a mesh with its blend shapes into a kept copy, which is baked again only when the mesh's
 * version differs from the one last shown.
 */
#include "MeshBlend.h"
#include <fmt/format.h>

namespace Engine
{

REGISTER(MeshBlend)

void MeshBlend::SetPercentage(int shape, float percentage)
{
	if (!m_Mesh || shape < 0 || size_t(shape) >= m_Mesh->BlendShapes().size())
		throw std::out_of_range(fmt::format("{} has no blend shape {}", Name(), shape));
	m_Percentages.resize(m_Mesh->BlendShapes().size());
	m_Percentages[shape] = std::clamp(percentage, -100.f, 100.f);
	// A mesh's versions start at 1, so 0 makes the next MeshToDraw bake.
	m_ShownVersion = 0;
}

void MeshBlend::Bake(Mesh& into) const
{
	if (m_Mesh) m_Mesh->Bake(m_Percentages, into);
	else into.Clear();
}

const Mesh* MeshBlend::MeshToDraw() const
{
	if (!m_Mesh) return nullptr;
	if (m_ShownVersion != m_Mesh->Version()) Bake(m_Shown);
	m_ShownVersion = m_Mesh->Version();
	return &m_Shown;
}

}

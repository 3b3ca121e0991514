#pragma once
#include "MeshRenderer.h"

namespace Engine
{

// Holds a mesh and shows it somewhere between its own form and its blend shapes.
//
//     <MeshBlend m_Mesh="Shapes/didadavuro/Jelly" m_Percentages="50 -20"/><MeshRenderer m_Materials="Materials/Solid"/>
class MeshBlend : public Component, public IMeshSource
{
public:
	Mesh* SharedMesh() const { return m_Mesh; }
	void SetMesh(Mesh* mesh) { m_Mesh = mesh; m_ShownVersion = 0; }

	void SetPercentage(int shape, float percentage); // from -100 to 100
	void Bake(Mesh& into) const;                     // as it looks now, for a collider say

	const Mesh* MeshToDraw() const override;

private:
	Ref<Mesh> m_Mesh;
	std::vector<float> m_Percentages; // one a shape; those that are missing are 0
	mutable Mesh m_Shown;
	mutable uint32_t m_ShownVersion = 0; // of the mesh; 0 when it has to be made anew

	FIELDS(m_Mesh, m_Percentages)
};

}

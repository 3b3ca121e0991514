#pragma once
#include <Radaz.Curves/BezierPath.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::Rider
{

// A road along the curve on the same object: what is seen of it, and what wheels roll on.
class RiderBezierPath : public Component
{
public:
	void GenerateMesh();
	Mesh* PathMesh() const { return m_PathMesh; }

private:
	float m_PathWidth = 0.25f; // from the curve to each edge
	int m_LengthVerts = 99;    // samples along it

	Ref<Mesh> m_PathMesh;

	FIELDS(m_PathWidth, m_LengthVerts)
};

}

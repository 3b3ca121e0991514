/*
 * Samples the curve at even ratios and builds from the same samples both the visible strip and the
 * outline wheels collide with, so the two can't drift apart. Call GenerateMesh again after the
 * curve has changed, since nothing here follows it.
 */
#include "RiderBezierPath.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderBezierPath)

using Radaz::Curves::Space;

void RiderBezierPath::GenerateMesh()
{
	auto& path = Need<Radaz::Curves::BezierPath>();
	path.UpdateLength();
	path.PreCalculatePoints();
	const auto pointAt = [&](float ratio) { return path.GetPointOnPath(ratio, Space::Local); };
	// There must be at least two samples, as ratios are divided by this.
	const int last = m_LengthVerts - 1;
	const float length = path.Length();

	std::vector<glm::vec3> points;
	std::vector<glm::vec2> places, upperEdge, lowerEdge;
	std::vector<uint32_t> triangles;
	for (int i = 0; i <= last; ++i)
	{
		const float ratio = float(i) / float(last);
		const glm::vec3 centre = pointAt(ratio);
		// The last sample has no next one, so it takes its direction from the one before.
		const glm::vec3 way = i < last ? pointAt(float(i + 1) / float(last)) - centre : centre - pointAt(float(i - 1) / float(i));
		const glm::vec3 up = Normalized(glm::vec3(-way.y, way.x, 0)) * m_PathWidth;
		points.insert(points.end(), {centre, centre + up, centre - up});
		places.insert(places.end(), {{length * ratio, 0.5f}, {length * ratio, 1}, {length * ratio, 0}});
		upperEdge.push_back(centre + up);
		lowerEdge.push_back(centre - up);
		if (i == 0) continue;
		// Each sample adds centre, upper and lower point. For i = 1 these are 3, 4 and 5, joined
		// to 0, 1 and 2 by four triangles.
		const auto c = uint32_t(3 * i), l = c + 1, r = c + 2, pc = c - 3, pl = c - 2, pr = c - 1;
		triangles.insert(triangles.end(), {c, pc, l, pc, pl, l, c, r, pc, pc, r, pr});
	}
	m_PathMesh = Mesh::New("Road");
	m_PathMesh->SetPoints(std::move(points));
	m_PathMesh->SetPlaces(places);
	m_PathMesh->SetTriangles(std::move(triangles));
	Need<MeshFilter>().SetMesh(m_PathMesh);

	// The lower edge is appended backwards, so that the outline runs round the road without
	// crossing itself.
	upperEdge.insert(upperEdge.end(), lowerEdge.rbegin(), lowerEdge.rend());
	Need<PolygonCollider2D>().SetPoints(std::move(upperEdge));
}

}

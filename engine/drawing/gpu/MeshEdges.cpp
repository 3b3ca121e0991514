/*
 * Finds the faces of a mesh and the edges between them, taking corners at the same place as one
 * point. The constructor welds the points, pairs up the faces at each edge, judges whether the
 * whole is closed or turned, marks details and drops flat edges, and each step builds on those
 * before. Of keeps the result with the mesh until its version changes; Normals fills its list when
 * first asked.
 */
#include "MeshEdges.h"
#include <engine/core/Numbers.h>
#include <map>
#include <numeric>
#include <unordered_map>

namespace Engine
{

namespace
{

constexpr float SharpestBend = 0.82f; // cosine of 35 degrees

glm::vec3 NormalOf(const MeshEdges::Face& face)
{
	const float length = glm::length(face.normal);
	// A face without area keeps its zero normal, instead of being divided by 0.
	return length > 0 ? face.normal / length : face.normal;
}

}

const MeshEdges& MeshEdges::Of(const Mesh& mesh)
{
	std::shared_ptr<MeshEdges>& kept = mesh.KeptEdges();
	if (!kept || kept->version != mesh.Version()) kept = std::make_shared<MeshEdges>(mesh);
	return *kept;
}

MeshEdges::MeshEdges(const Mesh& mesh) : version(mesh.Version())
{
	std::vector<uint32_t> welded;
	Weld(mesh.Points(), welded);

	const auto& triangles = mesh.Triangles();
	const bool hasColors = mesh.Colors().size() == mesh.Points().size();
	std::unordered_map<uint64_t, size_t> edgeOf;
	double volume = 0;
	for (size_t i = 0; i + 2 < triangles.size(); i += 3)
	{
		const uint32_t* c = &triangles[i];
		const int face = int(faces.size());
		const glm::vec3 origin = mesh.Points()[c[0]], normal = glm::cross(mesh.Points()[c[1]] - origin, mesh.Points()[c[2]] - origin);
		// The normal keeps its length, twice the area. The last number places the face's plane: a
		// point whose product with the normal is larger lies in front.
		faces.push_back({{c[0], c[1], c[2]}, {welded[c[0]], welded[c[1]], welded[c[2]]}, normal, glm::dot(normal, origin)});
		// Adds up to six times the volume, positive if the faces run counter-clockwise seen from
		// outside; a cube of side 1 gives 6.
		volume += glm::dot(mesh.Points()[c[0]], glm::cross(mesh.Points()[c[1]], mesh.Points()[c[2]]));
		for (int side = 0; side < 3; ++side)
		{
			const uint32_t a = welded[c[side]], b = welded[c[(side + 1) % 3]];
			// Both ends were welded into one point, so there is no edge.
			if (a == b) continue;
			// The smaller number goes into the upper half, so 3 to 7 and 7 to 3 find the same
			// edge.
			const auto [found, isNew] = edgeOf.try_emplace(uint64_t(std::min(a, b)) << 32 | std::max(a, b), edges.size());
			if (isNew)
			{
				edges.push_back({a, b, {face, -1}, false, false, false});
				continue;
			}
			Edge& edge = edges[found->second];
			if (edge.faces[1] >= 0 || edge.a == a) isClosed = false; // three faces at an edge, or two that look different ways
			// A third face leaves the edge with its first two.
			if (edge.faces[1] >= 0) continue;
			edge.faces[1] = face;
			const auto colorOf = [&](int of) { return mesh.Colors()[faces[of].CornerAt(a)]; };
			// Faces of a cube meet at a right angle, which gives 0 and so a sharp edge.
			edge.isSharp = glm::dot(NormalOf(faces[edge.faces[0]]), NormalOf(faces[face])) < SharpestBend;
			edge.changesColor = hasColors && !(colorOf(edge.faces[0]) == colorOf(face));
		}
	}
	// An edge with a single face is a rim, and one rim is enough to make the mesh open.
	for (const Edge& edge : edges) isClosed &= edge.faces[1] >= 0;
	isTurned = volume < 0 && !mesh.IsSeenFromFront();
	isClosed |= mesh.IsSeenFromFront();
	FindDetails(mesh.Points());
	ForgetFlatEdges(mesh);
}

// Gives three normals for each face, in the order of its corners, so corner k of face f is at 3 *
// f + k.
const std::vector<glm::vec3>& MeshEdges::Normals() const
{
	if (!m_Normals.empty()) return m_Normals;
	std::vector<std::vector<uint32_t>> facesAt(points.size());
	std::vector<glm::vec3> normals;
	for (const Face& face : faces)
	{
		for (const uint32_t point : face.welded) facesAt[point].push_back(uint32_t(normals.size()));
		normals.push_back(NormalOf(face));
	}
	for (size_t face = 0; face < faces.size(); ++face)
		for (const uint32_t point : faces[face].welded)
		{
			glm::vec3 sum(0);
			// Only faces that bend little from this one count: at 20 degrees (0.94) they are
			// smoothed together, while at a cube's corner each face keeps its own normal.
			for (const uint32_t other : facesAt[point]) if (glm::dot(normals[other], normals[face]) >= SharpestBend) sum += normals[other];
			m_Normals.push_back(Normalized(sum));
		}
	return m_Normals;
}

// Points that are joined by edges belong to one thing. Those much smaller than the largest are details.
void MeshEdges::FindDetails(const std::vector<glm::vec3>& meshPoints)
{
	std::vector<uint32_t> leader(points.size());
	std::iota(leader.begin(), leader.end(), 0);
	// Follows the leaders up to the point that leads itself, and shortens the way for later calls.
	const auto thingOf = [&](uint32_t point)
	{
		while (leader[point] != point) point = leader[point] = leader[leader[point]];
		return point;
	};
	for (const Edge& edge : edges) leader[thingOf(edge.a)] = thingOf(edge.b);

	std::vector<Bounds> bounds(points.size());
	for (uint32_t i = 0; i < points.size(); ++i) bounds[thingOf(i)].Add(meshPoints[points[i]]);
	const auto sizeOf = [](const Bounds& thing) { return thing.IsEmpty() ? 0 : glm::length(thing.Size()); };
	float largest = 0;
	for (const Bounds& thing : bounds) largest = std::max(largest, sizeOf(thing));
	// Sizes are diagonals of bounds: if the largest is 2, things below 0.5 are details. This needs
	// the flat edges too, as they join points, so it runs before they are dropped.
	for (Edge& edge : edges) edge.isDetail = sizeOf(bounds[thingOf(edge.a)]) < largest / 4;
}

// Where a face is made of several triangles, the lines between them never show, unless the mesh is bent.
void MeshEdges::ForgetFlatEdges(const Mesh& mesh)
{
	const auto& pulls = mesh.Places(1);
	if (std::any_of(pulls.begin(), pulls.end(), [](glm::vec4 pull) { return pull != glm::vec4(0); })) return;
	std::erase_if(edges, [this](const Edge& edge)
	{
		// Rims and changes of colour stay even in a flat face. The limit allows a bend of about
		// 0.08 degrees.
		return edge.faces[1] >= 0 && !edge.changesColor && glm::dot(NormalOf(faces[edge.faces[0]]), NormalOf(faces[edge.faces[1]])) > 0.999999f;
	});
}

void MeshEdges::Weld(const std::vector<glm::vec3>& meshPoints, std::vector<uint32_t>& welded)
{
	struct LessPoint
	{
		bool operator()(const glm::vec3& a, const glm::vec3& b) const
		{
			return std::tie(a.x, a.y, a.z) < std::tie(b.x, b.y, b.z);
		}
	};
	std::map<glm::vec3, uint32_t, LessPoint> known;
	for (size_t i = 0; i < meshPoints.size(); ++i)
	{
		// Points that round to the same step of 1/16384 become one, such as 0.5 and 0.50001.
		// `points` keeps the number of the first of them, and `welded` tells for each mesh point
		// its place in `points`.
		const glm::vec3 rounded = glm::round(meshPoints[i] * 16384.f) / 16384.f + 0.f; // no negative zeros
		const auto [found, isNew] = known.try_emplace(rounded, uint32_t(points.size()));
		if (isNew) points.push_back(uint32_t(i));
		welded.push_back(found->second);
	}
}

}

// Solid bodies have hard edges: a pixel either belongs to them or not. So each frame thin strips are laid over the edges
// that show. Along the outline a strip fades from the body's colour to nothing; between two colours on the body it blends
// one into the other. That costs a fraction of drawing everything several times per pixel.
#include "MeshWriter.h"
#include <map>
#include <unordered_map>

namespace Engine
{

// Which faces meet at which edge of a mesh. Faces that only touch with equal points are neighbours too: bodies with flat
// colours have points of their own for each face.
struct MeshEdges
{
	struct Face
	{
		uint32_t corners[3]; // points of the mesh
		uint32_t welded[3];

		uint32_t CornerAt(uint32_t point) const { return corners[welded[0] == point ? 0 : welded[1] == point ? 1 : 2]; }
	};

	struct Edge
	{
		uint32_t a, b;      // welded points
		int faces[2];       // the second may be missing: -1
		bool changesColor;
	};

	std::vector<uint32_t> points; // welded, each by the first of the mesh that lies there
	std::vector<Face> faces;
	std::vector<Edge> edges;
	uint32_t version = 0;
};

namespace
{

// Of a strip, in pixels: how far it reaches into the face and beyond the edge, and how far it lies in front of the body, so
// as not to sink into it.
struct Width
{
	float inside, outside, nearer;
};
constexpr Width Outline{0.5f, 1, 0};
constexpr Width FadedOutline{0, 1, 0}; // what lies on a half-transparent body would show twice
constexpr Width Border{0.5f, 0.5f, 1};

std::shared_ptr<MeshEdges> EdgesOf(const Mesh& mesh)
{
	auto edges = std::make_shared<MeshEdges>();
	edges->version = mesh.Version();
	const auto& points = mesh.Points();

	struct LessPoint
	{
		bool operator()(const glm::vec3& a, const glm::vec3& b) const
		{
			return std::tie(a.x, a.y, a.z) < std::tie(b.x, b.y, b.z);
		}
	};
	std::map<glm::vec3, uint32_t, LessPoint> known;
	std::vector<uint32_t> welded(points.size());
	for (size_t i = 0; i < points.size(); ++i)
	{
		const glm::vec3 rounded = glm::round(points[i] * 16384.f) / 16384.f + 0.f; // no negative zeros
		const auto [found, isNew] = known.try_emplace(rounded, uint32_t(edges->points.size()));
		if (isNew) edges->points.push_back(uint32_t(i));
		welded[i] = found->second;
	}

	const auto& triangles = mesh.Triangles();
	const bool hasColors = mesh.Colors().size() == points.size();
	std::unordered_map<uint64_t, size_t> edgeOf;
	for (size_t i = 0; i + 2 < triangles.size(); i += 3)
	{
		const uint32_t* c = &triangles[i];
		const int face = int(edges->faces.size());
		edges->faces.push_back({{c[0], c[1], c[2]}, {welded[c[0]], welded[c[1]], welded[c[2]]}});
		for (int side = 0; side < 3; ++side)
		{
			const uint32_t a = welded[c[side]], b = welded[c[(side + 1) % 3]];
			if (a == b) continue;
			const auto [found, isNew] = edgeOf.try_emplace(uint64_t(std::min(a, b)) << 32 | std::max(a, b), edges->edges.size());
			if (isNew) edges->edges.push_back({a, b, {face, -1}, false});
			else if (auto& edge = edges->edges[found->second]; edge.faces[1] < 0)
			{
				edge.faces[1] = face;
				const auto colorOf = [&](int of) { return mesh.Colors()[edges->faces[of].CornerAt(a)]; };
				edge.changesColor = hasColors && !(colorOf(edge.faces[0]) == colorOf(face));
			}
		}
	}
	return edges;
}

}

void MeshWriter::WriteSoftEdges(const DrawnMesh& drawn)
{
	const Mesh& mesh = *drawn.mesh;
	std::shared_ptr<MeshEdges>& kept = mesh.KeptEdges();
	if (!kept || kept->version != mesh.Version()) kept = EdgesOf(mesh);
	const MeshEdges& edges = *kept;

	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	const bool isFaded = look.IsFaded();
	uint8_t firstLayer = 0;
	Brush brush = BrushOf(look, firstLayer);
	brush.ink = Ink::Blended;

	// The corners as they are drawn, for their colours.
	const auto firstVertex = m_Plan.vertices.size();
	WriteVertices(drawn, look, firstLayer);
	const std::vector<Vertex> corners(m_Plan.vertices.begin() + long(firstVertex), m_Plan.vertices.end());
	m_Plan.vertices.resize(firstVertex);

	std::vector<glm::vec3> points(edges.points.size());
	for (size_t i = 0; i < points.size(); ++i) points[i] = corners[edges.points[i]].position;
	const bool isMirrored = glm::determinant(glm::mat3(drawn.placed)) < 0;
	std::vector<bool> isSeen(edges.faces.size());
	for (size_t i = 0; i < isSeen.size(); ++i)
	{
		const auto& face = edges.faces[i];
		const glm::vec3 a = corners[face.corners[0]].position, b = corners[face.corners[1]].position, c = corners[face.corners[2]].position;
		isSeen[i] = m_Eye.Sees(a, glm::cross(b - a, c - a) * (isMirrored ? -1.f : 1.f));
	}

	// Away from a face, across an edge, in the plane of the picture.
	const auto across = [&](const MeshEdges::Edge& edge, int face)
	{
		const glm::vec3 a = points[edge.a], b = points[edge.b];
		const glm::vec3 view = m_Eye.isPerspective ? (a + b) * 0.5f - m_Eye.position : m_Eye.forward;
		const glm::vec3 out = glm::cross(b - a, view);
		const float length = glm::length(out);
		if (length < 1e-12f) return glm::vec3(0);
		const auto& of = edges.faces[face].corners;
		const glm::vec3 middle = (corners[of[0]].position + corners[of[1]].position + corners[of[2]].position) / 3.f;
		return out / (glm::dot(out, middle - a) > 0 ? -length : length);
	};

	// Strips that follow each other along the outline share their outer corners, or there would be gaps.
	struct Strip
	{
		const MeshEdges::Edge* edge;
		int face;
		glm::vec3 out;
	};
	std::vector<Strip> outline;
	std::vector<glm::vec3> outAt(points.size(), glm::vec3(0));
	const auto addStrip = [&](const MeshEdges::Edge& edge, int from, int to, glm::vec3 outA, glm::vec3 outB, Width width)
	{
		const auto first = uint32_t(m_Plan.vertices.size());
		for (const auto& [at, out] : {std::pair(edge.a, outA), std::pair(edge.b, outB)})
		{
			const glm::vec3 point = points[at];
			const float pixel = 1 / m_Eye.PixelsPerUnitAt(point);
			const glm::vec3 view = m_Eye.isPerspective ? glm::normalize(point - m_Eye.position) : m_Eye.forward;
			Vertex inner = corners[edges.faces[from].CornerAt(at)], outer = inner;
			if (to >= 0) outer = corners[edges.faces[to].CornerAt(at)];
			else outer.fill = outer.tint = glm::u8vec4(0);
			inner.position = point + (out * -width.inside - view * width.nearer) * pixel;
			outer.position = point + (out * width.outside - view * width.nearer) * pixel;
			m_Plan.vertices.push_back(inner);
			m_Plan.vertices.push_back(outer);
		}
		static constexpr uint32_t Quad[6] = {0, 1, 3, 0, 3, 2};
		m_Plan.AddIndices(brush, Quad, 6, first);
	};

	for (const auto& edge : edges.edges)
	{
		const bool seesFirst = isSeen[edge.faces[0]], seesSecond = edge.faces[1] >= 0 && isSeen[edge.faces[1]];
		if (seesFirst && seesSecond && edge.changesColor && !isFaded)
		{
			const glm::vec3 out = across(edge, edge.faces[0]);
			addStrip(edge, edge.faces[0], edge.faces[1], out, out, Border);
		}
		if (seesFirst == seesSecond && edge.faces[1] >= 0) continue;
		const int face = seesSecond ? edge.faces[1] : edge.faces[0];
		const glm::vec3 out = across(edge, face);
		outline.push_back({&edge, face, out});
		outAt[edge.a] += out;
		outAt[edge.b] += out;
	}
	for (const Strip& strip : outline)
	{
		const auto mitred = [&](uint32_t point)
		{
			const float reach = glm::dot(outAt[point], strip.out);
			return reach > 0.3f ? outAt[point] / reach : strip.out; // at sharp corners it would reach too far
		};
		addStrip(*strip.edge, strip.face, -1, mitred(strip.edge->a), mitred(strip.edge->b), isFaded ? FadedOutline : Outline);
	}
}

}

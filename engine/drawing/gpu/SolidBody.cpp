#include "SolidBody.h"
#include "MeshEdges.h"
#include <engine/core/Numbers.h>

namespace Engine
{

// Of a strip, in pixels: how far it reaches into the face and beyond the edge, and how far it lies in front of the body, so
// as not to sink into it.
struct SolidBody::Width
{
	float inside, outside, nearer;
};

struct SolidBody::Strip
{
	const MeshEdges::Edge* edge;
	int from;              // the face that gives the inner colour
	int to;                // and the outer one; -1: fades to nothing
	glm::vec3 outA, outB;  // outwards at the edge's ends
};

SolidBody::SolidBody(FramePlan& plan, const DrawnMesh& drawn, const Eye& eye, float time)
	: m_Plan(plan), m_Eye(eye), m_Edges(MeshEdges::Of(*drawn.mesh)), m_HasBorders(!MaterialLook::Of(*drawn.material).IsFaded())
{
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	uint8_t firstLayer = 0;
	m_Brush = BrushOf(plan, look, time, firstLayer);
	AddVertices(m_Corners, drawn, look, firstLayer);

	const float volume = glm::determinant(glm::mat3(drawn.placed));
	m_Scale = std::cbrt(std::abs(volume));
	m_IsTurned = (volume < 0) != (m_Edges.isClosed && m_Edges.isTurned);
	FindSeenFaces();
}

void SolidBody::FindSeenFaces()
{
	m_IsSeen.clear();
	m_IsSeen.reserve(m_Edges.faces.size());
	for (const auto& face : m_Edges.faces)
	{
		const glm::vec3 a = m_Corners[face.corners[0]].position, b = m_Corners[face.corners[1]].position, c = m_Corners[face.corners[2]].position;
		const glm::vec3 normal = glm::cross(b - a, c - a);
		m_IsSeen.push_back(m_Eye.Sees(a, m_IsTurned ? -normal : normal));
	}
}

void SolidBody::WriteFaded()
{
	WriteFaces(Ink::DepthOnly);
	WriteFaces(Ink::Blended);
	WriteEdges();
}

SolidBody SolidBody::Hull(float width, glm::vec4 color, float order, uint32_t group) const
{
	std::vector<glm::vec3> normals(m_Edges.points.size(), glm::vec3(0));
	for (const auto& face : m_Edges.faces)
	{
		const glm::vec3 a = m_Corners[face.corners[0]].position, b = m_Corners[face.corners[1]].position, c = m_Corners[face.corners[2]].position;
		const glm::vec3 normal = glm::cross(b - a, c - a) * (m_IsTurned ? -1.f : 1.f);
		for (const uint32_t point : face.welded) normals[point] += normal;
	}
	SolidBody hull(*this);
	for (const auto& face : m_Edges.faces)
		for (int i = 0; i < 3; ++i)
		{
			Vertex& corner = hull.m_Corners[face.corners[i]];
			corner.position = m_Corners[face.corners[i]].position + Normalized(normals[face.welded[i]]) * width * m_Scale;
			corner.order = order;
			corner.SetFill({glm::vec3(color) * color.a, color.a});
			corner.tint = glm::u8vec4(0);
		}
	hull.FindSeenFaces();
	hull.m_HasBorders = false;
	hull.m_Brush.group = group;
	return hull;
}

glm::vec3 SolidBody::FarthestPoint() const
{
	const auto isNearer = [&](const Vertex& a, const Vertex& b) { return m_Eye.DistanceTo(a.position) < m_Eye.DistanceTo(b.position); };
	return std::max_element(m_Corners.begin(), m_Corners.end(), isNearer)->position;
}

// Of closed bodies, and for halos, the faces that look at the viewer are enough.
void SolidBody::WriteFaces(Ink ink)
{
	Brush brush = m_Brush;
	brush.ink = ink;
	const auto first = uint32_t(m_Plan.vertices.size());
	m_Plan.vertices.insert(m_Plan.vertices.end(), m_Corners.begin(), m_Corners.end());
	m_Plan.BeginCall(brush);
	for (size_t i = 0; i < m_IsSeen.size(); ++i)
		if (m_IsSeen[i] || (!m_Edges.isClosed && ink != Ink::Once)) m_Plan.AddIndices(m_Edges.faces[i].corners, 3, first);
}

// Away from a face, across one of its edges, in the plane of the picture.
glm::vec3 SolidBody::Across(uint32_t from, uint32_t to, int face) const
{
	const glm::vec3 a = m_Corners[m_Edges.points[from]].position, b = m_Corners[m_Edges.points[to]].position;
	const glm::vec3 view = m_Eye.isPerspective ? (a + b) * 0.5f - m_Eye.position : m_Eye.forward;
	const glm::vec3 out = glm::cross(b - a, view);
	const float length = glm::length(out);
	if (length < 1e-12f) return glm::vec3(0);
	const auto& corners = m_Edges.faces[face].corners;
	const glm::vec3 middle = (m_Corners[corners[0]].position + m_Corners[corners[1]].position + m_Corners[corners[2]].position) / 3.f;
	return out / (glm::dot(out, middle - a) > 0 ? -length : length);
}

void SolidBody::AddStrip(const Strip& strip, const Width& width)
{
	const auto first = uint32_t(m_Plan.vertices.size());
	for (const auto& [at, out] : {std::pair(strip.edge->a, strip.outA), std::pair(strip.edge->b, strip.outB)})
	{
		const glm::vec3 point = m_Corners[m_Edges.points[at]].position;
		const float pixel = 1 / m_Eye.PixelsPerUnitAt(point);
		const glm::vec3 toEye = m_Eye.isPerspective ? glm::normalize(m_Eye.position - point) : -m_Eye.forward;
		const glm::vec3 moved = point + toEye * width.nearer * pixel;
		Vertex inner = m_Corners[m_Edges.faces[strip.from].CornerAt(at)], outer = inner;
		if (strip.to >= 0) outer = m_Corners[m_Edges.faces[strip.to].CornerAt(at)];
		else outer.fill = outer.tint = glm::u8vec4(0);
		inner.position = moved - out * width.inside * pixel;
		outer.position = moved + out * width.outside * pixel;
		m_Plan.vertices.push_back(inner);
		m_Plan.vertices.push_back(outer);
	}
	static constexpr uint32_t Quad[6] = {0, 1, 3, 0, 3, 2};
	m_Plan.AddIndices(Quad, 6, first);
}

void SolidBody::WriteEdges(Ink ink)
{
	constexpr Width Outline{0.5f, 1, 1};
	constexpr Width FadedOutline{0, 1, 0}; // what lies on a half-transparent body would show twice
	constexpr Width Border{0.5f, 0.5f, 1};

	Brush brush = m_Brush;
	brush.ink = ink;
	m_Plan.BeginCall(brush);
	std::vector<Strip> outline;
	std::vector<glm::vec3> outAt(m_Edges.points.size(), glm::vec3(0));
	for (const auto& edge : m_Edges.edges)
	{
		const bool hasSecond = edge.faces[1] >= 0, seesFirst = m_IsSeen[edge.faces[0]], seesSecond = hasSecond && m_IsSeen[edge.faces[1]];
		const bool isBorder = seesFirst && seesSecond && edge.changesColor && m_HasBorders, isOutline = !hasSecond || seesFirst != seesSecond;
		if (!isBorder && !isOutline) continue;
		const int face = seesFirst || !hasSecond ? 0 : 1;
		const glm::vec3 out = Across(edge.a, edge.b, edge.faces[face]);
		if (isBorder) AddStrip({&edge, edge.faces[0], edge.faces[1], out, out}, Border);
		if (!isOutline) continue;
		outline.push_back({&edge, edge.faces[face], -1, out, out});
		outAt[edge.a] += out;
		outAt[edge.b] += out;
	}
	for (Strip& strip : outline)
	{
		// Strips that follow each other share their outer corners, or there would be gaps; but sharp ones would reach too far.
		const auto join = [&](glm::vec3& out, uint32_t point)
		{
			if (const float reach = glm::dot(outAt[point], out); reach > 0.3f) out = outAt[point] / reach;
		};
		join(strip.outA, strip.edge->a);
		join(strip.outB, strip.edge->b);
		AddStrip(strip, m_HasBorders ? Outline : FadedOutline);
	}
}

}

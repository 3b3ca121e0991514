/*
 * Holds the points of a mesh and the lists that run alongside them, such as colours and normals.
 * These may be empty, which means that the mesh has none; Append keeps them in step when meshes
 * are joined, and Copied and Bake build on it. Bounds and leaner are tied to m_Version: when it
 * differs, the bounds are computed anew and the leaner no longer count.
 */
#include "Mesh.h"
#include <engine/core/Numbers.h>

namespace Engine
{

namespace
{

// Joins two lists of which one or both may be missing.
template <class T>
void Join(std::vector<T>& to, size_t toPoints, const std::vector<T>& from, size_t fromPoints, const T& usual)
{
	// Two missing lists stay missing. If only one is there, the other's points get the usual
	// value: 3 points without colours and 2 with them become 3 white ones and the 2.
	if (to.empty() && from.empty()) return;
	to.resize(toPoints, usual);
	to.insert(to.end(), from.begin(), from.end());
	to.resize(toPoints + fromPoints, usual);
}

// Indices move on by the points already there: with 4 of them, 0 1 2 becomes 4 5 6.
void JoinTriangles(std::vector<uint32_t>& to, const std::vector<uint32_t>& from, size_t firstPoint)
{
	to.reserve(to.size() + from.size());
	for (const uint32_t point : from) to.push_back(uint32_t(firstPoint + point));
}

}

Mesh::Mesh() = default;
Mesh::~Mesh() = default;

Mesh* Mesh::New(std::string name)
{
	auto made = std::make_unique<Mesh>();
	made->SetName(std::move(name));
	return Resources::Add(std::move(made));
}

Mesh* Mesh::NewQuad(const Rectangle& place, const Rectangle& picture)
{
	Mesh* quad = New("Quad");
	// From the lower left corner clockwise; the places in the picture go in the same order.
	quad->SetPoints({{place.x, place.y, 0}, {place.x, place.Top(), 0}, {place.Right(), place.Top(), 0}, {place.Right(), place.y, 0}});
	quad->SetPlaces(std::vector<glm::vec2>{{picture.x, picture.y}, {picture.x, picture.Top()}, {picture.Right(), picture.Top()},
		{picture.Right(), picture.y}});
	quad->SetTriangles({0, 1, 2, 0, 2, 3});
	return quad;
}

Mesh* Mesh::Copied() const
{
	Mesh* copy = New(Name());
	copy->Append(*this);
	copy->m_BlendShapes = m_BlendShapes;
	// Last of all, because AddLeaner notes the version and a later change would make them void.
	for (const Leaner& leaner : LeanerOnes()) copy->AddLeaner(leaner);
	return copy;
}

void Mesh::Bake(const std::vector<float>& percentages, Mesh& into) const
{
	// This empties the target before it is filled, so it can't be the mesh itself.
	into.Clear();
	into.Append(*this);
	for (size_t shape = 0; shape < std::min(percentages.size(), m_BlendShapes.size()); ++shape)
	{
		const BlendShape& moves = m_BlendShapes[shape];
		// Shapes add up on the unmoved points: 50 percent of a move by 4 adds 2.
		const float share = percentages[shape] / 100;
		for (size_t i = 0; share != 0 && i < std::min(moves.size(), into.m_Points.size()); ++i) into.m_Points[i] += moves[i] * share;
	}
	// Moved points tilt the faces, so the old normals no longer fit.
	if (!m_Normals.empty()) into.RecalculateNormals();
}

void Mesh::AddBlendShape(BlendShape moves)
{
	m_BlendShapes.push_back(std::move(moves));
	Change();
}

void Mesh::SetPoints(std::vector<glm::vec3> points)
{
	m_Points = std::move(points);
	Change();
}

void Mesh::SetTriangles(std::vector<uint32_t> triangles)
{
	m_Triangles = std::move(triangles);
	Change();
}

void Mesh::SetColors(std::vector<Color> colors)
{
	m_Colors = std::move(colors);
	Change();
}

void Mesh::SetColor(Color color)
{
	// One for each point there is now, so the points have to be set first.
	m_Colors.assign(m_Points.size(), color);
	Change();
}

void Mesh::SetPlaces(std::vector<glm::vec4> places, int channel)
{
	m_Places.at(channel) = std::move(places);
	Change();
}

void Mesh::SetPlaces(const std::vector<glm::vec2>& places, int channel)
{
	std::vector<glm::vec4>& wide = m_Places.at(channel);
	wide.clear();
	wide.reserve(places.size());
	for (const glm::vec2 place : places) wide.emplace_back(place, 0, 0);
	Change();
}

void Mesh::SetLetterEdges(std::vector<float> edges)
{
	m_LetterEdges = std::move(edges);
	Change();
}

void Mesh::SetSolidTriangles(std::vector<uint32_t> triangles)
{
	m_SolidTriangles = std::move(triangles);
	Change();
}

void Mesh::Clear()
{
	m_Points.clear();
	m_Triangles.clear();
	m_Colors.clear();
	m_Normals.clear();
	for (auto& places : m_Places) places.clear();
	m_LetterEdges.clear();
	m_SolidTriangles.clear();
	m_BlendShapes.clear();
	m_IsSeenFromFront = false;
	m_Leaner.clear();
	Change();
}

void Mesh::AddLeaner(Leaner leaner)
{
	m_Leaner.push_back(std::move(leaner));
	m_LeanerVersion = m_Version;
}

const std::vector<Mesh::Leaner>& Mesh::LeanerOnes() const
{
	static const std::vector<Leaner> s_None;
	return m_LeanerVersion == m_Version ? m_Leaner : s_None;
}

Mesh::Lists Mesh::Rewrite()
{
	Clear();
	return {m_Points, m_Triangles, m_Colors, m_Places.front(), m_LetterEdges};
}

void Mesh::Append(const Mesh& other, const glm::mat4& placed)
{
	const size_t before = m_Points.size(), added = other.m_Points.size();
	// Has to come before the triangles are joined: a mesh without any takes over the other's
	// answer, and otherwise both must agree.
	m_IsSeenFromFront = other.m_IsSeenFromFront && (m_IsSeenFromFront || m_Triangles.empty());
	Join(m_Colors, before, other.m_Colors, added, Color::White);
	Join(m_LetterEdges, before, other.m_LetterEdges, added, 0.f);
	for (int channel = 0; channel < Channels; ++channel)
		Join(m_Places[channel], before, other.m_Places[channel], added, glm::vec4(0));

	// Normals turn by the inverse transpose, or uneven scaling would tilt them off their faces: at
	// twice the width, (1, 1, 0) becomes (0.5, 1, 0) before it is normalized.
	const glm::mat3 turned = glm::transpose(glm::inverse(glm::mat3(placed)));
	std::vector<glm::vec3> normals = other.m_Normals;
	for (glm::vec3& normal : normals) normal = Normalized(turned * normal);
	Join(m_Normals, before, normals, added, glm::vec3(0));

	m_Points.reserve(before + added);
	for (const glm::vec3 point : other.m_Points) m_Points.emplace_back(placed * glm::vec4(point, 1));
	JoinTriangles(m_Triangles, other.m_Triangles, before);
	JoinTriangles(m_SolidTriangles, other.m_SolidTriangles, before);
	Change();
}

void Mesh::RecalculateNormals()
{
	m_Normals.assign(m_Points.size(), glm::vec3(0));
	// One or two indices left over at the end are ignored.
	for (size_t i = 0; i + 2 < m_Triangles.size(); i += 3)
	{
		const uint32_t a = m_Triangles[i], b = m_Triangles[i + 1], c = m_Triangles[i + 2];
		const glm::vec3 normal = glm::cross(m_Points[b] - m_Points[a], m_Points[c] - m_Points[a]); // longer for larger faces
		m_Normals[a] += normal;
		m_Normals[b] += normal;
		m_Normals[c] += normal;
	}
	for (glm::vec3& normal : m_Normals) normal = Normalized(normal);
	Change();
}

const Bounds& Mesh::GetBounds() const
{
	if (m_BoundsVersion == m_Version) return m_Bounds;
	m_BoundsVersion = m_Version;
	m_Bounds = {};
	for (const glm::vec3 point : m_Points) m_Bounds.Add(point);
	return m_Bounds;
}

}

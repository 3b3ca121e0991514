/*
 * Cuts an outline into triangles and builds the visible mesh, the collider, the hit test and
 * random points from them. Refresh keeps the order: Triangulate stores the indices and the
 * projected points, then CreateMesh reads the indices. Vertices are local, while the projected
 * points are in world space as of the last Triangulate. IsInside converts the corners anew at each
 * call, so it follows a moving object; the member GetRandomPoint uses the stored points and
 * doesn't.
 */
#include "Polygon.h"
#include <cmath>
#include <engine/core/GlobalRandom.h>
#include <limits>

namespace Radaz::Mathematics
{

REGISTER(Polygon)

float Polygon::ComputeArea(const std::vector<glm::vec2>& vertices)
{
	// Sums the cross products of neighbouring points, which is twice the area. The square (0, 0),
	// (1, 0), (1, 1), (0, 1) adds up to 2 and gives 1; run the other way round it gives -1.
	float area = 0;
	for (size_t i = 0; i < vertices.size(); ++i)
	{
		const glm::vec2 previous = vertices[i ? i - 1 : vertices.size() - 1];
		area += previous.x * vertices[i].y - vertices[i].x * previous.y;
	}
	return area / 2;
}

// Whether the corner at v can be cut off: it points outwards, and no other point lies in it.
bool Polygon::Snip(const std::vector<glm::vec2>& vertices, int u, int v, int w, int n, const std::vector<int>& vertexArray)
{
	const glm::vec2 a = vertices[vertexArray[u]], b = vertices[vertexArray[v]], c = vertices[vertexArray[w]];
	// Twice the signed area of the corner. Below the smallest positive float means zero or less,
	// so straight and inward corners are refused.
	if ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x) < std::numeric_limits<float>::denorm_min()) return false;
	for (int p = 0; p < n; ++p)
		if (p != u && p != v && p != w && Triangle::IsInside(a, b, c, vertices[vertexArray[p]])) return false;
	return true;
}

// Cuts off one corner after the other.
Polygon::Indices Polygon::Triangulate(const std::vector<glm::vec2>& vertices)
{
	int left = int(vertices.size());
	if (left < 3) return {};
	std::vector<int> order(left);
	const bool isCounterClockwise = ComputeArea(vertices) > 0;
	// A clockwise outline is numbered from its end, because Snip takes corners to run
	// counter-clockwise.
	for (int i = 0; i < left; ++i) order[i] = isCounterClockwise ? i : left - 1 - i;

	std::vector<int> result;
	for (int v = left - 1, attempts = 2 * left; left > 2;)
	{
		// Two rounds without a cut mean that no corner will ever come off, so it gives up instead
		// of looping forever.
		if (attempts-- <= 0) return {};
		const int u = v >= left ? 0 : v;
		v = u + 1 >= left ? 0 : u + 1;
		const int w = v + 1 >= left ? 0 : v + 1;
		if (!Snip(vertices, u, v, w, left, order)) continue;
		result.insert(result.end(), {order[u], order[v], order[w]});
		// v now names the point behind the one removed, and the search goes on from there. If the
		// last one was removed, v equals the new count and wraps to 0 above.
		order.erase(order.begin() + v);
		attempts = 2 * --left;
	}
	// This turns each triangle clockwise, whichever way the outline ran.
	std::reverse(result.begin(), result.end());
	return result;
}

glm::vec2 Polygon::GetRandomPoint(const std::vector<glm::vec2>& vertices, const Indices& indices)
{
	if (!indices) return glm::vec2(std::numeric_limits<float>::quiet_NaN());
	// The triangle is picked by its number, not weighted by area. Times three gives its first
	// index: triangle 2 begins at index 6.
	const int k = GlobalRandom::Range(0, int(indices->size() / 3)) * 3;
	return Triangle::GetRandomPoint(vertices[(*indices)[k]], vertices[(*indices)[k + 1]], vertices[(*indices)[k + 2]]);
}

std::vector<glm::vec3> Polygon::GenerateUnitCircle(int verticesCount)
{
	std::vector<glm::vec3> vertices;
	for (int i = 0; i < verticesCount; ++i)
	{
		// Three points stand at 0, 120 and 240 degrees, which is the outline a new Polygon starts
		// with.
		const float angle = 6.2831853f / verticesCount * i;
		vertices.emplace_back(std::cos(angle), std::sin(angle), 0);
	}
	return vertices;
}

void Polygon::ProjectVertices()
{
	_projectedVertices.clear();
	for (const glm::vec3& vertice : Vertices) _projectedVertices.push_back(ToVector2(ToWorldSpaceVertice(vertice)));
}

void Polygon::Triangulate()
{
	ProjectVertices();
	// The local x-y outline is cut, not the projected one. Both lists have the same order, so the
	// indices fit either.
	_triangulationIndices = Triangulate(std::vector<glm::vec2>(Vertices.begin(), Vertices.end()));
}

std::vector<glm::vec4> Polygon::PlacesInPicture() const
{
	Bounds box;
	for (const glm::vec3& vertice : Vertices) box.Add(vertice);
	const glm::vec3 size = box.Size();
	// Unstretched, both axes are divided by the shorter side: on a 4 by 2 outline u runs from 0 to
	// 2 and v from 0 to 1.
	const glm::vec2 whole = StretchUV ? glm::vec2(size) : glm::vec2(std::min(size.x, size.y));
	std::vector<glm::vec4> places;
	for (const glm::vec3& vertice : Vertices)
	{
		const glm::vec2 place = glm::vec2(vertice - box.min) / whole;
		places.emplace_back(InvertU ? 1 - place.x : place.x, InvertV ? 1 - place.y : place.y, 0, 0);
	}
	return places;
}

void Polygon::CreateMesh()
{
	auto* filter = Get<MeshFilter>();
	// Leaving here keeps the mesh and collider of the last outline that worked.
	if (!IsValid() || !filter) return;
	if (!m_Mesh) m_Mesh = Mesh::New(Owner().Name());
	m_Mesh->Clear();
	m_Mesh->SetPoints(Vertices);
	m_Mesh->SetPlaces(PlacesInPicture());
	m_Mesh->SetTriangles({_triangulationIndices->begin(), _triangulationIndices->end()});
	m_Mesh->RecalculateNormals();
	filter->SetMesh(m_Mesh);
	CreateCollider(*m_Mesh);
	if (auto* renderer = Get<Renderer>()) renderer->SetEnabled(_render);
}

void Polygon::CreateCollider(Mesh& mesh)
{
	auto* collider = Get<MeshCollider3D>();
	if (!collider) return;
	if (UseColliderDepth)
	{
		// The prism needs a mesh of its own, or the visible one would be overwritten.
		if (!m_ColliderMesh) m_ColliderMesh = Mesh::New(GetMeshColliderName());
		WritePrism(*m_ColliderMesh);
	}
	collider->SetMesh(UseColliderDepth ? m_ColliderMesh.Get() : &mesh);
}

// The outline twice, one behind the other, and a wall of two triangles along each edge.
void Polygon::WritePrism(Mesh& mesh) const
{
	std::vector<glm::vec3> points;
	for (const float depth : {-ColliderDepth / 2, ColliderDepth / 2})
		for (const glm::vec3& vertice : Vertices) points.push_back(vertice + glm::vec3(0, 0, depth));

	const uint32_t n = uint32_t(Vertices.size());
	std::vector<uint32_t> triangles(_triangulationIndices->begin(), _triangulationIndices->end());
	// The second face takes the same triangles backwards, so that it looks the opposite way. Its
	// points are numbered from n on.
	for (auto corner = _triangulationIndices->rbegin(); corner != _triangulationIndices->rend(); ++corner) triangles.push_back(uint32_t(*corner) + n);
	for (uint32_t i = 0; i < n; ++i)
	{
		// The last edge leads back to the first point: with n = 4 and i = 3, j is 0 and the wall
		// is 3, 7, 4 and 3, 4, 0.
		const uint32_t j = (i + 1) % n;
		triangles.insert(triangles.end(), {i, n + i, n + j, i, n + j, j});
	}
	mesh.Clear();
	mesh.SetPoints(std::move(points));
	mesh.SetTriangles(std::move(triangles));
	mesh.RecalculateNormals();
}

void Polygon::OnDestroy()
{
	Destroy(m_Mesh);
	Destroy(m_ColliderMesh);
}

void Polygon::Refresh()
{
	Triangulate();
	CreateMesh();
}

void Polygon::SetRender(bool render)
{
	if (render && !_render) Refresh();
	// This has to follow Refresh, which still sees the old _render and switches the renderer off.
	if (auto* renderer = Get<Renderer>()) renderer->SetEnabled(render);
	_render = render;
}

float Polygon::Length() const
{
	float length = 0;
	for (int i = 1; i < int(Vertices.size()); ++i) length += glm::distance(ToWorldSpaceVertice(i - 1), ToWorldSpaceVertice(i));
	return length;
}

void Polygon::SetVertice(int index, glm::vec2 vertice)
{
	// An index out of range is ignored. The triangles and meshes stay as they are until Refresh.
	if (index >= 0 && index < int(Vertices.size())) Vertices[index] = {vertice, 0};
}

std::vector<glm::vec3> Polygon::GetWorldSpaceVertices() const
{
	std::vector<glm::vec3> vertices;
	for (const glm::vec3& vertice : Vertices) vertices.push_back(ToWorldSpaceVertice(vertice));
	return vertices;
}

// The triangulation lists corners backwards, so they are taken from the last to the first.
bool Polygon::IsInside(glm::vec3 position) const
{
	if (!IsValid()) return false;
	const auto corner = [&](int i) { return ToVector2(ToWorldSpaceVertice((*_triangulationIndices)[i])); };
	for (int k = 0; k < int(_triangulationIndices->size()); k += 3)
		if (Triangle::IsInside(corner(k + 2), corner(k + 1), corner(k), ToVector2(position))) return true;
	return false;
}

}

/*
 * Builds the meshes of a road and the earth below it from the points of the road's path. Build
 * first thins the path into m_Road, which the layers, end caps and finds all rely on, so it has to
 * come before them. It appends to m_Road and turns the finds' offsets into places, so it should
 * run once for each object.
 */
#include "Hillside.h"
#include "PaintedRoad.h"
#include <engine/core/Numbers.h>
#include <engine/drawing/FlatShapes.h>

namespace RadazTrovapark::Rider
{

REGISTER(Hillside)

namespace
{

constexpr float Pixel = 0.025f;                   // how large one is in the usual window
constexpr float Depths[]{0, 2.3f, 5.75f};         // of the layers below the road
constexpr float Bottom = -34;                     // below all that is ever seen
constexpr float CliffStep = 0.8f;
constexpr float MostShift = 7, Edge = 2.5f;       // of what lies in the earth
constexpr float Seam = 0.04f;                     // neighbours overlap, or the sky would shine through

// How far a cliff stands out, so deep below the road.
float Bulge(float depth) { return 0.22f * (1 - std::cos(depth * 0.85f)) + 0.14f * (1 - std::cos(depth * 0.37f)); }

}

void Hillside::Build()
{
	const auto& points = Need<RiderBezierPath>().PathMesh()->Points();
	Need<MeshFilter>().SetMesh(PaintedRoad(points));
	const size_t last = points.size() - 3; // three stand side by side, its middle first
	// Every second middle point is enough for the earth. With 15 points these are 0 and 6, and the
	// last one, 12, is added below so that the earth reaches the road's end.
	for (size_t i = 0; i < last; i += 6) m_Road.emplace_back(points[i]);
	m_Road.emplace_back(points[last]);

	FlatShapes shapes(Pixel);
	// Depths has three entries, so there can be no more than three colours.
	for (size_t i = 0; i < m_Colors.size(); ++i) shapes.Fill(Layer(Depths[i]), m_Colors[i]);
	Mesh* mesh = Mesh::New("Earth");
	shapes.WriteTo(*mesh);
	m_Earth->SetMesh(mesh);
	m_Inside->SetMesh(Inside());

	PlaceEnds();
	PlaceFinds();
}

Mesh* Hillside::Inside() const
{
	std::vector<glm::vec3> points;
	std::vector<Color> colors;
	std::vector<uint32_t> triangles;
	for (size_t layer = 0; layer < m_Colors.size(); ++layer)
		for (size_t i = 0; i < m_Road.size(); ++i)
		{
			const glm::vec2 road = m_Road[i];
			// Each layer stays two pixels inside its borders, leaving room for the soft edges of
			// m_Earth. The first runs from 0.05 to 2.25 below the road, the second starts at 2.35.
			const float bottom = layer + 1 < m_Colors.size() ? road.y - Depths[layer + 1] + 2 * Pixel : Bottom;
			points.insert(points.end(), {{road.x, road.y - Depths[layer] - 2 * Pixel, 0}, {road.x, bottom, 0}});
			colors.insert(colors.end(), 2, m_Colors[layer]);
			if (i == 0) continue;
			// The upper point of the column before. The first column of a layer has none, which
			// also keeps the layers apart.
			const auto at = uint32_t(points.size()) - 4;
			triangles.insert(triangles.end(), {at, at + 1, at + 2, at + 2, at + 1, at + 3});
		}
	Mesh* mesh = Mesh::New("Inside");
	mesh->SetPoints(std::move(points));
	mesh->SetColors(std::move(colors));
	mesh->SetSolidTriangles(triangles);
	mesh->SetTriangles(std::move(triangles));
	return mesh;
}

void Hillside::PlaceEnds()
{
	const auto place = [](SceneObject& cap, bool isThere, glm::vec2 end, glm::vec2 before)
	{
		cap.SetActive(isThere);
		cap.SetLocalPosition({end, cap.LocalPosition().z});
		// The slope is measured outwards, so it changes its sign at the left end: a road that
		// climbs to the left at 45 degrees gives -45.
		const float up = glm::degrees(std::atan2(end.y - before.y, std::abs(end.x - before.x)));
		cap.SetLocalAngles({0, 0, end.x > before.x ? up : -up});
	};
	place(*m_Beginning, m_BeginsAtGap, m_Road[0], m_Road[1]);
	place(*m_End, m_EndsAtGap, m_Road.back(), m_Road[m_Road.size() - 2]);
}

void Hillside::PlaceFinds()
{
	const float shift = Repeat(Owner().Position().x * 0.37f, MostShift); // or all hills would look alike
	for (const auto& find : m_Finds)
	{
		// Until now the local position is an offset from the road's beginning and from its height.
		const glm::vec3 place = find->LocalPosition();
		const float x = m_Road.front().x + place.x + shift;
		find->SetActive(x < m_Road.back().x - Edge);
		find->SetLocalPosition({x, HeightAt(x) + place.y, place.z});
	}
}

float Hillside::HeightAt(float x) const
{
	// Leaving out both ends of the search means that there is always a point before and one after.
	// The points must run from left to right; beyond the ends the clamp gives the height of the
	// end.
	const auto next = std::lower_bound(m_Road.begin() + 1, m_Road.end() - 1, x, [](glm::vec2 point, float at) { return point.x < at; });
	const glm::vec2 before = *(next - 1);
	return glm::mix(before.y, next->y, glm::clamp((x - before.x) / (next->x - before.x), 0.f, 1.f));
}

// Counter-clockwise: down the left side, up the right one, and back along the road.
std::vector<glm::vec2> Hillside::Layer(float depth) const
{
	const glm::vec2 left = m_Road.front(), right = m_Road.back();
	std::vector<glm::vec2> outline;
	const auto side = [&](glm::vec2 top, float outwards, bool isCliff, float down)
	{
		// A cliff bulges by depth; any other side only reaches a little under its neighbour.
		outline.emplace_back(top.x + outwards * (isCliff ? Bulge(down) : Seam), top.y - down);
	};
	for (float down = depth; left.y - down > Bottom; down += CliffStep) side(left, -1, m_BeginsAtGap, down);
	outline.emplace_back(left.x, Bottom);
	outline.emplace_back(right.x, Bottom);
	const size_t firstOfRight = outline.size();
	for (float down = depth; right.y - down > Bottom; down += CliffStep) side(right, 1, m_EndsAtGap, down);
	// The right side was also written from above, but the outline has to climb it.
	std::reverse(outline.begin() + long(firstOfRight), outline.end());
	// Both end points are skipped, as the sides already hold them: of four points, only 2 and 1
	// are added.
	for (size_t i = m_Road.size() - 1; i-- > 1;) outline.push_back(m_Road[i] - glm::vec2(0, depth));
	return outline;
}

}

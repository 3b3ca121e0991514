/*
 * Fills outlines, writes them to a mesh and compares the area of its solid triangles with one
 * worked out by hand. A gap, an overlap or a triangle turned over would all change the sum.
 */
#include "TestRun.h"
#include <engine/drawing/FlatShapes.h>

namespace
{

// Of the parts that don't fade.
float SolidArea(const Mesh& mesh)
{
	float area = 0;
	const auto& corners = mesh.Triangles();
	for (size_t i = 0; i < corners.size(); i += 3)
	{
		const glm::vec3 a = mesh.Points()[corners[i]], b = mesh.Points()[corners[i + 1]], c = mesh.Points()[corners[i + 2]];
		const bool isSolid = mesh.Colors()[corners[i]].a == 1 && mesh.Colors()[corners[i + 1]].a == 1 && mesh.Colors()[corners[i + 2]].a == 1;
		// The z of the cross product is twice the area, and negative for a triangle that runs
		// clockwise.
		if (isSolid) area += glm::cross(b - a, c - a).z / 2;
	}
	return area;
}

}

TEST_CASE("Any outline is filled once, also round its corners")
{
	TestRun run;
	// Rounding a corner with radius r takes (1 - quarter) * r * r away. Radius 10 at four corners
	// leaves about 9914 of 10000, and the extra point on the straight side costs nothing.
	constexpr float quarter = 0.7854f; // of a circle, to its square
	// Two arms of 100 x 20 and a back of 20 x 60 make 5200. Rounding takes area from six corners
	// and adds it at the two inner ones, so four are counted.
	const std::vector<glm::vec2> bracket{{0, 0}, {100, 0}, {100, 20}, {20, 20}, {20, 80}, {100, 80}, {100, 100}, {0, 100}};
	const std::tuple<std::vector<glm::vec2>, float, float> cases[] = {
		{{{0, 0}, {100, 0}, {100, 100}, {0, 100}}, 0, 10000},
		{{{0, 0}, {100, 0}, {100, 100}, {0, 100}}, 50, quarter * 10000},
		{{{0, 0}, {100, 0}, {100, 100}, {0, 100}}, 500, quarter * 10000}, // more than there is room for
		{{{0, 0}, {50, 0}, {100, 0}, {100, 100}, {0, 100}}, 10, 10000 - 4 * (1 - quarter) * 100},
		{bracket, 0, 5200},
		{bracket, 5, 5200 - 4 * (1 - quarter) * 25},
	};
	for (const auto& [outline, corner, area] : cases)
	{
		// The soft edge is this thin so that almost the whole shape counts as solid.
		FlatShapes shapes(0.001f);
		shapes.Fill(outline, Color::White, corner);
		Mesh* mesh = Mesh::New("shape");
		shapes.WriteTo(*mesh);
		CHECK(SolidArea(*mesh) == doctest::Approx(area).epsilon(0.003));
	}
}

TEST_CASE("What is thinner than its soft edge isn't seen; an outline that runs the wrong way is an error")
{
	TestRun run;
	FlatShapes shapes(1);
	shapes.Fill({{0, 0}, {100, 0}, {100, 0.5f}, {0, 0.5f}}, Color::White);
	Mesh* mesh = Mesh::New("shape");
	shapes.WriteTo(*mesh);
	CHECK(mesh->Triangles().empty());
	CHECK_THROWS(shapes.Fill({{0, 0}, {0, 100}, {100, 100}, {100, 0}}, Color::White));
}

/*
 * Builds one flat mesh from a set of cells. Each cell becomes three by three fields, the outer
 * ones lying across its borders, and a set drops those that neighbours share, so that nothing is
 * drawn twice.
 */
#include "CellSheet.h"
#include <map>
#include <set>

namespace RadazTrovapark::RavoZuza
{

namespace
{

using Point = std::pair<int, int>;

// Lines run beside each border between two cells, on both sides of it: even ones before, odd ones behind.
float PlaceOfLine(int line, float rim)
{
	const int cell = line >> 1;
	return float(cell) - 0.5f + (line % 2 == 0 ? -rim : rim);
}

}

SceneObject* NewCellSheet(std::string name, SceneObject& parent, const std::vector<glm::ivec2>& cells, float rim, float height, const Color& color, Material& material)
{
	std::set<Point> fields; // between the lines
	for (const glm::ivec2 cell : cells)
		for (int x = 0; x < 3; ++x) for (int y = 0; y < 3; ++y) fields.emplace(2 * cell.x + x, 2 * cell.y + y);

	std::vector<glm::vec3> points;
	std::vector<uint32_t> triangles;
	std::map<Point, uint32_t> known;
	const auto point = [&](int x, int y)
	{
		// Corners are shared: a point is made at its first use, and later fields get its index.
		const auto [found, isNew] = known.emplace(Point(x, y), uint32_t(points.size()));
		if (isNew) points.push_back({PlaceOfLine(x, rim), height, PlaceOfLine(y, rim)});
		return found->second;
	};
	for (const auto& [x, y] : fields)
	{
		const uint32_t a = point(x, y), b = point(x, y + 1), c = point(x + 1, y + 1), d = point(x + 1, y);
		triangles.insert(triangles.end(), {a, b, c, a, c, d});
	}

	Mesh* mesh = Mesh::New(name);
	mesh->SetPoints(std::move(points));
	mesh->SetTriangles(std::move(triangles));
	mesh->SetColor(color);
	SceneObject* sheet = SceneObject::New(std::move(name), &parent);
	sheet->Add<MeshFilter>()->SetMesh(mesh);
	sheet->Add<MeshRenderer>()->SetSharedMaterial(&material);
	return sheet;
}

}

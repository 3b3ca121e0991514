/*
 * Fills a map with one kind of tile and checks its bounds, its places in the world and the mesh it
 * draws. A tile chooses its look by the cells around it, so setting one can change its neighbours
 * too. The mesh is read after a frame, and the widths of its rectangles tell which sprites were
 * drawn and in what order.
 */
#include "TestRun.h"
#include <Radaz.Sprites/Tilemap.h>

using namespace Radaz::Sprites;

namespace
{

// Sprites on one page, told apart by how wide they are.
struct SomeTiles : TestRun
{
	SomeTiles()
	{
		std::string values;
		for (const int width : {1, 2, 3, 4})
			values += fmt::format("<SpriteData Name=\"{0}\" Material=\"Page\" Vertices=\"0 1, {0} 1, 0 0, {0} 0\" Uvs=\"0 1, 1 1, 0 0, 1 0\"/>", width);
		AddFile("data/Page.xml", "<Material/>");
		AddFile("templates/SpriteAtlases/cave/caveData.xml", R"(<template><object name="caveData"><RadazSpriteAtlasData _atlasName="cave" _sprites="1 2 3 4">
			<_resolutions><AtlasDataResolution _scale="1"><_spriteDataList _keys="1 2 3 4"><_values>)" + values
			+ "</_values></_spriteDataList></AtlasDataResolution></_resolutions></RadazSpriteAtlasData></object></template>");
		// Each pattern shows three rows of three cells from the top, with the tile in the middle:
		// # asks for a tile, a dot for none, and ? takes either. Grass therefore needs a free cell
		// above, and a corner needs tiles above, to the left and between these. Otherwise the
		// plain layers 1 and 2 are used.
		AddFile("data/Rock.xml", R"(<Tile layers="cave/1 cave/2"><m_Looks>
			<grass around="?.? ?#? ???" layers="cave/3" lights="cave/4"/><corner around="##? ##? ???" layers="cave/4"/></m_Looks></Tile>)");
		map = SceneObject::New("map")->Add<Tilemap>();
		rock = Resources::Load<Tile>("Rock");
	}

	std::string Sprites() // in the order of drawing
	{
		Frame();
		std::string widths;
		const auto& points = map->MeshToDraw()->Points();
		// A sprite has four points, and the first two are the ends of its upper edge.
		for (size_t i = 0; i < points.size(); i += 4) widths += fmt::format("{} ", points[i + 1].x - points[i].x);
		return widths;
	}

	Ref<Tilemap> map;
	Ref<Tile> rock;
};

}

TEST_CASE_FIXTURE(SomeTiles, "A map knows its tiles, how far they reach, and which cell lies where")
{
	CHECK(map->Cells() == CellBounds());
	for (const glm::ivec2 cell : {glm::ivec2(-3, 2), glm::ivec2(4, 5), glm::ivec2(40, -20)}) map->SetTile(cell, rock);
	CHECK(map->HasTile({-3, 2}));
	CHECK_FALSE(map->HasTile({-2, 2}));
	CHECK_FALSE(map->HasTile({-5000, 7}));
	// The upper end is not included: the highest cells are 40 and 5, the bounds end at 41 and 6.
	CHECK(map->Cells() == CellBounds{{-3, -20}, {41, 6}});
	map->SetTile({40, -20}, nullptr);
	// Taking a tile away makes the bounds shrink again.
	CHECK(map->Cells() == CellBounds{{-3, 2}, {5, 6}});
	// Eight by four cells measure 400 x 200, so a cell is 50 units wide and high.
	CHECK(map->MeshBounds().Size() == glm::vec3(400, 200, 0));

	map->Owner().SetPosition({10, 0, 0});
	map->Owner().SetLocalScale(0.5f);
	// The place is the middle of the cell: (-3 + 0.5) * 50 * 0.5 + 10 = -52.5, and (2 + 0.5) * 50
	// * 0.5 = 62.5.
	CHECK(map->PlaceOf({-3, 2}) == glm::vec3(-52.5f, 62.5f, 0));
	CHECK(map->CellAt(map->PlaceOf({-3, 2})) == glm::ivec2(-3, 2));

	map->SetTile({100000, 0}, rock);
	CHECK(Logged("map: no map reaches as far as the cell (100000, 0)"));
	map->SetColor({0, 0}, Color::Black);
	CHECK(Logged("map: there is no tile to be changed in the cell (0, 0)"));
}

TEST_CASE_FIXTURE(SomeTiles, "Tiles look as their neighbours ask, lie layer upon layer, and have their own colours")
{
	for (int x = 0; x < 3; ++x) map->SetTile({x, 0}, rock);
	CHECK(Sprites() == "3 3 3 4 4 4 ");
	for (int x = 0; x < 2; ++x) map->SetTile({x, 1}, rock);
	// The first layer of all tiles comes before the second, and the upper row before the lower: 3
	// 3, then 1 4 3, then 4 4, 2 and 4. The corner has no second layer.
	CHECK(Sprites() == "3 3 1 4 3 4 4 2 4 "); // below: the plain one, one in a corner, and one with grass
	map->SetColor({2, 0}, Color(1, 0, 0, 0.5f));
	Frame();
	const auto& colors = map->MeshToDraw()->Colors();
	// Rectangle 4 is the grass of cell (2, 0) and rectangle 8 its light. The light takes over the
	// alpha but stays white.
	CHECK(colors[4 * 4] == Color(1, 0, 0, 0.5f));
	CHECK(colors[8 * 4] == Color(1, 1, 1, 0.5f));
	map->SetScale({2, 0}, 2);
	// The scale doubles both sprites of that cell, 3 to 6 and 4 to 8.
	CHECK(Sprites() == "3 3 1 4 6 4 4 2 8 ");
	map->Clear();
	CHECK(Sprites().empty());
}

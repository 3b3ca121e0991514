/*
 * Checks the helpers of the atlas builder: the sorted list of textures, the change to the newer
 * settings and the text that describes a finished atlas.
 */
#include "TestRun.h"
#include <Radaz.Sprites/AtlasBuilder/RadazSpriteAtlasBuilder.h>

using namespace Radaz::Sprites::AtlasBuilder;

TEST_CASE("textures are sorted with numbers as numbers")
{
	RadazSpriteAtlasBuilderTextureListContainer list;
	for (const char* path : {"art/b.png", "art/frame10.png", "art/a10.png", "art/frame2.png", ""}) list.Add(path);
	list.SortByName();
	std::vector<std::string> names;
	for (const auto& info : list.TextureInfos) names.push_back(info.Name());
	// Runs of digits count as numbers, so frame2 comes before frame10. An empty path has an empty
	// name and goes first.
	CHECK(names == std::vector<std::string>{"", "a10", "b", "frame2", "frame10"});

	list.Remove([](const auto& info) { return info.Name().empty(); });
	CHECK(list.Count() == 4);
	CHECK(list.Contains("art/b.png"));
}

TEST_CASE("builders of the first format hand their settings over, once")
{
	const TestRun run;
	auto* builder = SceneObject::New("Atlas")->Add<RadazSpriteAtlasBuilder>();
	builder->UseDicing = true;
	builder->CheckSettingsFormat();
	CHECK(builder->Settings().UseDicing);
	// Had the second check copied the old field again, the new setting would turn false here.
	builder->UseDicing = false;
	builder->CheckSettingsFormat();
	CHECK(builder->Settings().UseDicing);
	CHECK(AtlasBuilderResolutionAtlas(12.5f, 1024, 512).ToString() == "1024 x 512, 12.50% of wastage");
}

/*
 * Puts small pages, pictures, ramps, shaders and materials into the asset folder, loads them by
 * name and checks their values. A damaged texture loads as null, while a material with faults
 * still loads with what is usable. In both cases the log says what is wrong, which the tests look
 * for. Files refer to each other by name, so they are all written before the first load that needs
 * them.
 */
#include "TestRun.h"
#include <engine/drawing/Material.h>
#include <engine/drawing/PageFile.h>
#include <engine/drawing/Picture.h>

namespace
{

std::string AsPng(const Picture& picture)
{
	const auto bytes = picture.Encode();
	return {bytes.begin(), bytes.end()};
}

Picture Dot(glm::u8vec4 color)
{
	Picture dot(2, 2);
	// The dot lies off the diagonal, so a mix-up of x and y would be noticed.
	dot.Set(1, 0, color);
	return dot;
}

}

TEST_CASE("Pages and pictures come back as they were written; those that lie about their size are refused")
{
	TestRun run;
	run.AddFile("data/Good.png", AsPng(Dot({200, 100, 50, 128})));
	const auto folder = AssetFiles::Roots().front() / "data";
	PageFile page(60, 2, 2);
	// 60 x 2 pixels make 120 in the second layer. The last one holds 119 % 5 = 4, so the check
	// below reaches the end of the unpacked data.
	for (uint32_t i = 0; i < 120; ++i) page.Layer(1)[i] = i % 5; // shrinks, and so it is packed
	page.Write(folder / "Page.page");
	CHECK(PageFile::Read(folder / "Page.page").Layer(1)[119] == 4);
	CHECK(Resources::Load<Texture>("Page")->Layers() == 2);
	// 200 * 128 / 255 is stored as 100, and 100 * 255 / 128 comes back as 199. The other two
	// colours happen to round to what they were.
	CHECK(Resources::Load<Texture>("Good")->Read().At(1, 0) == glm::u8vec4(199, 100, 50, 128)); // was multiplied in between

	run.AddFile("data/Days.ramp", "# night, day\n0 #000000 1 #0000FF\n\n0 #FF0000 1 #FFFFFF\n");
	// The comment and the blank line don't count as rows, so night and day are rows 1 and 0.
	CHECK(Resources::Load<Texture>("Days")->Read().At(255, 1) == glm::u8vec4(0, 0, 255, 255)); // the first row is the lower one
	CHECK(Resources::Load<Texture>("Days")->Read().At(0, 0) == glm::u8vec4(255, 0, 0, 255));
	run.AddFile("data/Broken.ramp", "0 #000000 1 #0000FF\n0 green\n");
	CHECK(!Resources::Load<Texture>("Broken"));
	CHECK(run.Logged("Broken.ramp:2: "));

	std::string bytes = AssetFiles::Read(folder / "Page.page");
	run.AddFile("data/Half.page", bytes.substr(0, bytes.size() - 9));
	CHECK(!Resources::Load<Texture>("Half"));
	CHECK(run.Logged("Half.page is damaged"));
	// 60 becomes 100 while the data are still those of 60 x 2 pixels.
	bytes[8] = 100; // the width
	run.AddFile("data/Liar.page", bytes);
	CHECK(!Resources::Load<Texture>("Liar"));
	CHECK(run.Logged("claims 2 layers of 100 x 2 pixels"));

	std::string png = AsPng(Dot({1, 2, 3, 4}));
	// A PNG keeps its width in bytes 16 to 19, the highest first. 120 in byte 18 adds 120 * 256 =
	// 30720 to the 2 that was there.
	png[18] = 120; // 30,722 pixels wide
	run.AddFile("data/Huge.png", png);
	CHECK(!Resources::Load<Texture>("Huge"));
	CHECK(run.Logged("30722 x 2 pixels is too large"));
}

TEST_CASE("A material file names its shader, textures and values, and what is wrong with them")
{
	TestRun run;
	run.AddFile("shaders/Test/Cut.glsl", "property float _Top 5 // above it nothing\nproperty float _Bottom -5\nkeep y between _Bottom _Top\n");
	run.AddFile("data/Dot.png", AsPng(Dot({255, 255, 255, 255})));
	run.AddFile("data/Cut.xml", R"(<Material shader="Test/Cut" _Top="3" _Color="#FF000080" _MainTex="Dot" _MainTex.scale="2 1" keywords="B A"/>)");
	auto* cut = Resources::Load<Material>("Cut");
	REQUIRE(cut);
	CHECK(cut->Float("_Top") == 3);
	// The material doesn't set _Bottom, so this is the value from the shader file.
	CHECK(cut->Float("_Bottom") == -5);
	CHECK(cut->Color() == Color{1, 0, 0, 128 / 255.f});
	CHECK(cut->GetTexture() == Resources::Load<Texture>("Dot"));
	CHECK(cut->TextureScale() == glm::vec2(2, 1));
	CHECK(cut->IsKeywordEnabled("A"));
	CHECK(Resources::Load<Material>("Dot")->GetTexture() == cut->GetTexture()); // the plain material of a texture

	SUBCASE("a copy goes its own way, and values outlive a change of the shader")
	{
		Material* copy = Material::New(*cut);
		copy->SetShader(Shader::Sprite());
		// The value 3 isn't visible under a shader without _Top, but the copy keeps it and shows
		// it again when the old shader returns.
		CHECK(!copy->HasProperty("_Top"));
		copy->SetShader(cut->Shader());
		copy->SetAlpha(1);
		CHECK(copy->Float("_Top") == 3);
		CHECK(cut->Color().a < 1);
	}
	SUBCASE("faults are named")
	{
		run.AddFile("data/Wrong.xml", R"(<Material shader="Test/Cut" _Topp="3" _MainTex="Nowhere"/>)");
		run.AddFile("data/Lost.xml", R"(<Material shader="Test/None"/>)");
		run.AddFile("shaders/Test/Broken.glsl", "property float _A 1\nkeep y between _A _B\n");
		// An unknown property and a missing texture are each logged, and the material loads
		// without them. A missing shader is replaced by Shader::Missing().
		CHECK(Resources::Load<Material>("Wrong"));
		CHECK(run.Logged("the shader Cut has no property _Topp"));
		CHECK(run.Logged("there is no texture \"Nowhere\""));
		CHECK(run.Logged("was left out"));
		CHECK(Resources::Load<Material>("Lost")->Shader() == Shader::Missing());
		CHECK(run.Logged("there is no shader \"Test/None\""));
		// A shader with a fault isn't found at all.
		CHECK(!Shader::Find("Test/Broken"));
		CHECK(run.Logged("Broken.glsl:2: the property _B must stand above"));
	}
}

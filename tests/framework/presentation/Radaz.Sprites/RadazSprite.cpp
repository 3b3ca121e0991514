/*
 * Builds an atlas with three resolutions from text and checks how sprites choose a resolution,
 * mesh and material from it. The screen scale is shared by all sprites and decides which
 * resolution is taken, so tests that depend on one set it first. Materials come from the atlas's
 * pages unless the game has put its own on the renderer. The rest covers names in files, colours,
 * pages that load late, and plates.
 */
#include "TestRun.h"
#include <Radaz.Sprites/AtlasDataResolution.h>
#include <Radaz.Sprites/Plate.h>
#include <engine/bundles/Addresses.h>
#include <engine/drawing/Sprite.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::Sprites;

namespace
{

// An atlas with the sprites "box" and "ball" at scales 2, 1 and 0.5. Each resolution has a material of its own, and its
// picture is as many units wide as its scale says, so that a mesh tells where it comes from.
struct SomeSprites : TestRun
{
	// The resolutions are written in the order 2, 1 and 0.5, so index 1 in the tests below is the
	// one at scale 1. Likewise box has the sprite index 0 and ball 1.
	SomeSprites()
	{
		std::string resolutions;
		for (const char* scale : {"2", "1", "0.5"})
		{
			AddFile(fmt::format("data/Page{}.xml", scale), "<Material/>");
			std::string values;
			for (const char* name : {"box", "ball"})
				values += fmt::format("<SpriteData Name=\"{}\" Material=\"Page{}\" Vertices=\"0 1, {} 1, 0 0, {} 0\" Uvs=\"0 1, 1 1, 0 0, 1 0\"/>", name, scale, scale, scale);
			resolutions += fmt::format("<AtlasDataResolution _scale=\"{}\"><_spriteDataList _keys=\"box ball\"><_values>{}</_values></_spriteDataList></AtlasDataResolution>", scale, values);
		}
		AddFile("templates/SpriteAtlases/toys/toysData.xml", "<template><object name=\"toysData\"><RadazSpriteAtlasData _atlasName=\"toys\" _sprites=\"box ball\" _createdVersion=\"1\"><_resolutions>" + resolutions
			+ "</_resolutions></RadazSpriteAtlasData></object></template>");
	}

	// The tests change the loaded atlas through this pointer and expect sprites to show it, so
	// repeated calls have to give the same object.
	RadazSpriteAtlasData* Atlas() { return Resources::Load<RadazSpriteAtlasData>("SpriteAtlases/toys/toysData"); }

	RadazSprite* NewSprite(const char* name)
	{
		auto* sprite = SceneObject::New("Sprite")->Add<RadazSprite>();
		sprite->SwitchCollectionAndSprite(Atlas(), name);
		return sprite;
	}
};

float SpriteWidth(RadazSprite* sprite) { return sprite->SpriteMesh()->GetBounds().Size().x; }

}

TEST_CASE_FIXTURE(SomeSprites, "a sprite takes the resolution that suits the screen")
{
	RadazSprite* sprite = NewSprite("box");
	const Ref<Sprite> image = Resources::Load<Sprite>("toys/box"); // the same for canvases
	// Above the largest resolution the largest is taken, below the smallest the smallest. Zero,
	// negative numbers and NaN end at the smallest too, and 1.5, between two of them, takes 1.
	const std::pair<float, float> cases[] = {{3.f, 2.f}, {2.f, 2.f}, {1.5f, 1.f}, {0.3f, 0.5f}, {0.f, 0.5f}, {-2.f, 0.5f}, {NAN, 0.5f}};
	for (const auto& [screenScale, wanted] : cases)
	{
		RadazSprite::SetScreenScale(screenScale);
		CHECK(SpriteWidth(sprite) == wanted);
		CHECK(image->GetMesh()->GetBounds().Size().x == wanted);
		CHECK(image->GetMaterial() == sprite->CurrentLoadedMaterial());
		CHECK(Atlas()->Resolutions()[Atlas()->GetCurrentResolutionIndex()]->Scale() == wanted);
	}

	sprite->Owner().SetActive(false);
	// A sprite that is switched off misses the change and must catch up when it is switched on;
	// before that it was at 0.5.
	RadazSprite::SetScreenScale(3);
	sprite->Owner().SetActive(true);
	CHECK(SpriteWidth(sprite) == 2);

	// A scale of 1.5 would take the resolution at 1. Its material can't be found, so the sprite
	// goes on to the one at 0.5.
	Atlas()->Resolutions()[1]->SpriteDataList()["box"]->Material = "Missing";
	RadazSprite::SetScreenScale(1.5f);
	CHECK(SpriteWidth(sprite) == 0.5f);
}

TEST_CASE_FIXTURE(SomeSprites, "sprites follow the size of the window")
{
	// The results are 360, 540 and 1080 divided by 768. A window 400 wide already gets the step of
	// 540, and the last two sizes both get the highest.
	const std::tuple<int, int, float> cases[] = {{540, 960, 0.703125f}, {360, 640, 0.46875f}, {400, 711, 0.703125f}, {1920, 960, 1.40625f}, {3000, 5000, 1.40625f}};
	for (const auto& [width, height, wanted] : cases)
	{
		Drawing::SetScreenSize(width, height);
		CHECK(RadazSprite::ScreenScale() == wanted);
	}
	// The last window above left the scale at 1.40625, for which the resolution at 1 is taken. At
	// 360 x 640 it is 0.46875, which leads to 0.5.
	RadazSprite* sprite = NewSprite("box");
	Frame();
	CHECK(SpriteWidth(sprite) == 1);
	Drawing::SetScreenSize(360, 640);
	Frame();
	CHECK(SpriteWidth(sprite) == 0.5f);
}

TEST_CASE_FIXTURE(SomeSprites, "files name a sprite with the folder of its drawing, or alone where that is known")
{
	const auto load = [&](const std::string& second)
	{
		AddFile("scenes/toys.xml", "<scene>\n<object><RadazSprite _currentSprite=\"toys/box\"/></object>\n<object>" + second + "</object>\n</scene>");
		Scenes::Load("toys");
		return Scenes::FindAll<RadazSprite>().back();
	};
	// In turn: a known folder without such a sprite, an unknown folder, and no folder at all.
	const std::pair<const char*, const char*> mistakes[] = {{"toys/bxo", "toysData has no sprite \"bxo\""}, {"tyos/box", "there are no drawings in art/tyos"},
		{"box", "a sprite is named with the folder of its drawing: \"hub/box\""}};
	for (const auto& [name, error] : mistakes)
		CHECK_THROWS_WITH(load(fmt::format("<RadazSprite _currentSprite=\"{}\"/>", name)), doctest::Contains((std::string("toys.xml:3: ") + error).c_str()));

	AddFile("templates/Box.xml", "<template><object><RadazSprite _currentSprite=\"toys/box\"/></object></template>");
	AddFile("animations/Roll.xml", "<clip length=\"1\"><RadazSprite _currentSprite=\"0 ball\"/></clip>");
	// The copied template has already set the atlas, so ball needs no folder here. The same holds
	// for the key in the clip below.
	CHECK(load("<copy of=\"Box\"><RadazSprite _currentSprite=\"ball\"/></copy>")->CurrentSprite() == "ball");
	RadazSprite* rolling = load("<copy of=\"Box\"><Animator m_Clips=\"Roll\"/></copy>");
	Frame();
	CHECK(rolling->CurrentSprite() == "ball");
	CHECK(rolling->AtlasData() == Atlas());
}

TEST_CASE_FIXTURE(SomeSprites, "sprites go by name or index; unknown names show the first")
{
	RadazSprite::SetScreenScale(1);
	RadazSprite* sprite = NewSprite("ball");
	CHECK(sprite->CurrentSprite() == "ball");
	CHECK(sprite->SpriteId() == 1);
	// An index outside the atlas is ignored, whereas an unknown name falls back to the first
	// sprite and leaves a message.
	sprite->SetSpriteId(7);
	CHECK(sprite->SpriteId() == 1);
	sprite->SwitchSprite("toys/ball"); // as files write it
	CHECK(sprite->CurrentSprite() == "ball");
	sprite->SwitchSprite("nobody");
	CHECK(sprite->CurrentSprite() == "box");
	CHECK(Logged("has no sprite \"nobody\""));
	sprite->SetCurrentSprite("nothing");
	CHECK(sprite->CurrentSprite() == "box");
	CHECK(Logged("has no sprite \"nothing\""));

	// Without an atlas there is no index to give, hence -1, and no mesh.
	RadazSprite* empty = SceneObject::New("Empty")->Add<RadazSprite>();
	CHECK(empty->SpriteId() == -1);
	CHECK(empty->SpriteMesh() == nullptr);
}

TEST_CASE_FIXTURE(SomeSprites, "colours reach the vertices")
{
	RadazSprite* sprite = NewSprite("box");
	sprite->SetColor({1, 0, 0, 0.5f});
	CHECK(sprite->Alpha() == 0.5f);
	sprite->SetAlpha(0.25f);
	// Only the alpha is replaced, the red stays, and all four corners carry the colour.
	CHECK(sprite->SpriteMesh()->Colors() == std::vector(4, Color{1, 0, 0, 0.25f}));
	sprite->SetUseVertexColor(false);
	CHECK(sprite->SpriteMesh()->Colors().empty());
}

TEST_CASE_FIXTURE(SomeSprites, "a material of the game's own stays and takes the atlas's texture")
{
	RadazSprite::SetScreenScale(1);
	RadazSprite* sprite = NewSprite("box");
	auto* page = Resources::Load<Material>("Page1");
	CHECK(sprite->MeshRenderer()->SharedMaterial() == page);
	CHECK(sprite->IsUsingOriginalMaterial());

	Material* own = Material::New();
	sprite->MeshRenderer()->SetSharedMaterial(own);
	// The texture is given to the page alone. The game's material gets it when the sprite is
	// changed below.
	page->SetMainTexture(Texture::White());
	sprite->SetCurrentSprite("ball");
	CHECK_FALSE(sprite->IsUsingOriginalMaterial());
	CHECK(sprite->MeshRenderer()->SharedMaterial() == own);
	CHECK(own->GetTexture() == Texture::White());

	RadazSprite* late = SceneObject::New("Late")->Add<RadazSprite>(); // gets its atlas after its material
	late->MeshRenderer()->SetSharedMaterial(own);
	late->SwitchCollectionAndSprite(Atlas(), "box");
	CHECK(late->MeshRenderer()->SharedMaterial() == own);

	RadazSprite* other = NewSprite("box");
	// Unloading takes only the page's material off a renderer, and leaves one that the game has
	// set.
	for (RadazSprite* each : {sprite, other}) each->Unload(true);
	CHECK(sprite->MeshRenderer()->SharedMaterial() == own);
	CHECK(other->MeshRenderer()->SharedMaterial() == nullptr); // another atlas would change the page for everybody
}

TEST_CASE_FIXTURE(SomeSprites, "a page that lies in a pack comes when a sprite needs it")
{
	const auto folder = AssetFiles::Roots().front();
	WriteFile(folder / "later/data/Far.xml", "<Material/>");
	// The pack holds the file as data/Far.xml, the path under which a material named Far is looked
	// up, though it was written below another folder.
	Bundle::Write(folder / "pack", folder / "later", {"data/Far.xml"});
	Addresses::PutAll(folder / "pack");
	// All resolutions ask for the packed page, so there is no other one to fall back to while it
	// loads.
	for (const auto& resolution : Atlas()->Resolutions()) resolution->SpriteDataList()["box"]->Material = "Far";
	RadazSprite::SetScreenScale(2);
	RadazSprite* sprite = NewSprite("box");
	CHECK(sprite->MeshRenderer()->SharedMaterial() == nullptr);
	RadazSprite* other = NewSprite("box");
	Material* own = Material::New();
	other->MeshRenderer()->SetSharedMaterial(own); // before its page is there
	Frames(2);
	CHECK(other->MeshRenderer()->SharedMaterial() == own);
	// Without a material the comparison below could match null with null, so the test stops here.
	REQUIRE(sprite->CurrentLoadedMaterial());
	CHECK(sprite->MeshRenderer()->SharedMaterial() == sprite->CurrentLoadedMaterial());
	CHECK(SpriteWidth(sprite) == 2);
}

TEST_CASE_FIXTURE(SomeSprites, "sprites of different pages can't share a material unnoticed")
{
	RadazSprite::SetScreenScale(1);
	Atlas()->Resolutions()[1]->SpriteDataList()["ball"]->Material = "Page2";
	// Each page has a texture of its own, and one shared material can't show both.
	for (const char* page : {"Page1", "Page2"}) Resources::Load<Material>(page)->SetMainTexture(Texture::New(Picture(1, 1)));
	Material* shared = Material::New();
	// The two boxes lie on Page1, so sharing does no harm. The ball lies on Page2 and brings the
	// warning, which names both sprites.
	for (const char* name : {"box", "box", "ball"})
	{
		Frame(); // the first two get along
		RadazSprite* sprite = NewSprite(name);
		sprite->MeshRenderer()->SetSharedMaterial(shared);
		sprite->Refresh(true, false);
	}
	Frame();
	CHECK(Logged("Sprite (ball) and Sprite (box) share the material"));
}

TEST_CASE_FIXTURE(SomeSprites, "an atlas whose names and sprites don't match is refused")
{
	// Two keys are given but no values at all, so loading has to throw and not make half a
	// dictionary.
	AddFile("templates/Broken.xml", "<template><object><RadazSpriteAtlasData><_resolutions><AtlasDataResolution><_spriteDataList _keys=\"a b\"/></AtlasDataResolution>"
		"</_resolutions></RadazSpriteAtlasData></object></template>");
	CHECK_THROWS_WITH(Resources::Load<RadazSpriteAtlasData>("Broken"),
		doctest::Contains("There are 2 keys and 0 values after deserialization. Make sure that both key and value types are serializable."));
}

TEST_CASE_FIXTURE(SomeSprites, "plates are pulled between their corners")
{
	RadazSprite::SetScreenScale(1);
	auto& drawn = *Atlas()->Resolutions()[1]->SpriteDataList()["box"];
	// Two rows of four points, the upper one first. The borders keep 3 units at the left and
	// right, from -4 to -1 and from 1 to 4, and the part between them is stretched.
	drawn.Vertices = {{-4, 1, 0}, {-1, 1, 0}, {1, 1, 0}, {4, 1, 0}, {-4, -1, 0}, {-1, -1, 0}, {1, -1, 0}, {4, -1, 0}};
	drawn.Uvs.resize(8);
	drawn.Borders = {3, 3, 0, 0};

	auto* plate = SceneObject::New("Plate")->Add<Plate>();
	plate->SetAtlasData(Atlas());
	plate->SetSize({20, 9});
	// The second size is read through this same reference, so SetSize has to refill the mesh
	// rather than replace it.
	const auto& points = plate->SpriteMesh()->Points();
	// A width of 20 reaches from -10 to 10, and the corners of 3 end at -7 and 7.
	for (int i = 0; i < 4; ++i) CHECK(points[i] == std::array{glm::vec3(-10, 1, 0), glm::vec3(-7, 1, 0), glm::vec3(7, 1, 0), glm::vec3(10, 1, 0)}[i]);

	// The corners want 6 units and get 2, so both inner points have to meet.
	plate->SetSize({2, 0});
	CHECK(points[1].x == points[2].x); // corners touch and don't overlap
}

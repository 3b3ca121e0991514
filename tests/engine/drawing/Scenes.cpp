#include "TestRun.h"
#include <engine/core/Numbers.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Lighting.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/drawing/StandsStill.h>
#include <engine/drawing/gpu/TextureArrays.h>

namespace
{

constexpr uint32_t Red = 0xFF0000, Green = 0x00FF00, Blue = 0x0000FF;

// A small screen of 40 x 40 pixels on which one unit is a pixel, and (0, 0) is in the middle.
struct SmallScreen : TestRun
{
	Camera* camera = nullptr;

	SmallScreen()
	{
		Headless::Begin(40, 40);
		camera = NewCamera("Camera");
	}

	Camera* NewCamera(const char* name)
	{
		auto* made = SceneObject::New(name)->Add<Camera>();
		made->Owner().SetPosition({0, 0, -1000});
		made->isOrthographic = true;
		made->orthographicSize = 20;
		return made;
	}

	MeshRenderer* Square(glm::vec3 centre, float size, Color color, SceneObject* parent = nullptr)
	{
		SceneObject* object = SceneObject::New("Square", parent);
		object->SetLocalPosition(centre);
		object->Add<MeshFilter>()->SetMesh(Mesh::NewQuad({-size / 2, -size / 2, size, size}));
		auto* renderer = object->Add<MeshRenderer>();
		renderer->SetSharedMaterial(Material::New());
		renderer->SharedMaterial()->SetColor(color);
		return renderer;
	}
};

// What the screen shows at a place, counted from its middle.
#define CHECK_COLOR(x, y, hex) \
	do \
	{ \
		const glm::ivec3 found(Drawing::ReadScreen().At(20 + (x), 19 - (y))), wanted((hex) >> 16 & 255, (hex) >> 8 & 255, (hex) & 255); \
		const glm::ivec3 off = glm::abs(found - wanted); \
		CHECK_MESSAGE(std::max({off.r, off.g, off.b}) <= 8, "at ", x, ", ", y, ": ", found.r, " ", found.g, " ", found.b); \
	} while (false)

}

TEST_CASE("Half-transparent things lie on each other by depth, a thousandth apart, then by hierarchy")
{
	SmallScreen run;
	run.Square({0, 0, 1999.001f}, 20, Color::FromHex(Red, 0.5f)); // nearer, though it was made first
	run.Square({0, 0, 1999.002f}, 20, Color::FromHex(Green));
	run.Frame();
	CHECK_COLOR(0, 0, 0x808000);

	run.Square({0, 0, 1999.001f}, 10, Color::FromHex(Blue)); // equal depth: later in the hierarchy
	run.Frame();
	CHECK_COLOR(0, 0, Blue);
	CHECK_COLOR(8, 8, 0x808000);
	CHECK_COLOR(15, 0, 0x000000);
}

TEST_CASE("Cameras share the screen by viewport and layer; what none of them covers is black")
{
	SmallScreen run;
	run.camera->viewport = {0, 0, 0.5f, 1};
	run.camera->background = Color::FromHex(Red);
	run.camera->layers = ~Layers::Bit(5);
	Camera* right = run.NewCamera("Right");
	right->viewport = {0.5f, 0.25f, 0.5f, 0.5f};
	right->background = Color::FromHex(Green);
	right->layers = Layers::Bit(5);
	run.Square({0, 0, 0}, 4, Color::White);
	run.Square({0, 0, 0}, 8, Color::FromHex(Blue))->Owner().SetLayer(5);
	Camera* above = run.NewCamera("Above"); // draws over the left one without clearing it
	above->depth = 1;
	above->viewport = {0, 0, 0.5f, 1};
	above->clears = Camera::Clear::Depth;
	above->layers = Layers::Bit(5);
	above->Owner().SetPosition({0, 10, -1000});
	run.Frame();
	CHECK_COLOR(-10, 0, 0xFFFFFF);
	CHECK_COLOR(-10, 5, Red);
	CHECK_COLOR(-10, -10, Blue);
	CHECK_COLOR(10, 0, Blue);
	CHECK_COLOR(10, 8, Green);
	CHECK_COLOR(10, 15, 0x000000);
}

TEST_CASE("Of equally deep cameras the younger draws last, also after the older was off")
{
	SmallScreen run;
	Camera* younger = run.NewCamera("Younger");
	younger->background = Color::FromHex(Green);
	run.camera->SetEnabled(false);
	run.camera->SetEnabled(true);
	run.Frame();
	CHECK_COLOR(0, 0, Green);
}

TEST_CASE("Places on the screen, in the viewport and in the world lead to each other")
{
	SmallScreen run;
	Camera& camera = *run.camera;
	camera.viewport = {0.5f, 0, 0.5f, 0.5f};
	for (const bool isOrthographic : {true, false})
	{
		CAPTURE(isOrthographic);
		camera.isOrthographic = isOrthographic;
		camera.fieldOfView = 90;
		camera.Owner().SetPosition({100, 0, -50});
		camera.Owner().SetAngles({0, 90, 0}); // looks to the right
		const float half = isOrthographic ? 20.f : 30.f;
		CHECK(AboutEqual(camera.ScreenToViewport({25, 5, 30}), glm::vec3(0.25f, 0.25f, 30)));
		const glm::vec3 world = camera.ScreenToWorld({25, 5, 30});
		CHECK(glm::distance(world, glm::vec3(130, -half / 2, -50 + half / 2)) < 0.001f);
		CHECK(glm::distance(camera.WorldToScreen(world), glm::vec3(25, 5, 30)) < 0.001f);
		const Ray ray = camera.ScreenRay({25, 5});
		CHECK(glm::length(glm::cross(world - ray.origin, ray.direction)) < 0.001f);
		CHECK(ray.origin.x == doctest::Approx(100));

		camera.Owner().SetAngles({10, 20, 0});
		const glm::vec3 touched(camera.PlaceAt({25, 5}), 0);
		CHECK(glm::distance(glm::vec2(camera.WorldToScreen(touched)), glm::vec2(25, 5)) < 0.001f);
		const auto onFloor = camera.PlaceOnFloor({25, 5}, -20);
		REQUIRE(onFloor);
		CHECK(onFloor->y == doctest::Approx(-20));
		CHECK(glm::distance(glm::vec2(camera.WorldToScreen(*onFloor)), glm::vec2(25, 5)) < 0.001f);
		CHECK_FALSE(camera.PlaceOnFloor({25, 5}, 1000)); // it looks down
	}
}

TEST_CASE("A shared material changes all who have it, an own one a single renderer")
{
	SmallScreen run;
	MeshRenderer* squares[3];
	for (int i = 0; i < 3; ++i)
	{
		squares[i] = run.Square({i * 10 - 10, 0, 0}, 8, Color::White);
		squares[i]->SetSharedMaterial(squares[0]->SharedMaterial());
	}
	squares[1]->OwnMaterial()->SetColor(Color::FromHex(Green));
	squares[0]->SharedMaterial()->SetColor(Color::FromHex(Red));
	CHECK(squares[1]->OwnMaterial() == squares[1]->SharedMaterial());
	run.Frame();
	CHECK_COLOR(-10, 0, Red);
	CHECK_COLOR(0, 0, Green);
	CHECK_COLOR(10, 0, Red);
}

TEST_CASE("Each shader does what its properties say")
{
	SmallScreen run;
	AssetFiles::SetRoots({}); // the app's own
	Picture ramp(2, 1);
	ramp.Set(0, 0, {255, 0, 0, 255});
	ramp.Set(1, 0, {0, 255, 0, 255});
	Picture days(1, 2); // the first row is the lower one
	days.Set(0, 1, {255, 0, 0, 255});
	days.Set(0, 0, {0, 255, 0, 255});
	struct Case
	{
		const char* shader;
		std::function<void(Material&)> set;
		uint32_t middle, above; // at (0, 0) and (0, 8) of a white square
	};
	const auto value = [](const char* name, float value) { return [=](Material& material) { material.SetFloat(name, value); }; };
	const Case cases[] = {
		{"Multiplied", [](Material& material) { material.SetColor(Color{0.5f, 0, 0, 0}); }, 0x8000FF, 0x8000FF},
		{"Ramp", [&](Material& material) { material.SetTexture("_RampTex", Texture::New(ramp)); }, Green, Green},
		{"Ramp", [&](Material& material) { material.SetTexture("_RampTex", Texture::New(ramp)); material.SetColor(Color::Black); }, Red, Red},
		{"RadazTrovapark/GradientTextureRamp", [&](Material& material) { material.SetTexture("_RampTex", Texture::New(days)); material.SetFloat("_RampIndex", 0.5f); }, Green, Green},
		{"RadazTrovapark/GradientTextureRamp", [&](Material& material) { material.SetTexture("_RampTex", Texture::New(days)); material.SetFloat("_RampIndex", 0.75f); }, 0x808000, 0x808000},
		{"RadazTrovapark/ProgressBar", value("_MaxX", -5), Blue, Blue},
		{"RadazTrovapark/ProgressBar", value("_MinX", -5), 0xFFFFFF, 0xFFFFFF},
		{"RadazTrovapark/WheelTile", value("_ClipTop", 5), 0xFFFFFF, Blue},
		{"RadazTrovapark/WheelTile", value("_ClipBottom", 5), Blue, 0xFFFFFF},
		{"RadazTrovapark/WheelTile", value("_Alpha", 0.5f), 0x8080FF, 0x8080FF},
		{"RadazTrovapark/WheelTile", value("_MaxZDepth", 10), 0x1A0F3C, 0x1A0F3C},
		{"RadazTrovapark/HexagonCover", value("_FillRatio", 0), Blue, Blue},
		{"RadazTrovapark/HexagonCover", value("_FillRatio", 1), 0xFFFFFF, 0xFFFFFF},
		{"RadazTrovapark/Grid", [](Material& material) { material.SetColor(Color{0.25f, 0.25f, 0.25f, 1}); }, 0x404040, 0x404040},
		{"RadazTrovapark/Grid", [](Material& material) { material.SetColor(Color{0.25f, 0.25f, 0.25f, 1}); material.SetFloat("_ColorBrightness", 3); }, 0x999999, 0xA6A6A6},
		{"RadazTrovapark/Platform", [](Material& material) { material.SetColor(Color::FromHex(Red, 0.5f)); }, 0x800080, 0x800080},
	};
	run.Square({0, 0, 20}, 40, Color::FromHex(Blue));
	MeshRenderer* square = run.Square({0, 0, 10}, 20, Color::White);
	for (const Case& each : cases)
	{
		CAPTURE(each.shader);
		Shader* shader = Shader::Find(each.shader);
		REQUIRE(shader);
		square->SetSharedMaterial(Material::New(shader));
		each.set(*square->SharedMaterial());
		run.Frame();
		CHECK_COLOR(0, 0, each.middle);
		CHECK_COLOR(0, 8, each.above);
	}
}

TEST_CASE("Colours above 1 reach the picture and the shader")
{
	SmallScreen run;
	MeshRenderer* square = run.Square({0, 0, 0}, 20, Color{0.5f, 0.25f, 0, 1});
	square->Get<MeshFilter>()->SharedMesh()->SetColor(Color{1.5f, 3.2f, 1, 1});
	run.Frame();
	CHECK_COLOR(0, 0, 0xBFCC00);

	static const char* Fifths = "---\nvec4 Paint() { return vec4(vec3(fract(Plain().g)), 1.); }"; // the fifth of five ways to go is at 1.1
	square->SetSharedMaterial(Material::New(Resources::Add(std::make_unique<Shader>(Fifths, "Fifths"))));
	square->Get<MeshFilter>()->SharedMesh()->SetColor(Color{1, 1.1f, 1, 1});
	run.Frame();
	CHECK_COLOR(0, 0, 0x1A1A1A);
}

TEST_CASE("Shaders read what a mesh says of its points, hidden or not, and which way it looks in the world")
{
	SmallScreen run;
	const auto setShader = [](MeshRenderer* of, const char* name, const char* text)
	{
		of->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>(text, name), name));
	};
	MeshRenderer* numbers = run.Square({-10, 0, 0}, 10, Color::White);
	Mesh* mesh = numbers->Get<MeshFilter>()->OwnMesh();
	mesh->SetColor({500, 0, 0, 0});
	mesh->SetPlaces(std::vector(4, glm::vec4(0, 0, 1, 0.25f)));
	mesh->SetPlaces(std::vector(4, glm::vec4(0.5f, 0, 0, 0)), 1);
	setShader(numbers, "Numbers", "---\nvec4 Paint() { return vec4(meshColor.r / 1000. + meshColor.a, meshPlace.w * meshPlace.z, meshPlace1.x, 1.); }");

	MeshRenderer* turned = run.Square({10, 0, 0}, 10, Color::White);
	turned->Owner().SetAngles({30, 0, 0}); // now it looks up a little, towards the viewer
	setShader(turned, "Normals", "blend solid\n---\nvec4 Paint() { return vec4(abs(meshNormal) * Plain().a, Plain().a); }");
	run.Square({0, 15, 0}, 5, Color::White); // what follows is as it was
	run.Frame();
	CHECK_COLOR(-10, 0, 0x804080);
	CHECK_COLOR(10, 0, 0x0080DD);
	CHECK_COLOR(0, 15, 0xFFFFFF);
}

TEST_CASE("What is seen in a part of the world ends at its edges, and looks the same between them")
{
	SmallScreen run;
	MeshRenderer* seen = run.Square({0, 0, 0}, 20, Color::White);
	seen->SetSeenIn(Rectangle{-5, -20, 10, 25});
	Mesh* mesh = seen->Get<MeshFilter>()->OwnMesh();
	std::vector<Color> colors;
	for (const glm::vec3& point : mesh->Points()) colors.push_back({point.x > 0 ? 1.f : 0.f, 0, 0, 1}); // redder to the right
	mesh->SetColors(colors);
	static const char* MeshColors = "---\nvec4 Paint() { return vec4(meshColor.rgb, 1.); }";
	for (Shader* shader : {Shader::Sprite(), Resources::Add(std::make_unique<Shader>(MeshColors, "MeshColors"))})
	{
		CAPTURE(shader->Name());
		seen->SharedMaterial()->SetShader(shader);
		run.Frame();
		CHECK_COLOR(4, -9, 0xB90000);
		CHECK_COLOR(-4, 4, 0x530000);
		CHECK_COLOR(0, 6, 0x000000);
		CHECK_COLOR(-7, 0, 0x000000);
		CHECK_COLOR(6, 0, 0x000000);
	}
	seen->SetSeenIn(Rectangle{12, 0, 5, 5}); // beside it
	run.Frame();
	CHECK_FALSE(seen->IsVisible());
	seen->SetSeenIn({});
	run.Frame();
	CHECK_COLOR(8, 8, 0xEC0000);
}

TEST_CASE("Solid bodies hide what is behind them, whatever the order, and their turned edges are soft")
{
	SmallScreen run;
	Shader* solid = Resources::Add(std::make_unique<Shader>("blend solid\n", "Solid"), "Test/Solid");
	MeshRenderer* nearer = run.Square({0, 0, 0}, 20, Color::FromHex(Red));
	MeshRenderer* farther = run.Square({5, 0, 5}, 20, Color::FromHex(Green));
	for (MeshRenderer* square : {nearer, farther}) square->SharedMaterial()->SetShader(solid);
	run.Square({0, 0, 2}, 40, Color::FromHex(Blue, 0.5f)); // between the two
	run.Frame();
	CHECK_COLOR(0, 0, Red);
	CHECK_COLOR(12, 0, 0x008080);

	nearer->Owner().SetAngles({0, 0, 45});
	run.Frame();
	int softPixels = 0;
	const Picture picture = Drawing::ReadScreen();
	for (int x = 0; x < 20; ++x) softPixels += picture.At(x, 14).r > 20 && picture.At(x, 14).r < 235;
	CHECK(softPixels >= 1);
}

TEST_CASE("Where nobody sees a difference a solid body is drawn in a leaner form, until its mesh changes")
{
	SmallScreen run;
	MeshRenderer* square = run.Square({0, 0, 0}, 10, Color::White);
	square->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>("blend solid\n", "Solid")));
	Mesh* mesh = square->Get<MeshFilter>()->OwnMesh();
	for (const auto& [color, difference] : {std::pair(Green, 0.1f), std::pair(Red, 0.6f)})
	{
		auto leaner = std::make_shared<Mesh>();
		leaner->Append(*mesh);
		leaner->SetColor(Color::FromHex(color));
		mesh->AddLeaner({leaner, difference});
	}
	for (const auto& [scale, color] : {std::pair(1.f, Red), std::pair(2.f, Green), std::pair(12.f, 0xFFFFFFu)}) // one unit is so many pixels
	{
		square->Owner().SetLocalScale(scale);
		run.Frame();
		CHECK_COLOR(0, 0, color);
	}
	square->Owner().SetLocalScale(1);
	mesh->SetColor(Color::FromHex(Blue));
	run.Frame();
	CHECK_COLOR(0, 0, Blue);
}

TEST_CASE("Solid bodies stand in the ambient light, pictures shine by themselves")
{
	SmallScreen run;
	run.Square({-10, 0, 0}, 10, Color::White);
	run.Square({10, 0, 0}, 10, Color::White)->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>("blend solid\n", "Solid")));
	Lighting::Current().ambient = Color::FromHex(0xFF8000);
	Lighting::Current().intensity = 0.5f;
	run.Frame();
	CHECK_COLOR(-10, 0, 0xFFFFFF);
	CHECK_COLOR(10, 0, 0x804000);
}

TEST_CASE("Fog takes over what is far from a camera in perspective, also behind a shader of its own, and goes as it came")
{
	SmallScreen run;
	run.camera->isOrthographic = false;
	run.camera->Owner().SetPosition({0, 0, 0});
	run.camera->fieldOfView = 90;
	run.Square({-10, 0, 20}, 10, Color::White);
	run.Square({60, 0, 60}, 60, Color::White);
	run.Square({0, 18, 20}, 8, Color::White)->SharedMaterial()->SetFloat("_Fog", 0.5f);
	run.Square({0, -18, 20}, 8, Color::White)->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>("---\nvec4 Paint() { return vec4(0., 1., 0., 1.); }", "Green")));
	const LightSettings found = Lighting::Current();
	Lighting::Current().fog = {true, 10, 30, Color::FromHex(Blue)};
	run.Frame();
	CHECK_COLOR(-10, 0, 0x8080FF);
	CHECK_COLOR(17, 0, Blue);
	CHECK_COLOR(0, 17, 0xBFBFFF);
	CHECK_COLOR(0, -17, 0x008080);
	run.camera->isOrthographic = true;
	run.Frame();
	CHECK_COLOR(-10, 0, 0xFFFFFF);

	run.camera->isOrthographic = false;
	Lighting::Current() = found;
	run.Frame();
	CHECK_COLOR(17, 0, 0xFFFFFF);
}

TEST_CASE("Halos of neighbours run together behind the bodies")
{
	SmallScreen run;
	Mesh* cube = Mesh::New("Cube");
	cube->SetPoints({{-5, -5, -5}, {5, -5, -5}, {-5, 5, -5}, {5, 5, -5}, {-5, -5, 5}, {5, -5, 5}, {-5, 5, 5}, {5, 5, 5}});
	cube->SetTriangles({0, 2, 3, 0, 3, 1, 5, 7, 6, 5, 6, 4, 4, 6, 2, 4, 2, 0, 1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 4, 0, 1, 4, 1, 5});
	static const char* Shining = "property float _Glow 1\nproperty color _HaloColor #FF000080\nblend solid\nhalo by _Glow to _HaloColor width 5\n";
	Material* shining = Material::New(Resources::Add(std::make_unique<Shader>(Shining, "Shining")));
	for (const float x : {-7.f, 7.f})
	{
		MeshRenderer* body = run.Square({x, 0, 0}, 10, Color::White);
		body->Get<MeshFilter>()->SetMesh(cube);
		body->SetSharedMaterial(shining);
	}
	run.Frame();
	CHECK_COLOR(-7, 0, 0xFFFFFF);
	CHECK_COLOR(-7, 6, 0x800000);
	CHECK_COLOR(0, 0, 0x800000); // both reach here
	CHECK_COLOR(-7, 12, 0x000000);
}

TEST_CASE("Solid insides of pictures change nothing but the time it takes")
{
	SmallScreen run;
	Picture disc(16, 16);
	for (int i = 0; i < 256; ++i) disc.Set(i % 16, i / 16, {255, uint8_t(i), 0, uint8_t(std::clamp(8 - std::hypot(i % 16 - 7.5f, i / 16 - 7.5f), 0.f, 1.f) * 255)});
	Material* material = Material::New(nullptr, Texture::New(disc));
	std::vector<Mesh*> meshes;
	for (int i = 0; i < 12; ++i)
	{
		MeshRenderer* square = run.Square({i * 3 - 16, i % 4 * 5 - 8, i % 5}, 16, Color::White);
		square->Owner().SetAngles({0, 0, i * 10});
		square->SetSharedMaterial(material);
		meshes.push_back(square->Get<MeshFilter>()->OwnMesh());
	}
	run.Frame();
	const Picture without = Drawing::ReadScreen();
	for (Mesh* mesh : meshes)
	{
		std::vector<glm::vec3> points = mesh->Points();
		std::vector<glm::vec4> places = mesh->Places();
		for (int corner = 0; corner < 4; ++corner)
		{
			points.push_back(points[corner] * 0.5f);
			places.push_back((places[corner] - 0.5f) * 0.5f + 0.5f);
		}
		mesh->SetPoints(points);
		mesh->SetPlaces(places);
		mesh->SetSolidTriangles({4, 5, 6, 4, 6, 7});
	}
	run.Frame();
	const Picture with = Drawing::ReadScreen();
	int worst = 0;
	for (size_t i = 0; i < with.pixels.size(); ++i) worst = std::max(worst, std::abs(with.pixels[i] - without.pixels[i]));
	CHECK(worst <= 8);
}

namespace
{

struct Watcher : Component
{
	std::string seen;
	void OnBecameVisible() override { seen += "+"; }
	void OnBecameInvisible() override { seen += "-"; }
};

struct Inverter : Component, IAfterRender
{
	void OnRendered(Texture& picture, RenderTexture* target) override
	{
		static const char* Text = "---\nvec4 Paint() { vec4 c = Plain(); return vec4(c.a - c.rgb, c.a); }";
		Drawing::Copy(picture, target, Material::New(Resources::Add(std::make_unique<Shader>(Text, "Invert"))));
	}
};

}

TEST_CASE("What stands still is drawn once and looks the same; what moves and changes among it is seen at once")
{
	SmallScreen run;
	SceneObject* kept = SceneObject::New("Kept");
	for (int i = 0; i < 20; ++i) run.Square({i - 10, i - 9, -i}, 25, Color::FromHex(i % 3 ? i % 3 == 1 ? Red : Green : Blue, 0.3f), kept);
	run.Square({3, 0, -40}, 9, Color::FromHex(Blue), kept)->SharedMaterial()->SetInteger("_DstBlend", int(BlendFactor::One)); // a light
	MeshRenderer* cut = run.Square({0, 0, -15.5f}, 80, Color::FromHex(Green), kept); // all of it solid, and all but its foot cut off
	cut->Get<MeshFilter>()->SharedMesh()->SetSolidTriangles(cut->Get<MeshFilter>()->SharedMesh()->Triangles());
	cut->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>("property float _Top -15\nproperty float _Bottom -100\nkeep y between _Bottom _Top\n", "Cut"), "Cut"));
	MeshRenderer* moving = run.Square({0, 0, -10}, 6, Color::White, kept);
	const auto show = [&](float x)
	{
		moving->Owner().SetLocalPosition({x, 0, -10});
		run.Frame();
		return Drawing::ReadScreen();
	};
	const auto isLike = [](const Picture& a, const Picture& b)
	{
		int farthest = 0;
		for (int y = 0; y < 40; ++y)
			for (int x = 0; x < 40; ++x)
				for (int channel = 0; channel < 3; ++channel) farthest = std::max(farthest, std::abs(a.At(x, y)[channel] - b.At(x, y)[channel]));
		return farthest <= 3;
	};
	const Picture left = show(-8), right = show(8);
	const uint32_t textures = TextureArrays::Version();
	kept->Add<StandsStill>();
	for (int i = 0; i < 40; ++i) show(i % 5);
	CHECK(TextureArrays::Version() != textures); // there are pictures of it now
	CHECK(isLike(show(-8), left));
	CHECK(isLike(show(8), right));

	MeshRenderer* changed = kept->Children().at(19)->Get<MeshRenderer>(); // the nearest of the first ones
	changed->SharedMaterial()->SetColor(Color::White);
	show(8);
	CHECK_COLOR(15, 15, 0xFFFFFF);
}

TEST_CASE("Hundreds of pictures of one size are told apart")
{
	SmallScreen run;
	const auto picture = [](int number)
	{
		Picture made(1, 3);
		for (int row = 0; row < 3; ++row) made.Set(0, row, {uint8_t(number), uint8_t(number >> 8) * 255, 0, 255});
		return made;
	};
	std::vector<Texture*> pictures;
	for (int i = 0; i < 300; ++i) pictures.push_back(Texture::New(picture(i)));
	MeshRenderer* square = run.Square({0, 0, 0}, 10, Color::White);
	square->SharedMaterial()->SetMainTexture(pictures[44]);
	run.Frame();
	CHECK_COLOR(0, 0, 0x2C0000);
	square->SharedMaterial()->SetMainTexture(pictures[300 - 1]);
	run.Frame();
	CHECK_COLOR(0, 0, 0x2BFF00);
}

TEST_CASE("A texture in the screen's memory takes none of the app's")
{
	SmallScreen run;
	CHECK(TextureArrays::SlotOf(*Texture::New(Picture(8, 8))).waiting.pixels.capacity() == 0);
}

TEST_CASE("A texture comes while the app plays on, and at once when somebody shows it")
{
	SmallScreen run;
	for (const char* name : {"late", "soon"})
	{
		run.AddFile(std::string("data/") + name + ".page", "");
		PageFile page(1024, 1024, 2);
		std::fill(page.pixels.begin(), page.pixels.end(), uint8_t(0xFF));
		page.Write(AssetFiles::Roots().front() / ("data/" + std::string(name) + ".page"));
	}
	const Wait late = Texture::LoadLater("late"), soon = Texture::LoadLater("soon"), missing = Texture::LoadLater("missing");
	MeshRenderer* square = run.Square({0, 0, 0}, 10, Color::White);
	square->SharedMaterial()->SetMainTexture(Resources::Load<Texture>("soon"));
	run.Frame();
	CHECK_COLOR(0, 0, 0xFFFFFF);
	CHECK_FALSE(late.IsOver());
	run.Frames(12);
	for (const Wait& wait : {late, soon, missing}) CHECK(wait.IsOver());
	CHECK(TextureArrays::SlotOf(*Resources::Load<Texture>("late")).IsComplete());
	CHECK(Resources::Load<Texture>("late")->Read(1).At(1023, 1023).r == 0xFF);
}

TEST_CASE("A picture is drawn again only when it changes, and things hear whether they are seen")
{
	SmallScreen run;
	MeshRenderer* square = run.Square({0, 0, 0}, 10, Color::White);
	auto* watcher = square->Owner().Add<Watcher>();
	run.Frames(2);
	Drawing::ShowInWindow(40, 40);
	run.Frames(3);
	CHECK(!Drawing::HasNewPicture());
	square->SharedMaterial()->SetAlpha(0.5f);
	run.Frame();
	CHECK(Drawing::HasNewPicture());
	square->Owner().SetPosition({100, 0, 0});
	run.Frame();
	CHECK(watcher->seen == "+-");
	CHECK(!square->IsVisible());
	CHECK(square->WorldBounds().min.x == 95);
}

TEST_CASE("A camera can draw into a texture that is shown elsewhere, and its picture can be worked over")
{
	SmallScreen run;
	Camera* inner = run.NewCamera("Inner");
	inner->SetEnabled(false);
	inner->layers = Layers::Bit(7);
	inner->background = Color::FromHex(Green);
	inner->target = RenderTexture::New(16, 16);
	run.Square({0, 10, 0}, 20, Color::FromHex(Red))->Owner().SetLayer(7); // the upper half
	inner->Render();
	CHECK(inner->target->Read().At(8, 2) == glm::u8vec4(255, 0, 0, 255));

	MeshRenderer* screen = run.Square({0, 0, 0}, 20, Color::White);
	screen->SharedMaterial()->SetMainTexture(inner->target);
	run.camera->layers = Layers::Bit(0);
	run.Frame();
	CHECK_COLOR(0, 5, Red);
	CHECK_COLOR(0, -5, Green);

	run.camera->Owner().Add<Inverter>();
	run.Frame();
	CHECK_COLOR(0, 5, 0x00FFFF);
	CHECK_COLOR(15, 15, 0xFFFFFF);
}

TEST_CASE("What is missing is named in the log and hard to overlook in the picture")
{
	SmallScreen run;
	run.Square({0, 0, 0}, 10, Color::White)->SetSharedMaterial(nullptr);
	MeshRenderer* broken = run.Square({10, 0, 0}, 10, Color::White);
	broken->SharedMaterial()->SetShader(Resources::Add(std::make_unique<Shader>("---\nvec4 Paint() { return nonsense; }", "Broken")));
	run.Frame();
	CHECK_COLOR(0, 0, 0xFF00FF);
	CHECK_COLOR(10, 0, 0xFF00FF);
	CHECK(run.Logged("Square has no material"));
	CHECK(run.Logged("can't be used"));
}

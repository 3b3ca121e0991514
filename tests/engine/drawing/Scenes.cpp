#include "TestRun.h"
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/MeshRenderer.h>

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

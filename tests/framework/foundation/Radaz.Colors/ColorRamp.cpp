/*
 * Checks how a gradient is turned into pixels, and how a component lends that texture to a
 * renderer and gives the earlier material back.
 */
#include "TestRun.h"
#include <Radaz.Colors/ColorRamp.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/drawing/Picture.h>

using namespace Radaz::Colors;

static void AddSeaRamp(TestRun& run)
{
	run.AddFile("data/Ramps/Sea.xml", "<ColorRampResource m_Gradient=\"0 #000000 0.5 #FF0000 1 #FF0000\" m_Width=\"4\"/>");
}

TEST_CASE("A ramp becomes a texture")
{
	TestRun run;
	AddSeaRamp(run);
	const Picture picture = Resources::Load<ColorRampResource>("Ramps/Sea")->Texture()->Read();
	CHECK(picture.At(0, 0) == glm::u8vec4(0, 0, 0, 255));
	// With a width of 4, pixel 1 stands at 0.25, halfway to the red at 0.5: 127.5, rounded to 128.
	// Pixel 3, at 0.75, is past that stop.
	CHECK(picture.At(1, 0).r == 128);
	CHECK(picture.At(3, 0).r == 255);
}

TEST_CASE("A ramp lies on its renderer's own material while it is enabled")
{
	TestRun run;
	AddSeaRamp(run);
	run.AddFile("scenes/sea.xml", "<scene><object name=\"Sea\"><MeshFilter/><MeshRenderer/>"
		"<DynamicColorRamp m_Resource=\"Ramps/Sea\" m_TexturePropertyName=\"_MainTex\" enabled=\"false\"/></object></scene>");
	Scenes::Load("sea");
	SceneObject* sea = Scenes::FindObject("Sea");
	auto* renderer = sea->Get<MeshRenderer>();
	Material* shared = Material::New(Shader::Sprite());
	renderer->SetSharedMaterial(shared);
	sea->Get<DynamicColorRamp>()->SetEnabled(true);
	CHECK(renderer->SharedMaterial()->GetTexture()->Width() == 4);
	// Copied while the ramp is on, so the copy starts with the ramp's material. It must still have
	// one after both ramps are switched off.
	SceneObject* copy = Copy(*sea);
	sea->Get<DynamicColorRamp>()->SetEnabled(false);
	CHECK(renderer->SharedMaterial() == shared);
	run.Frame();
	copy->Get<DynamicColorRamp>()->SetEnabled(false);
	run.Frame();
	CHECK(copy->Get<MeshRenderer>()->SharedMaterial());
}

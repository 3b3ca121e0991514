#include "TestRun.h"
#include <Radaz.Colors/ColorRamp.h>
#include <Radaz.Utilities/SceneHelpers.h>
#include <engine/drawing/MeshRenderer.h>

using namespace Radaz;

TEST_CASE("Scene helpers put materials in order")
{
	TestRun run;
	SceneObject* object = SceneObject::New("plate");
	object->Add<MeshFilter>()->SetMesh(Mesh::NewQuad({0, 0, 200, 100}));
	auto* renderer = object->Add<MeshRenderer>();
	Material* shared = Material::New(Shader::Sprite());
	renderer->SetSharedMaterial(shared);
	object->Add<Utilities::RendererRatioToUV>();
	CHECK(renderer->SharedMaterial()->TextureScale() == glm::vec2(1, 0.5f));
	CHECK(shared->TextureScale() == glm::vec2(1, 1));

	SceneObject* notes = SceneObject::New("notes");
	const Ref<SceneObject> watched = notes;
	notes->Add<Utilities::EditorOnly>();
	CHECK_FALSE(watched);

	Utilities::InstanceCache<SceneObject> cache;
	CHECK(cache.GetInstance(object) == cache.GetInstance(object));
	CHECK(cache.GetAsset(cache.GetInstance(object)) == object);
	cache.Dispose();
	CHECK_THROWS(cache.Dispose());
}

TEST_CASE("A ramp becomes a texture")
{
	TestRun run;
	run.AddFile("data/Ramps/Sea.xml", "<ColorRampResource m_Gradient=\"0 #000000 0.5 #FF0000 1 #FF0000\" m_Width=\"4\"/>");
	const Picture picture = Resources::Load<Colors::ColorRampResource>("Ramps/Sea")->Texture()->Read();
	CHECK(picture.At(0, 0) == glm::u8vec4(0, 0, 0, 255));
	CHECK(picture.At(1, 0).r == 128);
	CHECK(picture.At(3, 0).r == 255);
}

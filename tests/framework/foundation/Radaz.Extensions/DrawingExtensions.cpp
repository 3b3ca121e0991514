/*
 * Covers helpers for meshes, renderers and textures. Some build a new object and leave their
 * source alone, others change a renderer's shared materials in place.
 */
#include "TestRun.h"
#include <Radaz.Extensions/DrawingExtensions.h>
#include <Radaz.Types/Errors.h>
#include <engine/drawing/MeshRenderer.h>

using namespace Radaz::Extensions;

TEST_CASE("A mirrored mesh is a copy")
{
	TestRun run;
	Mesh* quad = Mesh::NewQuad({0, 0, 1, 1}, {0, 0, 0.25f, 1});
	const float before = quad->Places()[0].x;
	CHECK(MeshExtensions::MirrorU(*quad, 0, 0)->Places()[0].x == 1 - before);
	CHECK(quad->Places()[0].x == before);
	CHECK_THROWS_AS(MeshExtensions::MirrorU(*quad, 0, 8), Radaz::ArgumentOutOfRangeError);
}

TEST_CASE("Materials are added once and taken away one by one")
{
	TestRun run;
	auto* renderer = SceneObject::New("wall")->Add<MeshRenderer>();
	const Ref<Material> paint = Material::New(Shader::Sprite()), gloss = Material::New(Shader::Sprite());
	renderer->SetSharedMaterials({paint});
	// The renderer already has paint, so only gloss is added, at the end, although it comes first
	// in the argument.
	RendererExtensions::AddSharedMaterials(*renderer, {gloss, paint});
	CHECK(renderer->SharedMaterials() == std::vector{paint, gloss});
	RendererExtensions::RemoveSharedMaterials(*renderer, {paint});
	CHECK(renderer->SharedMaterials() == std::vector{gloss});
}

TEST_CASE("The colours of a picture, each once")
{
	TestRun run;
	Picture flag(4, 2);
	for (int x = 0; x < 4; ++x) for (int y = 0; y < 2; ++y) flag.Set(x, y, x < 2 ? glm::u8vec4(255, 0, 0, 255) : glm::u8vec4(0, 0, 255, 255));
	const Texture& texture = *Texture::New(flag);
	// Red is in the highest byte and alpha in the lowest. The set is ordered by number, which puts
	// blue, 0x0000FFFF, before red; the palette of floats has the same order.
	CHECK(Texture2DExtensions::GetPalette32(texture) == std::set<uint32_t>{0x0000FFFF, 0xFF0000FF});
	CHECK(Texture2DExtensions::GetPalette(texture) == std::vector{Color{0, 0, 1, 1}, Color{1, 0, 0, 1}});
}

TEST_CASE("A texture becomes a sprite round its middle, 100 pixels to a unit")
{
	TestRun run;
	const Ref<Sprite> sprite = Texture2DExtensions::ToSprite(*Texture::New(Picture(200, 50), "Photo"));
	const Ref<Mesh> mesh = sprite->GetMesh();
	CHECK(sprite->Name() == "Photo");
	// 200 by 50 pixels are 2 by 0.5 units, so the edges lie 1 and 0.25 from the middle.
	CHECK(mesh->GetBounds().min == glm::vec3(-1, -0.25f, 0));
	CHECK(mesh->GetBounds().max == glm::vec3(1, 0.25f, 0));
	DestroyNow(sprite);
	run.Frame();
	// The mesh goes with its sprite, and the Ref then tests false.
	CHECK_FALSE(mesh);
}

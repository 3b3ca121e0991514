/*
 * Checks helpers that adjust renderers, a component that removes its object, and a cache of
 * copies. The material tests share the rule that a shared original stays as it was, because
 * changes go to a renderer's own copy. The cache owns the copies it makes and takes them along
 * when it is disposed of.
 */
#include "TestRun.h"
#include <Radaz.Utilities/SceneHelpers.h>
#include <engine/drawing/MeshRenderer.h>

using namespace Radaz::Utilities;

TEST_CASE("A texture keeps its proportions on a wide renderer, and on others that share the material")
{
	TestRun run;
	SceneObject* plate = SceneObject::New("plate");
	plate->Add<MeshFilter>()->SetMesh(Mesh::NewQuad({0, 0, 200, 100}));
	auto* renderer = plate->Add<MeshRenderer>();
	Material* shared = Material::New(Shader::Sprite());
	renderer->SetSharedMaterial(shared);
	plate->Add<RendererRatioToUV>();
	// 200 by 100 gives 1 to 0.5. The renderer now has a material of its own, so the shared one
	// keeps its scale of 1.
	CHECK(renderer->SharedMaterial()->TextureScale() == glm::vec2(1, 0.5f));
	CHECK(shared->TextureScale() == glm::vec2(1, 1));
}

TEST_CASE("A shader switcher puts its colour back when somebody changes it")
{
	TestRun run;
	Material* shared = Material::New(Shader::Sprite());
	SceneObject* lamp = SceneObject::New("lamp");
	SceneObject* bulb = SceneObject::New("bulb", lamp);
	for (SceneObject* part : {lamp, bulb}) part->Add<MeshRenderer>()->SetSharedMaterial(shared);
	// Two slots with the same material, so that the switcher has to reach both, and on a child of
	// its own object.
	bulb->Get<MeshRenderer>()->SetSharedMaterials({shared, shared});
	auto* switcher = lamp->Add<ShaderSwitcher>();
	switcher->MainColor = Color::Black;
	run.Frame();
	lamp->Get<MeshRenderer>()->OwnMaterial()->SetColor(Color::White);
	run.Frame();
	CHECK(lamp->Get<MeshRenderer>()->SharedMaterial()->Color() == Color::Black);
	for (const Material* material : bulb->Get<MeshRenderer>()->SharedMaterials()) CHECK(material->Color() == Color::Black);
	CHECK(shared->Color() == Color::White);
}

TEST_CASE("Notes for those who edit a scene aren't in the app")
{
	TestRun run;
	SceneObject* notes = SceneObject::New("notes");
	// The Ref turns false without a frame being run: EditorOnly takes its whole object with it as
	// it is added.
	const Ref<SceneObject> watched = notes;
	notes->Add<EditorOnly>();
	CHECK_FALSE(watched);
}

TEST_CASE("An instance cache makes one copy of each original, and takes all with it")
{
	TestRun run;
	SceneObject* original = SceneObject::New("coin");
	InstanceCache<SceneObject> cache;
	const Ref<SceneObject> copy = cache.GetInstance(original);
	CHECK(cache.GetInstance(original) == copy);
	CHECK(cache.GetAsset(copy) == original);
	SceneObject* other = SceneObject::New("gem");
	DestroyNow(cache.GetInstance(other)); // by somebody else
	DestroyNow(original); // its copy still belongs to the cache
	// A copy that somebody else destroyed is replaced by a new one on the next request.
	CHECK(cache.GetInstance(other)->Name() == "gem(Clone)");
	cache.Dispose();
	// The copies are looked at after a frame has run. Dispose works once; a second call throws.
	run.Frame();
	CHECK_FALSE(copy);
	CHECK_THROWS(cache.Dispose());
}

TEST_CASE("An instance cache copies materials and meshes, too")
{
	TestRun run;
	Material* paint = Material::New();
	paint->SetColor(Color::Black);
	CHECK(InstanceCache<Material>().GetInstance(paint)->Color() == Color::Black);
	CHECK(InstanceCache<Mesh>().GetInstance(Mesh::NewQuad({0, 0, 1, 1}))->Points().size() == 4);
}

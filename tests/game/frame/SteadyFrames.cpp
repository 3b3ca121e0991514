/*
 * Counts the memory asked for while sprites, a hose, text, particles and meshes move, and expects
 * none. The replaced operator new counts for each thread by itself. The same movement runs for 120
 * frames first, so that buffers can grow, and then for 120 more, over which the count must stand
 * still.
 */
#include "TestRun.h"
#include <Radaz.Sprites/Hose.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <cstdlib>
#include <new>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Headless.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/text/TextMesh.h>

static thread_local long s_Allocations = 0; // of the test's own thread: others draw
// The replacement holds for the whole program. The standard array forms call it too, so new[] is
// counted; a direct malloc is not.
void* operator new(size_t size) { ++s_Allocations; return std::malloc(size); }
void* operator new(size_t size, const std::nothrow_t&) noexcept { return operator new(size); }
// What comes from malloc must go back through free, so delete has to be replaced together with
// new.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

using Radaz::Sprites::Hose;

TEST_CASE("Frames in which things only move ask for no memory")
{
	TestRun run;
	Headless::Begin(54, 96);
	auto roots = AssetFiles::Roots(); // the app's own
	run.AddFile("scenes/moving.xml", R"(<scene uses="Engine Radaz.Sprites">
		<object name="Flat" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="683" layers="GUI"/></object>
		<object name="Deep" position="0 0 -18"><Camera fieldOfView="31" depth="-1" layers="All -GUI"/></object>
		<object name="Button"><BoxCollider3D m_Size="100 100 1"/></object>
		<object name="Cover" layer="GUI"><Sheet size="300 300"/><MeshRenderer m_Materials="Materials/Transitions/Hexagons"/></object>
		<object name="Moving">
			<object layer="GUI"><RadazSprite _currentSprite="hub/clicker"/></object>
			<object layer="GUI"><Hose link="host/sleeve" count="9"/></object>
			<object layer="GUI"><TextMesh text="Hop"/></object>
			<object layer="GUI"><ParticleSystem emissionRate="60" startLifetime="0.2 0.2"/></object>
			<object><MeshFilter m_Mesh="Shapes/dovadivoz/RingCyan"/><MeshRenderer m_Materials="Materials/Solid"/></object>
			<object><MeshFilter m_Mesh="Shapes/dovadivoz/RingPink"/><MeshRenderer m_Materials="Materials/FlyingRing"/></object>
		</object>
	</scene>)");
	// AddFile has changed the roots by now. The one with the test's scene is put behind the app's
	// own, so that both the scene and the sprites and materials it names are found.
	roots.push_back(AssetFiles::Roots().front());
	AssetFiles::SetRoots(roots);
	Scenes::Load("moving");

	const auto& moving = Scenes::FindObject("Moving")->Children();
	SceneObject* button = Scenes::FindObject("Button");
	Material* cover = Scenes::FindObject("Cover")->Need<MeshRenderer>().SharedMaterial();
	// All values follow from the frame number, with remainders of 30, 60 and 90, so the first 120
	// frames already pass through each of them, the largest included.
	const auto step = [&](int frame)
	{
		button->SetLocalScale(glm::vec3(1 + float(frame % 30) * 0.01f)); // pulses
		cover->SetFloat("_FillRatio", float(frame % 60) / 60);
		// Things on the GUI layer turn flat about z; those on layer 0 turn about a slanted axis, x
		// and z together.
		for (SceneObject* each : moving) each->SetLocalRotation(glm::angleAxis(float(frame) * 0.05f, glm::normalize(glm::vec3(each->Layer() ? 0 : 1, 0, 1))));
		Scenes::FindOne<Hose>()->bend = float(frame % 90);
		moving.back()->Need<MeshRenderer>().SharedMaterial()->SetFloat("_Speed", float(frame % 60) / 60);
		run.Frame();
	};
	for (int frame = 0; frame < 120; ++frame) step(frame); // in which everything has been as large as it gets
	const long before = s_Allocations;
	for (int frame = 120; frame < 240; ++frame) step(frame);
	CHECK(s_Allocations == before);
	// Things out of sight could be left out of the drawing, and the count would then prove little.
	for (SceneObject* each : moving) CHECK(each->Need<Renderer>().IsVisible());
}

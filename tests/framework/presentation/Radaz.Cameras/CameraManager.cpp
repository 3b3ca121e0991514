/*
 * Resizes the window and checks what the main and the GUI camera show, then registers, replaces
 * and removes a camera that a scene brings along. The manager works out viewport and view size
 * when a frame runs, so each new size is followed by one. Cameras are kept under unique names, and
 * a name becomes free when its holder is destroyed.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraComponents.h>
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>

using Radaz::Cameras::CameraManager;

TEST_CASE("In every window 768 units are seen across, and the rest is bars")
{
	struct Case { int width, height; Rectangle viewport; float halfHeight; };
	// Heights from 4/3 to 16/9 of the width fill the window. At 450 x 1000 the picture is 450 x
	// 800, which leaves bars of 0.1 above and below; at 1600 x 800 it is 600 wide, 0.375 of the
	// window. Half the height in units follows from the picture: 768 * 800 / 600 / 2 = 512.
	const Case cases[] = {
		{540, 960, {0, 0, 1, 1}, 682.667f},
		{600, 800, {0, 0, 1, 1}, 512},
		{450, 1000, {0, 0.1f, 1, 0.8f}, 682.667f},
		{1600, 800, {0.3125f, 0, 0.375f, 1}, 512},
	};
	TestRun run;
	Drawing::SetScreenSize(100, 100);
	CameraManager& manager = CameraManager::Instance();
	for (const Case& each : cases)
	{
		CAPTURE(each.width);
		Drawing::SetScreenSize(each.width, each.height);
		run.Frame();
		for (const Camera* camera : {manager.MainCamera(), manager.GUICamera()})
		{
			CHECK(glm::distance(camera->viewport.Centre(), each.viewport.Centre()) < 0.001f);
			CHECK(glm::distance(camera->viewport.Size(), each.viewport.Size()) < 0.001f);
			CHECK(std::abs(camera->orthographicSize - each.halfHeight) < 0.01f);
			CHECK(std::abs(camera->orthographicSize * camera->Aspect() * 2 - 768) < 0.01f);
		}
	}
	manager.ChangeOrthographicSize(320); // for a view that wants to be larger, in every window too
	Drawing::SetScreenSize(540, 960);
	run.Frame();
	CHECK(manager.MainCamera()->orthographicSize == 320);
}

TEST_CASE("Scenes add cameras of their own under a name")
{
	TestRun run;
	CameraManager& manager = CameraManager::Instance();
	SceneObject* object = SceneObject::New("Camera");
	// Switched off while it is put together, so that its name is set before it registers on
	// becoming active.
	object->SetActive(false);
	auto* camera = object->Add<Camera>();
	object->Add<Radaz::Cameras::ManagedCamera>()->CameraName = "Game";
	object->Add<Radaz::Cameras::DepthModifier>();
	object->SetActive(true);
	CHECK(manager["Game"] == camera);
	CHECK(camera->depth == 11); // above GUICamera

	manager.RegisterCamera("Game", manager.MainCamera(), false);
	CHECK(run.Logged("Camera with this name already exists!"));
	// The list names the cameras that are left as they are.
	manager.SetAllCamerasEnabled(false, {"GUICamera"});
	CHECK_FALSE(camera->IsEnabled());
	CHECK(manager.GUICamera()->IsEnabled());

	SceneObject* again = SceneObject::New("Again"); // as when its scene is loaded again: for a moment there are two
	again->SetActive(false);
	auto* next = again->Add<Camera>();
	again->Add<Radaz::Cameras::ManagedCamera>()->CameraName = "Game";
	again->SetActive(true);
	CHECK(run.Logged("Camera with this name already exists!"));
	DestroyNow(object);
	// The newcomer was turned away while the name was taken, yet gets it when the first one goes,
	// without being registered again by hand.
	CHECK(manager.FindCamera("Game") == next);
	CHECK(next->orthographicSize == manager.GUICamera()->orthographicSize);
	DestroyNow(again);
	CHECK_FALSE(manager.FindCamera("Game"));
	SceneObject::New("Second")->Add<CameraManager>();
	CHECK(run.Logged("CameraManager has already been initialized."));
	// Destroying the surplus manager must not take the first one's place as the instance away.
	DestroyNow(Scenes::FindObject("Second"));
	CHECK(&CameraManager::Instance() == &manager);
}

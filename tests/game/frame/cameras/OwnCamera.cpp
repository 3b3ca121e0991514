/*
 * Opens screens that bring their own camera and checks when the main camera is switched off, and
 * how the own camera's view answers to the size of the window.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/cameras/OwnCamera.h>

using namespace RadazTrovapark;
using Radaz::Cameras::CameraManager;

TEST_CASE("The main camera rests as long as any screen has its own, which shows the same width in every window")
{
	TestRun run;
	const auto isMainOn = [] { return CameraManager::Instance().MainCamera()->Owner().IsActive(); };
	const auto open = []
	{
		SceneObject* eye = SceneObject::New("Eye");
		eye->Add<Camera>()->fieldOfView = 60;
		eye->Add<OwnCamera>()->SetKeepsWidth(true);
		return eye;
	};
	SceneObject *game = open(), *menu = open();
	game->SetActive(false); // it closes as the menu is there already
	// One screen has closed, but the other still holds its camera, so the main one may not come
	// back yet.
	CHECK_FALSE(isMainOn());
	for (const glm::ivec2 window : {glm::ivec2(540, 960), glm::ivec2(600, 800)})
	{
		Drawing::SetScreenSize(window.x, window.y);
		run.Frame();
		const Camera& camera = menu->Need<Camera>();
		// Half the width seen is tan(half the angle) times the aspect. At 540x960 the 60 degrees
		// stay; at 600x800 the aspect is 0.75, so the angle must shrink to about 46.8 degrees.
		CHECK(std::tan(glm::radians(camera.fieldOfView / 2)) * camera.Aspect() == doctest::Approx(std::tan(glm::radians(30.f)) * 9 / 16));
	}
	menu->SetActive(false);
	CHECK(isMainOn());
}

TEST_CASE("A flat camera keeps its own size in another window")
{
	TestRun run;
	SceneObject* eye = SceneObject::New("Eye");
	auto* camera = eye->Add<Camera>();
	camera->isOrthographic = true;
	camera->orthographicSize = 1000;
	eye->Add<OwnCamera>();
	Drawing::SetScreenSize(400, 1000);
	run.Frame();
	CHECK(camera->orthographicSize == 1000);
}

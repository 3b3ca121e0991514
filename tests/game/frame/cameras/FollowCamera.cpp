/*
 * Runs a hero at a steady speed, lets a FollowCamera trail him, and compares the rig's place with
 * the main camera's at 30, 60 and 120 frames a second. The rig holds the distance it had when
 * Follow was called. The main camera stays 1000 behind an enabled rig and returns to its resting
 * place when the rig is switched off or the last one is gone.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Time.h>
#include <game/frame/cameras/FollowCamera.h>

using namespace RadazTrovapark;
using Radaz::Cameras::CameraManager;

namespace
{

struct RunningHero : Component
{
	void OnPhysicsStep() override { Owner().Move({300 * Time::PhysicsStep(), 90 * Time::PhysicsStep(), 0}); }
};

}

TEST_CASE("A camera follows alike at any frame rate, within its limits, and takes the main one along until it goes")
{
	for (const int rate : {30, 60, 120})
	{
		CAPTURE(rate);
		TestRun run;
		SceneObject& main = CameraManager::Instance().MainCamera()->Owner();
		SceneObject* hero = SceneObject::New("Hero");
		hero->SetPosition({-200, 0, 0});
		hero->Add<RunningHero>();
		auto* camera = SceneObject::New("Rig")->Add<FollowCamera>();
		camera->SetLimits({-1000, 0, 0}, {1000, 60, 0});
		camera->Follow(hero);
		run.Frames(2 * rate, 1. / rate);

		const glm::vec3 place = camera->Owner().Position();
		// After 2 s he is at x 400; the rig keeps its 200 ahead but lags 0.15 s, which is 45
		// units, so it stands near 555.
		CHECK(place.x == doctest::Approx(hero->Position().x + 200 - 300 * 0.15f).epsilon(0.02));
		// The hero has reached y 180 by now, so it is the upper limit that holds the rig at 60.
		CHECK(place.y == doctest::Approx(60).epsilon(0.01));
		CHECK(glm::distance(main.Position(), place - glm::vec3(0, 0, 1000)) < 0.01f);
		const float seen = main.DrawnMatrix()[3].x;
		run.Frame(1. / rate);
		CHECK(main.DrawnMatrix()[3].x - seen == doctest::Approx(300. / rate).epsilon(0.02)); // no frame stands still

		camera->SetEnabled(false);
		CHECK(main.Position() == glm::vec3(0, 0, -1000));
		camera->SetEnabled(true);
		CHECK(glm::distance(main.Position(), camera->Owner().Position() - glm::vec3(0, 0, 1000)) < 0.01f);

		hero->SetPosition({-200, 0, 0});
		camera->Jump();
		// Jump leaves out the lag: -200 plus the kept distance of 200 is 0 at once.
		CHECK(camera->Owner().Position() == glm::vec3(0));
		run.Frames(rate, 1. / rate);
		SceneObject* next = SceneObject::New("NextRig"); // of the next game, which comes before this one has gone
		next->Add<FollowCamera>();
		for (SceneObject* rig : {&camera->Owner(), next})
		{
			Destroy(rig);
			run.Frame();
		}
		CHECK(main.Position() == glm::vec3(0, 0, -1000));
	}
}

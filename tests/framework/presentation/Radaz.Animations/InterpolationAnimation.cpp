/*
 * Checks the easing curves as plain numbers, then sends a scene object from one place, angle and
 * size to another. Time passes only through the run object, so each wait is measured against the
 * length given to go. The counter shared with the callback tells whether an arrival was announced
 * once, late or not at all.
 */
#include "TestRun.h"
#include <Radaz.Animations/Interpolation/InterpolationAnimation.h>

using Radaz::Animations::Interpolation::InterpolationAnimation;
using Form = InterpolationAnimation::Ease;

TEST_CASE("The curves of an interpolation")
{
	// The second number is the ratio half way, at 1 between 0 and 2: for Cubique 0.5 * 0.5 * 0.5 =
	// 0.125, for QuadEaseOut 1 - 0.5 * 0.5 = 0.75.
	for (const auto& [ease, half] : {std::pair(Form::Linear, 0.5f), {Form::Quad, 0.5f}, {Form::Expo, 0.25f}, {Form::Cubique, 0.125f}, {Form::QuadEaseOut, 0.75f}})
	{
		CHECK(std::abs(InterpolationAnimation::GetInterpolationRatio(0, 2, 1, ease) - half) < 1e-5f);
		CHECK(InterpolationAnimation::GetInterpolationRatio(0, 2, -1, ease) == 0);
		CHECK(InterpolationAnimation::GetInterpolationRatio(0, 2, 3, ease) == 1);
		CHECK(InterpolationAnimation::GetInterpolationRatio(1, 1, 2, ease) == 1); // no way at all
	}
}

TEST_CASE("An object goes to its new place the short way round, waits while the app is paused, and tells when it is there")
{
	TestRun run;
	SceneObject* object = SceneObject::New("panel");
	object->SetLocalAngles({0, 0, 350});
	int arrivals = 0;
	const auto go = [&](float seconds)
	{
		auto& made = InterpolationAnimation::InterpolateObject(*object, {10, 0, 0}, {0, 0, 10}, {2, 2, 2}, seconds, Form::Linear, [&](SceneObject&) { ++arrivals; }, true, false);
		made.StartAnimation();
		return Ref(&made);
	};
	go(1);
	run.Seconds(0.5);
	CHECK(std::abs(object->LocalPosition().x - 5) < 0.2f);
	CHECK(std::abs(std::sin(glm::radians(object->LocalAngles().z))) < 0.01f);
	Radaz::Pausing::PauseManager::Instance().Pause();
	// Only half a second of the way is left, so two seconds would bring the object there if the
	// pause didn't hold it.
	run.Seconds(2);
	CHECK(arrivals == 0);
	Radaz::Pausing::PauseManager::Instance().Resume();
	run.Seconds(0.6);
	CHECK(object->LocalPosition() == glm::vec3(10, 0, 0));
	CHECK(object->LocalScale() == glm::vec3(2));
	CHECK(arrivals == 1);
	CHECK(object->Children().empty());

	object->SetLocalScale(1);
	// A way of no length in time still sets the end values and calls back, within two frames.
	go(0);
	run.Frames(2);
	CHECK(object->LocalScale() == glm::vec3(2));
	CHECK(arrivals == 2);
	object->SetLocalPosition({0, 0, 0});
	const auto stopped = go(1);
	run.Seconds(0.5);
	// Stopped half way, at an x of about 5, the object stays there and the callback isn't called.
	stopped->StopAnimation(false);
	run.Seconds(1);
	CHECK(object->LocalPosition().x < 6);
	CHECK(arrivals == 2);
}

/*
 * Checks that pausing stops tweens and clips alike and that resuming carries on from the same
 * place, and that a path gives its points either as they were set or shifted by its owner's
 * position.
 */
#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Tweening/TweenPath.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>

using Radaz::Pausing::PauseManager;

TEST_CASE("The pause manager freezes tweens and playing clips, and lets them go on")
{
	TestRun run;
	run.AddFile("animations/Turn.xml", "<clip length='1' ease='Linear' position.x='0 0, 1 10'/>");
	SceneObject* moved = SceneObject::New("moved");
	SceneObject* prepared = SceneObject::New("prepared");
	Tween::MoveLocal(moved, Axis::Y, 10, 1).Ease(Ease::Linear);
	// It starts out paused and nothing here plays it, so its later movement can come from Resume
	// alone.
	Tween::MoveLocal(prepared, Axis::Y, 10, 1).Ease(Ease::Linear).Paused();
	ClipPlayer* playing = moved->Add<ClipPlayer>();
	ClipPlayer* resting = prepared->Add<ClipPlayer>();
	for (ClipPlayer* player : {playing, resting}) player->AddClip(Resources::Load<AnimationClip>("Turn"));
	playing->Play();
	resting->SetEnabled(false);
	run.Frame(0.1);
	run.Frame(0.1);

	const glm::vec3 place = moved->LocalPosition();
	CHECK(place.x > 0);
	PauseManager::Instance().Pause();
	run.Frames(5, 0.1);
	CHECK(moved->LocalPosition() == place);
	PauseManager::Instance().Resume();
	run.Frame(0.1);
	// Clip and tween both cover 10 units in 1 second, so a frame of 0.1 adds 1 to x and to y; the
	// five paused frames add nothing.
	CHECK(moved->LocalPosition().x == doctest::Approx(place.x + 1));
	CHECK(moved->LocalPosition().y == doctest::Approx(place.y + 1));
	CHECK(prepared->LocalPosition().y == doctest::Approx(1)); // played by the resuming
	CHECK_FALSE(resting->IsEnabled());
}

TEST_CASE("A path's points are in the world or move with its object")
{
	TestRun run;
	auto* path = SceneObject::New("path")->Add<Radaz::Tweening::TweenPath>();
	path->SetPathPoints({{1, 0, 0}, {0, 2, 0}});
	path->Owner().SetLocalPosition({10, 0, 0});
	CHECK(path->GetWorldSpaceNodes() == path->PathPoints());
	path->SetIsLocal(true);
	// Local points are counted from the owner: 10 + 1 = 11.
	CHECK(path->GetWorldSpaceNodes()[0] == glm::vec3(11, 0, 0));
}

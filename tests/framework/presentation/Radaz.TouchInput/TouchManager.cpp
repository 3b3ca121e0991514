/*
 * Presses, moves and lifts fingers on a small screen and checks which things hear of it and in
 * what order. Things with colliders write into one shared text, and the manager hands out touches
 * while a frame runs. Press, Move and Release each run such a frame and return what was heard,
 * which also empties the text. Several steps build on fingers that are still down from the step
 * before.
 */
#include "TestRun.h"
#include <Radaz.TouchInput/Components/DraggableComponent.h>
#include <Radaz.TouchInput/Components/TouchBlocker.h>
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <Radaz.TouchInput/TouchHandlerBehaviour.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/drawing/Drawing.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics3d/Colliders3D.h>

using namespace Radaz::TouchInput;
using namespace Radaz::TouchInput::Components;

namespace
{

std::string s_TouchesHeard; // by all things, in order

// Writes down what fingers do on it.
struct Thing : Component, ITouchable
{
	// Refers back to this thing and is owned by it, so both go together.
	std::unique_ptr<TouchableComponent> touch;
	bool accepts = true, fails = false;

	void Join(TouchPriority priority, bool swallows = true)
	{
		touch = std::make_unique<TouchableComponent>(*this, swallows);
		touch->RegisterTouchComponent(priority);
	}
	bool OnTouchBegan(const TouchEvent&) override
	{
		Hear("began");
		// Thrown after the call was written down, so the text still shows that the finger was
		// offered.
		if (fails) throw std::runtime_error("a broken thing");
		return accepts;
	}
	void OnTouchMoved(const TouchEvent&) override { Hear("moved"); }
	// A withdrawn touch comes through the same method as a lifted finger, and only its phase tells
	// them apart.
	void OnTouchEnded(const TouchEvent& event) override { Hear(event.Phase == TouchPhase::Cancelled ? "cancelled" : "ended"); }

	void Hear(const char* what) { s_TouchesHeard += Name() + " " + what + ", "; }
};

// A screen of 200 x 100 pixels that shows as many units.
struct SomeThings : TestRun
{
	Camera* camera = nullptr;

	SomeThings()
	{
		// The text is global and would carry over from the test before.
		s_TouchesHeard.clear();
		Drawing::SetScreenSize(200, 100);
		camera = SceneObject::New("Camera")->Add<Camera>();
		camera->isOrthographic = true;
		// Half the height of the view: 100 units for 100 pixels, and 200 across. With the camera's
		// middle at (100, 50), a pixel and the point below it have the same x and y. The camera
		// stands at z -100, so a smaller z is nearer.
		camera->orthographicSize = 50;
		camera->Owner().SetPosition({100, 50, -100});
	}

	Thing& New(const char* name, glm::vec3 place, TouchPriority priority, bool swallows = true)
	{
		SceneObject* object = SceneObject::New(name);
		object->SetPosition(place);
		// A thing at x 50 is hit from 40 to 60.
		object->Add<BoxCollider3D>()->SetSize({20, 20, 1});
		auto* thing = object->Add<Thing>();
		thing->Join(priority, swallows);
		return *thing;
	}

	std::string Heard() { return std::exchange(s_TouchesHeard, {}); }
	std::string Press(int finger, glm::vec2 place) { Touches::Press(finger, place); Frame(); return Heard(); }
	std::string Move(int finger, glm::vec2 place) { Touches::Move(finger, place); Frame(); return Heard(); }
	std::string Release(int finger) { Touches::Release(finger); Frame(); return Heard(); }
};

}

TEST_CASE_FIXTURE(SomeThings, "a finger is offered by priority, then by distance, until somebody swallows it, and stays with who took it")
{
	New("near", {50, 50, 0}, TouchPriority::Medium, false);
	New("far", {50, 50, 10}, TouchPriority::Medium);
	New("behind", {50, 50, 20}, TouchPriority::Medium);
	Thing& first = New("first", {50, 50, 30}, TouchPriority::Interface1);
	first.accepts = false; // one that declines stops nobody
	// First lies farthest back but has the higher priority. Near takes the finger without
	// swallowing it, far swallows it, and so behind is not asked.
	CHECK(Press(0, {50, 50}) == "first began, near began, far began, ");
	// The finger is now beside both things, yet those who took it still hear it, the last taker
	// first.
	CHECK(Move(0, {150, 50}) == "far moved, near moved, ");
	CHECK(Release(0) == "far ended, near ended, ");
	CHECK(Press(0, {80, 50}) == "");
}

TEST_CASE_FIXTURE(SomeThings, "flat colliders are touched like solid ones, and a blocker takes what would go through it")
{
	SceneObject* flat = SceneObject::New("flat");
	flat->SetPosition({50, 50, 5});
	flat->Add<CircleCollider2D>()->SetRadius(10);
	flat->Add<Thing>()->Join(TouchPriority::Lowest);
	New("solid", {50, 50, 10}, TouchPriority::Lowest);
	// The flat circle at z 5 lies before the box at z 10, so both kinds of collider are sorted by
	// distance together.
	CHECK(Press(0, {50, 50}) == "flat began, ");
	Release(0);

	SceneObject* cover = SceneObject::New("cover");
	// The cover lies behind both things and still takes the finger, so distance isn't what puts it
	// first.
	cover->SetPosition({50, 50, 40});
	cover->Add<BoxCollider3D>()->SetSize({20, 20, 1});
	cover->Add<TouchBlocker>();
	Frame();
	Heard();
	CHECK(Press(0, {50, 50}) == "");
}

TEST_CASE_FIXTURE(SomeThings, "who holds one finger at a time takes another only when the first goes up in that frame")
{
	New("a", {50, 50, 0}, TouchPriority::Medium);
	New("b", {150, 50, 0}, TouchPriority::Medium);
	CHECK(Press(0, {50, 50}) == "a began, ");
	// Nothing is under pressure for long here: finger 0 has only just gone down, so b has to wait
	// although nobody touches it.
	CHECK(Press(1, {150, 50}) == "");
	Touches::Release(1);
	Frame();
	// No frame runs between this and the next press, so the manager sees both in the same one.
	Touches::Release(0);
	CHECK(Press(1, {150, 50}) == "a ended, b began, ");
}

TEST_CASE_FIXTURE(SomeThings, "a thumb that holds the device gives way to the finger that plays, and its slips reach nobody")
{
	New("thumb", {10, 50, 0}, TouchPriority::Medium);
	New("play", {150, 50, 0}, TouchPriority::Medium);
	CHECK(Press(0, {10, 50}) == "thumb began, ");
	// Resting for a second is what makes this finger give way. In the test before, the second
	// finger came at once and was refused.
	Seconds(1);
	CHECK(Press(1, {150, 50}) == "thumb cancelled, play began, ");
	// Finger 0 was cancelled when the other one began. It is still on the screen, but its moves
	// and its end go nowhere.
	CHECK(Move(0, {12, 50}) == "");
	CHECK(Release(1) == "play ended, ");
	CHECK(Release(0) == "");
}

TEST_CASE_FIXTURE(SomeThings, "where the newest finger takes the place of the one before, a thumb doesn't, but it may press something else")
{
	for (const auto& [name, x] : {std::pair("left", 30.f), std::pair("right", 180.f)})
	{
		// Each thing may hold several fingers, and a new one would normally cancel those before.
		TouchHandler& handler = New(name, {x, 50, 0}, TouchPriority::Medium).touch->GetTouchHandler();
		handler.HandleMultipleTouch = handler.ShouldCancelPreviousTouches = true;
	}
	CHECK(Press(0, {38, 50}) == "left began, ");
	Seconds(1);
	// Finger 1 lands on the same thing, which reaches from 20 to 40, but a finger that has rested
	// there for a second keeps its place. Finger 2 on the other thing is accepted.
	CHECK(Press(1, {22, 50}) == "");
	CHECK(Press(2, {180, 50}) == "right began, ");
	CHECK(Release(0) == "left ended, ");
}

TEST_CASE_FIXTURE(SomeThings, "touching can be switched off, kept to a few, and fingers that begin beside the picture are nobody's")
{
	Thing& a = New("a", {50, 50, 0}, TouchPriority::Medium);
	Thing& b = New("b", {150, 50, 0}, TouchPriority::Medium);
	TouchManager& manager = TouchManager::Instance();
	CHECK(Press(0, {50, 50}) == "a began, ");
	manager.SetIsHandlingTouches(false);
	// The cancelling happens inside the call, without waiting for a frame.
	CHECK(Heard() == "a cancelled, ");
	manager.SetIsHandlingTouches(true);
	// Switching on again doesn't give back a finger that was down before; it has to be lifted and
	// pressed anew.
	CHECK(Move(0, {51, 50}) == "");
	Release(0);

	// Once the list has an entry, handlers that aren't in it get nothing, until it is cleared.
	manager.AddToAllowableTouches(b.touch->GetTouchHandler());
	CHECK(Press(0, {50, 50}) == "");
	Release(0);
	manager.ClearAllowableTouches();

	// The picture now fills pixels 100 to 200 and shows x 50 to 150, so pixel 101 lies at about
	// 51, on the moved thing. Pixel 20 is beside the picture.
	camera->viewport = {0.5f, 0, 0.5f, 1};
	camera->SetAspect(1);
	a.Owner().SetPosition({52, 50, 0}); // at the left edge of what is seen, where fingers from beside it are held
	CHECK(Press(0, {20, 50}) == "");
	// Where a finger began counts: sliding into the picture doesn't make it valid.
	CHECK(Move(0, {101, 50}) == "");
	Release(0);
	CHECK(Press(0, {101, 50}) == "a began, ");
}

TEST_CASE_FIXTURE(SomeThings, "a broken thing, and one that is destroyed while it is held, trouble nobody else")
{
	New("broken", {50, 50, 0}, TouchPriority::Medium).fails = true;
	Thing& held = New("held", {50, 50, 10}, TouchPriority::Medium);
	// The exception is logged and counts as a refusal, so the finger is offered to the next thing.
	CHECK(Press(0, {50, 50}) == "broken began, held began, ");
	CHECK(Logged("a broken thing"));
	// The thing goes while finger 0 is still on it. Later moves must reach nobody, and the finger
	// must be free for new things once lifted.
	Destroy(&held.Owner());
	Frame();
	CHECK(Move(0, {51, 50}) == "");
	Release(0);
	New("next", {50, 50, 5}, TouchPriority::Interface1);
	CHECK(Press(0, {50, 50}) == "next began, ");
}

TEST_CASE_FIXTURE(SomeThings, "an object follows the finger along the wanted axes")
{
	SceneObject* object = SceneObject::New("pulled");
	object->SetPosition({50, 50, 7});
	object->Add<BoxCollider3D>()->SetSize({20, 20, 1});
	auto* thing = object->Add<Thing>();
	DraggableComponent drag(*thing, camera);
	drag.SetAxis(DragAxis::XAxis);
	drag.RegisterTouchComponent();
	Press(0, {55, 50});
	Move(0, {85, 90});
	// The finger took hold 5 units right of the middle, and this distance is kept: 85 - 5 = 80.
	// The move in y is dropped, as only the x axis is wanted, and z stays.
	CHECK(glm::distance(object->Position(), {80, 50, 7}) < 0.001f);
}

TEST_CASE_FIXTURE(SomeThings, "one that is switched off while it is held takes fingers again later")
{
	SceneObject* object = SceneObject::New("plain");
	object->SetPosition({50, 50, 0});
	object->Add<BoxCollider3D>()->SetSize({20, 20, 1});
	auto* behaviour = object->Add<TouchHandlerBehaviour>();
	int started = 0;
	behaviour->TouchStarted.Add(behaviour, [&](ITouchHandler&, const TouchEvent&) { ++started; });
	Press(0, {50, 50});
	// The finger is still down while the behaviour goes off and on again. If it went on holding
	// that finger, the second press could be refused and the count would stay at 1.
	behaviour->SetEnabled(false);
	Frame();
	behaviour->SetEnabled(true);
	Release(0);
	Press(0, {50, 50});
	CHECK(started == 2);
}

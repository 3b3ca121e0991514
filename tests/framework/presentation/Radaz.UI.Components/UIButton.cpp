/*
 * Checks what a button tells its listeners while fingers press, slide, leave and let go. The
 * fixture puts one button before a camera and attaches a listener that writes down each event as a
 * word. Press, Move and Release change one finger, run a frame and hand back the words heard since
 * the last reading, so a check covers one step of a gesture. The last test leaves touches out and
 * calls the button directly, to see its effects come and go.
 */
#include "TestRun.h"
#include <Radaz.TouchInput/TouchManager.h>
#include <Radaz.UI.Components/UIButtonEffect.h>
#include <engine/drawing/Drawing.h>
#include <engine/physics3d/Colliders3D.h>

using Radaz::UI::Components::UIButton;
using Radaz::Patterns::Observer::ISubject;

namespace
{

// Notes what it is told, and by whom.
struct ButtonListener : Component, Radaz::Patterns::Observer::IObserver
{
	Ref<UIButton> button;
	std::string heard;
	int presses = 0, releases = 0;

	// The same events come by two ways: the responses write small letters, OnNotify writes
	// capitals. A check such as "down DOWN " therefore proves both ways and their order.
	void Watch(UIButton& watched)
	{
		button = &watched;
		button->RegisterObserver(*this);
		button->ButtonDownResponse.Add(this, [this] { heard += "down "; });
		button->ButtonUpResponse.Add(this, [this] { heard += "up "; });
		button->ButtonFiredResponse.Add(this, [this] { heard += "fired "; });
		button->ButtonCancelResponse.Add(this, [this] { heard += "cancelled "; });
		button->Pressed.Add(this, [this] { ++presses; });
		button->Released.Add(this, [this] { ++releases; });
	}
	void OnNotify(ISubject& subject, const std::any& args) override
	{
		if (button->IsDown(subject, args)) heard += "DOWN ";
		if (button->IsUp(subject, args)) heard += "UP ";
		if (button->IsFired(subject, args)) heard += "FIRED ";
		if (button->IsCanceled(subject, args)) heard += "CANCELLED ";
	}
};

// The view is 200 units high on 200 pixels with its middle at (100, 100), so touch places and
// world places are the same numbers. The button covers 80 to 120 both ways.
struct SomeUIButton : TestRun
{
	UIButton* button = nullptr;
	ButtonListener* listener = nullptr;

	SomeUIButton()
	{
		Drawing::SetScreenSize(200, 200);
		auto* camera = SceneObject::New("Camera")->Add<Camera>();
		camera->isOrthographic = true;
		camera->orthographicSize = 100;
		camera->Owner().SetPosition({100, 100, -100});

		SceneObject* object = SceneObject::New("Button");
		object->SetPosition({100, 100, 0});
		object->Add<BoxCollider3D>()->SetSize({40, 40, 1});
		button = object->Add<UIButton>();
		listener = SceneObject::New("Listener")->Add<ButtonListener>();
		listener->Watch(*button);
		// The button gets a first frame before any finger comes down.
		Frame();
	}

	// Reading empties the record, so words that a check leaves unread would turn up in the next
	// one.
	std::string Heard() { return std::exchange(listener->heard, {}); }
	std::string Press(glm::vec2 place, int finger = 0) { Touches::Press(finger, place); Frame(); return Heard(); }
	std::string Move(glm::vec2 place, int finger = 0) { Touches::Move(finger, place); Frame(); return Heard(); }
	std::string Release(int finger = 0) { Touches::Release(finger); Frame(); return Heard(); }
};

}

TEST_CASE_FIXTURE(SomeUIButton, "a button fires when it is let go on it, and not beside it")
{
	CHECK(Press({100, 100}) == "down DOWN ");
	CHECK(Move({190, 100}) == "up UP ");
	CHECK(Move({101, 100}) == "down DOWN ");
	CHECK(Release() == "fired FIRED ");
	// Sliding off counts as a release and sliding back as a new press, though the finger never
	// left the screen.
	CHECK(listener->presses == 2); // it slid off and back
	CHECK(listener->releases == 2);
	Press({100, 100});
	Move({190, 100});
	// The button said up when the finger slid off, so letting go beside it adds only the
	// cancelling.
	CHECK(Release() == "cancelled CANCELLED ");
}

TEST_CASE_FIXTURE(SomeUIButton, "of five fingers on one button the last one fires it, once")
{
	// Each finger is told as down, but Pressed comes once, for the first. The places run from 96
	// to 100, well inside the button.
	for (int finger = 0; finger < 5; ++finger) CHECK(Press({96 + finger, 100}, finger) == "down DOWN ");
	CHECK(listener->presses == 1);
	for (int finger = 0; finger < 4; ++finger) CHECK(Release(finger) == "");
	CHECK(Release(4) == "fired FIRED ");
}

TEST_CASE_FIXTURE(SomeUIButton, "a press can end early: by moving too far, by the button's going, or by its owner")
{
	button->SetCancelThreshold(15);
	Press({100, 100});
	// The finger went 12 both ways, which is about 17 in a straight line and so beyond 15. It is
	// still on the button, so only the threshold can have ended the press.
	CHECK(Move({112, 112}) == "cancelled CANCELLED up UP ");
	CHECK(Release() == "");

	Press({100, 100});
	button->CancelButton();
	// Cancelled by its owner, the press ends without an up, unlike the one that moved too far.
	CHECK(Heard() == "cancelled CANCELLED ");
	CHECK(Release() == "");

	Press({100, 100});
	button->Owner().SetActive(false);
	// Heard was not read after the switching off, so this covers what was told then as well as at
	// the release.
	CHECK(Release() == "cancelled CANCELLED ");
	button->Owner().SetActive(true);

	Press({100, 100});
	Destroy(&button->Owner());
	CHECK(Release() == "fired FIRED "); // it is there until the frame's end
	CHECK(Press({100, 100}) == "");
}

TEST_CASE_FIXTURE(SomeUIButton, "one that is switched off leaves the finger to others, and fires if it was pressed before")
{
	button->SetEnabled(false);
	CHECK(Press({100, 100}) == "");
	Release();
	button->SetEnabled(true);
	Press({100, 100});
	button->SetEnabled(false);
	// The finger was taken while the button was still enabled, and it keeps that press to its end.
	CHECK(Release() == "fired FIRED ");
}

TEST_CASE("Effects change a button's size and place as long as it is pressed")
{
	TestRun run;
	run.AddFile("scenes/page.xml", R"(<scene uses="Radaz.UI.Components"><object name="Button" position="5 0" scale="2 2 1"><UIButton/>
		<UIButtonScaleAndOffsetEffect _useScaleByFactor="true" _scaleByFactor="0.9" _offset="0 -3" _setupTiming="LateStart"/></object></scene>)");
	SceneObject* object = Scenes::Load("page")->Roots()[0];
	run.Frame();
	object->SetLocalPosition({7, 0, 0}); // a layout moves it during its first frame
	run.Frame();
	auto* button = object->Get<UIButton>();
	button->OnButtonDown();
	// The factor applies to each axis of the scale in the scene: 2 * 0.9 = 1.8 and 1 * 0.9 = 0.9.
	CHECK(glm::distance(object->LocalScale(), {1.8f, 1.8f, 0.9f}) < 0.001f);
	// The offset counts from x 7, where the layout put the object, and not from the 5 in the
	// scene.
	CHECK(object->LocalPosition() == glm::vec3(7, -3, 0));
	button->OnButtonCancel();
	// Compared exactly: the old values have to be put back, as dividing by 0.9 could leave a
	// rounding error.
	CHECK(object->LocalScale() == glm::vec3(2, 2, 1));
	CHECK(object->LocalPosition() == glm::vec3(7, 0, 0));
}

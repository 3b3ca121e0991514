/*
 * Checks widgets that answer to fingers or move by themselves: slider, switches, two-way pad,
 * panels and a scrolling view. Fingers are set through Touches, and the widgets see them when the
 * next frame runs. The pad and the panels are called directly instead, the panels with time
 * passing in between. Objects with several parts are built inactive and switched on once their
 * references are set. Most expected numbers follow from the sizes and positions given in the same
 * test.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Components/ScrollableView.h>
#include <Radaz.UI.Components/UIDirectionalButton.h>
#include <Radaz.UI.Components/UIPanel.h>
#include <Radaz.UI.Components/UISlider.h>
#include <Radaz.UI.Components/UIToggleButton.h>
#include <engine/canvas/RectTransform.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/physics3d/Colliders3D.h>

using namespace Radaz::UI::Components;

namespace
{

// A screen of 200 x 200 pixels, as many units, with its middle at (100, 100).
struct SomeScreen : TestRun
{
	Camera* camera = nullptr;

	SomeScreen()
	{
		Drawing::SetScreenSize(200, 200);
		camera = SceneObject::New("Camera")->Add<Camera>();
		camera->isOrthographic = true;
		camera->orthographicSize = 100;
		camera->Owner().SetPosition({100, 100, -100});
	}

	// Press and release get a frame each, so that the widget sees the finger down before it is
	// gone.
	void Tap(glm::vec2 place)
	{
		Touches::Press(0, place);
		Frame();
		Touches::Release(0);
		Frame();
	}
};

}

TEST_CASE_FIXTURE(SomeScreen, "a slider's knob is where the finger is, and never beyond its ends")
{
	SceneObject* object = SceneObject::New("Slider");
	object->SetActive(false);
	object->SetPosition({100, 100, 0});
	object->Add<BoxCollider3D>()->SetSize({160, 40, 1});
	auto* slider = object->Add<UISlider>();
	slider->Camera = camera;
	slider->MinBound = SceneObject::New("Least", object);
	// With the slider at x 100, its ends lie at 50 and 150 in the world.
	slider->MinBound->SetLocalPosition({-50, 0, 0});
	slider->MaxBound = SceneObject::New("Most", object);
	slider->MaxBound->SetLocalPosition({50, 0, 0});
	slider->Slider = SceneObject::New("Knob", object);
	slider->MaxValue = 10;
	object->SetActive(true);
	Frame();

	Touches::Press(0, {120, 105});
	Frame();
	// 120 lies 70 of 100 units along the way, so the value is 7 of 10. The finger's height, 5
	// above the knob's line, doesn't matter.
	CHECK(std::abs(slider->CurrentValue() - 7) < 0.01f);
	CHECK(std::abs(slider->Slider->Position().x - 120) < 0.01f);
	// This place is outside the collider, which ends at x 180 and y 80. The slider keeps the
	// finger it has and stops at its end.
	Touches::Move(0, {195, 20});
	Frame();
	CHECK(slider->Ratio() == 1);
	slider->SetCurrentValue(4);
	// 4 of 10 is 40 units from the left end, 50 + 40 = 90, and it holds although the finger is
	// still down elsewhere.
	CHECK(std::abs(slider->Slider->Position().x - 90) < 0.01f);
	// A range of no length would mean dividing by zero; the ratio has to be 0 then.
	slider->MaxValue = slider->MinValue;
	slider->SetCurrentValue(3);
	CHECK(slider->Ratio() == 0);
}

TEST_CASE_FIXTURE(SomeScreen, "of a group of switches one is on")
{
	auto* group = SceneObject::New("Group")->Add<ToggleButtonGroup>();
	for (int i = 0; i < 3; ++i)
	{
		// The first two switches have been through a frame by now, so the group also has to cope
		// with one that is younger.
		if (i == 2) Frame(); // the last one joins late
		SceneObject* object = SceneObject::New(fmt::format("Switch{}", i));
		object->SetPosition({50 * (i + 1), 100, 0});
		object->Add<BoxCollider3D>()->SetSize({40, 40, 1});
		auto* button = object->Add<UIToggleButton>();
		button->UIButtonID = i;
		button->ButtonOn = i == 0;
		group->ToggleButtons.emplace_back(button);
	}
	// Called after the list is complete, so that the group knows the third switch too.
	group->RegisterToggleBtnList();
	Frame();
	const auto state = [&]
	{
		std::string text;
		for (UIToggleButton* button : group->ToggleButtons) text += button->ButtonOn ? '1' : '0';
		return text;
	};
	// The second tap hits the switch that is already on; it must stay on, or none would be.
	for (int times = 0; times < 2; ++times)
	{
		Tap({150, 100});
		CHECK(state() == "001");
	}
	Tap({50, 100});
	CHECK(state() == "100");
}

TEST_CASE_FIXTURE(SomeScreen, "a pad presses the half that lies at a place, and lets go of the other one")
{
	// Stands in for a real button and only records what the pad calls, so no touches are needed.
	struct Half : UIButton
	{
		bool OnButtonDown() override { return isDown = true; }
		void OnButtonCancel() override { isDown = false; }
		bool isDown = false;
	};
	SceneObject* object = SceneObject::New("Pad");
	object->SetPosition({100, 100, 0});
	object->Add<BoxCollider3D>()->SetSize({80, 40, 1});
	auto* pad = object->Add<UIDirectionalButton>();
	auto* left = SceneObject::New("Left")->Add<Half>();
	auto* right = SceneObject::New("Right")->Add<Half>();
	pad->ButtonLeft = left;
	pad->ButtonRight = right;
	// The pad reaches from x 60 to 140 with its middle at 100, so 70 is left, 130 is right and 150
	// lies outside. Each round also has to let go of the half pressed in the round before.
	for (const auto& [x, direction] : {std::pair(70.f, UIButtonDirection::Left), {130.f, UIButtonDirection::Right}, {150.f, UIButtonDirection::None}})
	{
		pad->UpdateDirection({x, 110, -50});
		CHECK(pad->CurrentDirection() == direction);
		CHECK(left->isDown == (direction == UIButtonDirection::Left));
		CHECK(right->isDown == (direction == UIButtonDirection::Right));
	}
}

TEST_CASE("A panel that is called back on its way comes back from where it is")
{
	TestRun run;
	auto* panel = SceneObject::New("Panel")->Add<UIPanel>();
	panel->HiddenPositionDiff = {100, 0, 0};
	std::string told;
	panel->PanelAnimationComplete = {panel, [&](bool isHidden) { told += isHidden ? "hidden " : "shown "; }};
	run.Frame();
	panel->Hide();
	// Long enough to be on its way and too short to arrive; the bounds below leave the exact curve
	// open.
	run.Seconds(0.15);
	const float half = panel->Position().x;
	CHECK(half > 10);
	CHECK(half < 90);
	panel->Show();
	// Turning round must not make the panel jump: it starts from the place it had reached, not
	// from the hidden one.
	CHECK(panel->Position().x == half);
	run.Seconds(0.5);
	CHECK(panel->Position().x == 0);
	panel->HideImmediate();
	CHECK(panel->Position().x == 100);
	// "hidden" is never told: the first hiding was broken off, and HideImmediate doesn't report it
	// either.
	CHECK(told == "shown shown ");
}

TEST_CASE("A panel on a canvas keeps its distance from its anchors, whatever the window becomes")
{
	TestRun run;
	run.AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI.Components"><object name="Above"><RectTransform size="400 400"/>
		<object name="Panel" position="-60 0"><RectTransform anchors="Right" size="100 100"/><UIPanel HiddenPositionDiff="150 0" _isAnchored="true"/></object></object></scene>)");
	Scenes::Load("test");
	auto& panel = Scenes::FindObject("Panel")->Need<UIPanel>();
	run.Frame();
	panel.Hide();
	run.Seconds(0.5);
	// The right edge of a parent 400 wide is at 200; 60 inside it is 140, and hiding adds 150.
	CHECK(panel.Owner().Position().x == 290);
	// The parent grows while the panel is hidden, so the place to return to is no longer the old
	// 140 but 300 - 60 = 240.
	Scenes::FindObject("Above")->Need<RectTransform>().SetSize({600, 400});
	panel.Show();
	run.Seconds(0.5);
	CHECK(panel.Owner().Position().x == 240);
}

TEST_CASE("A window onto something longer is pulled exactly, holds its ends, and a pull presses no button in it")
{
	TestRun run;
	Drawing::SetScreenSize(768, 1024);
	Radaz::Cameras::CameraManager::Init();
	// World places have their origin in the middle of the screen, pixels in its corner, half of
	// 768 x 1024 away.
	const auto pixel = [](glm::vec2 place) { return place + glm::vec2(384, 512); };
	SceneObject* window = SceneObject::New("Window");
	window->SetActive(false);
	window->SetLayer(Layers::Number("GUI"));
	window->Add<BoxCollider3D>()->SetSize({400, 200, 1});
	SceneObject* content = SceneObject::New("Content", window);
	content->SetLocalPosition({0, 0, -1});
	content->Add<BoxCollider3D>()->SetSize({400, 600, 1});
	SceneObject* inside = SceneObject::New("Button", content);
	inside->SetLocalPosition({0, 250, -1});
	inside->Add<BoxCollider3D>()->SetSize({100, 100, 1});
	auto* button = inside->Add<UIButton>();
	int fired = 0;
	button->ButtonFiredResponse.Add(button, [&] { ++fired; });
	auto* view = window->Add<ScrollableView>();
	view->ScrollingObject = content;
	run.AddFile("shaders/Torn.glsl", "property float _PositionTop 0\nproperty float _PositionBottom 0");
	view->VerticalClipShader = "Torn";
	auto* picture = content->Add<MeshRenderer>();
	picture->SetSharedMaterial(Material::New());
	window->SetActive(true);
	run.Frame();
	// The window's upper edge is at 100 and the content reaches 300 up from its middle, so the
	// middle starts at 100 - 300 = -200.
	CHECK(std::abs(content->Position().y - (-200)) < 0.01f); // its beginning at the window's
	CHECK(picture->OwnMaterial()->Shader() == Shader::Find("Torn"));
	// The shader gets the window's upper edge in world units, half of its height of 200.
	CHECK(picture->OwnMaterial()->Float("_PositionTop") == doctest::Approx(100));

	Touches::Press(0, pixel({0, 50}));
	run.Frame();
	// The finger goes 75 up in all, but the content follows by 60, the way from 65 to 125; the
	// first step of 15 is not passed on.
	for (const float y : {65.f, 75.f, 125.f})
	{
		Touches::Move(0, pixel({0, y}));
		run.Frame();
	}
	CHECK(std::abs(content->Position().y - (-200 + 60)) < 0.01f);
	Touches::Press(1, pixel({40, -60})); // leads from here on
	run.Frame();
	// Finger 0 no longer leads, so its movement must leave the content where it is.
	Touches::Move(0, pixel({0, 90}));
	run.Seconds(0.2);
	CHECK(std::abs(content->Position().y - (-200 + 60)) < 0.01f);
	Touches::Release(0);
	run.Frame();
	// The button went along to y 110 and reaches down to 60, so finger 0 was let go on it at 90.
	// It stays silent only because the pull took the press away.
	CHECK(fired == 0);
	view->SnapBottomOrRight();
	// At the other end the lower edges meet: -100 + 300 = 200.
	CHECK(std::abs(content->Position().y - (200)) < 0.01f);
	content->Need<BoxCollider3D>().SetSize({400, 300, 1}); // less to read now, and a finger still on it
	run.Frame();
	// With a height of 300 the middle may lie between -50 and 50, so the 200 from before has to be
	// brought back to 50 without anyone pulling.
	CHECK(std::abs(content->Position().y - (50)) < 0.01f);
	Touches::Release(1);

	window->SetPosition({0, -462, 0}); // its lower half lies below the picture
	view->IsClipBoxToScreen = true;
	run.Frame();
	view->SnapBottomOrRight();
	// The window reaches down to -562, but the screen ends at -512. The content's end has to stop
	// at the screen's edge, or its last part could not be seen.
	CHECK(content->Need<BoxCollider3D>().Bounds().min.y == doctest::Approx(-512));

	view->IsVertical = false;
	view->HorizontalClipShader = "Lost"; // leaves it as it is
	content->Need<BoxCollider3D>().SetSize({600, 300, 1});
	run.Frame();
	view->SnapTopOrLeft();
	view->MoveWithDelta(-30);
	// Sideways the content is 600 wide in a window of 400, so its middle starts at -200 + 300 =
	// 100.
	CHECK(content->Position().x == doctest::Approx(100 - 30));
	CHECK(picture->OwnMaterial()->Shader() == Shader::Find("Torn"));
}

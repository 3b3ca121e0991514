/*
 * Sends simulated touches through the event system to buttons on a canvas and compares the events
 * that come out, written one after another into a single text. The fixture builds the scene and
 * attaches its listeners before a test begins, so listeners that a test adds come after them. Each
 * step of a finger is followed by a frame, because touches are handled when a frame runs.
 */
#include "TestRun.h"
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUIEventSystem.h>
#include <engine/canvas/CanvasGroup.h>
#include <engine/canvas/Image.h>
#include <engine/device/Device.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::UI;

namespace
{

// A button of 200 x 200 in the middle of a window on which a unit is a pixel.
struct SomeButton : TestRun
{
	SomeButton()
	{
		// The camera's orthographicSize of 512 is half of this height, which makes a unit a pixel
		// and puts the middle at (384, 512). Finger relies on both numbers.
		Drawing::SetScreenSize(768, 1024);
		AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="512"/></object>
			<object name="EventSystem"><VUIEventSystem dragThreshold="10"/></object>
			<object name="Canvas"><Canvas/><object name="Button"><Image/><VUIButton transition="None" DefaultStyleMask="Background Text"/><RectTransform size="200 200"/></object></object></scene>)");
		Scenes::Load("test");
		Frame();
		// The listener keeps the bare pointer to the name, so names must live as long as the
		// button; literals do.
		const auto listen = [this](Event<Interfaces::IVUIButton&>& event, const char* name) { event.Add([this, name](Interfaces::IVUIButton&) { heard += name; }); };
		listen(Button().Pressed, "pressed ");
		listen(Button().Released, "released ");
		listen(Button().Selected, "selected ");
		listen(Button().Deselected, "deselected ");
	}

	static VUIButton& Button() { return Scenes::FindObject("Button")->Need<VUIButton>(); }

	void Finger(std::initializer_list<glm::vec2> way) // in units from the middle
	{
		for (const glm::vec2& place : way)
		{
			// Comparing addresses tells the first place from the others, even if a later one has
			// the same coordinates.
			if (&place == way.begin()) Touches::Press(0, place + glm::vec2(384, 512));
			else Touches::Move(0, place + glm::vec2(384, 512));
			Frame();
		}
		// The finger lifts at the last place of its way, and one more frame lets the button hear
		// of it.
		Touches::Release(0);
		Frame();
	}

	std::string heard;
};

}

TEST_CASE_FIXTURE(SomeButton, "A tap releases a button once, however far the finger slips on it")
{
	// The threshold for a drag is 10 units: 9 stays below it and 10 reaches it, yet both give the
	// same events as a still finger. The button reaches 100 units from the middle, so a finger
	// that lifts at 150 is outside and there is no release.
	const struct { std::initializer_list<glm::vec2> way; std::string heard; } cases[] = {
		{{{0, 0}}, "selected selected pressed released deselected deselected "},
		{{{0, 0}, {9, 0}}, "selected selected pressed released deselected deselected "},
		{{{0, 0}, {10, 0}}, "selected selected pressed released deselected deselected "}, // by the click
		{{{0, 0}, {150, 0}}, "selected selected pressed deselected deselected "},
	};
	for (const auto& [way, expected] : cases)
	{
		heard.clear();
		Finger(way);
		CHECK(heard == expected);
	}
}

TEST_CASE_FIXTURE(SomeButton, "A button below a sleeping group is silent and wears its disabled colour")
{
	ColorBlock colors;
	colors.disabled = Color::Black;
	// Without a fade the colour is there after a single frame.
	colors.fadeDuration = 0;
	Button().SetBackgroundColors(colors);
	// The group sits on the canvas, above the button, so the button has to heed its ancestors.
	Scenes::FindObject("Canvas")->Add<CanvasGroup>()->SetInteractable(false);
	Frame();
	Finger({{0, 0}});
	CHECK(heard.empty());
	CHECK(Button().Target()->Tint() == Color::Black);
}

TEST_CASE_FIXTURE(SomeButton, "Who hears of a tap may destroy the button")
{
	// The button is destroyed at once, while it is still telling its listeners. Nothing after that
	// call may touch the button, though the finger's remaining events are still to come.
	Button().Released.Add([](Interfaces::IVUIButton&) { DestroyNow(Scenes::FindObject("Button")); });
	Finger({{0, 0}});
	CHECK_FALSE(Scenes::FindObject("Button"));
}

TEST_CASE_FIXTURE(SomeButton, "How far a finger may slip is said in inches")
{
	Drawing::SetScreenSize(1080, 1920);
	Screen::SetDotsPerInch(320);
	// Half an inch at 320 dots is 160 pixels of the screen, and 960 is half of the height of 1920,
	// which leaves 80.
	CHECK(VUIEventSystem::InchesToPixels(960, 0.5f) == 80);
	auto& system = Scenes::FindObject("EventSystem")->Need<VUIEventSystem>();
	system.SetPhysicalDragThreshold(nullptr, 1);
	CHECK(system.DragThreshold() == 10); // as it was
	system.SetPhysicalDragThreshold(Scenes::FindObject("Canvas")->Get<Canvas>(), 1);
	CHECK(system.DragThreshold() == 85);
}

TEST_CASE_FIXTURE(SomeButton, "A button of an ad hears fingers, and no events that others make up")
{
	SceneObject* object = SceneObject::New("Ad", Scenes::FindObject("Canvas"));
	// It lies in the middle, where the fixture's own button lies too, and was added to the canvas
	// after that one.
	object->Add<Image>()->Rect().SetSize({100, 100});
	auto& ad = *object->Add<VUIButtonAds>();
	int taps = 0;
	ad.Released.Add([&](Interfaces::IVUIButton&) { ++taps; });
	Frame();
	// Calls each pointer handler directly with an empty event, as other code could do; a plain
	// sequence of enter, down, up and click must not count as a tap.
	for (auto event : {&IPressed::OnPointerEnter, &IPressed::OnPointerDown, &IPressed::OnPointerUp, &IPressed::OnPointerClick}) (ad.*event)({});
	CHECK(taps == 0);
	Finger({{0, 0}});
	CHECK(taps == 1);
}

/*
 * Plays a finger and keys on a button in a list, with a second button behind, and compares what
 * the parts hear, in order. The listeners append words to one shared string, which the fixture
 * clears once the scene stands and the table of cases clears before each of its ways. The
 * selection isn't reset between those ways, so what one hears depends on the ones before.
 */
#include "TestRun.h"
#include <engine/canvas/Button.h>
#include <engine/canvas/Canvas.h>
#include <engine/canvas/CanvasGroup.h>
#include <engine/canvas/EventSystem.h>
#include <engine/drawing/Drawing.h>

namespace
{

std::string s_Heard;

// Writes down what it is told.
class FingerListener : public CanvasPart, public IPressed, public ISelected
{
public:
	void OnPointerEnter(const PointerEvent&) override { s_Heard += "enter "; }
	void OnPointerExit(const PointerEvent&) override { s_Heard += "exit "; }
	void OnPointerDown(const PointerEvent&) override { s_Heard += "down "; }
	void OnPointerUp(const PointerEvent&) override { s_Heard += "up "; }
	void OnPointerClick(const PointerEvent&) override { s_Heard += "click "; }
	void OnSelect() override { s_Heard += "select "; }
	void OnDeselect() override { s_Heard += "deselect "; }
	void OnSubmit() override { s_Heard += "submit "; }
	FIELDS()
};
REGISTER(FingerListener)

class ListPuller : public CanvasPart, public IDragged
{
public:
	void OnDragBegin(const PointerEvent&) override { s_Heard += "begin "; }
	void OnDragEnd(const PointerEvent&) override { s_Heard += "end "; }
	FIELDS()
};
REGISTER(ListPuller)

// A list that can be pulled, with a button and its face in it. Behind all lies a second button as large as the canvas.
struct SomeControls : TestRun
{
	SomeControls()
	{
		Drawing::SetScreenSize(768, 1024);
		// The row covers x from -90 to 110 and y from 0 to 200, while the list and its mask end at
		// 150. A place such as (0, 190) is therefore on the row and yet belongs to the button
		// behind.
		AddFile("scenes/test.xml", R"(<scene uses="Engine"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="512"/></object><object name="EventSystem"><EventSystem dragThreshold="10"/></object>
			<object name="Canvas"><Canvas/>
				<object name="Behind"><Button/><Image/><RectTransform anchors="All"/></object>
				<object name="List"><ListPuller/><RectTransform size="300 300"/><RectMask/>
					<object name="Row" position="10 100"><Button target="#face"/><FingerListener/><RectTransform size="200 200"/>
						<object id="face"><Image/><RectTransform anchors="All"/></object>
					</object>
				</object>
			</object></scene>)");
		Scenes::Load("test");
		Frame();
		// Drops whatever was said while the scene was loading.
		s_Heard.clear();
		Find("Row").Clicked.Add([this] { ++rowClicks; });
		Find("Behind").Clicked.Add([this] { ++clicksBehind; });
	}

	static Button& Find(const char* name) { return Scenes::FindObject(name)->Need<Button>(); }

	void Finger(std::initializer_list<glm::vec2> way) // in units from the middle
	{
		for (const glm::vec2& place : way)
		{
			const glm::vec2 pixel = place + glm::vec2(384, 512);
			// The first place is known by its address, not its value, so a way may come back to
			// where it began without a second press.
			if (&place == way.begin()) Touches::Press(0, pixel);
			else Touches::Move(0, pixel);
			Frame();
		}
		Touches::Release(0);
		Frame();
	}

	int rowClicks = 0, clicksBehind = 0;
};

}

TEST_CASE_FIXTURE(SomeControls, "A finger presses the nearest control above what it touches, and may pull the list that it lies in")
{
	// The first way selects the row, so the second and third hear no select, and the fourth hands
	// the selection to the button behind. The last way presses that button and lets go on the row,
	// so neither is clicked.
	const struct { std::initializer_list<glm::vec2> way; std::string heard; int clicks, behind; } cases[] = {
		{{{0, 50}}, "enter select down up click exit ", 1, 0},
		{{{0, 50}, {5, 50}}, "enter down up click exit ", 1, 0},           // no drag yet, and still selected
		{{{0, 50}, {30, 50}, {0, 50}}, "enter down begin up end exit ", 0, 0},
		{{{0, 190}}, "deselect ", 0, 1},                                    // beyond the list's edge
		{{{-200, 0}, {0, 50}}, "enter exit ", 0, 0},
	};
	for (const auto& [way, heard, clicks, behind] : cases)
	{
		CAPTURE(heard);
		s_Heard.clear();
		rowClicks = clicksBehind = 0;
		Finger(way);
		CHECK(s_Heard == heard);
		CHECK(rowClicks == clicks);
		CHECK(clicksBehind == behind);
	}
}

TEST_CASE_FIXTURE(SomeControls, "Controls sleep with the groups above them; a group can let fingers through")
{
	auto* group = Scenes::FindObject("List")->Add<CanvasGroup>();
	group->SetInteractable(false);
	CHECK(Find("Row").GetState() == Selectable::State::Disabled);
	// The sleeping row still stops this finger; the button behind gets its first click from the
	// next one.
	Finger({{0, 50}});
	CHECK(rowClicks == 0);
	group->SetTouchable(false);
	Finger({{0, 50}});
	CHECK(clicksBehind == 1);
	group->SetEnabled(false);
	Finger({{0, 50}});
	CHECK(rowClicks == 1);
}

TEST_CASE_FIXTURE(SomeControls, "A button may destroy itself when it is clicked, and an event system end with a finger on it")
{
	Find("Row").Clicked.Add([] { DestroyNow(Scenes::FindObject("Row")); });
	Finger({{0, 50}});
	// The listener goes with the row, so it hears no click.
	CHECK(s_Heard == "enter select down up ");
	// The row is gone, so this finger lands on the button behind, whose click must not come once
	// the event system is off.
	Touches::Press(0, {384, 512});
	Frame();
	Scenes::FindObject("EventSystem")->SetActive(false);
	Touches::Release(0);
	Frame();
	CHECK(clicksBehind == 0);
	CHECK_FALSE(EventSystem::Current());
}

TEST_CASE_FIXTURE(SomeControls, "Arrow keys lead to the nearest control in their direction, Enter presses it")
{
	const auto press = [this](Key key)
	{
		Keys::Press(key);
		Keys::Release(key);
		Frames(2);
	};
	press(Key::Down); // nothing was selected
	CHECK(EventSystem::Current()->Selected() == &Find("Behind").Owner());
	CHECK(EventSystem::AreKeysUsed());
	SceneObject* right = SceneObject::New("Right", Scenes::FindObject("Canvas"));
	right->SetLocalPosition({600, 0, 0});
	// Keys find it though it has no image that a finger could touch.
	right->Add<Button>();
	Find("Row").Select();
	press(Key::Right);
	CHECK(EventSystem::Current()->Selected() == right);
	// This goes to the button at the right, so the row's count starts with the next Enter.
	press(Key::Enter);
	Find("Row").Select();
	press(Key::Enter);
	CHECK(rowClicks == 1);
	Scenes::FindObject("Canvas")->Add<CanvasGroup>()->SetTouchable(false); // as when a question lies over it
	press(Key::Enter);
	press(Key::Right);
	CHECK(rowClicks == 1);
	CHECK(EventSystem::Current()->Selected() == &Find("Row").Owner());
}

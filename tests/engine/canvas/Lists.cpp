/*
 * Plays drags, taps and keys on a scrolling list, a text field and a dropdown, and checks offsets,
 * texts and clicks. The list's fixture holds ten buttons in a window that shows four, and its drag
 * keeps the finger down, so that a case decides when to let go. Steps build on each other: offset,
 * selection and caret stay as the last step left them.
 */
#include "ControlsOnCanvas.h"
#include <engine/canvas/Dropdown.h>
#include <engine/canvas/InputField.h>
#include <engine/canvas/ScrollView.h>

namespace
{

// A window 400 high on ten rows of 100, each of them a button.
struct LongList : ControlsOnCanvas
{
	LongList() : ControlsOnCanvas(R"(<object name="List"><ScrollView bar="#bar"/><RectTransform size="300 400"/>
		<object name="Rows"><VerticalLayoutGroup expands="Wide"/><object name="Row" count="10"><Button/><Image/><RectTransform size="auto 100"/></object></object>
		<object id="bar" name="Bar"><Scrollbar direction="TopToBottom" handle="#handle"/><Image/><LayoutElement ignoresLayout="true"/><RectTransform anchors="Right High" size="20 0"/>
			<object id="handle"><Image/><RectTransform anchors="All"/></object></object></object>)")
	{
		Frames(2);
		for (int i = 1; i <= 10; ++i) Find<Button>(("Row" + std::to_string(i)).c_str()).Clicked.Add([this, i] { clicked = i; });
	}

	void Drag(glm::vec2 from, glm::vec2 by, int frames)
	{
		Press(from);
		for (int i = 1; i <= frames; ++i) Move(from + by * float(i) / float(frames));
	}

	// Set once the base has loaded the scene, and before the constructor's own body runs.
	ScrollView& list = Find<ScrollView>("List");
	int clicked = 0;
};

}

TEST_CASE_FIXTURE(LongList, "A list follows the finger, rolls on when it lets go, and springs back at its ends")
{
	CHECK(list.EndOffset() == 600);
	// 120 less the drag threshold of 20 is 100.
	Drag({0, -100}, {0, 120}, 4);
	CHECK(list.Offset() == doctest::Approx(100).epsilon(0.001)); // all but what the event system allows a tap
	Frames(30);
	LetGo();
	Frames(30);
	CHECK(list.Offset() == doctest::Approx(100).epsilon(0.001)); // the finger had come to rest
	CHECK(clicked == 0);

	Drag({0, -100}, {0, 100}, 3);
	// The finger is still moving here, so the list rolls on; above it had rested for 30 frames.
	LetGo();
	const float begin = list.Offset();
	Frames(5);
	CHECK(list.Offset() > begin + 50);
	Tap({0, 0}); // stops it, and presses nothing
	CHECK(clicked == 0);
	const float stopped = list.Offset();
	Frames(10);
	CHECK(list.Offset() == stopped);

	list.SetOffset(0);
	// 200 remain after the threshold, yet the list goes less than 150 past its start, for there it
	// resists.
	Drag({0, 100}, {0, -220}, 4);
	CHECK(list.Offset() < -50);
	CHECK(list.Offset() > -150);
	LetGo();
	Frames(90);
	CHECK(list.Offset() == 0);
	// The first row lies at 100 to 200 again, and a list at rest lets taps through.
	Tap({0, 150});
	CHECK(clicked == 1);
}

TEST_CASE_FIXTURE(LongList, "A list shows what the arrow keys select, and its bar where it is")
{
	auto& bar = Find<Scrollbar>("Bar");
	CHECK(bar.Size() == doctest::Approx(0.4));
	Find<Button>("Row1").Select();
	for (int i = 0; i < 5; ++i) Tap(Key::Down);
	Frames(60);
	CHECK(EventSystem::Current()->Selected()->Name() == "Row6");
	// The sixth row ends at 600, so an offset of 600 - 400 = 200 would just show it, and 16 more
	// show some of the next. The bar then says 216 / 600 = 0.36.
	CHECK(list.Offset() == doctest::Approx(216)); // and a little of the next one
	CHECK(bar.Value() == doctest::Approx(0.36));
	bar.SetValue(1);
	CHECK(list.Offset() == 600);
	// The normalized position counts from the bottom, the other way than the offset and the bar.
	CHECK(list.NormalizedPosition() == 0);
	for (int i = 2; i <= 10; ++i) Scenes::FindObject("Row" + std::to_string(i))->SetActive(false);
	// One row of 100 fits into the 400, so nothing is left to scroll.
	Frames(90);
	CHECK(list.Offset() == 0);
	CHECK_FALSE(bar.IsActiveAndEnabled());
}

TEST_CASE("A field takes what the keyboard and keypads write, as long as it is selected")
{
	ControlsOnCanvas run(R"(<object name="Field"><InputField limit="5" before="#before" after="#after" caret="#caret" hint="#hint"/><Image/><RectTransform size="400 80"/>
		<object id="hint" name="Hint"/><object name="Line"><HorizontalLayoutGroup/>
			<object id="before" name="Before"><CanvasText/></object><object id="caret"><Image/><RectTransform size="6 50"/></object><object id="after" name="After"><CanvasText/></object></object></object>)");
	auto& field = run.Find<InputField>("Field");
	SceneObject* hint = Scenes::FindObject("Hint");
	std::string heard;
	field.Changed.Add([&](const std::string& text) { heard += text + "|"; });
	const auto type = [&](std::string_view letters)
	{
		Keys::Type(letters);
		run.Frame();
	};
	// The field isn't selected yet, so this letter is lost.
	type("a");
	run.Tap({0, 0});
	CHECK(hint->IsActive());
	type("Zo\xC3\xA9");
	CHECK_FALSE(hint->IsActive());
	run.Tap(Key::Left);
	type("xy");
	// The limit counts letters, not bytes: the last letter takes two bytes, so five letters in six
	// bytes fill the field.
	type("z"); // too long
	CHECK(field.Text() == "Zoxy\xC3\xA9");
	CHECK(run.Find<CanvasText>("Before").Text() == "Zoxy");
	run.Tap(Key::Right);
	type("\b\b");
	field.Type("\n7");
	// Both deletions came in one go and are heard as one change. The refused z isn't heard, and
	// the line break is dropped from before the 7.
	CHECK(heard == "Zo\xC3\xA9|Zoxy\xC3\xA9|Zox|Zox7|");
}

TEST_CASE("A dropdown opens at its choice, takes another and closes, also when the player goes on to something else")
{
	ControlsOnCanvas run(R"(<object name="Year"><Dropdown options="2003 2002 2001 2000 1999" value="2" caption="#caption" list="#list" window="#list" row="#row"/><Image/><RectTransform size="300 80"/>
		<object id="caption" name="Caption"><CanvasText/></object>
		<object id="list" name="List" position="0 -40 -50" active="false"><Canvas mode="WorldSpace"/><RectTransform size="300 auto" pivot="0.5 1"/><ScrollView longest="120"/>
			<object name="Rows"><VerticalLayoutGroup expands="Wide"/>
				<object id="row" name="Row"><DropdownRow labels="#label" mark="#mark"/><Image/><RectTransform size="auto 60"/><object id="label"><CanvasText/></object><object id="mark" name="Mark"/></object></object></object></object>
		<object name="Below" position="0 -100"><Button/><Image/><RectTransform size="500 100"/></object>)");
	auto& year = run.Find<Dropdown>("Year");
	int clicksBelow = 0;
	run.Find<Button>("Below").Clicked.Add([&] { ++clicksBelow; });
	// Choices count from 0, so the value 2 is the third option.
	CHECK(run.Find<CanvasText>("Caption").Text() == "2001");
	run.Tap({0, 0});
	run.Frames(2);
	REQUIRE(year.IsOpen());
	// The button below reaches from -50 to -150 and lies at this place too, but the list in front
	// takes the tap.
	run.Tap({0, -70}); // 2002 is half seen above the choice
	CHECK(year.ChosenText() == "2002");
	CHECK_FALSE(year.IsOpen());
	CHECK(clicksBelow == 0);
	run.Tap({0, 0});
	// The list is 300 wide and the button below 500, so 200 to the left misses the list and hits
	// the button.
	run.Tap({-200, -100}); // beside the list
	run.Frame();
	CHECK(clicksBelow == 1);
	CHECK_FALSE(year.IsOpen());
	year.Select();
	run.Tap(Key::Enter);
	run.Tap(Key::Down);
	run.Tap(Key::Enter);
	CHECK(year.ChosenText() == "2001");
	// The choice was number 2, which the new options don't reach, so it falls back to the one
	// there is.
	year.SetOptions({"1"});
	CHECK(run.Find<CanvasText>("Caption").Text() == "1");
}

/*
 * Sends presses, drags and keys to a slider, a scrollbar, a toggle group and linked buttons, and
 * compares their values with what the geometry gives. Each case builds its controls from a scene
 * text. A step starts from where the one before left the handle or the selection, so the order of
 * the steps matters. Places are in units from the middle of the screen, with y going up.
 */
#include "ControlsOnCanvas.h"
#include <engine/canvas/Scrollbar.h>
#include <engine/canvas/Slider.h>
#include <engine/canvas/ToggleGroup.h>

TEST_CASE("A slider's handle comes to the finger and stays below it, also when it was taken at its edge")
{
	ControlsOnCanvas run(R"(<object id="slider" name="Slider"><Slider handle="#handle" fill="#fill" maximum="10"/><Image/><RectTransform size="400 60"/>
		<object id="fill" name="Fill"><Image/><RectTransform anchors="All"/></object><object id="handle" name="Handle"><Image/><RectTransform anchors="Left" size="60 60"/></object></object>)");
	auto& slider = run.Find<Slider>("Slider");
	int changes = 0;
	slider.Changed.Add([&](float) { ++changes; });
	// The slider goes from -200 to 200, so 100 is 300 of 400, or 7.5 of 10.
	run.Press({100, 0});
	CHECK(slider.Value() == doctest::Approx(7.5));
	run.LetGo();
	CHECK(run.Find<RectTransform>("Fill").Size().x == doctest::Approx(300));
	CHECK(run.Find<RectTransform>("Handle").Owner().Position().x == doctest::Approx(100));
	// The handle covers 70 to 130, so this takes it 25 beside its middle and changes nothing. With
	// the finger at 121 its middle is at 96, and 296 of 400 is 7.4.
	run.Press({125, 0});
	CHECK(slider.Value() == doctest::Approx(7.5));
	run.Move({121, 0}); // at once, however far a drag must go elsewhere
	CHECK(slider.Value() == doctest::Approx(7.4));
	run.Move({900, 300});
	CHECK(slider.Value() == 10);
	run.LetGo();
	CHECK(changes == 3);
	slider.Select();
	run.Tap(Key::Left);
	CHECK(slider.Value() == doctest::Approx(9));
}

TEST_CASE("A scrollbar's handle is as long as the part that is seen, and begins at the end that it says")
{
	ControlsOnCanvas run(R"(<object name="Bar"><Scrollbar direction="TopToBottom" size="0.25" handle="#handle"/><Image/><RectTransform size="20 400"/>
		<object id="handle" name="Handle"><Image/><RectTransform anchors="All"/></object></object>)");
	auto& bar = run.Find<Scrollbar>("Bar");
	auto& handle = run.Find<RectTransform>("Handle");
	// A quarter of 400 is 100, and at value 0 the handle's middle is 50 below the top at 200.
	CHECK(handle.Size() == glm::vec2(20, 100));
	CHECK(handle.Owner().Position().y == doctest::Approx(150));
	run.Press({0, 150});
	// The handle's middle can go 300, from 150 to -150, and half of that is 0.5.
	run.Move({0, 0});
	CHECK(bar.Value() == doctest::Approx(0.5));
	run.LetGo();

	run.Press({0, -180}); // beside the handle, which comes after the tap
	CHECK(bar.Value() == doctest::Approx(0.5));
	run.LetGo();
	CHECK(bar.Value() == 1);

	run.Press({0, 0}); // a drag from there takes it along from its place
	run.Move({0, 30});
	CHECK(bar.Value() == 1);
	// The drag began at 30, past the threshold of 20, and counts from there: 150 of 300 brings the
	// value from 1 to 0.5.
	run.Move({0, 180});
	CHECK(bar.Value() == doctest::Approx(0.5));
}

TEST_CASE("Of a group's toggles one is on: the one that was tapped last")
{
	ControlsOnCanvas run(R"(<object id="group" name="Group"><ToggleGroup/></object>
		<object name="A" position="0 100"><Toggle isOn="true" group="#group" mark="#tick"/><Image/><RectTransform size="50 50"/><object id="tick" name="Tick"><Image/></object></object>
		<object name="B" position="0 -100"><Toggle group="#group"/><Image/><RectTransform size="50 50"/></object>)");
	std::string heard;
	for (const char* name : {"A", "B"}) run.Find<Toggle>(name).Changed.Add([&heard, name](bool isOn) { heard += std::string(name) + (isOn ? "+ " : "- "); });
	run.Tap({0, 100}); // can't be turned off
	CHECK(heard == "");
	// A says that it is off before B says that it is on.
	run.Tap({0, -100});
	CHECK(heard == "A- B+ ");
	CHECK_FALSE(run.Find<Graphic>("Tick").IsEnabled());
	auto& group = run.Find<ToggleGroup>("Group");
	CHECK(group.Active() == &run.Find<Toggle>("B"));
	group.SetAllowsAllOff(true);
	run.Tap(Key::Enter); // on the one that was tapped
	CHECK_FALSE(group.Active());
}

TEST_CASE("Keys lead to no control that is hidden, whatever links say")
{
	ControlsOnCanvas run(R"(<object name="Yes"><Button><navigation mode="Explicit" up="#cross"/></Button><RectTransform size="50 50"/></object>
		<object id="cross" name="Cross" position="0 100"><Button/><RectTransform size="50 50"/></object>)");
	SceneObject& yes = *Scenes::FindObject("Yes");
	SceneObject& cross = *Scenes::FindObject("Cross");
	for (const bool isShown : {false, true})
	{
		cross.SetActive(isShown);
		yes.Need<Selectable>().Select();
		run.Tap(Key::Up);
		CHECK(EventSystem::Current()->Selected() == (isShown ? &cross : &yes));
	}
}

/*
 * Taps and keys work on switches, toggle buttons and groups here, while other tests check the
 * colours that styles hand out and the links between controls for the arrow keys. A
 * CanvasWithToggles gets its elements when it is made, so each test creates its own, finds the
 * controls by name and changes them directly or through Tap. Listeners are attached after loading,
 * so nothing that happens during loading is heard.
 */
#include "TestRun.h"
#include <Radaz.UI/Navigation/NavigationLayout.h>
#include <Radaz.UI/Styles/Stylers.h>
#include <Radaz.UI/VUIToggleButton.h>
#include <Radaz.UI/VUIToggleGroup.h>
#include <Radaz.UI/VUIToggleSwitch.h>
#include <engine/canvas/Canvas.h>
#include <engine/canvas/EventSystem.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::UI;

namespace
{

struct CanvasWithToggles : TestRun
{
	explicit CanvasWithToggles(const std::string& elements)
	{
		// The window must match the camera's half height of 512, since Tap counts from (384, 512)
		// as the middle.
		Drawing::SetScreenSize(768, 1024);
		AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI Radaz.UI.Styles Radaz.UI.Navigation"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="512"/></object>
			<object name="EventSystem"><EventSystem/></object><object name="Canvas"><Canvas/>)" + elements + "</object></scene>");
		Scenes::Load("test");
		Frame();
	}

	template <class T> static T& Find(const char* name) { return Scenes::FindObject(name)->Need<T>(); }

	void Tap(glm::vec2 place) // from the middle
	{
		Touches::Press(0, place + glm::vec2(384, 512));
		// Press and release need a frame each, or the event system would not see them as two
		// steps.
		Frame();
		Touches::Release(0);
		Frame();
	}
};

}

TEST_CASE("A switch tells that it was released, then its new value, while its knob slides over and the track changes colour")
{
	// The two anchors lie at -30 and 30 and say where the knob rests. Linear easing makes its
	// place halfway through easy to tell.
	CanvasWithToggles run(R"(<object name="Switch"><RectTransform size="100 50"/>
		<VUIToggleSwitch _background="#track" _stateIndicator="#knob" _offPositionAnchor="#off" _onPositionAnchor="#on" _animationDuration="0.5" _easeType="Linear"
			_backgroundColorActive="#00FF00" _backgroundColorInactive="#000000"/>
		<object id="track" name="Track"><Image/><RectTransform anchors="All"/></object>
		<object id="off" position="-30 0"><RectTransform size="2 2"/></object><object id="on" position="30 0"><RectTransform size="2 2"/></object>
		<object id="knob" name="Knob"><Image/><RectTransform size="40 40"/></object></object>)");
	auto& toggle = run.Find<VUIToggleSwitch>("Switch");
	std::string heard;
	// Notes the value at the moment of the release: it is still the old one, so a first tap is
	// heard as "released off" before "on".
	toggle.Released.Add([&](Interfaces::IVUIButton&) { heard += toggle.IsOn() ? "released on " : "released off "; });
	toggle.ValueChanged.Add([&](bool isOn) { heard += isOn ? "on " : "off "; });
	const auto knob = [&] { return Scenes::FindObject("Knob")->Position().x; };
	CHECK(knob() == doctest::Approx(-30));
	run.Tap({0, 0});
	CHECK(heard == "released off on ");
	run.Seconds(0.25);
	// Half of the 0.5 seconds has gone, so the knob is near 0, the middle of -30 and 30. The
	// margin of 10 allows for whole frames.
	CHECK(std::abs(knob()) < 10);
	run.Seconds(0.5);
	CHECK(knob() == doctest::Approx(30));
	CHECK(run.Find<Image>("Track").GetColor() == Color::FromHex(0x00FF00));
	// Enter reaches the selected control, so the switch has to be selected before it can be turned
	// off by key.
	toggle.Select();
	Keys::Press(Key::Enter);
	run.Frame();
	Keys::Release(Key::Enter);
	run.Seconds(0.2);
	CHECK_FALSE(toggle.IsOn());
	CHECK(toggle.GetState() == Selectable::State::Selected); // no longer pressed
}

TEST_CASE("A toggle button looks pressed while it is on, unless a finger or a key comes to it")
{
	CanvasWithToggles run(R"(<object name="Button"><Image/><RectTransform size="100 50"/>
		<VUIToggleButton transition="None"><colors normal="#111111" highlighted="#222222" pressed="#333333" fadeDuration="0"/></VUIToggleButton></object>)");
	auto& button = run.Find<VUIToggleButton>("Button");
	// The colours have no fade, so the tint can be read right after a change, without a frame in
	// between.
	const auto shown = [&] { return run.Find<Image>("Button").Tint(); };
	const Color normal = Color::FromHex(0x111111), highlighted = Color::FromHex(0x222222), pressed = Color::FromHex(0x333333);
	CHECK(shown() == normal);
	// The first tap turns the button on, which leaves it looking pressed when the finger has gone;
	// the second turns it off again.
	for (const Color& atRest : {pressed, normal})
	{
		run.Tap({0, 0});
		CHECK(shown() == atRest);
	}
	button.SetOn(true);
	// With nothing selected, the button's look depends on its being on and nothing else.
	EventSystem::Current()->Select(nullptr);
	CHECK(shown() == pressed);
	button.Select();
	// Being selected goes before being on, so the player can see where the keys have led.
	CHECK(shown() == highlighted);
}

TEST_CASE("A group tells once which toggle took over, and that none is left")
{
	// The group has to allow all off, or b couldn't be turned off as the last one.
	CanvasWithToggles run(R"(<object name="Group"><VUIToggleGroup allowsAllOff="true"/></object>
		<object name="A"><VUIToggleButton/></object><object name="B"><VUIToggleButton/></object>)");
	auto& group = run.Find<VUIToggleGroup>("Group");
	auto &a = run.Find<VUIToggleButton>("A"), &b = run.Find<VUIToggleButton>("B");
	std::vector<Toggle*> heard;
	group.ActiveToggleChanged.Add([&](Toggle* active) { heard.push_back(active); });
	// Adding a twice must neither double what is heard nor leave a second entry behind after one
	// RemoveToggle.
	for (Toggle* each : {&a, &b, &a}) group.AddToggle(each);
	a.SetOn(true);
	b.SetOn(true);
	b.SetOn(false);
	// Turning b on turns a off, but that is told as one change to &b with no null between. Null
	// comes when b itself goes off.
	CHECK(heard == std::vector<Toggle*>{&a, &b, nullptr});
	group.RemoveToggle(&a);
	// It no longer belongs to the group, so the count stays at three.
	a.SetOn(true);
	CHECK(heard.size() == 3);
}

TEST_CASE("Controls wear the colours of their style where their mask says so; a label keeps its own if the style has none")
{
	using namespace Styles;
	// Plain's mask lets the style reach its background but not its label. Own's mask names both,
	// yet its entry for Android replaces that with Text alone.
	CanvasWithToggles run(R"(<object id="plain" name="Plain"><Image/><VUIButton _text="#label" DefaultStyleMask="Background"/><ButtonStyler _button="#plain"/>
			<object id="label" name="Label"><VUIText color="#102030"/></object></object>
		<object id="own" name="Own"><Image/><VUIButton DefaultStyleMask="Background Text"><PlatformSpecificStyleMasks><KeyValuePairList><a _key="Android" _value="Text"/></KeyValuePairList></PlatformSpecificStyleMasks></VUIButton>
			<ButtonStyler _button="#own"/></object>)");
	auto* style = DataAsset::New<VUIStyleResource>();
	style->ButtonColors.normal = Color::FromHex(0xFF0000);
	// Without a fade the tint can be checked right after SetStyle.
	style->ButtonColors.fadeDuration = 0;
	style->PrimaryColor = Color{0.25f, 0.5f, 1, 0.5f};
	for (const char* name : {"Plain", "Own"}) run.Find<ButtonStyler>(name).SetStyle(style);
	CHECK(run.Find<Image>("Plain").Tint() == Color::FromHex(0xFF0000));
	// The Android mask has no Background, so the style's red stays away and the image keeps its
	// white.
	CHECK(run.Find<Image>("Own").Tint() == Color::White);
	CHECK(run.Find<VUIText>("Label").GetColor() == Color::FromHex(0x102030));
	// Each colour channel is taken from 1, so 0.25, 0.5 and 1 become 0.75, 0.5 and 0. The alpha of
	// 0.5 isn't inverted.
	CHECK(GraphicColorStyler::GetColor(*style, ColorType::PrimaryInverted) == Color{0.75f, 0.5f, 0, 0.5f});
}

TEST_CASE("A group links its controls for the arrow keys, as they lie")
{
	CanvasWithToggles run(R"(<object name="Group"><RectTransform anchors="All"/><NavigationGroup/>
		<object name="Left" position="-100 0"><Button/><RectTransform size="100 50"/></object><object name="Right" position="100 0"><Button/><RectTransform size="100 50"/></object>
		<object name="Above" position="-20 60"><Button/><RectTransform size="10 10"/></object>
		<object name="Unreachable" position="-100 -60"><Button><navigation mode="None"/></Button><RectTransform size="10 10"/></object></object>)");
	// Links are worked out from where the controls lie at the time of this call.
	run.Find<Navigation::NavigationGroup>("Group").UpdateNavigationLinks();
	const auto& links = run.Find<Button>("Left").GetNavigation();
	CHECK(links.right == &run.Find<Button>("Right"));
	// Left's upper right corner is at (-50, 25) and Above's middle at (-20, 60), so it is 30
	// across and 35 up, about 41 degrees from straight up.
	CHECK(links.up == &run.Find<Button>("Above")); // within 45 degrees of the corner
	CHECK_FALSE(links.left);
	// Unreachable lies straight below, but its mode of None keeps it from being linked to.
	CHECK_FALSE(links.down);
	// From Right's upper left corner at (50, 25), Above is 70 across and 35 up, well beyond 45
	// degrees.
	CHECK_FALSE(run.Find<Button>("Right").GetNavigation().up);
	// The group leaves the mode of such a control as it found it.
	CHECK(run.Find<Button>("Unreachable").GetNavigation().mode == Engine::Navigation::Mode::None);
}

/*
 * Plays show, hide, pulse and fade movements and checks where things stand in the middle of them,
 * at their end and after an interruption. ElementRun writes the transitions and a scene into the
 * test's files; the tests load them, start movements through the service, an asset or the fader,
 * and let time pass before they look. Events are gathered in a string or a counter, so that their
 * order and number are checked as well.
 */
#include "TestRun.h"
#include <Radaz.Types/Errors.h>
#include <Radaz.UI/Transitions/UIElementBehaviour.h>
#include <Radaz.UI/Utilities/GraphicFader.h>
#include <engine/canvas/Image.h>

using Radaz::UI::UIService;
using Radaz::UI::Transitions::UIElementBehaviour;
using Radaz::UI::Utilities::GraphicFader;

namespace
{

struct ElementRun : TestRun
{
	ElementRun()
	{
		// Relative: 0 -200 is added to where the element stands, so the bar goes from 10 50 to 10
		// -150. Home is absolute and leads to 10 50 from any place.
		AddFile("data/UI/Down.xml", R"(<MoveTransitionAsset _target="0 -200" _isRelative="true" _duration="0.2"/>)");
		AddFile("data/UI/Home.xml", R"(<MoveTransitionAsset _target="10 50" _duration="0.2"/>)");
		AddFile("data/UI/Throb.xml", R"(<PulseTransitionAsset _target="2 2 1" _pulseCount="2" _duration="0.1"/>)");
		AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI.Transitions Radaz.UI.Utilities">
			<object name="Bar" position="10 50"><RectTransform anchors="Top Right" size="80 40"/><UIElementBehaviour _id="Toolbar" _showTransition="UI/Home" _hideTransition="UI/Down"/></object>
			<object name="Heart"><UIElementBehaviour _id="Heart" _showTransition="UI/Home" _hideTransition="UI/Throb"/></object>
			<object id="lamp" name="Lamp"><Image/><GraphicFader _targetGraphics="#lamp"/></object></scene>)");
	}
};

}

TEST_CASE("Elements of the screen come and go by movements of their own, found by their names")
{
	ElementRun run;
	Scenes::Load("test");
	UIService service;
	for (auto* each : Scenes::FindAll<UIElementBehaviour>()) service.Add(*each);
	std::string heard;
	const auto listen = [&](const char* name) -> SceneObject&
	{
		auto& element = Scenes::FindObject(name)->Need<UIElementBehaviour>();
		// The name is captured by value, since the parameter is gone by the time the event comes;
		// the string lives as long as the test.
		element.Shown.Add([&heard, name](UIElementBehaviour&) { heard += std::string(name) + " shown. "; });
		element.Hidden.Add([&heard, name](UIElementBehaviour&) { heard += std::string(name) + " hidden. "; });
		return element.Owner();
	};
	const SceneObject& bar = listen("Bar");
	const SceneObject& heart = listen("Heart");

	// The scene writes this id as Toolbar, so ids are found whatever their case.
	service.Hide(*service.Get("TOOLBAR"));
	run.Seconds(0.3);
	CHECK(heard == "Bar hidden. ");
	CHECK(bar.Need<RectTransform>().AnchoredPosition() == glm::vec3(10, -150, 0));

	heard.clear();
	// The bar is hidden already and must not report it a second time: only the heart is heard
	// below.
	service.HideAll();
	run.Seconds(0.1);
	CHECK(heart.LocalScale().x > 1);
	service.ShowAll(); // on the way: what has moved goes back from there, what has throbbed counts as done
	// No frame has passed since ShowAll, so the pulse is ended within that call: the scale is back
	// at 1 and Hidden has been sent.
	CHECK(heart.LocalScale().x == 1);
	CHECK(heard == "Heart hidden. ");
	run.Seconds(0.3);
	CHECK(heard == "Heart hidden. Bar shown. Heart shown. ");
	CHECK(bar.Need<RectTransform>().AnchoredPosition() == glm::vec3(10, 50, 0));

	// The frame lets the destruction take effect. After it the id finds nothing, and ShowAll must
	// manage without an element that had been added by reference.
	Destroy(&Scenes::FindObject("Bar")->Need<UIElementBehaviour>());
	run.Frame();
	CHECK_FALSE(service.Get("Toolbar"));
	service.ShowAll();
}

TEST_CASE("A pulse without end can be completed")
{
	TestRun run;
	run.AddFile("data/UI/Beat.xml", R"(<PulseTransitionAsset _target="2 2 1" _pulseCount="-1" _duration="0.1"/>)");
	auto& beat = Resources::Need<Radaz::UI::Transitions::TransitionAsset>("UI/Beat");
	beat.Subject = SceneObject::New("Heart");
	int ends = 0;
	beat.Completed.Add([&ends](auto&) { ++ends; });
	beat.StartTransition();
	// Ten and a half times the duration, so that the look falls inside a pulse and not at a moment
	// when the scale may be 1 by itself.
	run.Seconds(1.05);
	CHECK(beat.Subject->LocalScale().x > 1);
	beat.CompleteTransition();
	// Time goes on after the completion to show that the pulse doesn't start again and that
	// Completed is sent once.
	run.Seconds(0.1);
	CHECK(beat.Subject->LocalScale().x == 1);
	CHECK(ends == 1);
}

TEST_CASE("A graphic that fades out and in again turns round where it is, and stays touchable")
{
	ElementRun run;
	Scenes::Load("test");
	run.Frame();
	const Image& lamp = Scenes::FindObject("Lamp")->Need<Image>();
	auto& fader = lamp.Need<GraphicFader>();
	fader.FadeOut();
	run.Seconds(0.1);
	const float alpha = lamp.GetColor().a;
	CHECK(alpha < 1);
	fader.FadeIn();
	run.Frame();
	// A fade that began again from nothing would be darker here than the alpha noted before
	// turning round.
	CHECK(lamp.GetColor().a >= alpha);
	run.Seconds(0.3);
	CHECK(lamp.GetColor().a == 1);
	CHECK(lamp.IsTouchable());
	fader.FadeOut();
	run.Seconds(0.3);
	CHECK(lamp.GetColor().a == 0);
	CHECK_FALSE(lamp.IsTouchable());
}

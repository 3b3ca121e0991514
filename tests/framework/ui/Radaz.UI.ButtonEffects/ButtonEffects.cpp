/*
 * Runs button effects inside a small flow and judges them from outside, by the view that is
 * current after a release or by the button's scale. The fixture first writes the flow, the
 * configuration and the scene, then launches the flow at MENU, and loads the buttons additively so
 * that the flow's own screen stays. Releases are raised on the button's event directly, with no
 * pointer or event system.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Types/Errors.h>
#include <Radaz.UI.ButtonEffects/ButtonEffects.h>
#include <Radaz.UI/VUIButton.h>

using namespace Radaz::UI;
using Radaz::Flow::FlowManager;

namespace
{

// Two screens, and buttons over the first.
struct EffectRun : TestRun
{
	EffectRun()
	{
		AddFile("XML/Flow.xml", R"(<flow><action key="CLOSE"/><action key="HELP" view="HELP" popup="true"/><action key="LEGAL" view="LEGAL" popup="true"/>
			<view key="MENU" name="Menu"/><view key="HELP" name="Help"/><view key="LEGAL" name="Legal"/></flow>)");
		// Led names another action than its scene does, Empty names an empty one, and Odd is a
		// number where the others are objects.
		AddFile("Configs/RadazUI.json", R"({"ButtonEffects": {"Led": {"FlowAction": "LEGAL", "UseAgeGate": "true"}, "Empty": {"FlowAction": ""}, "Odd": 3}})");
		AddFile("scenes/test.xml", R"(<scene uses="Radaz.UI Radaz.UI.ButtonEffects">
			<object name="Plain"><VUIButton/><FlowButtonEffect _action="HELP"><Parameters><pair _key="PAGE" _value="2"/></Parameters></FlowButtonEffect></object>
			<object name="Led"><VUIButton/><FlowButtonEffect ConfigID="Led" _action="HELP"/></object>
			<object name="OtherCase"><VUIButton/><FlowButtonEffect ConfigID="led" _action="HELP"/></object>
			<object name="Empty"><VUIButton/><FlowButtonEffect ConfigID="Empty" _action="HELP"/></object>
			<object name="Off"><VUIButton/><FlowButtonEffect _action="HELP" enabled="false"/></object>
			<object name="Growing" scale="2 2 1"><VUIButton/><ScaleButtonEffect _useScaleByFactor="true" _scaleByFactor="0.9"/></object></scene>)");
		// The name is captured by value because the builder runs after the loop has moved on.
		for (const char* name : {"Menu", "Help", "Legal"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "MENU");
		Frames(3);
		Scenes::Load("test", Scenes::Mode::Additive);
	}

	static VUIButton& Find(const char* name) { return Scenes::FindObject(name)->Need<VUIButton>(); }
};

}

TEST_CASE_FIXTURE(EffectRun, "A button leads where its scene says, unless the document knows it by its name")
{
	// Led takes LEGAL from the configuration over HELP from the scene. The lookup minds case, so
	// "led" finds nothing and HELP stays, as it does for an empty FlowAction. A disabled effect
	// does nothing.
	const std::pair<const char*, const char*> cases[] = {{"Plain", "HELP"}, {"Led", "LEGAL"}, {"OtherCase", "HELP"}, {"Empty", "HELP"}, {"Off", "MENU"}};
	for (const auto& [name, view] : cases)
	{
		CAPTURE(name);
		Find(name).Released(Find(name));
		Frames(5);
		const auto& shown = *FlowManager::Instance().CurrentView();
		CHECK(shown.Key == view);
		if (name == std::string("Plain")) CHECK(shown.GetParameter<std::string>("PAGE") == "2");
		// Every case has to start from MENU, so a popup is closed before the next release.
		if (shown.Key != "MENU") FlowManager::Instance().TriggerAction("CLOSE");
		Frames(5);
	}
	using ButtonEffects::FlowButtonEffect;
	// Both pairs have the same default key, and a dictionary can't hold a key twice.
	CHECK_THROWS_AS(FlowButtonEffect::ToDictionary(FlowButtonEffect::Pairs(2)), Radaz::ArgumentError);
	const auto* configuration = Radaz::UI::Configurations::RadazUIConfiguration::Loaded<Radaz::UI::Configurations::RadazUIConfiguration>();
	CHECK_FALSE(configuration->Find("Led")->UseAgeGate); // a text is no truth value
}

TEST_CASE_FIXTURE(EffectRun, "A pressed button has another size until it is let go")
{
	VUIButton& button = Find("Growing");
	button.Pressed(button);
	// All three axes shrink: 2 × 0.9 = 1.8 and 1 × 0.9 = 0.9, give or take float rounding.
	CHECK(glm::distance(button.Owner().LocalScale(), glm::vec3(1.8f, 1.8f, 0.9f)) < 1e-5f);
	button.Released(button);
	// The comparison is exact, so the old scale has to come back itself and not the result of a
	// division.
	CHECK(button.Owner().LocalScale() == glm::vec3(2, 2, 1));
}

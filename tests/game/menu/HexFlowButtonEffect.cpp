/*
 * Taps two buttons with the hexagon effect in a small flow of two views, one button without an
 * action and one that leads to HELP. The screen has to be hidden before the view changes, and only
 * where there is a change.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI/VUIButton.h>
#include <game/meta/transitions/SceneTransitionManager.h>

using Radaz::Flow::FlowManager;
using Radaz::UI::VUIButton;
using RadazTrovapark::Transitions::SceneTransitionManager;

TEST_CASE("A button closes the hexagons before it leads to another screen, and leaves them open if it leads nowhere")
{
	TestRun run;
	// Taken before any file is added; later the root that then comes first is put before these, so
	// the test's files are found first and the app's own after them.
	std::vector<std::filesystem::path> roots = AssetFiles::Roots(); // for the hexagons
	run.AddFile("XML/Flow.xml", R"(<flow><action key="HELP" view="HELP" popup="true"/><view key="MENU" name="Menu"/><view key="HELP" name="Help"/></flow>)");
	run.AddFile("scenes/test.xml", R"(<scene uses="Radaz.UI RadazTrovapark"><object name="Nowhere"><VUIButton/><HexFlowButtonEffect/></object>
		<object name="Help"><VUIButton/><HexFlowButtonEffect _action="HELP"/></object></scene>)");
	roots.insert(roots.begin(), AssetFiles::Roots().front());
	AssetFiles::SetRoots(roots);
	// Both views are scenes made in code, with nothing but an object and its View.
	for (const char* name : {"Menu", "Help"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<Radaz::Flow::View>(); });
	FlowManager::Instance().Launch("XML/Flow", {}, "MENU");
	run.Frames(3);
	Scenes::Load("test", Scenes::Mode::Additive);
	const auto tap = [&](const char* name)
	{
		auto& button = Scenes::FindObject(name)->Need<VUIButton>();
		button.Released(button);
		run.Seconds(0.3);
	};

	tap("Nowhere");
	run.Seconds(0.5);
	CHECK_FALSE(SceneTransitionManager::Instance().IsScreenHidden());
	tap("Help");
	// 0.3 seconds after the tap the old view has to be there still; after 0.7 the new one is.
	CHECK(FlowManager::Instance().CurrentView()->Key == "MENU");
	run.Seconds(0.4);
	CHECK(SceneTransitionManager::Instance().IsScreenHidden());
	CHECK(FlowManager::Instance().CurrentView()->Key == "HELP");
}

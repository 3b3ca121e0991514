/*
 * Gives scripts two commands: one triggers an action of the flow, the other waits for a view. Both
 * look again in each frame until their condition holds or the time is up, and then fail with a
 * reason.
 */
#include "FlowManager.h"
#include <Radaz.Initialization/AppInitializer.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Time.h>
#include <engine/scripts/Script.h>

namespace Radaz::Flow
{

namespace
{

constexpr float LongestWait = 10; // seconds, unless the script says otherwise

PerRun<bool> s_HasStarted{false};
const LoadHook s_Hook(LoadPoint::BeforeFirstScene, [] { Initialization::AppInitializer::Initialized().Add([] { *s_HasStarted = true; }); });

Routine Go(Script&, ScriptLine& line)
{
	const std::string action = line.Text("an action of the flow");
	FlowManager& flow = FlowManager::Instance();
	const float end = Time::RealSinceStart() + LongestWait;
	while (!*s_HasStarted || flow.IsBusy())
	{
		if (Time::RealSinceStart() > end) Script::Fail(*s_HasStarted ? "the flow stays busy" : "the app doesn't start");
		co_await NextFrame();
	}
	// Without a current view TriggerAction would refuse. The target's scene is loaded instead, and
	// LaunchFromScene finds the view by that scene's name, unloads the scene and displays the
	// view.
	if (!flow.CurrentView()) // from a scene that is none of the app's screens
	{
		const auto found = flow.FlowActions.find(action);
		if (found == flow.FlowActions.end()) Script::Fail("there is no action " + action);
		flow.LaunchFromScene(*Scenes::Load(flow.Views.at(found->second->View)->Name));
	}
	else if (!flow.TriggerAction(action)) Script::Fail("the flow refuses " + action);
}

Routine WaitForView(Script&, ScriptLine& line)
{
	const std::string key = line.Text("a view's key");
	// Lying on top is not enough: the flow must also be idle and touches handled, which is so once
	// the view has opened.
	const auto isShown = [key]
	{
		const View* view = FlowManager::Instance().CurrentView();
		return view && view->Key == key && !FlowManager::Instance().IsBusy() && TouchInput::TouchManager::Instance().IsHandlingTouches();
	};
	const float end = Time::RealSinceStart() + line.Number(LongestWait);
	while (!isShown())
	{
		if (Time::RealSinceStart() > end) Script::Fail(key + " did not come");
		co_await NextFrame();
	}
}

const ScriptCommand s_Go("go", "go GO_TO_SETTINGS: to another screen, by an action of assets/XML/Flow.xml", &Go);
const ScriptCommand s_View("view", "view SETTINGS [SECONDS]: waits until this view is shown and can be touched; fails after 10 s, or as said", &WaitForView);

}

}

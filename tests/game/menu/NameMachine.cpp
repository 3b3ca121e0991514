/*
 * Tests the lever and the frame of the name machine in small scenes with made-up clips. A finger
 * is moved over the lever through the touch input, while the frame is driven by direct calls to
 * the word and to the button. In both cases the name of the animator's state tells what has
 * happened, and for the lever a counter tells how often.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <game/menu/NameGenerator.h>
#include <game/menu/SlotMachineLever.h>

using namespace RadazTrovapark::MainMenu;

namespace
{

struct MachineRun : TestRun
{
	MachineRun()
	{
		Window::SetSize({540, 960});
		Radaz::Cameras::CameraManager::Init();
		Radaz::TouchInput::TouchManager::Instance();
	}

	// The finger moves on after each frame, so one more frame is needed before the release to let
	// the last place be seen. From 0 to -300 in 6 frames it goes down by 50 at a time.
	void Draw(float from, float to, int frames) // heights in units; frames until the finger leaves
	{
		// Through the GUI camera, so that the cases can be written in the units of the scene.
		const auto pixel = [](float height) { return glm::vec2(Radaz::Cameras::CameraManager::Instance().GUICamera()->WorldToScreen({0, height, 0})); };
		Touches::Press(0, pixel(from));
		for (int i = 1; i <= frames; ++i)
		{
			Frame();
			Touches::Move(0, pixel(glm::mix(from, to, float(i) / float(frames))));
		}
		Frame();
		Touches::Release(0);
		Frame();
	}
};

}

TEST_CASE("A lever is pulled once by a tap or by a finger that draws it down, wherever that lets go")
{
	// The ball is 100 high and the way 900: at -40 the finger is still on the ball, at -300 it has
	// left it but not the way. Upwards is no pull, and a lever that is switched off doesn't move
	// at all.
	const struct { float from, to; bool isEnabled; int pulls; const char* state; } cases[] = {
		{0, 0, true, 1, "Lever_Pull"},
		{0, -40, true, 1, "Lever_Pull"},
		{0, -300, true, 1, "Lever_Pull"},
		{0, 300, true, 0, "Lever_Idle"},
		{0, 0, false, 0, "Lever_Idle"},
		{0, -300, false, 0, "Lever_Idle"},
	};
	for (const auto& each : cases)
	{
		MachineRun run;
		for (const char* clip : {"Lever_Idle", "Lever_Pressed", "Lever_Pull"}) run.AddFile(fmt::format("animations/lever/{}.xml", clip), R"(<clip length="1" turn="0 0, 1 9"/>)");
		// The ball doesn't swallow touches, so the same finger can reach the way as well. A count
		// of 1 therefore also shows that button and swipe together don't pull twice.
		run.AddFile("scenes/lever.xml", R"(<scene uses="Radaz.Animations Radaz.UI.Components RadazTrovapark.MainMenu">
			<object name="Lever" id="lever"><RadazAnimator _defaultAnimations="lever/Lever_Idle"/><Animator m_Clips="lever/Lever_Idle lever/Lever_Pressed lever/Lever_Pull"/>
				<SlotMachineLever m_RandomizeButton="#ball" m_RandomizeSwipe="#way" m_LeverAnimation="#lever"/></object>
			<object id="ball" layer="GUI"><BoxCollider3D m_Size="100 100 1"/><UIButton SwallowsTouches="false" _touchPriority="Interface5"/></object>
			<object id="way" layer="GUI"><BoxCollider3D m_Size="100 900 1"/><SwipeDetector/></object></scene>)");
		Scenes::Load("lever");
		run.Frame();
		auto* lever = Scenes::FindOne<SlotMachineLever>();
		int pulls = 0;
		lever->OnLeverPulled.Add(lever, [&] { ++pulls; });
		lever->SetTouchesEnabled(each.isEnabled);
		run.Draw(each.from, each.to, 6);
		run.Frame();
		CAPTURE(each.to);
		CHECK(pulls == each.pulls);
		CHECK(lever->Need<Animator>().State() == each.state);
	}
}

TEST_CASE("A frame round the name's words hears of each new one and of the choice, and rests in between")
{
	MachineRun run;
	for (const char* clip : {"Rest", "Change", "Confirm"}) run.AddFile(fmt::format("animations/frame/{}.xml", clip), R"(<clip length="0.2" turn="0 0, 0.2 9"/>)");
	run.AddFile("scenes/machine.xml", R"(<scene uses="Radaz.Animations RadazTrovapark.MainMenu"><copy of="Prefabs/NameGeneration/NameGenerator">
		<NameGenerator m_SelectionFrameAnimation="#frame" m_IdleAnimation="Rest" m_WordChangeAnimation="Change" m_ConfirmAnimation="Confirm"/>
		<object id="frame" name="Frame"><RadazAnimator/><Animator m_Clips="frame/Rest frame/Change frame/Confirm"/></object></copy></scene>)");
	run.KeepAppsFiles();
	Scenes::Load("machine");
	run.Frame();
	Scenes::FindOne<NameGenerator>()->Initialize({});
	run.Seconds(1);
	// A reference, so each check below reads the state of that moment.
	const auto& state = Scenes::FindObject("Frame")->Need<Animator>().State();
	CHECK(state == "Rest");
	Scenes::FindOne<SlotMachineWord>()->ScrollOneUp();
	// Half of the clip's 0.2 seconds, so Change is caught while it plays; a second later it is
	// over.
	run.Seconds(0.1);
	CHECK(state == "Change");
	run.Seconds(1);
	CHECK(state == "Rest");
	Scenes::FindObject("Confirm")->Need<Radaz::UI::Components::UIButton>().ButtonFiredResponse();
	run.Frames(2);
	CHECK(state == "Confirm");
}

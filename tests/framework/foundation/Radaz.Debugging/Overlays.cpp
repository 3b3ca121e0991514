/*
 * Loads a scene with the debug overlays and reads their texts as a developer would see them, at
 * two frame rates and after a tap that hides them.
 */
#include "TestRun.h"
#include <Radaz.Debugging/DisplayDebugButtons.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/text/TextMesh.h>

using Radaz::Debugging::DisplayDebugButtons;

TEST_CASE("Developers see how fast frames are, and can put that away")
{
	TestRun run;
	run.AddFile("scenes/tools.xml", R"(<scene uses="Radaz.Debugging"><object><DisplayDebugButtons/><FPSDisplay/><ShowFPS _showFPS="true"/></object></scene>)");
	Scenes::Load("Tools");
	const auto isShown = [](std::string_view text)
	{
		const auto all = Scenes::FindAll<TextMesh>();
		return std::any_of(all.begin(), all.end(), [&](const TextMesh* mesh) { return mesh->text.starts_with(text); });
	};

	run.Seconds(2);
	CHECK(isShown("Debug Buttons: ON"));
	CHECK(isShown("16.7 ms (60 fps)"));
	CHECK(isShown("60.00 fps 60.00 avg fps"));
	run.Frames(30, 1 / 20.);
	// 120 frames at 60 and 30 at 20 average 52 if each frame counts the same; by time it would be
	// about 43.
	CHECK(isShown("20.00 fps 5")); // of the last half second, and since the beginning

	// Ten pixels inside the corner farthest from the origin.
	Touches::Press(0, glm::vec2(Drawing::ScreenSize()) - 10.f);
	run.Frames(2);
	CHECK(isShown("Debug Buttons: OFF"));
	CHECK_FALSE(isShown("16.7 ms"));
	CHECK(Preferences::GetInt("ShowDebug") == 0);
	// A stored number other than 0 isn't enough to count as on.
	Preferences::SetInt("ShowDebug", 2);
	CHECK_FALSE(DisplayDebugButtons::DisplayDebugButton());
}

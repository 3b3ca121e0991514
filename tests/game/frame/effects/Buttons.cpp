/*
 * Loads small scenes with glitching and layered parts, then follows what a finger or the passing
 * time does to them. Pressing goes through Touches and a frame, and the result is read from the
 * shader keyword of the shared material or from the place of a layer. The material is shared, so a
 * keyword left on would outlast the part that set it.
 */
#include "TestRun.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/effects/ButtonGlitch.h>
#include <game/frame/effects/Glitches.h>

using Radaz::UI::Components::UIButton;

TEST_CASE("All parts of a button show that it is pressed, and none shows it when it refuses")
{
	TestRun run;
	Drawing::SetScreenSize(200, 200);
	run.AddFile("shaders/RadazTrovapark/UIGlitch.glsl", "property float _DisplacementIntensity 0.08\nkeyword USE_GLITCH\n");
	run.AddFile("data/Materials/Broken.xml", "<Material shader=\"RadazTrovapark/UIGlitch\"/>");
	// The flat camera sees 100 units up and down in a window 200 pixels high, so a unit is a
	// pixel. The button at y 50 is therefore pressed at pixel (100, 150), the one at y -50 at
	// (100, 50).
	run.AddFile("scenes/buttons.xml", R"(<scene uses="Engine">
		<object name="Camera" position="0 0 -100"><Camera isOrthographic="true" orthographicSize="100"/></object>
		<object name="Glitch" position="0 50"><BoxCollider3D m_Size="40 40 1"/><ButtonGlitch/><object><MeshFilter/><MeshRenderer m_Materials="Materials/Broken"/></object></object>
		<object name="Layers" position="0 -50"><BoxCollider3D m_Size="40 40 1"/><MultipleVisualButton><m_VisualLayers>
			<item m_OffsetAnchor="#lamp" m_ButtonDownOffset="0 -8 0"/></m_VisualLayers></MultipleVisualButton><object id="lamp" position="3 0"/></object>
	</scene>)");
	Scenes::Load("buttons");
	run.Frame();
	const Material& broken = *Scenes::FindObject("Glitch")->GetBelow<MeshRenderer>()->SharedMaterial();
	const SceneObject& lamp = *Scenes::FindObject("lamp");
	// A touch is only acted on in a frame, so each press and release runs one before anything is
	// checked.
	const auto press = [&](glm::vec2 place) { Touches::Press(0, place); run.Frame(); };
	const auto release = [&] { Touches::Release(0); run.Frame(); };

	press({100, 150});
	CHECK(broken.IsKeywordEnabled("USE_GLITCH"));
	release();
	CHECK_FALSE(broken.IsKeywordEnabled("USE_GLITCH"));
	press({100, 50});
	CHECK(lamp.LocalPosition() == glm::vec3(3, -8, 0));
	release();
	// The layer must return to its own place at x 3, not to the origin.
	CHECK(lamp.LocalPosition() == glm::vec3(3, 0, 0));

	for (const char* name : {"Glitch", "Layers"}) Scenes::FindObject(name)->Need<UIButton>().SetEnabled(false);
	press({100, 150});
	CHECK_FALSE(broken.IsKeywordEnabled("USE_GLITCH"));
	release();
	press({100, 50});
	CHECK(lamp.LocalPosition() == glm::vec3(3, 0, 0));
	release();
}

TEST_CASE("A board that flickers does so for a moment, again after a while, and never stays broken when it is hidden")
{
	TestRun run;
	run.AddFile("shaders/RadazTrovapark/UIGlitch.glsl", "property float _DisplacementIntensity 0.08\nkeyword USE_GLITCH\n");
	run.AddFile("data/Materials/Broken.xml", "<Material shader=\"RadazTrovapark/UIGlitch\"/>");
	run.AddFile("scenes/board.xml", R"(<scene uses="Engine">
		<object name="Board"><MeshFilter/><MeshRenderer m_Materials="Materials/Broken"/><Flicker m_GlitchTime="0.2" m_Delay="1 1"/></object>
	</scene>)");
	Scenes::Load("board");
	SceneObject& board = *Scenes::FindObject("Board");
	const auto isBroken = [&] { return board.Need<MeshRenderer>().SharedMaterial()->IsKeywordEnabled("USE_GLITCH"); };
	// The waits add up to 0.1, 0.4, 1.3 and 1.5 s. The first flicker lasts until 0.2; the delay of
	// 1 s counts from its end, so the second one runs from 1.2 to 1.4.
	for (const auto& [seconds, broken] : {std::pair(0.1, true), {0.3, false}, {0.9, true}, {0.2, false}})
	{
		run.Seconds(seconds);
		CHECK(isBroken() == broken);
	}
	board.Need<Flicker>().Begin();
	// Hidden in the middle of a flicker, the board gets no more time to end it, so hiding must
	// clear the keyword itself.
	board.SetActive(false);
	CHECK_FALSE(isBroken());
}

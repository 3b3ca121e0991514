#include "TestRun.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/effects/ButtonGlitch.h>

using Radaz::UI::Components::UIButton;

TEST_CASE("All parts of a button show that it is pressed, and none shows it when it refuses")
{
	TestRun run;
	Drawing::SetScreenSize(200, 200);
	run.AddFile("shaders/RadazTrovapark/UIGlitch.glsl", "property float _DisplacementIntensity 0.08\nkeyword USE_GLITCH\n");
	run.AddFile("data/Materials/Broken.xml", "<Material shader=\"RadazTrovapark/UIGlitch\"/>");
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
	const auto press = [&](glm::vec2 place) { Touches::Press(0, place); run.Frame(); };
	const auto release = [&] { Touches::Release(0); run.Frame(); };

	press({100, 150});
	CHECK(broken.IsKeywordEnabled("USE_GLITCH"));
	release();
	CHECK_FALSE(broken.IsKeywordEnabled("USE_GLITCH"));
	press({100, 50});
	CHECK(lamp.LocalPosition() == glm::vec3(3, -8, 0));
	release();
	CHECK(lamp.LocalPosition() == glm::vec3(3, 0, 0));

	for (const char* name : {"Glitch", "Layers"}) Scenes::FindObject(name)->Need<UIButton>().SetEnabled(false);
	press({100, 150});
	CHECK_FALSE(broken.IsKeywordEnabled("USE_GLITCH"));
	release();
	press({100, 50});
	CHECK(lamp.LocalPosition() == glm::vec3(3, 0, 0));
	release();
}

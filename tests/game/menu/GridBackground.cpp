/*
 * Starts two flares on the main menu's grid, the second during the first, and watches their
 * callbacks and the floor's material.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/menu/GridBackground.h>

using RadazTrovapark::MainMenu::GridBackground;

TEST_CASE_FIXTURE(TestRun, "A flare of the stage's grid ends the one before it, and leaves the floor as it was")
{
	Radaz::Flow::FlowManager::Instance().Launch("XML/Flow", {}, "MAIN_MENU");
	Seconds(4); // the one of a first visit is over
	const Material& floor = *Scenes::FindObject("Floor")->Need<MeshRenderer>().OwnMaterial();
	const Shader* usual = floor.Shader();
	auto& grid = *Scenes::FindOne<GridBackground>();
	std::string told;
	grid.Blast(1, [&] { told += "first "; });
	Seconds(0.2);
	CHECK(floor.Float(GridBackground::COLOR_BRIGHTNESS_PROPERTY) > 1.5f);
	grid.Blast(0.5f, [&] { told += "second "; });
	// No frame has passed since the second call, so Blast itself has to end the first flare and
	// call back.
	CHECK(told == "first ");
	Seconds(1);
	CHECK(told == "first second ");
	CHECK(floor.Shader() == usual);
}

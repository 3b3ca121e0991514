/*
 * Loads four items in mixed order and reads the order that the list gives them.
 */
#include "TestRun.h"
#include <game/menu/MainMenuScrollDataItem.h>

TEST_CASE("In a list of the menu those that are ready come first, by their names")
{
	TestRun run;
	run.AddFile("scenes/list.xml", R"(<scene uses="Radaz.UI.Scrollers RadazTrovapark.MainMenu"><object name="List"><ScrollData/>
		<object name="a"><MainMenuScrollDataItem/><object><MeshRenderer/></object></object>
		<object name="d"><MainMenuScrollDataItem m_IsReady="true"/><object><MeshRenderer/></object></object>
		<object name="b"><MainMenuScrollDataItem/><object><MeshRenderer/></object></object>
		<object name="c"><MainMenuScrollDataItem m_IsReady="true"/><object><MeshRenderer/></object></object></object></scene>)");
	Scenes::Load("list");
	std::string order;
	for (const auto& item : Scenes::FindOne<Radaz::UI::Scrollers::ScrollData>()->ComponentList) order += item->Owner().Name();
	// The scene has them as a, d, b, c. By name alone it would be "abcd", by readiness alone
	// "dcab"; only both together give "cdab".
	CHECK(order == "cdab");
}

/*
 * Lays out small canvases written as XML and checks the sizes and places that result, first as
 * loaded and then after something has changed, such as a sleeping child, a grown element or a
 * turned screen. Show wraps a test's elements in a canvas with a camera, loads them and runs one
 * frame, since layouts are worked out when a frame runs. Later changes need frames of their own
 * before they can be measured. Two tests need no canvas and use a bare TestRun.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.UI/Layouts/VUICanvas.h>
#include <Radaz.UI/Layouts/VUIExpandableLayoutElement.h>
#include <Radaz.UI/Utilities/AspectRatioTransform.h>
#include <Radaz.UI/Utilities/GridLayoutGroupScaler.h>
#include <Radaz.UI/Utilities/OrientationSpecificScaler.h>
#include <Radaz.UI/Utilities/SpriteSwapper.h>
#include <engine/drawing/Drawing.h>
#include <engine/physics3d/Physics3D.h>

using namespace Radaz::UI;

namespace
{

// Has no scene until Show is called, because each test brings its own elements.
struct ScreenWithLayouts : TestRun
{
	void Show(const std::string& elements)
	{
		Drawing::SetScreenSize(768, 1024);
		AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI Radaz.UI.Layouts Radaz.UI.Utilities"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="512"/></object>
			<object name="Canvas"><VUICanvas _renderModeOnEnable="ScreenSpaceCamera"/>)" + elements + "</object></scene>");
		Scenes::Load("test");
		Frame();
	}

	template <class T> static T& Find(const char* name) { return Scenes::FindObject(name)->Need<T>(); }
	static glm::vec2 SizeOf(const char* name) { return Find<RectTransform>(name).Size(); }
};

}

TEST_CASE_FIXTURE(ScreenWithLayouts, "A part of a list opens to the height of its content, and what lies below it moves away; closed, its rows sleep")
{
	// The rows are 400 high and Below is 50, so the list measures 50 while the part is closed and
	// 450 once it is open.
	Show(R"(<object name="List"><VerticalLayoutGroup/>
		<object name="Languages"><VerticalLayoutGroup/><VUIExpandableLayoutElement _matchContentHeight="true" _toggleObjects="#rows"/>
			<object id="rows" name="Rows"><RectTransform size="300 400"/></object></object>
		<object name="Below"><RectTransform size="300 50"/></object></object>)");
	auto& languages = Find<VUIExpandableLayoutElement>("Languages");
	std::string heard;
	languages.OpenStarted.Add([&] { heard += "starts "; });
	languages.Opened.Add([&] { heard += "opened "; });
	languages.Closed.Add([&] { heard += "closed "; });
	SceneObject* rows = languages.Owner().Find("Rows");
	CHECK_FALSE(rows->IsActive());
	CHECK(SizeOf("List").y == 50);
	languages.Open();
	// The rows wake as the opening starts, before there is room for them, so that they can be seen
	// while the height grows.
	CHECK(rows->IsActive());
	// A tenth of a second in, the height must be somewhere on its way, which shows that it grows
	// over time and doesn't jump.
	Seconds(0.1);
	CHECK(SizeOf("Languages").y > 100);
	CHECK(SizeOf("Languages").y < 399);
	Seconds(0.3);
	CHECK(SizeOf("List").y == 450);
	CHECK(languages.IsOpen());
	languages.Close();
	Seconds(0.4);
	CHECK(SizeOf("List").y == 50);
	// They go to sleep by the end of the closing; until then they are still part of what slides
	// shut.
	CHECK_FALSE(rows->IsActive());
	CHECK(heard == "starts opened closed ");
}

TEST_CASE_FIXTURE(ScreenWithLayouts, "A picture and its texts share the width, and who is left alone has all of it")
{
	Show(R"(<object name="Split"><SplitLayoutGroup spacing="20" _widthRatio="0.5" _defaultInverseRatio="0.5" _leftTransform="#left" _rightTransform="#right" _leftChildren="#photo" _rightChildren="#title #text"/>
			<RectTransform size="420 auto"/>
		<object id="left" name="Left"><RectTransform/><object id="photo" name="Photo"><RectTransform/></object></object>
		<object id="right" name="Right"><RectTransform/><object id="title" name="Title"><RectTransform/></object><object id="text" name="Text"><RectTransform/></object></object></object>)");
	// The spacing takes 20 of the 420, and the ratio of 0.5 gives each side half of the remaining
	// 400.
	CHECK(SizeOf("Left") == glm::vec2(200, 100));
	CHECK(SizeOf("Right") == glm::vec2(200, 100));
	// Photo is all that Left has, so that side is now empty. Right loses Title but keeps Text and
	// still counts as filled.
	Scenes::FindObject("Photo")->SetActive(false);
	Scenes::FindObject("Title")->SetActive(false);
	Find<RectTransform>("Split").MarkForLayout();
	Frame();
	// An empty side gives up its width and the spacing too, so Right gets 420 and not 400.
	CHECK(SizeOf("Left").x == 0);
	CHECK(SizeOf("Right") == glm::vec2(420, 50)); // a quarter of 400, and half as high
}

TEST_CASE_FIXTURE(ScreenWithLayouts, "A frozen layout keeps its sizes and places, whatever happens to its content")
{
	Show(R"(<object name="Column"><VerticalLayoutGroup spacing="10"/><LayoutFinalizer/>
		<object name="A"><RectTransform size="100 40"/></object><object name="B"><RectTransform size="100 40"/></object></object>)");
	const glm::vec3 place = Scenes::FindObject("B")->Position();
	// Without LayoutFinalizer the column would close up round B and be 40 high. Frozen, it keeps
	// 40 + 10 + 40 = 90.
	Scenes::FindObject("A")->SetActive(false);
	Frames(2);
	CHECK(Scenes::FindObject("B")->Position() == place);
	CHECK(SizeOf("Column") == glm::vec2(100, 90));
}

TEST_CASE_FIXTURE(ScreenWithLayouts, "A blocker is as large as its element, also after that has grown")
{
	// The pivot at the corner makes the element reach from 0 to 100 across and from 0 to 50 in
	// height, so -10 and 150 both miss it.
	Show(R"(<object name="Veil"><RectTransform size="100 50" pivot="0 0"/><VUITouchBlocker/></object>)");
	// The ray starts in front of the canvas and runs straight along z, so it meets whatever
	// collider lies at that x and y.
	const auto isHitAt = [](float x, float y) { return !Physics3D::RayCast({{x, y, -500}, {0, 0, 1}}).empty(); };
	CHECK(isHitAt(90, 40));
	CHECK_FALSE(isHitAt(-10, 10));
	CHECK_FALSE(isHitAt(150, 40));
	Find<RectTransform>("Veil").SetSize({200, 50});
	Frames(2);
	CHECK(isHitAt(150, 40));
}

TEST_CASE("Things take other places on other shapes of screens, within the range that is said")
{
	using Transform = Radaz::UI::Utilities::AspectRatioTransform;
	using Mode = Transform::Transformer::ClampMode;
	TestRun run;
	SceneObject* thing = SceneObject::New("Thing");
	Transform::Transformable moved{{thing}};
	moved._reposition = true;
	// The lower end is left at its default of 0, so x runs from 0 to 100 across the range.
	moved._localPositionMax = {100, 0, 0};
	// Shapes are given as a thousand times width by height: 4:3 is 1333 and 16:9 is 1777. 1555
	// lies halfway, (1555 - 1333) / 444 = 0.5, which gives 50. With ClampToRange the upper end
	// itself is already outside. ClampToMaxOnly holds wider screens at the upper end but leaves
	// narrower ones alone, and AllAspects holds those at the lower end.
	const struct { Mode mode; int aspect; float x; } cases[] = { // from 4:3 to 16:9
		{Mode::ClampToRange, 1555, 50}, {Mode::ClampToRange, 1777, -1}, {Mode::ClampToRange, 1300, -1}, {Mode::ClampToMinOnly, 1777, 100},
		{Mode::ClampToMaxOnly, 2000, 100}, {Mode::ClampToMaxOnly, 1300, -1}, {Mode::AllAspects, 1300, 0}};
	for (const auto& [mode, aspect, x] : cases)
	{
		thing->SetPosition({-1, 0, 0}); // stays there when the shape isn't meant
		Transform::Transformer{{4, 3}, {16, 9}, mode, {}, {moved}}.Apply(aspect);
		CHECK(thing->Position().x == doctest::Approx(x));
	}
}

TEST_CASE_FIXTURE(ScreenWithLayouts, "A grid's cells fill the width of a page, and get back their own size")
{
	Show(R"(<object id="page" name="Page"><RectTransform size="300 500"/><object name="Grid"><GridLayoutGroup columns="3" cellSize="40 40" spacing="10"/>
		<GridLayoutGroupScaler _parentRectTransform="#page"/><object name="Cell"><RectTransform size="1 1"/></object></object></object>)");
	auto& grid = Find<GridLayoutGroup>("Grid");
	CHECK(grid.CellSize().x > 40);
	// Switching the scaler off must give back the spacing as well as the cell size.
	Find<Radaz::UI::Utilities::GridLayoutGroupScaler>("Grid").SetEnabled(false);
	CHECK(grid.CellSize() == glm::vec2(40));
	CHECK(grid.Gaps() == glm::vec2(10));
	Find<Radaz::UI::Utilities::GridLayoutGroupScaler>("Grid").UpdateCellSize();
	// Works on a disabled scaler too. A row is 3 × 40 + 2 × 10 = 140 wide by itself, and 300 / 140
	// × 40 = 85.7, which fits 85 as a whole number.
	CHECK(grid.CellSize() == glm::vec2(85));
}

TEST_CASE("What is scaled on upright screens follows when the screen turns")
{
	TestRun run;
	// The service and a first upright frame come before the scaler is loaded, so it finds the
	// orientation already settled.
	Radaz::Core::CoreServices::Set<Radaz::Hardware::HardwareService>(std::make_shared<Radaz::Hardware::HardwareService>());
	Drawing::SetScreenSize(540, 1080);
	run.Frame();
	run.AddFile("scenes/test.xml", R"(<scene uses="Radaz.UI.Utilities"><object name="Thing" scale="2"><OrientationSpecificScaler _orientation="Portrait" _scale="0.8 0.8 1"/></object></scene>)");
	Scenes::Load("test");
	run.Frame();
	// The factor is applied to the object's own scale: 2 × 0.8 = 1.6.
	CHECK(Scenes::FindObject("Thing")->LocalScale().x == doctest::Approx(1.6f));
	Drawing::SetScreenSize(1080, 540);
	run.Frames(2);
	// An exact comparison: the own scale returns as it was, not as 1.6 divided by 0.8.
	CHECK(Scenes::FindObject("Thing")->LocalScale().x == 2);
}

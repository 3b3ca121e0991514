/*
 * Lays out elements written as scene text and compares their places, sizes and pixels with what
 * follows from the attributes. Show builds a canvas from such text, Element finds a part of it,
 * and Place gives left, top, width and height in pixels from the screen's upper left corner,
 * whereas positions and world corners count upwards. A size set directly can be read at once,
 * while what groups and fitters make of a change is read after a frame.
 */
#include "SomeCanvas.h"
#include <engine/canvas/CanvasUpdates.h>
#include <engine/canvas/CanvasText.h>
#include <engine/canvas/Fitters.h>
#include <engine/canvas/Image.h>
#include <engine/canvas/LayoutElement.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/MeshRenderer.h>

TEST_CASE_FIXTURE(SomeCanvas, "An element keeps its distance from where it is anchored, whatever moves it and whoever gets another size")
{
	Show(R"(
		<object name="Corner" position="-50 -60"><RectTransform anchors="Top Right" size="80 40"/></object>
		<object name="List"><RectTransform anchors="All" margins="32 226 32 10"/>
			<object name="Foot"><RectTransform anchors="Bottom Wide" pivot="0.5 0" size="-20 30"/></object>
			<object name="Hidden" active="false"><RectTransform anchors="0 0 0.5 1" size="0 0"/></object>
		</object>)");
	// Its middle is 50 left of 768 and 60 below the top, so its left is 718 - 40 = 678 and its top
	// 60 - 20 = 40.
	CHECK(Place("Corner") == glm::vec4(678, 40, 80, 40));
	// Margins are left, top, right and bottom: 768 - 32 - 32 = 704 wide and 1024 - 226 - 10 = 788
	// high.
	CHECK(Place("List") == glm::vec4(32, 226, 704, 788));
	// Between two anchors a size of -20 means 20 less than the parent: 704 - 20 = 684, which
	// begins 10 further right, at 42.
	CHECK(Place("Foot") == glm::vec4(42, 984, 684, 30));
	CHECK(Scenes::FindObject("List")->Find("Hidden")->Get<RectTransform>()->Size() == glm::vec2(352, 788));

	Element("Corner").Owner().Move({-10, 5, 0}); // as tweens and clips do
	CHECK(Element("Corner").AnchoredPosition() == glm::vec3(-60, -55, 0));
	Drawing::SetScreenSize(768, 1366);
	Scenes::FindObject("Camera")->Get<Camera>()->orthographicSize = 683;
	Frame();
	CHECK(Element("Corner").AnchoredPosition() == glm::vec3(-60, -55, 0));
	// Corner 1 is the upper left one: the middle is 55 below the top at 683, and the upper edge 20
	// above the middle.
	CHECK(Element("Corner").WorldCorners()[1].y == 683 - 35);
	CHECK(Element("List").Size() == glm::vec2(704, 1130));

	// 1 stands for the height. No frame follows, so the children must have their new places when
	// the call returns.
	Element("List").SetSize(1, 500); // at once, with all below
	CHECK(Element("Foot").WorldCorners()[0].y == Element("List").WorldCorners()[0].y);
	CHECK(Scenes::FindObject("List")->Find("Hidden")->Get<RectTransform>()->Size() == glm::vec2(352, 500));
	Element("List").SetLowerLeftOffset({100, 100});
	CHECK(Element("List").UpperRightOffset() == glm::vec2(-32, Element("List").SizeDelta().y + 100));
}

TEST_CASE_FIXTURE(SomeCanvas, "Groups give each child what it wants, less if there is little room, and what is left over to those that take it")
{
	const auto row = [](const char* attributes, const char* children) { return fmt::format("<object name=\"Row\"><HorizontalLayoutGroup {}/><RectTransform size=\"400 100\"/>{}</object>", attributes, children); };
	static const char* Child = "<object name=\"{}\"><RectTransform size=\"{} 40\"/><LayoutElement {}/></object>";
	const auto child = [](const char* name, int width, const char* wishes) { return fmt::format(fmt::runtime(Child), name, width, wishes); };
	// In the first, 100 + 20 + 80 leaves 200, half of it on each side. In the third, 640 don't
	// fit, and 400 less the gap of 20 is shared as 190 each. In the fourth B takes all 220 that
	// are left, in the fifth each takes 110. In the last A stays in the row's middle, at 200 - 50,
	// and B is centred as if alone.
	const struct { const char* group; std::string children; glm::vec2 a, b; } cases[] = { // x from the row's left edge, and width
		{"spacing=\"20\"", child("A", 100, "") + child("B", 80, ""), {100, 100}, {220, 80}},
		{"spacing=\"20\" alignment=\"MiddleRight\" padding=\"0 0 50 0\"", child("A", 100, "") + child("B", 80, ""), {150, 100}, {270, 80}},
		{"spacing=\"20\"", child("A", 320, "minimum=\"100 -1\"") + child("B", 320, "minimum=\"100 -1\""), {0, 190}, {210, 190}},
		{"", child("A", 100, "") + child("B", 80, "flexible=\"1 -1\""), {0, 100}, {100, 300}},
		{"expands=\"Wide\"", child("A", 100, "") + child("B", 80, ""), {0, 210}, {210, 190}},
		{"", child("A", 100, "ignoresLayout=\"true\"") + child("B", 80, ""), {150, 100}, {160, 80}},
	};
	for (const auto& [group, children, a, b] : cases)
	{
		CAPTURE(group);
		CAPTURE(children);
		Show(row(group, children.c_str()));
		// The row of 400 is centred in 768, so it begins at 184. A child 40 high in its middle
		// begins at 512 - 20 = 492.
		CHECK(glm::vec2(Place("A").x - 184, Place("A").z) == a);
		CHECK(glm::vec2(Place("B").x - 184, Place("B").z) == b);
		CHECK(Place("B").y == 492);
		// Each round uses the same names, so the old canvas must be gone before the next is shown.
		DestroyNow(Scenes::FindObject("Canvas"));
	}
}

TEST_CASE_FIXTURE(SomeCanvas, "A grid has as many columns as fit or as many as it says, and is as high as its rows")
{
	// In the first, three columns with their gaps take 320 of 330, so cells begin at 5 and the
	// fifth, second in its row, at 5 + 110 = 115. In the third, 340 less 40 of padding gives two
	// columns of 150. In the last one column stays, centred so that it begins at (40 - 100) / 2 =
	// -30.
	const struct { const char* grid; const char* size; glm::vec2 gridSize; glm::vec4 last; } cases[] = { // of five cells, from the grid's upper left corner
		{"cellSize=\"100 50\" spacing=\"10\"", "330 auto", {330, 110}, {115, 60, 100, 50}},
		{"cellSize=\"100 50\" spacing=\"10\" rowSpacing=\"30\" columns=\"2\"", "auto auto", {210, 210}, {0, 160, 100, 50}},
		{"cellSize=\"100 50\" columns=\"2\" expands=\"Wide\" padding=\"20 0 20 0\"", "340 auto", {340, 150}, {20, 100, 150, 50}},
		{"cellSize=\"100 50\"", "40 auto", {40, 250}, {-30, 200, 100, 50}}, // less than one
	};
	for (const auto& [grid, size, gridSize, last] : cases)
	{
		CAPTURE(grid);
		Show(fmt::format("<object name=\"Grid\"><GridLayoutGroup {}/><RectTransform size=\"{}\"/><object name=\"Cell\" count=\"5\"><RectTransform size=\"1 1\"/></object></object>", grid, size));
		CHECK(Element("Grid").Size() == gridSize);
		CHECK(Place("Cell5") - glm::vec4(glm::vec2(Place("Grid")), 0, 0) == last);
		DestroyNow(Scenes::FindObject("Canvas"));
	}
}

TEST_CASE_FIXTURE(SomeCanvas, "What fits or places elements can be switched off, and they stay as they are")
{
	Show(R"(
		<object name="Column"><VerticalLayoutGroup spacing="10"/><ContentSizeFitter/><RectTransform size="10 10"/>
			<object name="Film"><AspectRatioFitter ratio="2"/><RectTransform size="300 10"/></object>
			<object name="Label"><CanvasText text="Hop"/></object>
		</object>)");
	CHECK(Element("Film").Size() == glm::vec2(300, 150));
	const glm::vec4 column = Place("Column"), film = Place("Film"), label = Place("Label");
	CHECK(column.w == 160 + label.w);
	Element("Column").Need<ContentSizeFitter>().SetEnabled(false);
	Element("Column").Need<VerticalLayoutGroup>().SetEnabled(false);
	Scenes::FindObject("Label")->Need<CanvasText>().SetText("Hop, hop and away");
	Frames(2);
	CHECK(Place("Column") == column);
	CHECK(Place("Film") == film);
	CHECK(Place("Label") == label);
	Element("Film").Owner().Move({50, 0, 0});
	Frame();
	CHECK(Place("Film").x == film.x + 50);
}

TEST_CASE_FIXTURE(SomeCanvas, "What says auto is as high as its content, which may grow, go and come")
{
	Show(R"(
		<object name="Paper"><VerticalLayoutGroup padding="40 40 40 20" spacing="10"/><RectTransform size="640 auto"/>
			<object name="Message"><CanvasText text="One line" fontSize="40"/></object>
			<object name="Button"><RectTransform size="200 90"/></object>
		</object>)");
	const float line = Element("Message").Size().y;
	// Padding of 40 above and 20 below, the gap of 10 and the button's 90 make 160.
	CHECK(Element("Paper").Size().y == doctest::Approx(line + 160));
	Element("Message").Need<CanvasText>().SetText("So many words that there is no room for all of them beside each other");
	Frame();
	CHECK(Element("Message").Size().x <= 560);
	CHECK(Element("Paper").Size().y > line * 1.9f + 160);
	SceneObject* button = &Element("Button").Owner();
	button->SetActive(false);
	Frame();
	// Without the button its gap goes too, and the paddings of 40 and 20 remain.
	CHECK(Element("Paper").Size().y == doctest::Approx(Element("Message").Size().y + 60));
	button->SetActive(true);
	DestroyNow(&Element("Message").Owner());
	Frame();
	CHECK(Element("Paper").Size().y == 150);
}

namespace
{

// Changes the layout whenever it hears of one.
class Restless : public CanvasPart, public IAwaitsLayout
{
public:
	int m_Heard = 0;
	bool m_NeverRests = false;
	void OnLaidOut() override { ++m_Heard; }

protected:
	void OnRectangleChanged() override
	{
		// Each new width calls this again, so with the flag set the layout can't settle.
		if (m_NeverRests) Rect().SetSize(0, Rect().Size().x + 1);
	}
	FIELDS()
};
REGISTER(Restless)

}

TEST_CASE_FIXTURE(SomeCanvas, "Who waits for a layout hears of one; a layout that depends on itself waits for the next frame and is named")
{
	Show("<object name=\"Restless\"><Restless/><RectTransform size=\"10 10\"/></object>");
	auto& restless = Element("Restless").Need<Restless>();
	CanvasUpdates::Register(restless);
	CanvasUpdates::Register(restless);
	Frames(3);
	// Registered twice and run for three frames, it is still told once.
	CHECK(restless.m_Heard == 1);
	restless.m_NeverRests = true;
	Element("Restless").SetSize(0, 20);
	Frames(3);
	CHECK(Logged("Canvas comes to no rest"));
	// The width grows by 1 from 20 with each try, so the three frames together must stay below 20
	// tries.
	CHECK(Element("Restless").Size().x < 40);
}

TEST_CASE_FIXTURE(SomeCanvas, "Canvases draw over each other by depth, and an overlay above all; what is beyond a mask isn't seen")
{
	Headless::Begin(768, 1024);
	Show(R"(
		<object name="Window"><RectMask/><RectTransform anchors="All" margins="100 100 100 100"/>
			<object name="Red"><Image color="#FF0000"/><RectTransform anchors="All" margins="-50 -50 -50 -50"/></object>
			<object name="Green" position="0 300"><Image color="#00FF00"/><RectTransform size="100 100"/></object>
		</object>)");
	// Pixels count from the top: the green middle lies 300 above 512. The red reaches 50 beyond
	// the window and would be seen at 90, but the window's mask begins at 100.
	CHECK(ColorAt(384, 212) == 0x00FF00);
	CHECK(ColorAt(384, 512) == 0xFF0000);
	CHECK(ColorAt(384, 90) == 0x000000);
	SceneObject* figure = SceneObject::New("Figure", &Element("Green").Owner()); // no element: a character in a list
	// From the green middle at 212 it reaches 150 up, to 62, so the mask must cut it at 100.
	figure->Add<MeshFilter>()->SetMesh(Mesh::NewQuad({-30, -150, 60, 300}));
	figure->Add<MeshRenderer>()->SetSharedMaterial(Material::New());
	Frame();
	CHECK(ColorAt(384, 150) == 0xFFFFFF);
	CHECK(ColorAt(384, 90) == 0x000000);
	// It would cover the green pixel at 212 that is read again below.
	DestroyNow(figure);

	auto* above = SceneObject::New("Above")->Add<Canvas>();
	SceneObject* blue = SceneObject::New("Blue", &above->Owner());
	blue->Add<Image>()->SetColor(Color::FromHex(0x0000FF));
	blue->Need<RectTransform>().SetSize({100, 100});
	above->Owner().SetLocalPosition({0, 0, 50}); // behind the other
	Frame();
	CHECK(ColorAt(384, 512) == 0xFF0000);
	CHECK(Canvas::All().front() == above);
	above->SetMode(RenderMode::ScreenSpaceOverlay);
	Frame();
	CHECK(ColorAt(384, 512) == 0x0000FF);
	CHECK(above->TouchedAt({384, 512}) == blue->Get<Graphic>());
	CHECK(ColorAt(384, 212) == 0x00FF00);
	above->SetMode(RenderMode::ScreenSpaceCamera);
	Frame();
	CHECK(ColorAt(384, 512) == 0x0000FF); // now in front, at the depth of the first
	CHECK(Camera::AllEnabled().size() == 1);
}

TEST_CASE_FIXTURE(SomeCanvas, "A mask cuts each character by its own frame, also one that was hidden, and after another element has gone")
{
	Show(R"(<object name="List"><RectTransform size="300 300"/><RectMask/>
		<object name="First"><RectTransform size="10 10"/></object>
		<object name="Row"><RectTransform size="100 100"/><RectMask/><object name="Face" active="false"><MeshRenderer/></object></object>
		<object name="Last"><RectTransform size="10 10"/></object></object>)");
	const auto* face = Scenes::FindObject("Row")->GetBelow<MeshRenderer>(true);
	// The list's mask would give 300, so 100 shows that the row's own mask counts.
	const auto seen = [&] { return face->SeenIn().value_or(Rectangle()).width; };
	CHECK(seen() == 100);
	Destroy(&Element("First").Owner());
	Frames(3); // in the third its memory is free
	CHECK(seen() == 100);
}

TEST_CASE_FIXTURE(SomeCanvas, "A text that says nothing takes neither room nor a gap from its neighbours")
{
	Show(R"(<object name="Row"><HorizontalLayoutGroup spacing="20"/><object name="Icon"><Image/><RectTransform size="50 50"/></object><object name="Label"><CanvasText/></object></object>)");
	// With a gap it would be 70; once the label has a word, that gap and the word are added to the
	// icon's 50.
	CHECK(Element("Row").Size().x == 50);
	Scenes::FindObject("Label")->Need<CanvasText>().SetText("Hop");
	Frame();
	CHECK(Element("Row").Size().x > 90);
}

/*
 * Builds lists, a long text and a set of pictures on a canvas, times their layout and whole
 * frames, and counts allocations once the frames have settled. Each Measure function calls
 * NewCanvas, which begins the app again on a new virtual clock; the end comes once, in main.
 * NextFrame moves that clock on by a sixtieth of a second, so the step of a frame does not depend
 * on how long it took.
 */
#include "Allocations.h"
#include "Measure.h"
#include <engine/canvas/Button.h>
#include <engine/canvas/Canvas.h>
#include <engine/canvas/CanvasText.h>
#include <engine/canvas/EventSystem.h>
#include <engine/canvas/GridLayoutGroup.h>
#include <engine/canvas/Image.h>
#include <engine/canvas/LayoutElement.h>
#include <engine/canvas/LayoutGroup.h>
#include <engine/canvas/Mask.h>
#include <engine/canvas/ScrollView.h>
#include <engine/core/App.h>
#include <engine/drawing/Headless.h>
#include <fmt/format.h>

// Lists as the settings have them, at 540 x 960. Each row is five elements: itself, a disc, its icon, a label and a mark.

namespace
{

std::shared_ptr<VirtualClock> s_Clock;

void NextFrame()
{
	s_Clock->Advance(1 / 60.);
	App::Frame();
}

template <class T> T& Below(SceneObject& parent, const char* name) { return *SceneObject::New(name, &parent)->Add<T>(); }

void AddRow(SceneObject& list, int number)
{
	auto& row = Below<HorizontalLayoutGroup>(list, "Row");
	row.SetSpacing(20);
	row.Rect().SetSize(1, 88);
	row.Add<Button>();
	auto& disc = Below<Image>(row.Owner(), "Disc");
	disc.Rect().SetSize({64, 64});
	Below<Image>(disc.Owner(), "Icon").Rect().SetSize({42, 42});
	auto& label = Below<CanvasText>(row.Owner(), "Label");
	label.SetText(fmt::format("Row number {}", number));
	label.Add<LayoutElement>()->SetFlexible(0, 1);
	Below<Image>(row.Owner(), "Mark").Rect().SetSize({40, 40});
}

Canvas& NewCanvas()
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
	Headless::Begin(540, 960);
	Font::Main(); // reading its file is no part of a layout
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -1000});
	camera->isOrthographic = true;
	camera->orthographicSize = 683;
	return *SceneObject::New("Canvas")->Add<Canvas>();
}

// A list in a window of 704 x 1000.
ScrollView& NewList(int rows)
{
	auto& window = Below<ScrollView>(NewCanvas().Owner(), "Window");
	window.Rect().SetSize({704, 1000});
	auto& list = Below<VerticalLayoutGroup>(window.Owner(), "List");
	list.SetExpands(Expand::Wide);
	for (int i = 0; i < rows; ++i) AddRow(list.Owner(), i);
	return window;
}

void MeasureLayout()
{
	ScrollView& list = NewList(60);
	// 60 rows of five elements, the window and the list make 302. A first layout happens only
	// once, so a single time is taken, and no frame may run before it.
	Print("302 elements: first layout, with their texts", Times(1, [] { Canvas::LayOutAll(); }).front(), "ms", "1");
	const auto again = [&]
	{
		list.Rect().MarkForLayout();
		Canvas::LayOutAll();
	};
	Print("302 elements laid out anew", Median(Times(1000, again)), "ms", "1");
	for (int i = 0; i < 5; ++i) NextFrame();
	Print("frame in which they rest, with its drawing", Median(Times(1000, NextFrame)), "ms", "0.1");
}

void MeasureLongList()
{
	ScrollView& list = NewList(500);
	Times(3, NextFrame);
	float place = 0;
	const auto scroll = [&]
	{
		// The remainder starts again from the top when the end is passed. It needs an end offset
		// above 0, so the rows must be higher together than the window.
		place = std::fmod(place + 30, list.EndOffset());
		list.SetOffset(place);
		NextFrame();
	};
	// 1500 steps of 30 cover 45,000; rows of 88 without gaps need 500 * 88 - 1000 = 43,000.
	Times(1500, scroll); // until every row has been seen
	Print("500 rows scrolled: a frame", QuietMedian(scroll), "ms", "8");
	const long before = s_Allocations;
	Times(100, scroll);
	Print("allocations in a hundred such frames", double(s_Allocations - before - 8), "", "0"); // those of Times itself
	list.SetOffset(0);
	list.RollTo(list.EndOffset());
	Print("500 rows that roll on by themselves: a frame", Median(Times(60, NextFrame)), "ms", "8");
	Canvas* canvas = Canvas::All().front();
	Print("a finger looks for what it touches, among 2,502 elements", Median(Times(1000, [&] { canvas->TouchedAt({270, 100}); })), "ms");
}

void MeasureLongText()
{
	auto& text = Below<CanvasText>(NewCanvas().Owner(), "Text");
	text.Rect().SetSize(0, 700);
	// 14 characters are added at a time, so the text starts out with 715 * 14 = 10,010.
	std::string words;
	while (words.size() < 10'000) words += "So many words ";
	const auto change = [&]
	{
		// One more character each time makes the text a different one, so the change is real in
		// each frame.
		text.SetText(words += '!');
		NextFrame();
	};
	Times(3, change);
	Print("a text of 10,000 characters changes: a frame", Median(Times(30, change)), "ms", "16");
}

// A clock that runs, and sixty pictures below a mask that moves.
void MeasurePictures()
{
	Canvas& canvas = NewCanvas();
	auto& clock = Below<Image>(canvas.Owner(), "Clock");
	clock.Rect().SetSize({200, 200});
	clock.SetFill(Image::Fill::Clockwise);
	auto& frame = Below<Image>(canvas.Owner(), "Frame");
	frame.SetSprite(Sprite::New(Texture::White(), 1));
	frame.Rect().SetSize({400, 400});
	frame.Add<Mask>();
	auto& grid = Below<GridLayoutGroup>(frame.Owner(), "Grid");
	grid.SetCellSize({50, 50});
	grid.SetColumns(10);
	// Ten columns of 50 are 500 wide, more than the 400 of the frame, so the mask has something to
	// cut off.
	for (int i = 0; i < 60; ++i) Below<Image>(grid.Owner(), "Cell").SetColor({float(i % 10) / 10, 1, 1, 1});
	float share = 0;
	const auto move = [&]
	{
		// share runs from 0 to 1 in about 100 frames, so the hundred counted below hold about one
		// whole round of the clock and the mask.
		share = std::fmod(share + 0.01f, 1.f);
		clock.SetAmount(share);
		frame.Rect().SetAnchoredPosition({share * 100, 0, 0});
		NextFrame();
	};
	Times(300, move);
	Print("a clock runs, and a mask moves over sixty pictures: a frame", QuietMedian(move), "ms", "8");
	const long before = s_Allocations;
	Times(100, move);
	Print("allocations in a hundred such frames", double(s_Allocations - before - 8), "", "0");
}

}

int main()
{
	MeasureLayout();
	MeasureLongList();
	MeasureLongText();
	MeasurePictures();
	App::End();
}

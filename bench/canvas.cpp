#include "Allocations.h"
#include "Measure.h"
#include <engine/canvas/Button.h>
#include <engine/canvas/Canvas.h>
#include <engine/canvas/CanvasText.h>
#include <engine/canvas/EventSystem.h>
#include <engine/canvas/Image.h>
#include <engine/canvas/LayoutElement.h>
#include <engine/canvas/LayoutGroup.h>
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

// A list in a window of 704 x 1000.
ScrollView& NewList(int rows)
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
	Headless::Begin(540, 960);
	Font::Main(); // reading its file is no part of a layout
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -1000});
	camera->isOrthographic = true;
	camera->orthographicSize = 683;
	auto& canvas = *SceneObject::New("Canvas")->Add<Canvas>();
	auto& window = Below<ScrollView>(canvas.Owner(), "Window");
	window.Rect().SetSize({704, 1000});
	auto& list = Below<VerticalLayoutGroup>(window.Owner(), "List");
	list.SetExpands(Expand::Wide);
	for (int i = 0; i < rows; ++i) AddRow(list.Owner(), i);
	return window;
}

void MeasureLayout()
{
	ScrollView& list = NewList(60);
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
		place = std::fmod(place + 30, list.EndOffset());
		list.SetOffset(place);
		NextFrame();
	};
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

}

int main()
{
	MeasureLayout();
	MeasureLongList();
	App::End();
}

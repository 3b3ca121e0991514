/*
 * Times whole frames of made-up scenes on a virtual clock that goes on by a sixtieth of a second a
 * frame, so that movement is the same however fast the machine is. Each measurement begins the app
 * anew, builds or loads its scene, lets some frames pass so that first-time work stays out of the
 * numbers, prints medians and ends the app. Begin puts a fresh clock into the shared s_Clock,
 * which Frame then advances, so Begin has to come before the first Frame. Lines, map and hinges
 * share PrintFrames, which also counts allocations.
 */
#include "Allocations.h"
#include "Measure.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Sprites/Tilemap.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.UI.Scrollers/ScrollItemController.h>
#include <engine/core/App.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/lines/Trail.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Hinge2D.h>
#include <engine/physics2d/Physics2D.h>

// What buttons, texts, lists, lines, maps and hinges cost a frame, besides being drawn.

namespace
{

// Empty until Begin has run; Frame uses it without a check.
std::shared_ptr<VirtualClock> s_Clock;

void Begin()
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
	Drawing::SetScreenSize(540, 960);
	Radaz::Cameras::CameraManager::Init();
}

void Frame()
{
	// Time goes on before the frame runs, so that the frame already sees the new time.
	s_Clock->Advance(1 / 60.);
	App::Frame();
}

void MeasureScreen()
{
	Begin();
	SceneObject* screen = SceneObject::New("Screen");
	screen->SetLayer(Layers::Number("GUI"));
	for (int i = 0; i < 40; ++i)
	{
		// Four columns 180 apart and ten rows 110 apart, centred on the origin: i = 0 lands at
		// (-270, -495), i = 39 at (270, 495).
		const glm::vec3 place(float(i % 4) * 180 - 270, float(i / 4) * 110 - 495, 0);
		auto* button = Copy(Resources::Need<Radaz::UI::Components::ButtonLook>("Prefabs/UI/PillM"), place, screen);
		button->SetText("Button");
		SceneObject* text = SceneObject::New("Text", screen);
		text->Add<TextMesh>()->text = "A text that has to fit";
		text->Add<Radaz::UI::Components::Text::BoundedText>()->Box = {200, 50};
		for (int sprite = 0; sprite < 5; ++sprite)
			SceneObject::New("Sprite", screen)->Add<Radaz::Sprites::RadazSprite>()->SwitchCollectionAndSprite(
				Resources::Load<Radaz::Sprites::RadazSpriteAtlasData>("SpriteAtlases/ui/uiData"), "icon-star");
	}
	for (int i = 0; i < 30; ++i) Frame();
	Print("a screen of 40 buttons, 40 fitted texts, 200 sprites: logic", Median(Times(100, &Frame)), "ms", "0.5");
	// Only the difference counts, so what building the screen has allocated stays out of it.
	const long before = s_Allocations;
	for (int i = 0; i < 100; ++i) Frame();
	Print("allocations in a hundred such frames", double(s_Allocations - before), "", "0");
	Touches::Press(0, {270, 480});
	Print("the same while a finger moves on it", Median(Times(100, [i = 0]() mutable
	{
		// The finger stays down and moves one unit a frame from x = 271 to 369, then jumps back to
		// 270, so no two frames in a row have it at the same place.
		Touches::Move(0, {270 + ++i % 100, 480});
		Frame();
	})), "ms");
	App::End();
}

void MeasureList(int count)
{
	Begin();
	Scenes::Load("gallery-lists");
	auto* list = Scenes::FindOne<Radaz::UI::Scrollers::ScrollItemController>();
	Frame();
	// The entries are changed directly in the list's data; the reset after it makes the controller
	// start over with the new count.
	list->ScrollData()->ComponentList.resize(count);
	list->ResetScrollController();
	for (int i = 0; i < 30; ++i) Frame();
	list->CurrentScrollBehaviour()->ScrollLoop(600, true);
	Print(fmt::format("a list of {} entries is scrolled: logic", count), Median(Times(100, &Frame)), "ms");
	App::End();
}

// Calls `frame` 400 times in all, and what it captures lives on between the calls. It has to call
// Frame itself, for nothing here does.
void PrintFrames(const char* name, const std::function<void()>& frame)
{
	for (int i = 0; i < 200; ++i) frame(); // until all lists have their size
	Print(name, Median(Times(100, frame)), "ms", "1");
	const long before = s_Allocations;
	for (int i = 0; i < 100; ++i) frame();
	Print("allocations in a hundred such frames", double(s_Allocations - before), "", "0");
}

void MeasureLines()
{
	Begin();
	std::vector<Line*> lines;
	std::vector<glm::vec3> points(10);
	for (int i = 0; i < 20; ++i) lines.push_back(SceneObject::New("line")->Add<Line>());
	std::vector<Trail*> trails;
	for (int i = 0; i < 5; ++i) trails.push_back(SceneObject::New("comet")->Add<Trail>());
	PrintFrames("20 lines through 200 moving points and 5 trails: logic", [&]
	{
		const float time = float(Time::SinceStart());
		for (size_t line = 0; line < lines.size(); ++line)
		{
			// Ten points 50 apart, from x = 0 to 450. The line's number shifts the wave, so the
			// lines differ; one buffer is filled anew for each of them.
			for (size_t i = 0; i < points.size(); ++i) points[i] = {i * 50, std::sin(time * 3 + float(i + line)) * 200, 0};
			lines[line]->SetPoints(points);
		}
		for (Trail* trail : trails) trail->Owner().SetPosition({std::cos(time * 4) * 300, std::sin(time * 7) * 300, 0});
		Frame();
		// Asked for by hand, so that building the meshes counts in this number.
		for (Line* line : lines) line->MeshToDraw();
		for (Trail* trail : trails) trail->MeshToDraw();
	});
	App::End();
}

void MeasureMap()
{
	Begin();
	auto* map = SceneObject::New("map")->Add<Radaz::Sprites::Tilemap>();
	auto* tile = Resources::Load<Radaz::Sprites::Tile>("gallery/Paint");
	// Column and row out of one number: i = 85 is column 5 of row 2.
	for (int i = 0; i < 1600; ++i) map->SetTile({i % 40, i / 40}, tile);
	PrintFrames("40 x 40 tiles of two sprites that all change their colour: logic", [&]
	{
		// The opacity climbs in steps of 0.01 from 0 to 0.99 and starts again, so it is a new one
		// in each frame: frame 250 gives 0.5.
		for (int i = 0; i < 1600; ++i) map->SetColor({i % 40, i / 40}, Color::White.WithAlpha(float(Time::FrameCount() % 100) / 100));
		Frame();
	});
	App::End();
}

void MeasureHinges()
{
	Begin();
	Physics2D::SetGravity({0, -500});
	Body2D* before = nullptr;
	// 101 pieces make 100 hinges, as the first has no neighbour to hang on. Pieces 0, 10, 20 and
	// so on up to 100 are kinematic and hold up the rest.
	for (int i = 0; i < 101; ++i)
	{
		SceneObject* piece = SceneObject::New("piece");
		piece->SetPosition({i * 40, 0, 0});
		piece->Add<BoxCollider2D>()->SetSize({40, 30});
		auto* body = piece->Add<Body2D>();
		if (i % 10 == 0) body->SetKinematic(true);
		// Pieces are 40 wide and 40 apart, so the anchor at -20 is the edge where a piece meets
		// the one before it.
		if (auto* hinge = before ? piece->Add<Hinge2D>() : nullptr) hinge->SetAnchor({-20, 0}), hinge->SetTo(before);
		before = body;
	}
	PrintFrames("100 hinged bodies, a rope bridge that swings, and 20 questions: a frame", [&]
	{
		// Ten casts and ten rays are the 20 questions.
		for (int i = 0; i < 10; ++i)
		{
			before->Cast({0, -100});
			Physics2D::RayCast({i * 400, 500}, {0, -1});
		}
		// After the loop `before` is the last piece, a kinematic one at x = 100 * 40 = 4000. It
		// swings up and down by 100 and shakes the bridge.
		before->MoveTo({4000, 100 * std::sin(Time::SinceStart() * 5)});
		Frame();
	});
	App::End();
}

}

int main()
{
	MeasureScreen();
	MeasureLines();
	MeasureMap();
	MeasureHinges();
	// The same list short and long: the two numbers show how far the cost depends on the count.
	MeasureList(20);
	MeasureList(1000);
}

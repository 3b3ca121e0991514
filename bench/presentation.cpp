#include "Measure.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.UI.Scrollers/ScrollItemController.h>
#include <atomic>
#include <cstdlib>
#include <engine/core/App.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <new>

// What buttons, texts and lists cost a frame, besides being drawn.

static std::atomic<long> s_Allocations = 0;

void* operator new(size_t size) { ++s_Allocations; return std::malloc(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace
{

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
	const long before = s_Allocations;
	for (int i = 0; i < 100; ++i) Frame();
	Print("allocations in a hundred such frames", double(s_Allocations - before), "", "0");
	Touches::Press(0, {270, 480});
	Print("the same while a finger moves on it", Median(Times(100, [i = 0]() mutable
	{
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
	list->ScrollData()->ComponentList.resize(count);
	list->ResetScrollController();
	for (int i = 0; i < 30; ++i) Frame();
	list->CurrentScrollBehaviour()->ScrollLoop(600, true);
	Print(fmt::format("a list of {} entries is scrolled: logic", count), Median(Times(100, &Frame)), "ms");
	App::End();
}

}

int main()
{
	MeasureScreen();
	MeasureList(20);
	MeasureList(1000);
}

#include "Overlay.h"
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/text/TextMesh.h>

namespace Engine
{

namespace
{

constexpr float FarAway = -1e6f; // no other camera looks there
constexpr float LastDepth = 1e6f;

struct Item
{
	Ref<SceneObject> object;
	Ref<SceneObject> plate;
	Ref<Mesh> plateMesh;
	Ref<TextMesh> text;
	Color plateColor;
	Rectangle place; // from the lower left, as touches count
	bool takesTouches = false;
	bool isTouched = false;
};

struct State
{
	Ref<SceneObject> root;
	Ref<Camera> camera;
	std::vector<Item> items; // in the order in which they are asked for; they stay, and are used again
	size_t used = 0;         // in this frame
	bool isOn = false;
};

PerRun<State> s_State;

Item MakeItem(const std::string& name)
{
	Item item;
	item.object = SceneObject::New(name, s_State->root);
	item.plate = SceneObject::New("Plate", item.object);
	item.plateMesh = Mesh::NewQuad({-0.5f, -0.5f, 1, 1});
	item.plate->Add<MeshFilter>()->SetMesh(item.plateMesh);
	item.plate->Add<MeshRenderer>()->SetSharedMaterial(Material::New());
	item.text = SceneObject::New("Text", item.object)->Add<TextMesh>();
	return item;
}

// Before anybody else hears of them.
void TakeTouches()
{
	auto& items = s_State->items;
	for (const Touch& touch : std::vector(Touches::All()))
	{
		const auto touches = [&](const Item& item) { return item.takesTouches && item.place.Contains(touch.position); };
		const auto touched = std::find_if(items.rbegin(), items.rend(), touches); // the uppermost
		if (touch.phase != TouchPhase::Began || touched == items.rend()) continue;
		touched->isTouched = true;
		Touches::Take(touch.id);
	}
}

// What nobody has asked for in this frame goes. Without anything left, the overlay costs nothing until it is asked again.
void HideUnused()
{
	State& state = *s_State;
	for (Item& item : state.items) item.isTouched = false; // whoever asked for it has been told
	for (size_t i = state.used; i < state.items.size(); ++i)
	{
		state.items[i].object->SetActive(false);
		state.items[i].takesTouches = false;
	}
	if (std::exchange(state.used, 0) > 0) return;
	state.root->SetActive(false);
	state.isOn = false;
	FrameLoop::Remove<Overlay>(FramePhase::Input);
	FrameLoop::Remove<Overlay>(FramePhase::Drawing);
}

// Some listen in the same phase, and have done so for longer than there is an overlay.
void AddBeforeListeners()
{
	FrameLoop loop = FrameLoop::Current();
	auto& steps = loop.Steps(FramePhase::Input);
	const auto reading = std::find_if(steps.begin(), steps.end(), [](const FrameStep& step) { return step.key == typeid(Touches); });
	steps.insert(reading == steps.end() ? reading : reading + 1, {typeid(Overlay), &TakeTouches});
	FrameLoop::Install(std::move(loop));
}

void SwitchOn()
{
	State& state = *s_State;
	if (!state.root)
	{
		state.root = SceneObject::New("Overlay");
		state.root->SetPosition({0, 0, FarAway});
		state.root->SetLayer(Layers::Number("Overlay"));
		Scenes::KeepAcrossLoads(*state.root);
		state.camera = SceneObject::New("Camera", state.root)->Add<Camera>();
		state.camera->isOrthographic = true;
		state.camera->depth = LastDepth;
		state.camera->clears = Camera::Clear::Depth;
		state.camera->layers = Layers::Mask({"Overlay"});
	}
	state.root->SetActive(true);
	state.isOn = true;
	AddBeforeListeners();
	FrameLoop::Add<Overlay>(FramePhase::Drawing, &HideUnused);
}

Item& Show(glm::vec2 place, glm::vec2 size, std::string_view text, const Overlay::Style& style)
{
	State& state = *s_State;
	if (!state.isOn) SwitchOn();
	const glm::vec2 screen(Screen::Width(), Screen::Height());
	state.camera->orthographicSize = screen.y / 2;
	state.camera->Owner().SetLocalPosition({screen / 2.f, -10}); // the lower left corner of the screen is the root's place

	if (state.used == state.items.size()) state.items.push_back(MakeItem("Overlay" + std::to_string(state.used + 1)));
	Item& item = state.items[state.used++];
	item.place = {place.x, screen.y - place.y - size.y, size.x, size.y};
	item.object->SetLocalPosition({item.place.Centre(), 0});
	item.object->SetActive(true);

	item.plate->SetActive(style.background.a > 0);
	item.plate->SetLocalScale({size, 1});
	if (!(std::exchange(item.plateColor, style.background) == style.background)) item.plateMesh->SetColor(style.background);

	const int column = int(style.anchor) % 3, row = int(style.anchor) / 3; // from the left and from the top
	item.text->Owner().SetLocalPosition({size.x / 2 * float(column - 1), size.y / 2 * float(1 - row), 0});
	item.text->text = text;
	item.text->fontSize = style.fontSize;
	item.text->color = style.color;
	item.text->anchor = style.anchor;
	item.text->alignment = TextAlignment(column);
	return item;
}

}

void Overlay::Label(glm::vec2 place, glm::vec2 size, std::string_view text, const Style& style)
{
	Show(place, size, text, style).takesTouches = false;
}

bool Overlay::Button(glm::vec2 place, glm::vec2 size, std::string_view text, float fontSize)
{
	Item& item = Show(place, size, text, {fontSize, Color::White, Color::FromHex(0x1A0F3C, 0.8f), TextAnchor::MiddleCenter});
	item.takesTouches = true;
	return std::exchange(item.isTouched, false);
}

}

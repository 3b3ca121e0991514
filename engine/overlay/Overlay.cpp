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
	int finger = -1;         // that touched it last
	float listHeight = 0;    // of a window onto a list, as of the last frame
};

constexpr size_t None = size_t(-1);

struct State
{
	Ref<SceneObject> root;
	Ref<Camera> camera;
	std::vector<Item> items; // in the order in which they are asked for; they stay, and are used again
	size_t used = 0;         // in this frame
	size_t written = None;   // the field that hears the keyboard
	size_t scrolled = None;  // the window whose list is being asked for
	float scroll = 0;
	float listHeight = 0;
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
		if (touch.phase != TouchPhase::Began) continue;
		s_State->written = None;
		if (touched == items.rend()) continue;
		touched->isTouched = true;
		touched->finger = touch.id;
		Touches::Take(touch.id);
	}
}

// What nobody has asked for in this frame goes. Without anything left, the overlay costs nothing until it is asked again.
void HideUnused()
{
	State& state = *s_State;
	for (Item& item : state.items) item.isTouched = false; // whoever asked for it has been told
	state.scrolled = None; // an error may have left it open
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
	FrameLoop::AddAfter(FramePhase::Input, typeid(Touches), typeid(Overlay), &TakeTouches);
	FrameLoop::Add<Overlay>(FramePhase::Drawing, &HideUnused);
}

// None when it lies outside of the list's window.
Item* Show(glm::vec2 place, glm::vec2 size, std::string_view text, const Overlay::Style& style)
{
	State& state = *s_State;
	if (!state.isOn) SwitchOn();
	if (state.scrolled != None)
	{
		state.listHeight = std::max(state.listHeight, place.y + size.y);
		place.y -= state.scroll;
		const Rectangle window = state.items[state.scrolled].place;
		if (place.y < 0 || place.y + size.y > window.height) return nullptr;
		place += glm::vec2(window.x, float(Screen::Height()) - window.Top());
	}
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
	item.takesTouches = false;
	return &item;
}

bool WasTouched(Item* item)
{
	if (!item) return false;
	item->takesTouches = true;
	return std::exchange(item->isTouched, false);
}

constexpr Color Plate{0.1f, 0.06f, 0.24f, 0.8f}; // behind what can be touched

}

void Overlay::Label(glm::vec2 place, glm::vec2 size, std::string_view text, const Style& style)
{
	Show(place, size, text, style);
}

bool Overlay::Button(glm::vec2 place, glm::vec2 size, std::string_view text, float fontSize)
{
	return WasTouched(Show(place, size, text, {fontSize, Color::White, Plate, TextAnchor::MiddleCenter}));
}

bool Overlay::TextField(glm::vec2 place, glm::vec2 size, std::string& text, float fontSize)
{
	State& state = *s_State;
	const size_t number = state.used;
	const std::string before = text;
	if (state.written == number)
		for (const char letter : Keys::Typed())
		{
			if (letter != '\b') text += letter;
			else while (!text.empty() && (std::exchange(text, text.substr(0, text.size() - 1)).back() & 0xC0) == 0x80); // a letter may have several bytes
		}
	if (Keys::WasPressed(Key::Enter)) state.written = None;
	const bool isWritten = state.written == number;
	if (WasTouched(Show(place, size, text + (isWritten ? "|" : ""), {fontSize, Color::White, isWritten ? Color::FromHex(0x32207A) : Plate, TextAnchor::MiddleLeft}))) state.written = number;
	return text != before;
}

void Overlay::BeginScroll(glm::vec2 place, glm::vec2 size, float& scroll)
{
	State& state = *s_State;
	if (state.scrolled != None) throw std::logic_error("there can't be a list within a list");
	const size_t number = state.used;
	Item* window = Show(place, size, "", {.background = Plate});
	WasTouched(window);
	if (const Touch* touch = Touches::FindTaken(window->finger)) scroll += touch->delta.y;
	else window->finger = -1;
	scroll = std::clamp(scroll, 0.f, std::max(window->listHeight - size.y, 0.f));
	state.scrolled = number;
	state.scroll = scroll;
	state.listHeight = 0;
}

void Overlay::EndScroll()
{
	State& state = *s_State;
	if (state.scrolled == None) throw std::logic_error("no list has begun");
	state.items[std::exchange(state.scrolled, None)].listHeight = state.listHeight;
}

}

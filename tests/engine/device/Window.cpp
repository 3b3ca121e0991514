/*
 * Pushes made-up SDL events and checks what the window makes of them: fingers, pauses, a full
 * screen, silence. Each helper fills one kind of event and passes it to Happens, which has the
 * queue read at once. Pauses and full-screen changes show right after that, fingers only with the
 * next frame. Every test opens its own window and closes it at the end.
 */
#include "TestRun.h"
#include <SDL.h>
#include <engine/audio/Audio.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <thread>

namespace
{

void Happens(SDL_Event event)
{
	// SDL copies the event into its queue, so the address of a parameter is enough.
	SDL_PushEvent(&event);
	Window::ReadEvents();
}

void MouseButton(Uint32 type, int x, int y)
{
	SDL_Event event{};
	// The type is the first field of each SDL event struct, so setting it here sets event.type
	// too. Fields that aren't named become zero.
	event.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = x, .y = y};
	Happens(event);
}

void MouseMoves(int x, int y)
{
	SDL_Event event{};
	event.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y};
	Happens(event);
}

void WindowIs(SDL_WindowEventID what)
{
	SDL_Event event{};
	event.window = {.type = SDL_WINDOWEVENT, .event = Uint8(what)};
	Happens(event);
}

void PressKey(SDL_Keycode key, SDL_Keymod held)
{
	SDL_Event event{};
	event.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key, .mod = Uint16(held)}};
	Happens(event);
}

void TouchScreen(Uint32 type, SDL_FingerID finger, float x, float y)
{
	SDL_Event event{};
	event.tfinger = {.type = type, .fingerId = finger, .x = x, .y = y};
	Happens(event);
}

}

TEST_CASE("In a window the mouse is a finger, beside those of a touch screen, until the app is sent away")
{
	Window::Open("test", {400, 600});
	TestRun run;
	MouseMoves(10, 10);
	MouseButton(SDL_MOUSEBUTTONDOWN, 100, 50);
	TouchScreen(SDL_FINGERDOWN, 77, 0.5f, 0.25f);
	run.Frame();
	REQUIRE(Touches::All().size() == 2);
	// SDL counts y from the top, the engine from the bottom: 600 - 50 = 550. A touch screen sends
	// fractions of the window, so finger 1 is at 0.5 * 400 = 200 and 600 - 0.25 * 600 = 450.
	CHECK(Touches::Find(0)->position == glm::vec2(100, 550));
	CHECK(Touches::Find(1)->position == glm::vec2(200, 450));
	MouseMoves(100, 60);
	run.Frame();
	CHECK(Touches::Find(0)->delta == glm::vec2(0, -10));

	WindowIs(SDL_WINDOWEVENT_MINIMIZED);
	CHECK(App::IsPaused());
	WindowIs(SDL_WINDOWEVENT_RESTORED);
	run.Frame();
	CHECK(Touches::Find(0)->phase == TouchPhase::Cancelled);
	CHECK(Touches::Find(1)->phase == TouchPhase::Cancelled);
	TouchScreen(SDL_FINGERDOWN, 78, 0, 0);
	TouchScreen(SDL_FINGERMOTION, 77, 1, 1); // still on the screen, but no longer the app's
	MouseMoves(300, 300);
	run.Frames(2);
	REQUIRE(Touches::All().size() == 1);
	// Only the new finger 78 is left, and it has got the number 0. The mouse button was never let
	// go, yet its moves no longer count.
	CHECK(Touches::Find(0)->position == glm::vec2(0, 600));
	Window::Close();
}

TEST_CASE("F11 and Alt+Enter switch to the full screen and back; the app doesn't hear of the key, and fingers let go")
{
	Window::Open("test", {400, 600});
	TestRun run;
	for (const auto& [key, held] : {std::pair(SDLK_F11, KMOD_NONE), {SDLK_RETURN, KMOD_LALT}})
	{
		MouseButton(SDL_MOUSEBUTTONDOWN, 100, 50);
		run.Frame();
		PressKey(key, held);
		run.Frame();
		CHECK(Screen::IsFull());
		CHECK_FALSE(Keys::WasPressed(Key::Enter));
		CHECK(Touches::Find(0)->phase == TouchPhase::Cancelled);
		// The second press also brings the window back for the next turn of the loop, which
		// expects to start from there.
		PressKey(key, held);
		CHECK_FALSE(Screen::IsFull());
	}
	Window::Close();
}

TEST_CASE("The app is silent while it is away, and the screen may go dark but for a film")
{
	Window::Open("test");
	{
		// The inner block ends the run before the window is closed.
		TestRun run;
		REQUIRE(Audio::OpenDevice());
		Screen::SleepTimeout() = Screen::NeverSleep;
		Window::ReadEvents();
		CHECK_FALSE(SDL_IsScreenSaverEnabled());
		WindowIs(SDL_WINDOWEVENT_MINIMIZED);
		CHECK(SDL_IsScreenSaverEnabled());
		// The audio clock must stand still while the app is away, though 50 real milliseconds go
		// by.
		const double then = Audio::Now();
		std::this_thread::sleep_for(std::chrono::milliseconds(50));
		CHECK(Audio::Now() == then);
		// The loop below ends only when the clock moves again, so sound that didn't come back
		// would hang the test instead of failing a check.
		WindowIs(SDL_WINDOWEVENT_RESTORED);
		while (Audio::Now() == then) std::this_thread::yield();
		Audio::CloseDevice();
	}
	Window::Close();
}

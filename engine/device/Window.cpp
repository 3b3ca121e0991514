#include "Window.h"
#include "Device.h"
#include "Touches.h"
#include <SDL.h>
#include <cstdio>
#include <cstdlib>
#include <dlfcn.h>
#include <engine/audio/Audio.h>
#include <engine/core/App.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <map>
#include <optional>
#include <stdexcept>

namespace Engine
{

namespace
{

constexpr float PartOfScreen = 0.9f;    // leaves room for the title bar
constexpr float HighestByProcessor = 960; // that it draws without a jerk where there is no graphics card

struct WindowState
{
	SDL_Window* window = nullptr;
	SDL_GLContext context = nullptr;
	bool isHeadless = false;
	glm::ivec2 size{0};
	std::map<SDL_FingerID, int> fingers; // of touch screens, which have ids of their own
	std::optional<int> mouse;            // which finger it is while its button is down
	bool wasMaximised = false;           // before it filled the screen
};

WindowState s_Window;

void Check(bool isGood, const char* what)
{
	if (!isGood) throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

// In a phone's shape.
SDL_Rect LargestOnScreen()
{
	SDL_Rect room{0, 0, 600, 1067};
	SDL_GetDisplayUsableBounds(0, &room);
	float height = PartOfScreen * std::min(float(room.h), float(room.w) * 16 / 9);
	if (!Drawing::IsProcessorACard()) height = std::min(height, HighestByProcessor);
	const int high = int(height), wide = int(height * 9 / 16);
	return {room.x + (room.w - wide) / 2, room.y + (room.h - high) / 2, wide, high};
}

// Nobody touches a film, and yet it is watched.
void LetScreenSleep()
{
	const bool maySleep = Screen::SleepTimeout() != Screen::NeverSleep || App::IsPaused();
	if (maySleep == bool(SDL_IsScreenSaverEnabled())) return;
	maySleep ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

// The window counts in points from its upper left corner, touches in pixels from the lower left one.
glm::vec2 FromWindow(float x, float y)
{
	int width = 1, height = 1;
	SDL_GetWindowSize(s_Window.window, &width, &height);
	return glm::vec2(x / float(width), 1 - y / float(height)) * glm::vec2(s_Window.size);
}

void SizeHasChanged()
{
	SDL_GL_GetDrawableSize(s_Window.window, &s_Window.size.x, &s_Window.size.y);
	Drawing::SetScreenSize(s_Window.size.x, s_Window.size.y);
	Drawing::ShowAgain();
	if (!s_Window.mouse) return;
	int x = 0, y = 0; // the mouse keeps its distance from the upper edge, a finger counts from the lower one
	SDL_GetMouseState(&x, &y);
	Touches::Move(*s_Window.mouse, FromWindow(float(x), float(y)));
}

glm::vec2 FromTouchScreen(const SDL_TouchFingerEvent& finger) { return glm::vec2(finger.x, 1 - finger.y) * glm::vec2(s_Window.size); }

// They aren't heard until they come down again.
void CancelFingers()
{
	Touches::CancelAll();
	s_Window.fingers.clear();
	s_Window.mouse.reset();
}

std::optional<Key> KeyOf(SDL_Keycode code)
{
	switch (code)
	{
		case SDLK_ESCAPE: case SDLK_AC_BACK: return Key::Escape;
		case SDLK_RETURN: case SDLK_KP_ENTER: return Key::Enter;
		case SDLK_LEFT: return Key::Left;
		case SDLK_RIGHT: return Key::Right;
		case SDLK_UP: return Key::Up;
		case SDLK_DOWN: return Key::Down;
		case SDLK_TAB: return Key::Tab;
		case SDLK_SPACE: return Key::Space;
		case SDLK_BACKSPACE: return Key::Backspace;
		case SDLK_F6: return Key::F6;
		default: return {};
	}
}

// As players know it from other programs. The app doesn't hear of it.
bool SwitchesFullScreen(const SDL_KeyboardEvent& event)
{
	const bool isKey = event.keysym.sym == SDLK_F11 || (KeyOf(event.keysym.sym) == Key::Enter && event.keysym.mod & KMOD_ALT);
	return isKey && event.type == SDL_KEYDOWN && !event.repeat;
}

void OnWindowEvent(const SDL_WindowEvent& event)
{
	switch (event.event)
	{
		case SDL_WINDOWEVENT_SIZE_CHANGED: SizeHasChanged(); break;
		case SDL_WINDOWEVENT_EXPOSED: Drawing::ShowAgain(); break;
		case SDL_WINDOWEVENT_MINIMIZED: Window::SetAway(true); break;
		case SDL_WINDOWEVENT_RESTORED: Window::SetAway(false); break;
		case SDL_WINDOWEVENT_FOCUS_GAINED: App::SetFocus(true); break;
		case SDL_WINDOWEVENT_FOCUS_LOST: App::SetFocus(false); break;
		default: break;
	}
}

void OnFinger(const SDL_TouchFingerEvent& event, Uint32 type)
{
	if (type == SDL_FINGERDOWN)
	{
		s_Window.fingers[event.fingerId] = Touches::FreeFinger();
		Touches::Press(s_Window.fingers[event.fingerId], FromTouchScreen(event));
		return;
	}
	const auto found = s_Window.fingers.find(event.fingerId);
	if (found == s_Window.fingers.end()) return;
	Touches::Move(found->second, FromTouchScreen(event));
	if (type == SDL_FINGERMOTION) return;
	Touches::Release(found->second);
	s_Window.fingers.erase(found);
}

void OnMouseButton(const SDL_MouseButtonEvent& event)
{
	if (event.button != SDL_BUTTON_LEFT || event.which == SDL_TOUCH_MOUSEID) return;
	if (const auto finger = std::exchange(s_Window.mouse, std::nullopt)) Touches::Release(*finger);
	if (event.type != SDL_MOUSEBUTTONDOWN) return;
	s_Window.mouse = Touches::FreeFinger();
	Touches::Press(*s_Window.mouse, FromWindow(event.x, event.y));
}

void OnEvent(const SDL_Event& event)
{
	switch (event.type)
	{
		case SDL_QUIT: App::Quit(); break;
		case SDL_WINDOWEVENT: OnWindowEvent(event.window); break;
		case SDL_MOUSEBUTTONDOWN: case SDL_MOUSEBUTTONUP: OnMouseButton(event.button); break;
		case SDL_MOUSEMOTION: if (s_Window.mouse) Touches::Move(*s_Window.mouse, FromWindow(event.motion.x, event.motion.y)); break;
		case SDL_FINGERDOWN: case SDL_FINGERUP: case SDL_FINGERMOTION: OnFinger(event.tfinger, event.type); break;
		case SDL_TEXTINPUT: Keys::Type(event.text.text); break;
		case SDL_KEYDOWN: case SDL_KEYUP:
			if (event.key.repeat && event.key.keysym.sym == SDLK_BACKSPACE) Keys::Type("\b");
			if (SwitchesFullScreen(event.key)) Window::SetFullScreen(!Window::IsFullScreen());
			else if (const auto key = KeyOf(event.key.keysym.sym); key && !event.key.repeat)
			{
				if (event.type == SDL_KEYDOWN) Keys::Press(*key);
				else Keys::Release(*key);
			}
			break;
		default: break;
	}
}

template <class Handler> void SetInXlib(const char* setter, Handler handler)
{
	void* library = dlopen("libX11.so.6", RTLD_NOW | RTLD_NOLOAD); // only if the window system has brought it along
	const auto set = library ? reinterpret_cast<Handler (*)(Handler)>(dlsym(library, setter)) : nullptr;
	if (set) set(handler);
}

// When its server refuses something or is gone, Xlib ends the program in the middle of whatever it does. What the player has
// reached must not be lost with it, nor why there is no window.
void OutliveXlib()
{
	SetInXlib("XSetErrorHandler", +[](void*, void*) -> int
	{
		std::fputs("the window system has refused something\n", stderr);
		return 0;
	});
	SetInXlib("XSetIOErrorHandler", +[](void*) -> int
	{
		App::EndAtOnce();
		std::_Exit(1);
	});
}

// Hidden at first: how large it is to be may depend on who draws in it.
void Create(const std::string& title, glm::ivec2 size)
{
	Check(SDL_Init(SDL_INIT_VIDEO) == 0, "the window system does not answer");
	OutliveXlib();
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
	s_Window.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
		SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
	Check(s_Window.window, "no window can be opened");
	s_Window.context = SDL_GL_CreateContext(s_Window.window);
	Check(s_Window.context, "the window can't be drawn in");
	SDL_GL_SetSwapInterval(1);
}

void Appear()
{
	SDL_ShowWindow(s_Window.window);
	SDL_GL_GetDrawableSize(s_Window.window, &s_Window.size.x, &s_Window.size.y);
	Drawing::SetScreen(s_Window.size.x, s_Window.size.y);
}

}

void Window::Tell(const std::string& message)
{
	std::fprintf(stderr, "%s\n", message.c_str());
	if (!HasScreen()) return;
	constexpr size_t LineLength = 70; // the box is as wide as its longest line, even beyond the screen
	std::string lines = message;
	for (size_t begin = 0; lines.size() > begin + LineLength;)
	{
		size_t blank = lines.rfind(' ', begin + LineLength);
		if (blank == lines.npos || blank < begin) blank = lines.find(' ', begin + LineLength); // after a long path
		if (blank == lines.npos) break;
		lines[blank] = '\n';
		begin = blank + 1;
	}
	SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "", lines.c_str(), nullptr);
}

bool Window::HasScreen()
{
	const char* driver = SDL_getenv("SDL_VIDEODRIVER");
	if (driver && std::string_view(driver) == "offscreen") return false;
	return SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
}

void Window::Open(const std::string& title)
{
	Create(title, {9, 16});
	const SDL_Rect place = LargestOnScreen();
	SDL_SetWindowSize(s_Window.window, place.w, place.h);
	SDL_SetWindowPosition(s_Window.window, place.x, place.y);
	Appear();
}

void Window::Open(const std::string& title, glm::ivec2 size, bool isHeadless)
{
	s_Window.isHeadless = isHeadless;
	s_Window.size = size;
	if (isHeadless) return Headless::Begin(size.x, size.y);
	Create(title, size);
	Appear();
}

void Window::Close()
{
	if (s_Window.context) SDL_GL_DeleteContext(s_Window.context);
	if (s_Window.window) SDL_DestroyWindow(s_Window.window);
	s_Window = {};
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsHeadless() { return s_Window.isHeadless; }
glm::ivec2 Window::Size() { return s_Window.size; }

glm::ivec2 Window::ScreenSize()
{
	SDL_DisplayMode screen{};
	if (!s_Window.window || SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(s_Window.window), &screen) != 0) return Drawing::ScreenSize();
	int width = 1, height = 1;
	SDL_GetWindowSize(s_Window.window, &width, &height);
	return glm::round(glm::vec2(screen.w, screen.h) * glm::vec2(s_Window.size) / glm::vec2(width, height)); // it counts in points
}

void Window::SetSize(glm::ivec2 size)
{
	if (s_Window.window)
	{
		SDL_SetWindowSize(s_Window.window, size.x, size.y);
		SizeHasChanged();
		return;
	}
	s_Window.size = size;
	Drawing::SetScreenSize(size.x, size.y);
}

bool Window::IsFullScreen() { return s_Window.window && (SDL_GetWindowFlags(s_Window.window) & SDL_WINDOW_FULLSCREEN); }

void Window::SetFullScreen(bool isFull)
{
	if (!s_Window.window || isFull == IsFullScreen()) return;
	CancelFingers(); // what they hold is elsewhere then
	if (isFull) s_Window.wasMaximised = SDL_GetWindowFlags(s_Window.window) & SDL_WINDOW_MAXIMIZED;
	SDL_SetWindowFullscreen(s_Window.window, isFull ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
	if (!isFull && s_Window.wasMaximised) SDL_MaximizeWindow(s_Window.window); // some window managers forget it
}

void Window::Minimise()
{
	if (s_Window.window) return SDL_MinimizeWindow(s_Window.window);
	SetAway(true);
	SetAway(false); // at once: without a window nobody could bring it back
}

void Window::SetAway(bool isAway)
{
	if (isAway)
	{
		Audio::SetSilent(true);
		CancelFingers();
	}
	App::SetPaused(isAway);
	if (!isAway) Audio::SetSilent(false);
}

void Window::ReadEvents()
{
	if (!s_Window.window) return;
	for (SDL_Event event; SDL_PollEvent(&event);) OnEvent(event);
	LetScreenSleep();
}

void Window::Show()
{
	if (!s_Window.window || !Drawing::HasNewPicture()) return;
	Drawing::ShowInWindow(s_Window.size.x, s_Window.size.y);
	SDL_GL_SwapWindow(s_Window.window);
}

}

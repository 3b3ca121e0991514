#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <string>

namespace Engine
{

// The app's window with its graphics context. Headless, the same works without a screen.
//
//     Window::Open("Trovapark");
//     while (!App::IsQuitting()) { Window::ReadEvents(); App::Frame(); Window::Show(); }
//     Window::Close();
class Window
{
public:
	static bool HasScreen(); // whether there is one to open a window on

	static void Open(const std::string& title); // as large as the screen has room for; throws when nothing can be drawn
	static void Open(const std::string& title, glm::ivec2 size, bool isHeadless = false);
	static void Close();
	static bool IsHeadless();
	static glm::ivec2 Size(); // in pixels
	static glm::ivec2 ScreenSize(); // of the whole screen that it is on
	static void SetSize(glm::ivec2 size);
	static bool IsFullScreen();
	static void SetFullScreen(bool isFull); // and back to the size and place it had
	static void Minimise();
	static void SetAway(bool isAway); // what minimising does to the app: its fingers are cancelled, it is paused and not heard

	static void Tell(const std::string& message); // in a box of the system's own, and in the terminal; the app may not run yet

	static void ReadEvents(); // touches, keys, focus, size, the wish to close: to those who answer them
	static void Show();       // the new picture, if there is one
};

}

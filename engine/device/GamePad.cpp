/*
 * Opens the first joystick that SDL knows as a game controller and keeps it for rumbling.
 */
#include "GamePad.h"
#include "Window.h"
#include <SDL.h>

namespace Engine
{

namespace
{

SDL_GameController* s_Pad = nullptr;

}

void GamePad::Open()
{
	if (s_Pad || Window::IsHeadless() || !SDL_WasInit(SDL_INIT_VIDEO)) return; // without a window nobody holds one
	if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) return;
	for (int i = 0; i < SDL_NumJoysticks() && !s_Pad; ++i) if (SDL_IsGameController(i)) s_Pad = SDL_GameControllerOpen(i);
}

void GamePad::Rumble(float strength, float seconds)
{
	// Spreads 0 to 1 over 16 bits, so 0.5 gives 32767; more than 1 wouldn't fit.
	const auto power = Uint16(strength * 65535);
	if (s_Pad) SDL_GameControllerRumble(s_Pad, power, power, Uint32(seconds * 1000));
}

}

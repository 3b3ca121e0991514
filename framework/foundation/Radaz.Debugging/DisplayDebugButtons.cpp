/*
 * Draws a button in development builds that flips a stored switch, which counts as on until
 * somebody turns it off.
 */
#include "DisplayDebugButtons.h"
#include "BuildInfo.h"
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::Debugging
{

REGISTER(DisplayDebugButtons)

bool DisplayDebugButtons::DisplayDebugButton() { return Preferences::GetInt(SaveKey, 1) == 1; }
void DisplayDebugButtons::SetDisplayDebugButton(bool isShown) { Preferences::SetInt(SaveKey, isShown ? 1 : 0); }

void DisplayDebugButtons::OnFrame()
{
	if (!BuildInfo::IsDevelopmentBuild()) return;
	const glm::vec2 screen(Screen::Width(), Screen::Height());
	const char* text = DisplayDebugButton() ? "Debug Buttons: ON" : "Debug Buttons: OFF";
	// On a screen of 1000 by 500 the defaults give a button at (750, 0), 250 by 50, with letters
	// of 20.
	if (Overlay::Button(ScreenSpacePosition * screen, ScreenPercentageSize * screen, text, std::floor(FontSize * screen.x)))
		SetDisplayDebugButton(!DisplayDebugButton());
}

}

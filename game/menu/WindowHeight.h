#pragma once
#include <Radaz.Cameras/CameraManager.h>
#include <algorithm>

namespace RadazTrovapark::MainMenu
{

// Between the lowest window and the highest one, for screens that move together.
struct WindowHeight
{
	static float Half() { return Radaz::Cameras::CameraManager::Instance().GUICamera()->orthographicSize; } // units
	static float Ratio() { return std::clamp((Half() - 512) / (683 - 512), 0.f, 1.f); }
};

}

#pragma once
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchEvent.h>

namespace RadazTrovapark
{

// Where a finger is in the world that the main camera shows.
inline glm::vec2 PlaceOf(const Radaz::TouchInput::TouchEvent& touch) { return Radaz::Cameras::CameraManager::Instance().MainCamera()->PlaceAt(touch.Position); }

}

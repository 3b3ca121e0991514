/*
 * Sets the drag threshold at the start from inches and the canvas camera's size, and passes
 * selections on to the current event system, if there is one.
 */
#include "VUIEventSystem.h"
#include <engine/core/Log.h>
#include <engine/device/Device.h>

namespace Radaz::UI
{

REGISTER(VUIEventSystem)

void VUIEventSystem::OnStart()
{
	EventSystem::OnStart();
	SetPhysicalDragThreshold(_canvas, _thresholdInches);
	if (const EventSystem* current = Current()) Log::Info(current->Name(), "VUIEventSystem", this);
}

void VUIEventSystem::SetPhysicalDragThreshold(Engine::Canvas* canvas, float thresholdInches)
{
	// Without a canvas or camera the threshold stays as it was.
	if (const Camera* camera = canvas ? canvas->GetCamera() : nullptr) SetDragThreshold(InchesToPixels(camera->orthographicSize, thresholdInches));
}

int VUIEventSystem::InchesToPixels(float orthographicSize, float inches)
{
	// The divisor is the screen's height in inches: 2000 pixels at 400 per inch are 5, so a size
	// of 1000 and 0.5 inches give 100.
	const float pixels = orthographicSize * inches / (float(Screen::Height()) / Screen::DotsPerInch());
	// A height of 0 can make this infinite, which no int can hold.
	return std::isinf(pixels) ? std::numeric_limits<int>::min() : int(pixels);
}

void VUIEventSystem::SetSelectedGameObject(SceneObject* selected)
{
	if (EventSystem* current = Current()) current->Select(selected);
}

}

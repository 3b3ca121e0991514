/*
 * Measures what the GUI camera shows: orthographicSize is half the height, so 5 at an aspect of 2
 * gives 20 by 10.
 */
#include "ScreenUtility.h"
#include <Radaz.Cameras/CameraManager.h>

namespace Radaz::UI::Utilities
{

glm::vec2 ScreenUtility::Size()
{
	const Camera* camera = Cameras::CameraManager::IsInstanceNull() ? nullptr : Cameras::CameraManager::Instance().GUICamera();
	return camera ? 2 * camera->orthographicSize * glm::vec2(camera->Aspect(), 1) : glm::vec2(0);
}

bool ScreenUtility::IsPointOnScreen(glm::vec3 point, float edgeBuffer)
{
	// Without a camera Size() is 0, and only points within edgeBuffer of the middle count.
	const glm::vec2 reach = Size() / 2.f + edgeBuffer;
	return std::abs(point.x) <= reach.x && std::abs(point.y) <= reach.y;
}

}

#pragma once
#include <Radaz.Cameras/CameraManager.h>

namespace RadazTrovapark
{

// Where a place in the game's world is seen, for what lies in the layer GUI: flat or in 3D, wherever the camera has gone.
inline glm::vec2 SeenPlace(glm::vec3 place, const Camera* camera = nullptr) // none: the one that shows the world
{
	if (!camera) camera = Camera::ThatShows(Layers::Default);
	const Camera& screen = *Radaz::Cameras::CameraManager::Instance().GUICamera();
	return camera ? screen.PlaceAt(glm::vec2(camera->WorldToScreen(place))) : glm::vec2(place);
}

}

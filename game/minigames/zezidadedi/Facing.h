#pragma once
#include <engine/core/SceneObject.h>

namespace RadazTrovapark::ZeziDadedi
{

// How a picture at this place has to be turned to look straight into the camera, also at the edge of what that sees.
inline glm::quat FacingCamera(const SceneObject& camera, glm::vec3 place)
{
	const glm::vec3 ahead = glm::normalize(place - camera.Position()), right = glm::normalize(glm::cross(camera.Up(), ahead));
	return glm::quat_cast(glm::mat3(right, glm::cross(ahead, right), ahead));
}

}

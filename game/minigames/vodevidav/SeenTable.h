#pragma once
#include <engine/core/SceneObject.h>

// How the camera of the scene looks at the table: from above, aslant.
namespace RadazTrovapark::VodevIdav
{

constexpr float CameraPitch = 60;   // degrees
constexpr float HeightSeen = 0.5f;  // of what stands upright
constexpr float DepthSeen = 0.87f;  // of what lies on the table

inline void PutAt(SceneObject& object, glm::vec3 place) // it isn't seen on its way there
{
	object.SetPosition(place);
	object.ShowHereAtOnce();
}

inline glm::quat FacingCamera() { return RotationFromAngles({CameraPitch, 0, 0}); } // of a picture that looks out of the screen

}

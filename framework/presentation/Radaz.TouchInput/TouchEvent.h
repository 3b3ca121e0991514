#pragma once
#include <engine/core/SceneObject.h>
#include <engine/device/Touches.h>

namespace Radaz::TouchInput
{

// One moment of one finger.
struct TouchEvent
{
	int FingerId = 0;
	glm::vec2 Position{0};      // in pixels, never outside of what the cameras show
	glm::vec2 DeltaPosition{0}; // since the last moment
	float DeltaTime = 0;
	int TapCount = 1;
	TouchPhase Phase = TouchPhase::Began;
	bool IsThumb = false;       // with Cancelled: it only held the device, so it has decided nothing
};

// Who is asked first whether it takes a finger. Among equals it is what lies nearer to the camera.
enum class TouchPriority { Critical, Interface1, Interface2, Interface3, Interface4, Interface5, Interface6, High, High2, Medium, Low, Low2, Lowest };

// Something below a finger.
struct TouchHit
{
	Ref<SceneObject> ColliderTransform; // whose collider was hit
	float Distance = 0;                 // from the camera
	int FingerId = 0;
	TouchInput::TouchPriority TouchPriority = TouchPriority::Lowest;

	bool operator<(const TouchHit& other) const
	{
		return TouchPriority != other.TouchPriority ? TouchPriority < other.TouchPriority : Distance < other.Distance;
	}
};

}

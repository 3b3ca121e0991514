#pragma once
#include "CameraAspect.h"
#include <engine/drawing/Camera.h>

namespace Radaz::Cameras
{

// Finds out which part of the screen the cameras fill, and how much of the world they show there.
class CameraSizeCalculator
{
public:
	void CalculateAspect(); // for the screen as it is now
	void ApplyAspect(Camera& camera) const;

private:
	void Letterbox(glm::vec2 screen, float aspect);
	void Pillarbox(glm::vec2 screen, float aspect);

	Ref<CameraAspect> _aspectLimits;
	std::optional<float> _orthographicSize; // none: the cameras keep their own
	float _aspectRatio = 0;
	Rectangle _viewPort{0, 0, 1, 1};
};

}

/*
 * Turns the screen's shape and the limits of CameraAspect into a viewport, an aspect and, in some
 * cases, an orthographic size. CalculateAspect stores them and ApplyAspect copies them into a
 * camera, so cameras have to be given them again after each new calculation.
 */
#include "CameraSizeCalculator.h"
#include <engine/core/Resources.h>
#include <engine/device/Device.h>

namespace Radaz::Cameras
{

REGISTER(CameraAspect)

void CameraAspect::Get(float& min, float& max) const
{
	const float tallest = _screenSizeTallest.x / _screenSizeTallest.y, widest = _screenSizeWidest.x / _screenSizeWidest.y;
	min = std::min(tallest, widest);
	max = std::max(tallest, widest);
}

void CameraSizeCalculator::CalculateAspect()
{
	if (!_aspectLimits) _aspectLimits = Resources::Load<CameraAspect>("Prefabs/Cameras/CameraAspect");
	_orthographicSize.reset();
	if (!_aspectLimits) return;

	float min = 0, max = 0;
	_aspectLimits->Get(min, max);
	const glm::vec2 screen(Screen::Width(), Screen::Height());
	const float aspect = screen.x / screen.y;
	const bool keepsWidth = _aspectLimits->FitTo() == CameraDimension::Width;
	// With the width kept and a max of 1.5, a screen of 2000 x 1000 has aspect 2 and gets
	// Pillarbox with 1.5: width 1.5 * 1000 / 2000 = 0.75, starting at 0.125. Shapes within the
	// limits come out with a full viewport.
	if (keepsWidth ? aspect > max : aspect >= min) Pillarbox(screen, std::min(aspect, max));
	else Letterbox(screen, std::max(aspect, min));

	// Also between bars at the sides, or a wide window would show more or less of the world than all others.
	if (_aspectLimits->ChangeOrthographicSize() && (keepsWidth || aspect < min)) _orthographicSize = _aspectLimits->FixedCameraWidth() / _aspectRatio / 2;
}

void CameraSizeCalculator::Letterbox(glm::vec2 screen, float aspect)
{
	const float height = screen.x / aspect / screen.y;
	_aspectRatio = aspect;
	_viewPort = {0, (1 - height) / 2, 1, height};
}

void CameraSizeCalculator::Pillarbox(glm::vec2 screen, float aspect)
{
	const float width = aspect * screen.y / screen.x;
	_aspectRatio = aspect;
	_viewPort = {(1 - width) / 2, 0, width, 1};
}

void CameraSizeCalculator::ApplyAspect(Camera& camera) const
{
	// Without limits _aspectRatio is still 0, so the camera must be left untouched.
	if (!_aspectLimits) return;
	if (_orthographicSize) camera.orthographicSize = *_orthographicSize;
	camera.SetAspect(_aspectRatio);
	camera.viewport = _viewPort;
}

}

/*
 * Fits objects to the shape of the GUI camera's picture. Rescale hands the aspect as a whole
 * number to each transformer, which checks its bounds, switches its activators and gives its
 * transformables a ratio from 0 to 1 to blend by. Without a camera manager or a GUI camera nothing
 * changes.
 */
#include "AspectRatioTransform.h"
#include <Radaz.Cameras/CameraManager.h>

namespace Radaz::UI::Utilities
{

REGISTER(AspectRatioTransform)

namespace { int WholeAspect(float aspect) { return int(std::floor(aspect * AspectRatioTransform::AspectPrecision)); } }

void AspectRatioTransform::OnWake()
{
	if (_rescaleOnAwake) Rescale();
}

void AspectRatioTransform::Rescale()
{
	if (_transformers.empty() || Cameras::CameraManager::IsInstanceNull()) return;
	const Camera* camera = Cameras::CameraManager::Instance().GUICamera();
	if (!camera) return;
	for (const Transformer& each : _transformers) each.Apply(WholeAspect(camera->Aspect()));
}

void AspectRatioTransform::Transformer::Apply(int currentAspect) const
{
	const int min = WholeAspect(_aspectMin.x / _aspectMin.y), max = WholeAspect(_aspectMax.x / _aspectMax.y);
	if (_clampMode != ClampMode::AllAspects && currentAspect < min) return;
	// The lower bound belongs to the range, the upper one doesn't, so of two ranges that meet at
	// 750 only the upper takes a screen of 750.
	if (_clampMode == ClampMode::ClampToRange && currentAspect >= max) return;
	// From 9:20 (450) to 3:4 (750), a screen of 600 gives 150 / 300 = 0.5. Equal bounds would
	// divide by zero and count as 0.
	const float ratio = min == max ? 0 : std::clamp(float(currentAspect - min) / float(max - min), 0.f, 1.f);
	for (const Activator& each : _activators) each.Apply();
	for (const Transformable& each : _transformables) each.Apply(ratio);
}

void AspectRatioTransform::Activator::Apply() const
{
	for (const auto& root : _roots) if (root) root->SetActive(_isActive);
}

void AspectRatioTransform::Transformable::Apply(float ratio) const
{
	for (const auto& root : _roots)
	{
		if (!root) continue;
		// The single scale goes before the one for each axis if both are switched on.
		if (_scale) root->SetLocalScale(_scaleRange.Lerp(ratio));
		else if (_splitAxes) root->SetLocalScale(glm::mix(_scaleMin, _scaleMax, ratio));
		if (_reposition) root->SetLocalPosition(glm::mix(_localPositionMin, _localPositionMax, ratio));
		if (_rotate) root->SetLocalAngles(glm::mix(_localRotationMin, _localRotationMax, ratio));
	}
}

}

/*
 * Gives the shared cameras one orthographic size for scenes whose keys are listed and a default
 * for the others, by way of CameraManager::ChangeOrthographicSize, which also remembers it.
 */
#include "SceneCameraSetup.h"
#include "../CameraManager.h"
#include <engine/core/Resources.h>
#include <engine/device/Device.h>

namespace Radaz::Cameras::Layouts
{

REGISTER(SceneCameraSetup)

SceneCameraSetup* SceneCameraSetup::GetCameraSetup() { return Resources::Load<SceneCameraSetup>("Prefabs/Cameras/SceneCameraSetup"); }

void SceneCameraSetup::RefreshCamerasForScene(const std::string& sceneKey)
{
	if (!ShouldApplyCameraChanges()) return;
	if (ContainsKeyForScene(sceneKey)) CameraManager::Instance().ChangeOrthographicSize(_orthographicSize);
	else ReloadDefaults();
}

void SceneCameraSetup::ReloadDefaults() { CameraManager::Instance().ChangeOrthographicSize(_defaultCameraOrthographicSize); }

bool SceneCameraSetup::ContainsKeyForScene(const std::string& sceneKey) const
{
	return std::find(_sceneKeys.begin(), _sceneKeys.end(), sceneKey) != _sceneKeys.end();
}

bool SceneCameraSetup::ShouldApplyCameraChanges() const
{
	// With _respectSafeAreas on and the default of 4 / 3, a screen of 1024 x 768 gives false and
	// one of 1920 x 1080 true.
	return _respectSafeAreas && float(Screen::Width()) / float(Screen::Height()) != _minSupportAspectRatio;
}

}

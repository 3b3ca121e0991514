#pragma once
#include <engine/core/Asset.h>
#include <engine/core/Class.h>
#include <engine/core/Geometry.h>

namespace Radaz::Cameras::Layouts
{

// For apps whose views are seen at different sizes: how much the shared cameras show of each. Without the document
// "Prefabs/Cameras/SceneCameraSetup" all views are seen alike.
class SceneCameraSetup : public DataAsset
{
public:
	Rectangle CameraDefaultRect{0, 0, 1, 1};

	static SceneCameraSetup* GetCameraSetup(); // none when there is no such document

	void RefreshCamerasForScene(const std::string& sceneKey); // whenever another view is shown
	void ReloadDefaults();
	bool ContainsKeyForScene(const std::string& sceneKey) const;
	bool ShouldApplyCameraChanges() const;

private:
	bool _respectSafeAreas = true;
	float _defaultCameraOrthographicSize = 384;
	float _minSupportAspectRatio = 4.f / 3; // on screens of this very shape nothing is changed
	float _orthographicSize = 320;          // of the listed views
	std::vector<std::string> _sceneKeys;

	FIELDS(CameraDefaultRect, _respectSafeAreas, _defaultCameraOrthographicSize, _minSupportAspectRatio, _orthographicSize, _sceneKeys)
};

}

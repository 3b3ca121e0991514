/*
 * Starts the camera module: it makes the CameraManager, then copies the overlay prefabs from
 * CamerasSettings if they are enabled, keeps the copies across scene loads, and reports success.
 */
#include "CameraManager.h"
#include <Radaz.Initialization/ModuleInitializer.h>
#include <engine/core/Scenes.h>

namespace Radaz::Cameras::Initialization
{

class CamerasSettings : public Radaz::Initialization::ModuleSettings
{
public:
	bool IsOverlayEnabled() const { return _isOverlayEnabled; }
	const std::vector<Ref<SceneObject>>& OverlayPrefabs() const { return _overlayPrefabs; }

private:
	bool _isOverlayEnabled = true;
	std::vector<Ref<SceneObject>> _overlayPrefabs; // that stand above all screens

	FIELDS(_isOverlayEnabled, _overlayPrefabs)
};
REGISTER(CamerasSettings)

class CamerasInitializer : public Radaz::Initialization::ModuleInitializer<CamerasSettings>
{
protected:
	void InitializeModule() override
	{
		CameraManager::Init();
		// The manager exists before the copies do, so their components can register cameras as
		// they wake. Empty entries in the list are skipped.
		if (GetSettings()->IsOverlayEnabled())
			for (const SceneObject* overlay : GetSettings()->OverlayPrefabs()) if (overlay) Scenes::KeepAcrossLoads(*Copy(*overlay));
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return !CameraManager::IsInstanceNull(); }

	FIELDS()
};
REGISTER(CamerasInitializer)

}

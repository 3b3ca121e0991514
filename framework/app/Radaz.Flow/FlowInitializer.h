#pragma once
#include "FlowManager.h"
#include <Radaz.Initialization/AppInitializer.h>

namespace Radaz::Flow
{

class FlowSettings : public Initialization::PlatformSpecificModuleSettings
{
public:
	std::string FlowResourcePath = "XML/Flow";
	std::string FlowOverridesResourcePath = "XML/FlowOverrides";
	Initialization::PlatformSpecificString InitialViewKey{"SPLASH"};
	Ref<LoadingScreens::LoadingScreen> LoadingScreen; // a template, and so the next
	Ref<SceneObject> Overlay;                         // between a popup and what lies behind it
	bool IsCloudSyncOnSceneChangeEnabled = true;

	FIELDS(FlowResourcePath, FlowOverridesResourcePath, InitialViewKey, LoadingScreen, Overlay, IsCloudSyncOnSceneChangeEnabled)
};

class FlowInitializer : public Initialization::ModuleInitializer<FlowSettings>
{
protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override { return !FlowManager::IsInstanceNull(); }

	FIELDS()
};

// Shows the first view once the app has started.
class FlowPostInitializationAction : public Initialization::ScriptableAction
{
public:
	void Invoke() override;

	FIELDS()
};

}

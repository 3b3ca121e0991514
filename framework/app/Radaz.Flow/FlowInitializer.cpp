/*
 * Hands the settings to the FlowManager, templates first, and then has it read the documents. The
 * first view comes later, when the action after start launches from the active scene.
 */
#include "FlowInitializer.h"
#include <Radaz.Platforms/Android/BackButton.h>

namespace Radaz::Flow
{

REGISTER(FlowSettings)
REGISTER(FlowInitializer)
REGISTER(FlowPostInitializationAction)

void FlowInitializer::InitializeModule()
{
	const FlowSettings& settings = *GetSettings();
	FlowManager& flow = FlowManager::Instance();
	flow.SetBackButton(Platforms::Android::BackButton::Create());
	flow.SetLoadingScreenTemplate(settings.LoadingScreen);
	flow.SetOverlayTemplate(settings.Overlay);
	flow.SetIsCloudSyncOnSceneChangeEnabled(settings.IsCloudSyncOnSceneChangeEnabled);
	flow.Initialize(settings.FlowResourcePath, settings.FlowOverridesResourcePath, settings.InitialViewKey.Value());
	// Load logs a broken document and returns nothing, so the failure is only noticed here.
	if (flow.Views.empty()) throw std::runtime_error("FlowInitializer: no document names a view");
	OnSuccess();
}

void FlowPostInitializationAction::Invoke()
{
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().LaunchFromScene(*Scenes::Active());
}

}

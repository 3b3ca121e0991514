/*
 * Sets up what canvases need in order to hear input: it offers a UIService to the rest of the app
 * and, if the settings name a prefab, brings one event system to life and registers its controller
 * as the default. Without a prefab the module still succeeds.
 */
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.UI/InputSystemHandler.h>
#include <Radaz.UI/UIService.h>
#include <engine/core/Scenes.h>

namespace Radaz::UI::Initialization
{

class VUIModuleSettings : public Radaz::Initialization::ModuleSettings
{
public:
	SceneObject* DefaultEventSystemPrefab() const { return _defaultEventSystemPrefab; }

private:
	Ref<SceneObject> _defaultEventSystemPrefab;

	FIELDS(_defaultEventSystemPrefab)
};
REGISTER(VUIModuleSettings)

// Canvases hear fingers and keys in every screen, also in those that bring no event system.
class VUIModuleInitializer : public Radaz::Initialization::ModuleInitializer<VUIModuleSettings>
{
protected:
	void InitializeModule() override
	{
		Core::CoreServices::Set<UIService>(std::make_shared<UIService>());
		if (const SceneObject* original = GetSettings()->DefaultEventSystemPrefab())
		{
			SceneObject* eventSystem = Copy(*original);
			// The handler holds on to the controller of this copy, so the copy has to outlive the
			// screen in which it was made.
			Scenes::KeepAcrossLoads(*eventSystem);
			InputSystemHandler::RegisterDefaultSystem(eventSystem->Need<Interfaces::IInputSystemController>());
		}
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return true; }

	FIELDS()
};
REGISTER(VUIModuleInitializer)

}

#pragma once
#include "ModuleInitializer.h"
#include <engine/core/Component.h>

namespace Radaz::Initialization
{

// Shown while the modules start. Derived screens follow AppInitializer's progress in their own way.
class InitializationScreen : public Component
{
public:
	Event<InitializationScreen&> Shown, Hidden;

	virtual void Show();
	virtual void Hide();
	void Destroy() { Engine::Destroy(&Owner()); }

protected:
	virtual void OnShown() { Shown(*this); }
	virtual void OnHidden() { Hidden(*this); }

private:
	Ref<SceneObject> _root; // the part that is seen

	FIELDS(_root)
};

class InitializationSettings : public ModuleSettings
{
public:
	Engine::Ref<Radaz::Initialization::InitializationScreen> InitializationScreen() const { return _initializationScreen; }

private:
	Ref<Radaz::Initialization::InitializationScreen> _initializationScreen; // a template

	FIELDS(_initializationScreen)
};

// Puts the screen up. First in the list of modules.
class InitializationInitializer : public ModuleInitializer<InitializationSettings>
{
protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override { return true; }

	FIELDS()
};

}

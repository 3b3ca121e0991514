#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>
#include "ScriptableInitializer.h"

namespace Radaz::Initialization
{

// The start-up step of a package. To get a package ready, derive from ModuleInitializer<Settings>, register the class, put
// an asset of it into assets/data/Initialization/ and list it in the start-up scene:
//
//     class SavingInitializer : public ModuleInitializer<>
//     {
//     protected:
//         void InitializeModule() override { SaveManager::Instance().Load(); OnSuccess(); }
//         bool IsModuleInitialized() const override { return !SaveManager::IsInstanceNull(); }
//         FIELDS()
//     };
//
// InitializeModule calls OnSuccess when the package is ready, at once or frames later; it throws or calls OnFailure when
// it can't be. The next module starts after that.
template <class Settings = void> class ModuleInitializer;

template <> class ModuleInitializer<void> : public ScriptableInitializer
{
public:
	std::vector<Ref<ModuleInitializer<>>> Dependencies; // must have succeeded before

	bool IsInitialized() const override { return ScriptableInitializer::IsInitialized() && IsModuleInitialized(); }
	virtual bool IsEnabled() const { return true; }
	void Initialize() override;

protected:
	virtual void InitializeModule() = 0;
	virtual bool IsModuleInitialized() const = 0;

private:
	void Attempt();
	[[noreturn]] void Fail(const std::string& reason) const;

	FIELDS(Dependencies)
};

// With the package's settings, found among the framework's; without any there, their defaults.
template <class Settings> class ModuleInitializer : public ModuleInitializer<void>
{
public:
	bool IsEnabled() const override { return !m_Settings || m_Settings->IsEnabled(); }

protected:
	const Ref<Settings>& GetSettings() const { return m_Settings; } // none only when the files are broken

	void OnEnable() override
	{
		ModuleInitializer<void>::OnEnable();
		const FrameworkSettings* all = FrameworkSettings::Instance();
		m_Settings = all ? all->template Get<Settings>() : nullptr;
		if (!m_Settings) m_Settings = DataAsset::New<Settings>();
	}
	void OnDisable() override
	{
		ModuleInitializer<void>::OnDisable();
		m_Settings = nullptr;
	}

private:
	Ref<Settings> m_Settings;
};

}

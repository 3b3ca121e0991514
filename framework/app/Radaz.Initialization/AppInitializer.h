#pragma once
#include "InitializationScreen.h"
#include "ScriptableInitializer.h"
#include <deque>

namespace Radaz::Initialization
{

// Brings the app from its first frame to its first screen: the modules that the scene "Initialization" lists, one after
// the other and at most one a frame; then the game's own step; then the actions listed to follow. A module that fails is
// logged with its reason, and start-up goes on without it, unless it halts on failure.
class AppInitializer : public Component
{
public:
	static Event<>& Initialized(); // start-up has succeeded

	static void Show(InitializationScreen* screenTemplate);
	static void Quit();

	// For the screen that is shown meanwhile.
	int ModuleCount() const { return int(_moduleInitializers.size()); }
	int FinishedModules() const { return m_FinishedModules; }
	bool HasHalted() const { return !IsEnabled(); }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void StartNextModule();
	void InitializeGame();
	void OnModuleSucceeded(ScriptableInitializer& initializer);
	void OnModuleFailed(ScriptableInitializer& initializer);
	void OnGameSucceeded(ScriptableInitializer& initializer);
	void Finish();

	std::vector<Ref<ModuleInitializer<>>> _moduleInitializers;
	std::vector<Ref<ScriptableAction>> _postInitializationActions;
	std::deque<Ref<ModuleInitializer<>>> _queuedInitializers;
	Ref<ScriptableInitializer> _currentInitializer;
	int m_FinishedModules = 0;
	bool m_HasFinishedModules = false;

	FIELDS(_moduleInitializers, _postInitializationActions)
};

// Makes sure that the start-up scene is there, whatever scene the app was started in.
class InitializationSceneLoader
{
public:
	static constexpr std::string_view IsEnabledKey = "Initialization.SceneLoader.IsEnabled";

	static bool IsEnabled();
	static void SetIsEnabled(bool isEnabled);
	static void LeaveItToFirstScene(); // said as that one wakes: it goes on to the start-up by itself
};

class InitializerUtility
{
public:
	static void KeepAcrossSceneLoads(const std::vector<SceneObject*>& targets); // empty places are skipped
	template <class T> static std::vector<T*> Instantiate(const std::vector<T*>& targets)
	{
		std::vector<T*> copies;
		for (const T* target : targets) if (target) copies.push_back(Copy(*target));
		return copies;
	}
	template <class T> static T* CreateResourceInstance(std::string_view path) // a copy of the template; none when it is missing
	{
		const T* original = path.empty() ? nullptr : Resources::Load<T>(path);
		return original ? Copy(*original) : nullptr;
	}
};

}

/*
 * Runs start-up as a small state machine that OnFrame drives. _currentInitializer is the gate:
 * while it is set, no further module starts, and the module's Succeeded or Failed event opens it
 * again. Once the queue is empty, the game's initializer runs a single time and its success leads
 * to Finish. The screen is shared through a per-run reference, since a module puts it up through
 * the static Show and Finish takes it down.
 */
#include "AppInitializer.h"
#include <Radaz.Types/Errors.h>
#include <engine/core/App.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Preferences.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>

namespace Radaz::Initialization
{

REGISTER(AppInitializer)
REGISTER(InitializationScreen)
REGISTER(InitializationSettings)
REGISTER(InitializationInitializer)

namespace
{

constexpr std::string_view GameInitializerPath = "Initialization/GameInitializer";

// Stays empty when no module has shown a screen, so Finish checks it first.
PerRun<Ref<InitializationScreen>> s_initializationScreen;
PerRun<bool> s_IsLeftToFirstScene;

void DestroyScreen(InitializationScreen& screen) { screen.Destroy(); }

// Started in another scene, the app goes through its start-up all the same.
const LoadHook s_Hook(LoadPoint::AfterFirstScene, []
{
	// Loaded additively, so the scene that the app was started in stays open beside it.
	if (InitializationSceneLoader::IsEnabled() && !*s_IsLeftToFirstScene && Scenes::Active()->Name() != Scenes::First && Scenes::Exists(Scenes::First))
		Scenes::Load(Scenes::First, Scenes::Mode::Additive);
});

}

void InitializationScreen::Show()
{
	if (_root) _root->SetActive(true);
	OnShown();
}

void InitializationScreen::Hide()
{
	if (_root) _root->SetActive(false);
	OnHidden();
}

void InitializationInitializer::InitializeModule()
{
	const auto screen = GetSettings() ? GetSettings()->InitializationScreen() : nullptr;
	// Without settings or a template the module succeeds all the same, and start-up runs with no
	// screen.
	if (screen) AppInitializer::Show(screen);
	OnSuccess();
}

Event<>& AppInitializer::Initialized()
{
	static PerRun<Event<>> s_Initialized;
	return *s_Initialized;
}

void AppInitializer::Show(InitializationScreen* screenTemplate)
{
	if (!screenTemplate) throw ArgumentNullError("template");
	*s_initializationScreen = Copy(*screenTemplate);
	(*s_initializationScreen)->Hidden.Add(&DestroyScreen);
	(*s_initializationScreen)->Show();
}

void AppInitializer::Quit() { App::Quit(); }

void AppInitializer::OnWake()
{
	Touches::SetMultiTouchEnabled(true);
	// A copy is used up, so ModuleCount keeps giving the full number while the queue shrinks.
	_queuedInitializers.assign(_moduleInitializers.begin(), _moduleInitializers.end());
}

void AppInitializer::OnFrame()
{
	if (m_HasFinishedModules || _currentInitializer) return;
	if (!_queuedInitializers.empty())
	{
		StartNextModule();
		return;
	}
	// Set before the game's step, so that a step that throws isn't run again in the next frame.
	m_HasFinishedModules = true;
	Log::Guard(this, [&] { InitializeGame(); });
}

void AppInitializer::StartNextModule()
{
	const Ref<ModuleInitializer<>> next = _queuedInitializers.front();
	_queuedInitializers.pop_front();
	// Must be set before Initialize, because a module may succeed within that call and
	// OnModuleSucceeded compares against it.
	_currentInitializer = next;
	if (!next)
	{
		// An empty place in the list counts as finished, or FinishedModules could not reach
		// ModuleCount.
		m_FinishedModules++;
		return;
	}
	// The handlers stay on after an answer, so an asset that is listed twice would otherwise carry
	// them twice.
	next->Succeeded.RemoveAllOf(this);
	next->Failed.RemoveAllOf(this);
	next->Succeeded.Add(this, &AppInitializer::OnModuleSucceeded);
	next->Failed.Add(this, &AppInitializer::OnModuleFailed);
	next->Initialize();
}

void AppInitializer::OnModuleSucceeded(ScriptableInitializer& initializer)
{
	if (_currentInitializer != &initializer) return; // it has answered before, and another one is being waited for
	m_FinishedModules++;
	_currentInitializer = nullptr;
}

void AppInitializer::OnModuleFailed(ScriptableInitializer& initializer)
{
	const std::string name = SimpleName(typeid(initializer));
	if (initializer.HaltOnFailure())
	{
		Log::Info("Start-up ends here: it can't do without " + name + ".");
		// HasHalted reads this switch. _currentInitializer is left set as well, so the gate in
		// OnFrame stays shut.
		SetEnabled(false); // the screen stays
		return;
	}
	Log::Info("Start-up goes on without " + name + ".");
	OnModuleSucceeded(initializer);
}

void AppInitializer::InitializeGame()
{
	auto* game = Resources::Load<GameInitializer>(GameInitializerPath);
	if (!game)
	{
		Log::Warning("Missing GameInitializer (\"Resources/" + std::string(GameInitializerPath) + "\").");
		Finish();
		return;
	}
	game->Succeeded.RemoveAllOf(this);
	// Failed has no handler here: a game step that fails throws out of Initialize, Finish isn't
	// reached and the screen stays up.
	game->Succeeded.Add(this, &AppInitializer::OnGameSucceeded);
	game->Initialize();
}

void AppInitializer::OnGameSucceeded(ScriptableInitializer& initializer)
{
	// Taken off first, so that a later success of the same asset doesn't finish start-up again.
	initializer.Succeeded.Remove(this, &AppInitializer::OnGameSucceeded);
	Finish();
}

void AppInitializer::Finish()
{
	// Listeners of Initialized come last and can count on the screen being told to hide and the
	// actions having run.
	if (*s_initializationScreen) (*s_initializationScreen)->Hide();
	for (ScriptableAction* action : _postInitializationActions) if (action) action->Invoke();
	Initialized()();
}

bool InitializationSceneLoader::IsEnabled() { return Preferences::GetInt(IsEnabledKey, 1) == 1; }
void InitializationSceneLoader::SetIsEnabled(bool isEnabled) { Preferences::SetInt(IsEnabledKey, isEnabled); }

void InitializationSceneLoader::LeaveItToFirstScene() { *s_IsLeftToFirstScene = true; }

void InitializerUtility::KeepAcrossSceneLoads(const std::vector<SceneObject*>& targets)
{
	for (SceneObject* target : targets) if (target) Scenes::KeepAcrossLoads(*target);
}

}

#include "App.h"
#include "Event.h"
#include "FrameLoop.h"
#include "Lifecycle.h"
#include "Log.h"
#include "PerRun.h"
#include "Preferences.h"
#include "Resources.h"
#include "Routine.h"
#include "Scenes.h"
#include <malloc.h>
#include <mutex>

namespace Engine
{

namespace
{

// Blocks of memory this large, tunes and layers of textures, go back to the system as soon as they are free. Pictures of a
// window are a little smaller: the system would clear each anew as it is touched, which takes longer than to draw it.
constexpr int LargeBlock = 2200 * 1024;
constexpr int FrameMemory = 16 * 1024 * 1024; // Small blocks stay ours up to this much, or each frame of a rich scene would ask for its memory anew

struct AppState
{
	bool isRunning = false;
	bool isQuitting = false;
	bool isPaused = false;
	Event<> filesAreDue;
};

PerRun<AppState> s_App;
std::mutex s_Mutex;
std::vector<std::function<void()>> s_Calls; // from other threads, which don't end with the run

struct FrameHooks {}; // the keys of the update phase's first steps
struct RoutinesGoOn {};

void WriteFiles()
{
	Log::Guard(nullptr, [] { s_App->filesAreDue(); });
	Preferences::Save();
}

void RunCallsFromOtherThreads()
{
	std::vector<std::function<void()>> calls;
	{
		const std::lock_guard lock(s_Mutex);
		calls.swap(s_Calls);
	}
	for (const auto& call : calls) Log::Guard(nullptr, call);
}

}

void App::Begin(std::shared_ptr<Clock> clock)
{
	if (s_App->isRunning) End();
	mallopt(M_MMAP_THRESHOLD, LargeBlock);
	mallopt(M_TRIM_THRESHOLD, FrameMemory);
	PerRunBase::ResetAll();
	{
		const std::lock_guard lock(s_Mutex);
		s_Calls.clear();
	}
	Time::Begin(std::move(clock));
	s_App->isRunning = true;

	FrameLoop loop;
	loop.Steps(FramePhase::Update) = {{typeid(FrameHooks), &Lifecycle::RunFrameHooks}, {typeid(RoutinesGoOn), &RoutineScheduler::ResumeAfterFrameHooks}};
	FrameLoop::Install(std::move(loop));
	LoadHook::RunAll(LoadPoint::AfterCodeLoad);
	LoadHook::RunAll(LoadPoint::BeforeFirstScene);
}

void App::LoadFirstScene(std::string_view name)
{
	Scenes::Load(name);
	LoadHook::RunAll(LoadPoint::AfterFirstScene);
}

void App::Frame()
{
	Time::ReadClock();
	FrameLoop::Run(FramePhase::Input);
	RunCallsFromOtherThreads();
	Scenes::LandLoads();

	Lifecycle::RunPendingStarts();
	Lifecycle::RunInputHooks();
	while (Time::BeginPhysicsStep())
	{
		Lifecycle::RunPhysicsHooks();
		FrameLoop::Run(FramePhase::Physics);
		Lifecycle::RunPendingStarts();
		Lifecycle::PlaceNewcomers();
	}

	FrameLoop::Run(FramePhase::PreUpdate);
	Lifecycle::RunPendingStarts();
	FrameLoop::Run(FramePhase::Update);
	FrameLoop::Run(FramePhase::Animation);
	Lifecycle::RunPendingStarts();
	Lifecycle::RunLateHooks();
	Lifecycle::RunPendingStarts(); // of what they have brought into the picture
	FrameLoop::Run(FramePhase::Late);

	Lifecycle::RemoveDoomed();
	Scenes::UnloadDoomed();
	FrameLoop::Run(FramePhase::Drawing);
	FrameLoop::Run(FramePhase::Picture);

	RoutineScheduler::ResumeAtEndOfFrame();
	FrameLoop::Run(FramePhase::EndOfFrame);
	Lifecycle::RemoveDoomed();
	Scenes::UnloadDoomed();
	Lifecycle::FreeMemory();
	Resources::FreeUnused();
}

void App::Quit() { s_App->isQuitting = true; }
bool App::IsQuitting() { return s_App->isQuitting; }

void App::EndAtOnce()
{
	if (!std::exchange(s_App->isRunning, false)) return;
	Lifecycle::SendAppQuit();
	WriteFiles();
}

void App::End()
{
	if (!s_App->isRunning) return;
	Lifecycle::SendAppQuit();
	WriteFiles();
	Scenes::UnloadAllButKept(); // last hooks may save something too
	WriteFiles();
	Scenes::UnloadAll();
	Lifecycle::RemoveDoomed();
	Resources::ReleaseAll();
	Lifecycle::FreeMemory();
	Lifecycle::FreeMemory(); // what was removed last stays for one more call
	s_App->isRunning = false;
}

bool App::IsPaused() { return s_App->isPaused; }

void App::SetPaused(bool isPaused)
{
	if (std::exchange(s_App->isPaused, isPaused) == isPaused) return;
	Lifecycle::SendAppPause(isPaused);
	if (isPaused) WriteFiles();
}

Event<>& App::FilesAreDue() { return s_App->filesAreDue; }
void App::SetFocus(bool hasFocus) { Lifecycle::SendAppFocus(hasFocus); }

[[gnu::weak]] bool App::IsDebugBuild() { return true; } // what players get is linked with another answer: app/ForPlayers.cpp

void App::RunOnMainThread(std::function<void()> call)
{
	const std::lock_guard lock(s_Mutex);
	s_Calls.push_back(std::move(call));
}

}

#pragma once
#include "Time.h"
#include <functional>
#include <memory>
#include <string_view>

namespace Engine
{

template <class... Arguments> class Event;

// One run of the app, from its first frame to its last:
//
//     App::Begin(std::make_shared<RealClock>());
//     App::LoadFirstScene(Scenes::First);
//     while (!App::IsQuitting()) App::Frame();
//     App::End();
//
// A frame, in order: clock and input; pending starts and 0 to n physics steps; the pre-update and update phases with
// the frame hooks, routines and tweens; animation; late hooks; removal of what was destroyed; drawing; the end of the
// frame. FrameLoop.h shows the phases and how to add to them.
class App
{
public:
	// All statics made with PerRun are as at first, load hooks have run, no scene is loaded.
	static void Begin(std::shared_ptr<Clock> clock);
	static void LoadFirstScene(std::string_view name); // and runs the load hooks that wait for it
	static void Frame();
	static void Quit(); // the run ends after this frame
	static bool IsQuitting();
	static void End();
	static void EndAtOnce(); // for when the system ends it: quit hooks run and files are written, nothing is cleared away

	static bool IsPaused();
	static void SetPaused(bool isPaused); // minimised or sent to the background
	static void SetFocus(bool hasFocus);

	// Raised when the app pauses and when it ends, after everybody's hooks: what they have saved goes to the disk now.
	static Event<>& FilesAreDue();

	// True in the build that developers and players of the source run; it allows debug windows and live reloading.
	static bool IsDebugBuild();

	// Runs in the next frame on the main thread; may be called from any thread.
	static void RunOnMainThread(std::function<void()> call);
};

}

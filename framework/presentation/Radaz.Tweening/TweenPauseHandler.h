#pragma once

namespace Radaz::Tweening
{

// The app-wide pause stops all tweens. Resuming plays all of them, also those that their owners had paused before.
class TweenPauseHandler
{
public:
	static void Initialize(); // the engine does this before the first scene
	static void OnPaused();
	static void OnResumed();
};

}

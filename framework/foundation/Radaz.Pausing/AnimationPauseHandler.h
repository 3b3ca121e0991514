#pragma once

namespace Radaz::Pausing
{

// While the app is paused, clip players that were playing are switched off. Animators go on: screens stop theirs themselves.
class AnimationPauseHandler
{
public:
	static void Initialize(); // the engine does this before the first scene
	static void OnPaused();
	static void OnResumed();
};

}

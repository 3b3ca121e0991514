/*
 * Ties tweens to the app-wide pause: the load hook lets Initialize subscribe both handlers early,
 * so that a pause in the first scene already reaches them.
 */
#include "TweenPauseHandler.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/FrameLoop.h>

namespace Radaz::Tweening
{

static const LoadHook s_Hook(LoadPoint::BeforeFirstScene, &TweenPauseHandler::Initialize);

void TweenPauseHandler::Initialize()
{
	Pausing::PauseManager::Paused().Add(&OnPaused);
	Pausing::PauseManager::Resumed().Add(&OnResumed);
}

void TweenPauseHandler::OnPaused() { Tweens::PauseAll(); }
void TweenPauseHandler::OnResumed() { Tweens::PlayAll(); }

}

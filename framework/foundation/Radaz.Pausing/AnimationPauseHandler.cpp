/*
 * Switches playing clip players off when a pause begins and the same ones on again when it ends.
 * The load hook connects both handlers, and the list of players switched off links them.
 */
#include "AnimationPauseHandler.h"
#include "PauseManager.h"
#include <engine/animation/ClipPlayer.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>

namespace Radaz::Pausing
{

static const LoadHook s_Hook(LoadPoint::BeforeFirstScene, &AnimationPauseHandler::Initialize);
static PerRun<std::vector<Ref<ClipPlayer>>> s_SwitchedOff;

void AnimationPauseHandler::Initialize()
{
	PauseManager::Paused().Add(&OnPaused);
	PauseManager::Resumed().Add(&OnResumed);
}

void AnimationPauseHandler::OnPaused()
{
	for (ClipPlayer* player : Scenes::FindAll<ClipPlayer>())
	{
		// Players that are already off aren't noted, so resuming doesn't switch them on.
		if (!player->IsActiveAndEnabled() || !player->IsPlaying()) continue;
		player->SetEnabled(false);
		s_SwitchedOff->push_back(player);
	}
}

void AnimationPauseHandler::OnResumed()
{
	for (const auto& player : std::exchange(*s_SwitchedOff, {})) if (player) player->SetEnabled(true);
}

}

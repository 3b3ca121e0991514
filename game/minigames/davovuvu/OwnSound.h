#pragma once
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/flow/FlowConstants.h>

namespace RadazTrovapark::DavoVuvu
{

// Of somebody who does something without the player. The result covers the whole town, so nobody is heard there.
inline void PlayOwnSound(AudioClip* sound)
{
	const auto* view = Radaz::Flow::FlowManager::Instance().CurrentView();
	if (!view || view->Key != FlowConstants::Views::GAME_OVER_VIEW) Radaz::Audio::AudioManager::Instance().PlaySFX(sound);
}

}

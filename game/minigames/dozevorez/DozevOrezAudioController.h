#pragma once
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DozevOrez
{

// What is heard of Gem Swimmer, but for its tune.
class DozevOrezAudioController : public Component
{
public:
	void PlaySwim();
	void PlayCollectGem();
	void PlayFail();
	void PlayAmbience(); // the water rushes until the fail

private:
	Ref<AudioClip> m_SwimSound, m_GemSound, m_DeathSound, m_AmbienceStartSound, m_AmbienceLoopSound;

	FIELDS(m_SwimSound, m_GemSound, m_DeathSound, m_AmbienceStartSound, m_AmbienceLoopSound)
};

}

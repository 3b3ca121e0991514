/*
 * Plays a sound effect from a timeline: the clip creates a behaviour that holds the sound and
 * starts it in OnPlay.
 */
#include "SoundClip.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark
{

REGISTER(SoundClip)

namespace
{

struct SoundBehaviour : TimelineBehaviour
{
	explicit SoundBehaviour(AudioClip* sound) : sound(sound) {}
	void OnPlay(float, float) override { Radaz::Audio::AudioManager::Instance().PlaySFX(sound); }
	Ref<AudioClip> sound;
};

}

std::unique_ptr<TimelineBehaviour> SoundClip::CreatePlayable() { return std::make_unique<SoundBehaviour>(sound); }

}

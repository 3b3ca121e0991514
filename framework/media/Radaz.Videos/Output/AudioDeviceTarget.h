#pragma once
#include <engine/audio/AudioSource.h>
#include <engine/core/SceneObject.h>

namespace Radaz::Videos::Output
{

// Beside a RadazVideoPlayer: its film is heard also while the player has switched music off, for films that are nothing
// without their sound.
class AudioDeviceTarget : public Component
{
public:
	AudioSource& Source() { return Need<AudioSource>(); }
	float Volume() const { return _volume; }

protected:
	void AddNeeded() override { if (!Get<AudioSource>()) Add<AudioSource>(); }

private:
	float _volume = 1;

	FIELDS(_volume)
};

}

#pragma once
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>

namespace Radaz::Audio
{

// What a place sounds like, for all who come there: assets/data/Places/Cave.xml may hold
//
//     <LocationAudioData _gameMusicLoop="Audio/Music/vazereziz/cave" _ambienceLoop="Audio/SFX/vazereziz/cave_drips"/>
class LocationAudioData : public DataAsset
{
public:
	AudioClip* GameMusicIntro() const { return _gameMusicIntro; } // leads into the loop
	AudioClip* GameMusicLoop() const { return _gameMusicLoop; }
	float GameMusicVolume() const { return _gameMusicVolume; }
	AudioClip* AmbienceIntro() const { return _ambienceIntro; }
	AudioClip* AmbienceLoop() const { return _ambienceLoop; }
	AudioClip* AmbienceEnd() const { return _ambienceEnd; }

private:
	Ref<AudioClip> _gameMusicIntro, _gameMusicLoop;
	float _gameMusicVolume = 1;
	Ref<AudioClip> _ambienceIntro, _ambienceLoop, _ambienceEnd;

	FIELDS(_gameMusicIntro, _gameMusicLoop, _gameMusicVolume, _ambienceIntro, _ambienceLoop, _ambienceEnd)
};

}

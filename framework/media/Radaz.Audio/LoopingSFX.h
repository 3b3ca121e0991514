#pragma once
#include <Radaz.Types.Routines/StoppableRoutine.h>
#include <engine/audio/AudioSource.h>
#include <optional>

namespace Radaz::Audio
{

// An effect that lasts: a beginning, a loop that follows it without a seam, and an end. The first and the last may be none.
struct LoopingSFX
{
	Ref<AudioClip> BeginClip, LoopClip;
	Ref<AudioSource> LoopAudioSource; // plays both of them
	Ref<AudioSource> EndAudioSource;
	std::optional<Types::Routines::StoppableRoutine> Fade;
	bool IsEnding = false;

	void Play(bool withBeginning);
	void Stop();         // with its end
	void Pause();
	void Resume();
	void SetMuted(bool isMuted);
	bool IsOver() const; // nothing plays, and nothing is paused in the middle
	void Destroy();
};

}

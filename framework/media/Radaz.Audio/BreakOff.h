#pragma once
#include <engine/animation/Tween.h>
#include <engine/audio/AudioSource.h>

namespace Radaz::Audio
{

// Ends in the middle of a word or a tune what isn't true any more, so softly that nobody hears a cut. What begins on the same
// source meanwhile is left alone.
inline void BreakOff(AudioSource& source)
{
	constexpr float FadeTime = 0.15f; // seconds
	const auto goesOn = [&source, clip = Ref<AudioClip>(source.Clip())] { return source.Clip() == clip; };
	Tween::To(&source, [&source] { return source.Volume(); }, [&source, goesOn](float volume) { if (goesOn()) source.SetVolume(volume); }, 0, FadeTime)
		.RealTime().OnComplete(&source, [&source, goesOn] { if (goesOn()) source.Stop(); });
}

}

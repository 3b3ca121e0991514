/*
 * Runs a lasting effect on up to two sources: one plays the beginning and then the loop, the other
 * the end. Stop goes from the first to the second, and IsOver looks at both. Destroy must come
 * last, as the other methods use the loop's source unchecked.
 */
#include "LoopingSFX.h"
#include <engine/core/SceneObject.h>

namespace Radaz::Audio
{

void LoopingSFX::Play(bool withBeginning)
{
	withBeginning &= BeginClip != nullptr;
	LoopAudioSource->Stop();
	LoopAudioSource->SetClip(withBeginning ? BeginClip : LoopClip);
	LoopAudioSource->Play();
	// Queued behind the beginning, so the source passes to the loop by itself.
	if (withBeginning) LoopAudioSource->PlayNext(LoopClip);
}

void LoopingSFX::Stop()
{
	LoopAudioSource->Stop();
	if (EndAudioSource && !EndAudioSource->IsPlaying()) EndAudioSource->Play();
}

void LoopingSFX::Pause()
{
	LoopAudioSource->Pause();
	if (EndAudioSource) EndAudioSource->Pause();
}

void LoopingSFX::Resume()
{
	LoopAudioSource->UnPause();
	if (EndAudioSource) EndAudioSource->UnPause();
}

void LoopingSFX::SetMuted(bool isMuted)
{
	LoopAudioSource->SetMuted(isMuted);
	if (EndAudioSource) EndAudioSource->SetMuted(isMuted);
}

bool LoopingSFX::IsOver() const
{
	const auto isOver = [](const AudioSource& source) { return !source.IsPlaying() && source.SamplePosition() == 0; };
	return isOver(*LoopAudioSource) && (!EndAudioSource || isOver(*EndAudioSource));
}

void LoopingSFX::Destroy()
{
	// The fade goes first, as it works on a source that is destroyed here.
	if (Fade) Fade->Stop();
	Engine::Destroy(LoopAudioSource);
	Engine::Destroy(EndAudioSource);
}

}

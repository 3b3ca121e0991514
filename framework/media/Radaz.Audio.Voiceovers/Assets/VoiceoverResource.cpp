#include "VoiceoverResource.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>
#include <numeric>

namespace Radaz::Audio::Voiceovers::Assets
{

REGISTER(Voiceover)
REGISTER(RandomVoiceover)
REGISTER(VoiceoverSequence)

float Voiceover::PlaybackDuration()
{
	if (_playbackDuration > 0) return _playbackDuration;
	const AudioClip* clip = GetAudioClip();
	return clip ? clip->Length() : 0;
}

AudioClip* Voiceover::GetAudioClip(const std::string& localeOverride) const
{
	const std::string& name = _audioClipName.empty() ? Name() : _audioClipName;
	return AudioManager::FindVO(name, _isLocalized, localeOverride);
}

void RandomVoiceover::Reset()
{
	VoiceoverResourceCollection::Reset();
	if (_randomMode == RandomVoiceoverMode::PreviousExcluded) return; // its rounds go on: each scene would begin with what the last one has ended with
	m_Pool = _voiceovers;
	m_Next = m_Previous = nullptr;
}

VoiceoverResource* RandomVoiceover::Next()
{
	if (m_Next) return m_Next;
	if (m_Pool.empty() && _randomMode != RandomVoiceoverMode::Exhaustive) m_Pool = _voiceovers;
	if (_randomMode == RandomVoiceoverMode::PreviousExcluded && m_Pool.size() > 1) std::erase(m_Pool, m_Previous);
	if (m_Pool.empty()) return nullptr;
	return m_Next = m_Pool[Whims().Next() % m_Pool.size()];
}

Voiceover* RandomVoiceover::LineAt(int turn)
{
	if (turn == 0)
	{
		m_Previous = Next();
		m_Next = nullptr;
		if (_randomMode != RandomVoiceoverMode::PreviousIncluded) std::erase(m_Pool, m_Previous);
	}
	return m_Previous ? m_Previous->LineAt(turn) : nullptr;
}

Voiceover* VoiceoverSequence::LineAt(int turn)
{
	VoiceoverResource* next = size_t(turn) < _voiceovers.size() ? _voiceovers[size_t(turn)].Get() : nullptr;
	return next ? next->LineAt(0) : nullptr;
}

float VoiceoverSequence::PlaybackDuration()
{
	return std::accumulate(_voiceovers.begin(), _voiceovers.end(), 0.f, [](float sum, auto& each) { return each ? sum + each->PlaybackDuration() : sum; });
}

}

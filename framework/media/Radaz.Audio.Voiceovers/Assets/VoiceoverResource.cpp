#include "VoiceoverResource.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/bundles/Addresses.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>
#include <numeric>

namespace Radaz::Audio::Voiceovers::Assets
{

REGISTER(Voiceover)
REGISTER(AddressableVoiceover)
REGISTER(AssetBundleVoiceover)
REGISTER(RandomVoiceover)
REGISTER(VoiceoverSequence)

AudioClip* Voiceover::GetAudioClip(const std::string& localeOverride) { return AudioManager::FindVO(AudioClipName(), _isLocalized, localeOverride); }

std::optional<std::string> AddressableVoiceover::TryGetAudioClipKey(const std::string& name, const std::vector<std::string>& locales)
{
	std::vector<std::string> keys;
	for (const std::string& locale : locales) keys.push_back(AudioManager::DefaultVOPath + locale + "/" + name);
	keys.push_back(AudioManager::DefaultVOPath + name);
	const auto found = std::ranges::find_if(keys, &Addresses::Has);
	return found == keys.end() ? std::nullopt : std::optional(*found);
}

AudioClip* AddressableVoiceover::GetAudioClip(const std::string& localeOverride)
{
	const auto key = TryGetAudioClipKey(AudioClipName(), localeOverride.empty() ? AudioManager::GetFallbackLocaleIdentifiers() : std::vector{localeOverride});
	if (!key) m_Clip.Unload();
	else if (m_Clip.Path() != *key) m_Clip.Load(*key);
	return m_Clip.Audio();
}

void RandomVoiceover::Reset()
{
	VoiceoverResourceCollection::Reset();
	m_DisabledUntil.clear();
	m_Pool = _voiceovers;
	m_Next = m_Previous = nullptr;
}

VoiceoverResource* RandomVoiceover::Next()
{
	if (m_Next) return m_Next;
	if (m_Pool.empty() && _randomMode != RandomVoiceoverMode::Exhaustive) m_Pool = _voiceovers;
	if (_randomMode == RandomVoiceoverMode::PreviousExcluded && m_Pool.size() > 1)
		std::erase_if(m_Pool, [last = Preferences::GetText(LastSaidKey())](const auto& each) { return each && each->Name() == last; });
	std::vector<Ref<VoiceoverResource>> pool = m_Pool;
	std::erase_if(pool, [&](const auto& each) { return m_DisabledUntil.contains(each) && Time::SinceStart() < m_DisabledUntil[each]; });
	if (pool.empty()) return nullptr;
	return m_Next = pool[Whims().Next() % pool.size()];
}

Voiceover* RandomVoiceover::LineAt(int turn)
{
	if (turn == 0)
	{
		m_Previous = Next();
		m_Next = nullptr;
		if (m_Previous && _randomMode == RandomVoiceoverMode::PreviousExcluded) Preferences::SetText(LastSaidKey(), m_Previous->Name());
		if (_randomMode != RandomVoiceoverMode::PreviousIncluded) std::erase(m_Pool, m_Previous);
		if (m_Previous && !IsDisabledAsAWhole()) m_DisabledUntil[m_Previous] = Time::SinceStart() + m_Previous->PlaybackDuration() + DisableDuration();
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

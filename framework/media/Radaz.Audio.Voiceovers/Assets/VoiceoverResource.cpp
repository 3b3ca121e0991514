/*
 * Decides which line is said next and which clip belongs to it. A player asks LineAt for turn 0, 1
 * and so on until it gets none: a random one draws at turn 0 and passes later turns on to what it
 * drew, while a sequence takes one entry per turn. A draw made ahead by Next stays in m_Next until
 * SetCurrent or Reset, so a duration asked for beforehand is that of the line then said.
 */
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

void Voiceover::SetAudioClip(AudioClip* clip)
{
	m_AudioClip = clip;
	if (clip) _audioClipName = clip->Name();
}

AudioClip* Voiceover::FindAudioClip(const std::string& localeOverride) { return AudioManager::FindVO(AudioClipName(), _isLocalized, localeOverride); }

std::optional<std::string> AddressableVoiceover::TryGetAudioClipKey(const std::string& name, const std::vector<std::string>& locales)
{
	// The order is the preference: for the locales "de" and "en" it tries de/name, en/name and
	// then the bare name.
	std::vector<std::string> keys;
	for (const std::string& locale : locales) keys.push_back(AudioManager::DefaultVOPath + locale + "/" + name);
	keys.push_back(AudioManager::DefaultVOPath + name);
	const auto found = std::ranges::find_if(keys, &Addresses::Has);
	return found == keys.end() ? std::nullopt : std::optional(*found);
}

AudioClip* AddressableVoiceover::FindAudioClip(const std::string& localeOverride)
{
	const auto key = TryGetAudioClipKey(AudioClipName(), localeOverride.empty() ? AudioManager::GetFallbackLocaleIdentifiers() : std::vector{localeOverride});
	if (!key) m_Clip.Unload();
	else if (m_Clip.Path() != *key) m_Clip.Load(*key);
	return m_Clip.Audio();
}

void VoiceoverResourceCollection::SetVoiceovers(std::vector<Ref<VoiceoverResource>> voiceovers)
{
	_voiceovers = std::move(voiceovers);
	Reset();
}

void RandomVoiceover::Reset()
{
	VoiceoverResourceCollection::Reset();
	m_DisabledUntil.clear();
	m_Pool = _voiceovers;
	m_Next = m_Current = m_Previous = nullptr;
}

VoiceoverResource* RandomVoiceover::Next()
{
	if (m_Next) return m_Next;
	// In Exhaustive an empty pool stays empty until Reset, and nothing more is said.
	if (m_Pool.empty() && _randomMode != RandomVoiceoverMode::Exhaustive) m_Pool = _voiceovers;
	// Takes the last one said out of the new round as a whole: of A, B and C with C said last,
	// only A and B are left. A pool of one is spared, or a single line could never be repeated.
	if (_randomMode == RandomVoiceoverMode::PreviousExcluded && m_Pool.size() > 1)
		std::erase_if(m_Pool, [last = Preferences::GetText(LastSaidKey())](const auto& each) { return each && each->Name() == last; });
	std::vector<Ref<VoiceoverResource>> pool = m_Pool;
	// Filters a copy, since one in its disable time is only passed over for now and has to stay in
	// m_Pool.
	std::erase_if(pool, [&](const auto& each) { return m_DisabledUntil.contains(each) && Time::SinceStart() < m_DisabledUntil[each]; });
	if (pool.empty()) return nullptr;
	return m_Next = pool[Whims().Next() % pool.size()];
}

void RandomVoiceover::SetCurrent(const VoiceoverResource* voiceover)
{
	const auto found = std::ranges::find(_voiceovers, voiceover);
	m_Previous = std::exchange(m_Current, found == _voiceovers.end() ? nullptr : *found);
	m_Next = nullptr;
	if (m_Current && _randomMode == RandomVoiceoverMode::PreviousExcluded) Preferences::SetText(LastSaidKey(), m_Current->Name());
	if (_randomMode != RandomVoiceoverMode::PreviousIncluded) std::erase(m_Pool, m_Current);
	// Set when the line begins, so its length is added: begun at 100 s, 3 s long and disabled for
	// 60 s, it comes back at 163 s.
	if (m_Current && !IsDisabledAsAWhole()) m_DisabledUntil[m_Current] = Time::SinceStart() + m_Current->PlaybackDuration() + DisableDuration();
}

Voiceover* RandomVoiceover::LineAt(int turn)
{
	if (turn == 0) SetCurrent(Next());
	return m_Current ? m_Current->LineAt(turn) : nullptr;
}

Voiceover* VoiceoverSequence::LineAt(int turn)
{
	SetCurrentIndex(turn);
	VoiceoverResource* next = size_t(turn) < _voiceovers.size() ? _voiceovers[size_t(turn)].Get() : nullptr;
	return next ? next->LineAt(0) : nullptr;
}

void VoiceoverSequence::Reset()
{
	VoiceoverResourceCollection::Reset();
	_currentIndex = 0;
}

int VoiceoverSequence::Wrapped(int index) const
{
	const int count = int(_voiceovers.size());
	// Adding the count keeps -1 from staying negative under %: of 3 entries, -1 becomes 2 and 3
	// becomes 0.
	return _isLooping && count > 0 ? (index + count) % count : index;
}

VoiceoverResource* VoiceoverSequence::At(int index) const
{
	const auto place = size_t(Wrapped(index)); // before the first it is larger than any
	return place < _voiceovers.size() ? _voiceovers[place].Get() : nullptr;
}

void VoiceoverSequence::SetCurrentIndex(int index) { if (index >= 0 && size_t(index) < _voiceovers.size()) _currentIndex = index; }

void VoiceoverSequence::SetCurrent(const VoiceoverResource* voiceover)
{
	// Next() gives none after the last entry of a sequence that doesn't loop; stepping on from
	// there stays on the last.
	if (!voiceover) return;
	// The neighbours come first because an entry may be listed twice: in A, B, A with B current, A
	// means index 2, not 0.
	for (const int beside : {_currentIndex + 1, _currentIndex - 1}) if (At(beside) == voiceover) return SetCurrentIndex(Wrapped(beside));
	const auto found = std::ranges::find(_voiceovers, voiceover);
	if (found != _voiceovers.end()) _currentIndex = int(found - _voiceovers.begin());
}

float VoiceoverSequence::PlaybackDuration()
{
	return std::accumulate(_voiceovers.begin(), _voiceovers.end(), 0.f, [](float sum, auto& each) { return each ? sum + each->PlaybackDuration() : sum; });
}

}

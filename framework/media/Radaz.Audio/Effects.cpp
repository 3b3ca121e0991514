/*
 * Plays short effects, looping effects, interface sounds and voice lines, each kind on sources of
 * its own. A short effect is looked up by path, with language variants first if asked for, and
 * ends in PlaySFXOnAudioSource, which takes a source from a shared pool. Looping effects live in
 * m_Looping under a tag until RemoveEndedLooping finds them over or another call removes them.
 * Pausing is kept in a flag for each kind, while one mute flag serves them all.
 */
#include "AudioManager.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Types/Errors.h>
#include <engine/bundles/Addresses.h>
#include <engine/core/SceneObject.h>
#include <engine/files/NumberText.h>

namespace Radaz::Audio
{

using Types::Routines::StoppableRoutine;

// Gives the locale IDs in the order of GetFallbacks. Without a localization service or a locale
// the list is empty, and the searches that loop over it try no language.
std::vector<std::string> AudioManager::GetFallbackLocaleIdentifiers()
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	std::vector<std::string> ids;
	if (localization && localization->Locale())
		for (const auto& locale : localization->GetFallbacks(*localization->Locale())) ids.push_back(locale.ID());
	return ids;
}

std::vector<std::string> AudioManager::LocalizedPaths(std::string_view pathFormat)
{
	if (pathFormat.empty()) throw ArgumentNullError("pathFormat");
	std::vector<std::string> paths;
	for (const std::string& locale : GetFallbackLocaleIdentifiers()) paths.push_back(FormatText(pathFormat, locale));
	return paths;
}

AudioClip* AudioManager::LoadSFXClip(std::string_view path, bool isLocalized)
{
	// The doubled braces come out of fmt::format as a plain {0}, so "door" gives DefaultSFXPath
	// followed by {0}/door, with the place for the locale still open.
	AudioClip* localized = isLocalized ? LoadLocalizedResource<AudioClip>(fmt::format("{}{{0}}/{}", DefaultSFXPath, path)) : nullptr;
	return localized ? localized : FindSFX(path);
}

// Looks in the given locale first, then in the fallback locales if isLocalized is set, then in
// DefaultVOPath without a language, and last takes the path as it stands. The first clip found
// wins; null means that none of these had one.
AudioClip* AudioManager::FindVO(std::string_view path, bool isLocalized, std::string_view locale)
{
	const auto findIn = [&](std::string_view language) { return Addresses::LoadNow<AudioClip>(fmt::format("{}{}/{}", DefaultVOPath, language, path)); };
	AudioClip* localized = locale.empty() ? nullptr : findIn(locale);
	if (!localized && isLocalized) for (const std::string& each : GetFallbackLocaleIdentifiers()) if ((localized = findIn(each))) break;
	if (!localized) localized = Addresses::LoadNow<AudioClip>(std::string(DefaultVOPath).append(path));
	return localized ? localized : Addresses::LoadNow<AudioClip>(std::string(path));
}

AudioSource* AudioManager::AddEffectSource()
{
	auto* source = Add<AudioSource>();
	source->SetGroup(m_Effects);
	return source;
}

// A position above 0 also counts a source that was paused in the middle, so the pool doesn't take
// it for an idle one.
bool AudioManager::IsAudioSourcePlaying(const AudioSource* source) { return source && (source->IsPlaying() || source->SamplePosition() > 0); }

void AudioManager::PlaySFXOnAudioSource(AudioClip* clip, float volume)
{
	if (clip->IsTooSoon()) return; // or what isn't heard would cut off what is
	// The current source is used again if it is idle; otherwise the next one takes over. From -1
	// the index goes to 0 and the pool gets its first source. Once there are MaxSFXAudioSorce of
	// them, it wraps to 0 and cuts off what plays there.
	if (m_PoolIndex < 0 || IsAudioSourcePlaying(m_Pool[size_t(m_PoolIndex)])) m_PoolIndex = (m_PoolIndex + 1) % MaxSFXAudioSorce; // whatever that one plays
	if (m_PoolIndex == int(m_Pool.size())) m_Pool.push_back(AddEffectSource());
	AudioSource& source = *m_Pool[size_t(m_PoolIndex)];
	source.Stop();
	source.SetClip(clip);
	source.SetPitch(1);
	source.SetVolume(volume);
	source.SetMuted(m_IsSFXMuted);
	source.Play();
}

void AudioManager::PlaySFX(std::string_view path, bool localized, float delay, float volume)
{
	// Tested before the lookup, so that nothing is loaded for an effect that wouldn't be played.
	if (!m_IsSFXPaused) PlaySFX(LoadSFXClip(path, localized), delay, volume);
}

void AudioManager::PlaySFX(AudioClip* clip, float delay, float volume)
{
	if (!clip || m_IsSFXPaused) return;
	// Zero and negative delays play at once, and so does NaN, which a test for delay <= 0 would
	// let through.
	if (!(delay > 0)) return PlaySFXOnAudioSource(clip, volume);
	// Only one effect can wait at a time: a new delayed one cancels the one still waiting.
	m_LaterSFX.Stop();
	m_LaterSFX = StartRoutine(PlaySFXLater(clip, delay, volume));
}

Routine AudioManager::PlaySFXLater(Ref<AudioClip> clip, float delay, float volume)
{
	co_await Seconds(delay);
	if (clip) PlaySFXOnAudioSource(clip, volume);
}

void AudioManager::PlayRandomSFX(const std::vector<Ref<AudioClip>>& clips)
{
	if (!clips.empty()) PlaySFX(clips[m_Random.Next() % clips.size()]);
}

void AudioManager::PlayRandomSFX(const std::vector<std::string>& paths, bool localized, float delay)
{
	if (!paths.empty()) PlaySFX(paths[m_Random.Next() % paths.size()], localized, delay);
}

AudioSource* AudioManager::GetCurrentSFXAudioSource() const { return m_PoolIndex < 0 ? nullptr : m_Pool[size_t(m_PoolIndex)].Get(); }

bool AudioManager::IsSFXPlaying(const AudioClip* clip) const
{
	return std::any_of(m_Pool.begin(), m_Pool.end(), [&](const auto& source) { return source->Clip() == clip && source->IsPlaying(); });
}

void AudioManager::StopSFX(const AudioClip* clip) { for (AudioSource* source : m_Pool) if (source->Clip() == clip) source->Stop(); }
void AudioManager::StopSFX() { for (AudioSource* source : m_Pool) source->Stop(); }

void AudioManager::PauseSFX()
{
	m_IsSFXPaused = true;
	for (AudioSource* source : m_Pool) source->Pause();
}

void AudioManager::ResumeSFX()
{
	m_IsSFXPaused = false;
	for (AudioSource* source : m_Pool) source->UnPause();
}

void AudioManager::PauseAllSFX(bool isPaused)
{
	isPaused ? PauseSFX() : ResumeSFX();
	isPaused ? PauseUISFX() : ResumeUISFX();
	isPaused ? PauseVOSFX() : ResumeVOSFX();
}

void AudioManager::MuteSFX(bool mute)
{
	// An unchanged value ends here, so OnSFXStatusChanged is called for real changes only.
	if (mute == m_IsSFXMuted) return;
	m_IsSFXMuted = mute;
	m_VOSource->SetMuted(mute);
	m_UISFXSource->SetMuted(mute);
	for (AudioSource* source : m_Pool) source->SetMuted(mute);
	for (auto& [tag, effect] : m_Looping) effect.SetMuted(mute);
	OnSFXStatusChanged(mute);
}

void AudioManager::PlayUISFX(AudioClip* clip, bool playOneShot)
{
	if (!clip) return;
	if (playOneShot) return m_UISFXSource->PlayOneShot(clip);
	m_UISFXSource->SetClip(clip);
	m_UISFXSource->Play();
}

void AudioManager::PauseUISFX()
{
	m_IsUISFXPaused = true;
	m_UISFXSource->Pause();
}

void AudioManager::ResumeUISFX()
{
	m_IsUISFXPaused = false;
	m_UISFXSource->UnPause();
}

void AudioManager::StopUISFX()
{
	m_UISFXSource->Stop();
	m_UISFXSource->SetClip(nullptr);
}

void AudioManager::PlaySFXWithMusicDucking(AudioClip* clip, float duckedVolume, float volumeChangePerSecond)
{
	if (!clip) return Debugging::Devorla::LogWarning("AudioManager", "Requested to play null clip!", this);
	DuckMusic(duckedVolume, clip->Length(), volumeChangePerSecond);
	PlaySFX(clip);
}

// A tag stands for one effect at a time. If the old one is ending, it is removed and the new one
// takes its place. If it still runs, it is started again with its old clips, unless looping
// effects are paused, and the clips given here are ignored.
void AudioManager::PlayLoopingSFX(const std::string& tag, AudioClip* begin, AudioClip* loop, AudioClip* end, float volume, bool fadeIn)
{
	if (!loop) return;
	const auto old = m_Looping.find(tag);
	if (old != m_Looping.end() && old->second.IsEnding) RemoveLoopingSFX(tag);
	else if (old != m_Looping.end())
	{
		Debugging::Devorla::LogWarning("AudioManager", "Can't play the looping SFX, \"" + tag + "\" already exists in the AudioManager.", this);
		if (!m_IsLoopingPaused) PlayLooping(old->second, volume, fadeIn);
		return;
	}

	const auto add = [&](AudioClip* clip)
	{
		AudioSource* source = AddEffectSource();
		source->SetClip(clip);
		source->SetVolume(volume);
		source->SetMuted(m_IsSFXMuted);
		return source;
	};
	LoopingSFX& effect = m_Looping[tag];
	// A fade-in leaves out the beginning and the end: the loop alone comes up from silence.
	effect.BeginClip = fadeIn ? nullptr : begin;
	effect.LoopClip = loop;
	effect.LoopAudioSource = add(loop);
	effect.LoopAudioSource->SetLooping(true);
	if (end && !fadeIn) effect.EndAudioSource = add(end);
	PlayLooping(effect, volume, fadeIn);
	// Started first and paused then, so that Resume has something to go on with.
	if (m_IsLoopingPaused) effect.Pause();
}

void AudioManager::PlayLooping(LoopingSFX& effect, float volume, bool fadeIn)
{
	// An older fade would go on changing the volume of the same source.
	if (effect.Fade) effect.Fade->Stop();
	effect.Play(!fadeIn);
	if (fadeIn) effect.Fade = StoppableRoutine(*this, Fade(effect.LoopAudioSource, 0, volume));
}

void AudioManager::PlayLoopingSFX(const std::string& tag, std::string_view begin, std::string_view loop, std::string_view end, float volume, bool fadeIn)
{
	PlayLoopingSFX(tag, FindSFX(begin), FindSFX(loop), FindSFX(end), volume, fadeIn);
}

void AudioManager::StopLoopingSFX(const std::string& tag, bool fadeOut)
{
	const auto found = m_Looping.find(tag);
	if (found == m_Looping.end() || found->second.IsEnding) return;
	LoopingSFX& effect = found->second;
	// The entry stays in m_Looping while it fades or plays its end, and RemoveEndedLooping takes
	// it out later. Until then the mark keeps a second stop from doing anything.
	effect.IsEnding = true;
	if (effect.Fade) effect.Fade->Stop();
	// FadeAndStop touches the loop's source only, so an effect that fades goes without its end.
	// When muted there is nothing to hear fade.
	if (fadeOut && !m_IsSFXMuted) effect.Fade = StoppableRoutine(*this, FadeAndStop(effect.LoopAudioSource));
	else effect.Stop();
}

Routine AudioManager::FadeAndStop(Ref<AudioSource> source)
{
	co_await Fade(source, source->Volume(), 0);
	if (source) source->Stop();
}

void AudioManager::RemoveEndedLooping()
{
	for (auto next = m_Looping.begin(); next != m_Looping.end();)
	{
		// Moves on before the removal, which makes the iterator to this entry invalid. The tag
		// handed over is the key inside the entry, so RemoveLoopingSFX must not read it after the
		// erase.
		const auto each = next++;
		if (each->second.IsEnding && each->second.IsOver()) RemoveLoopingSFX(each->first);
	}
}

void AudioManager::RemoveLoopingSFX(const std::string& tag)
{
	if (const auto found = m_Looping.find(tag); found != m_Looping.end())
	{
		found->second.Destroy();
		m_Looping.erase(found);
	}
}

void AudioManager::StopAllLoopingSFX()
{
	for (auto& [tag, effect] : m_Looping) effect.Destroy();
	m_Looping.clear();
}

void AudioManager::PauseLoopingSFX(const std::string& tag) { if (const auto found = m_Looping.find(tag); found != m_Looping.end()) found->second.Pause(); }
void AudioManager::ResumeLoopingSFX(const std::string& tag) { if (const auto found = m_Looping.find(tag); found != m_Looping.end()) found->second.Resume(); }

void AudioManager::PauseAllLoopingSFX()
{
	m_IsLoopingPaused = true;
	for (auto& [tag, effect] : m_Looping) effect.Pause();
}

void AudioManager::ResumeAllLoopingSFX()
{
	m_IsLoopingPaused = false;
	for (auto& [tag, effect] : m_Looping) effect.Resume();
}

void AudioManager::PlayVOSFX(std::string_view path) { PlayVOSFX(FindVO(path, UseLocalizedVO)); }

void AudioManager::PlayVOSFX(AudioClip* clip, float volumeAdjustment)
{
	if (!clip || m_IsVOPaused || !m_IsVOEnabled) return;
	// StopVOSFX runs even if nothing plays, so VOSFXComplete is called before each new line
	// starts.
	StopVOSFX();
	m_VOSource->SetClip(clip);
	m_VOSource->SetVolume(m_VOVolume * volumeAdjustment);
	m_VOSource->Play();
	DuckMusicUnder(*m_VOSource);
}

void AudioManager::StopVOSFX()
{
	m_VOSource->Stop();
	m_VOSource->SetClip(nullptr);
	VOSFXComplete();
}

void AudioManager::PauseVOSFX()
{
	m_IsVOPaused = true;
	m_VOSource->Pause();
}

void AudioManager::ResumeVOSFX()
{
	m_IsVOPaused = false;
	m_VOSource->UnPause();
}

void AudioManager::PlayVideoSource(AudioClip* clip, bool looping)
{
	m_VideoSource->Stop();
	m_VideoSource->SetClip(clip);
	m_VideoSource->SetLooping(looping);
	if (clip) m_VideoSource->Play();
}

void AudioManager::EnableVO(bool enable)
{
	if (enable == m_IsVOEnabled) return;
	m_IsVOEnabled = enable;
	// Switching off cuts a line that is playing; switching on starts nothing.
	if (!enable && m_VOSource->IsPlaying()) StopVOSFX();
}

}

/*
 * Takes requests to say something and keeps at most one of them current. Play puts a request into
 * m_Pending; OnFrame counts down its delay and gives it to Decide, which starts it, queues it,
 * lets it interrupt the current one or ignores it. The current one goes from line to line in
 * SayNextLine until there is none, then ends and makes way for the queue. Handlers are called in
 * the middle of these steps and may call back into the manager, so state is changed before they
 * run, and requests are held by shared pointers.
 */
#include "VoiceoverManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Audio/BreakOff.h>
#include <Radaz.Downloads/FileIO/Files.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Platforms/PlatformDirectoryResolver.h>
#include <Radaz.Types/Errors.h>
#include <engine/animation/Tween.h>
#include <engine/audio/Audio.h>
#include <engine/core/Log.h>
#include <engine/core/Scenes.h>

namespace Radaz::Audio::Voiceovers
{

REGISTER(VoiceoverManager)

namespace
{

template <class Action>
void ForEachMoment(ManagedVoiceover& voiceover, const VoiceoverCallbacks& callbacks, const Action& act)
{
	act(voiceover.OnStart, callbacks.OnStart);
	act(voiceover.OnEnd, callbacks.OnEnd);
	act(voiceover.OnPause, callbacks.OnPause);
	act(voiceover.OnResume, callbacks.OnResume);
	act(voiceover.OnInterrupt, callbacks.OnInterrupt);
	act(voiceover.OnIgnore, callbacks.OnIgnore);
}

void Listen(ManagedVoiceover& voiceover, const VoiceoverCallbacks& callbacks)
{
	ForEachMoment(voiceover, callbacks, [](auto& event, const auto& callback) { if (callback) event.Add(callback); });
}

// Find goes by this name. A collection has that of its asset until SayNextLine puts in the name of
// the line being said.
const std::string& ClipNameOf(const VoiceoverResource& resource)
{
	const auto* line = dynamic_cast<const Assets::Voiceover*>(&resource);
	return line ? line->AudioClipName() : resource.Name();
}

}

void VoiceoverManager::Initialize()
{
	SingletonComponent::Initialize();
	// Without this the first step in OnFrame would span all the time that the audio clock has run
	// so far.
	m_AudioTime = Engine::Audio::Now();
	Localization::Services::ILocalizationService::LocaleUpdated().Add(this, [this](const auto&) { OpenVoicePack(); });
	OpenVoicePack();
}

void VoiceoverManager::SetVoicePacks(AssetBundleSettings place)
{
	m_VoicePacks = std::move(place);
	OpenVoicePack();
}

void VoiceoverManager::OpenVoicePack()
{
	const auto& [name, extension, folder] = m_VoicePacks;
	std::filesystem::path file;
	for (std::string id : AudioManager::GetFallbackLocaleIdentifiers())
	{
		// With the name "voices", the extension "pack" and the locale "de-DE" the file looked for
		// is voices.de-de.pack; the first locale that has one wins.
		std::ranges::transform(id, id.begin(), [](unsigned char letter) { return std::tolower(letter); });
		if (!extension.empty()) id += "." + extension;
		file = Downloads::FileIO::Files::FindBundle((std::filesystem::path(folder) / Platforms::PlatformDirectoryResolver::GetPlatformName() / (name + "." + id)).string());
		if (!file.empty()) break;
	}
	// This runs again with new scenes and languages; a pack that is still the right one stays
	// open.
	if (file == m_VoicePackFile) return;
	m_VoicePackFile = file; // also when it is broken: the log tells it once
	if (m_VoicePack) m_VoicePack->Unload();
	m_VoicePack = file.empty() ? nullptr : Bundle::Open(file);
}

void VoiceoverManager::Play(VoiceoverResource* resource, const VoiceoverCallbacks& callbacks, AudioSource* source, std::string localeOverride)
{
	if (!resource) return;
	if (!source) source = &AudioManager::Instance().NarratorAudioSource();
	// Even without a delay nothing is said here: the request waits until OnFrame gets to it.
	const auto& voiceover = m_Pending.emplace_back(std::make_shared<ManagedVoiceover>());
	voiceover->Resource = resource;
	voiceover->Source = source;
	voiceover->LocaleOverride = std::move(localeOverride);
	voiceover->ClipName = ClipNameOf(*resource);
	voiceover->TimeLeft = resource->DelayDuration();
	Listen(*voiceover, callbacks);
	// Remembered once each, for ClearCached to reset.
	if (std::find(m_Used.begin(), m_Used.end(), resource) == m_Used.end()) m_Used.push_back(resource);
}

void VoiceoverManager::OnFrame()
{
	LookForNewScenes();
	// Read before the pause is looked at, so that the time spent paused is dropped and not made up
	// for after Resume.
	const double now = Engine::Audio::Now(), step = now - std::exchange(m_AudioTime, now);
	if (m_IsPaused) return;
	m_Time += step;
	if (!IsEnabled && IsPlaying()) m_Current->Source->Stop(); // voices were switched off in the middle of a word

	// A line is over when its TimeLeft is, which may be set apart from the clip's length. While
	// voices are off it isn't waited for.
	if (m_Current && ((m_Current->TimeLeft -= step) <= 0 || !IsEnabled)) GoOn();
	// Leaves before the loop, so the delays of pending requests stand still during the hold, too.
	if (m_Time < m_HoldUntil) return;
	// Goes through a copy, as handlers called from Decide may add or cancel requests. The erase
	// below finds out whether this one is still wanted.
	for (const Shared& pending : std::vector(m_Pending))
	{
		// Judged before the step is taken off: a delay of 0 is due at once, while 0.1 with steps
		// of 0.06 is due on the third frame.
		const bool isDue = pending->TimeLeft <= 0 || !IsEnabled;
		pending->TimeLeft -= step;
		if (isDue && std::erase(m_Pending, pending)) Decide(pending);
	}
}

void VoiceoverManager::LookForNewScenes()
{
	const std::vector<Scene*>& scenes = Scenes::All();
	if (scenes == m_Scenes) return;
	// Only a scene that wasn't there before counts. When one merely goes, what has been said stays
	// remembered.
	const bool hasAny = std::ranges::any_of(scenes, [&](Scene* scene) { return std::ranges::count(m_Scenes, scene) == 0; });
	m_Scenes = scenes;
	if (!hasAny) return;
	ClearCached();
	OpenVoicePack(); // it may have come meanwhile
}

void VoiceoverManager::Decide(const Shared& voiceover)
{
	const VoiceoverResource* resource = voiceover->Resource;
	if (!resource) return;
	// One that no longer plays doesn't hold up a new request until its TimeLeft is over.
	if (m_Current && !IsPlaying()) EndCurrent();
	const auto disabled = m_DisabledUntil.find(resource);
	// Comes before the queue, so a disabled one isn't queued either.
	if (disabled != m_DisabledUntil.end() && m_Time < disabled->second) return Ignore(voiceover);
	if (!m_Current) return Start(voiceover);
	// Without a place in the queue it takes a higher priority, not an equal one: 1000 interrupts
	// 0, but 0 doesn't interrupt 0. Being forced does it at any priority, though the same resource
	// never interrupts itself.
	const VoiceoverResource* current = m_Current->Resource;
	// Asked first: a queueable one waits even if it is forced or has the higher priority.
	if (resource->IsQueueable())
	{
		m_Queued.push_back(voiceover);
		// Makes StartNextInQueue raise OnQueueEmpty a single time, when the queue has run out and
		// nobody is current.
		m_HasQueued = true;
	}
	else if (resource != current && (resource->IsForced() || !current || resource->Priority() > current->Priority()))
	{
		m_Current->OnInterrupt(m_Current->Resource);
		// Looked up again, because a handler of OnInterrupt may have stopped the current one.
		if (m_Current && m_Current->Source) m_Current->Source->Stop();
		EndCurrent();
		Start(voiceover);
	}
	else Ignore(voiceover);
}

// Of several lines in a row only those are left out that have no clip.
bool VoiceoverManager::SayNextLine(ManagedVoiceover& voiceover) const
{
	Assets::Voiceover* line = nullptr;
	AudioClip* clip = nullptr;
	while (!clip)
	{
		// The turn moves on even when the line turns out to have no clip, so the loop gets to the
		// next one.
		line = voiceover.Resource ? voiceover.Resource->LineAt(voiceover.Turn++) : nullptr;
		if (!line || !voiceover.Source) return false;
		clip = line->GetAudioClip(voiceover.LocaleOverride);
	}
	voiceover.ClipName = line->AudioClipName();
	voiceover.TimeLeft = line->DurationOf(clip);
	// With voices off the line still counts as begun, and its events are raised, but the source
	// isn't touched.
	if (!IsEnabled) return true;
	AudioManager& audio = AudioManager::Instance();
	// A tween still running on this source would otherwise go on into the new line.
	Tweens::Kill(voiceover.Source);
	voiceover.Source->SetClip(clip);
	// Muted lines play at volume 0, so that they take their usual time.
	voiceover.Source->SetVolume(audio.IsVOEnabled() ? 1 : 0);
	voiceover.Source->Play();
	audio.DuckMusicUnder(*voiceover.Source);
	return true;
}

void VoiceoverManager::Start(const Shared& voiceover)
{
	// Nothing with a clip was found; Ignore still gives the listeners a start and an end.
	if (!SayNextLine(*voiceover)) return Ignore(voiceover);
	m_Current = voiceover;
	VoiceoverResource& resource = *voiceover->Resource;
	// For one line of 3 s begun at 10 with a disable time of 5, this is 18. A random one in
	// Individual mode keeps such times for its entries itself.
	if (resource.DisableDuration() > 0 && resource.IsDisabledAsAWhole()) m_DisabledUntil[&resource] = m_Time + voiceover->TimeLeft + resource.DisableDuration();
	ReportStart(*voiceover);
}

// Of several lines in a row each has a start, and the last one the end.
void VoiceoverManager::GoOn()
{
	// Keeps the request alive while its handlers run, even if one of them empties m_Current.
	const Shared current = m_Current;
	if (SayNextLine(*current)) return ReportStart(*current);
	EndCurrent();
	StartNextInQueue();
}

void VoiceoverManager::ReportStart(ManagedVoiceover& voiceover)
{
	// The manager's own events enclose those of the request: VoiceoverStarted comes before
	// OnStart, VoiceoverEnded after OnEnd.
	VoiceoverStarted(voiceover);
	voiceover.OnStart(voiceover.Resource);
}

// Whoever waits for it hears all that it would have heard otherwise.
void VoiceoverManager::Ignore(const Shared& voiceover)
{
	VoiceoverIgnored(*voiceover);
	voiceover->OnIgnore(voiceover->Resource);
	ReportStart(*voiceover);
	voiceover->OnEnd(voiceover->Resource);
	VoiceoverEnded(*voiceover);
	StartNextInQueue();
}

void VoiceoverManager::EndCurrent()
{
	// Emptied before any handler runs, so that a handler which stops the voiceover doesn't end it
	// a second time.
	const Shared ended = std::exchange(m_Current, nullptr);
	if (!ended) return;
	// Counts in m_Time, which stands still during a pause: ended at 20 with a delay of 1.5, it
	// holds until 21.5.
	if (ended->Resource) m_HoldUntil = m_Time + ended->Resource->PostPlaybackDelayDuration();
	ended->OnEnd(ended->Resource);
	VoiceoverEnded(*ended);
	// Each turn has moved the sequence's index; whoever steps through it afterwards begins at the
	// first entry again.
	if (auto* sequence = dynamic_cast<Assets::VoiceoverSequence*>(ended->Resource.Get())) sequence->SetCurrentIndex(0);
}

void VoiceoverManager::StartNextInQueue()
{
	// Ignore comes here as well while somebody else is still speaking.
	if (m_Current) return;
	if (!m_Queued.empty())
	{
		const Shared next = m_Queued.front();
		// Taken out before Start, which comes back here through Ignore when there is no clip; the
		// queue then moves on until one can be said.
		m_Queued.erase(m_Queued.begin());
		Start(next);
	}
	else if (std::exchange(m_HasQueued, false)) OnQueueEmpty();
}

void VoiceoverManager::Stop()
{
	// Both lists go first, or StopCurrent would start the next one in the queue.
	m_Pending.clear();
	m_Queued.clear();
	const VoiceoverResource* current = m_Current ? m_Current->Resource.Get() : nullptr;
	// The listeners of a collection still hear its OnEnd; those of a single line are dropped
	// before it ends.
	dynamic_cast<const Assets::VoiceoverResourceCollection*>(current) ? StopCurrent() : StopSilently();
}

void VoiceoverManager::Stop(const VoiceoverResource* resource)
{
	if (!resource) return Log::Warning("Passed null resource into Stop()", {}, this);
	Cancel(resource);
	if (m_Current && m_Current->Resource == resource) StopSilently();
}

void VoiceoverManager::StopSilently()
{
	// Only the request's own listeners are dropped. VoiceoverEnded is raised all the same.
	if (m_Current) ForEachMoment(*m_Current, {}, [](auto& event, const auto&) { event.Clear(); });
	StopCurrent();
}

ManagedVoiceover* VoiceoverManager::Find(const std::string& clipName) const
{
	// The same clip may have been asked for several times: the current one comes first, then the
	// pending, then the queued.
	if (m_Current && m_Current->ClipName == clipName) return m_Current.get();
	for (const auto* list : {&m_Pending, &m_Queued})
		for (const Shared& each : *list) if (each->ClipName == clipName) return each.get();
	return nullptr;
}

void VoiceoverManager::AddCallback(const std::string& clipName, const VoiceoverCallbacks& callbacks)
{
	if (ManagedVoiceover* found = Find(clipName)) return Listen(*found, callbacks);
	Log::Warning(fmt::format("The VO: {} is not currently playing, pending, or queued. VO OnEnd fired immediately.", clipName), {}, this);
	// Gets no resource, as there is no request to take it from; a handler has to cope with null.
	callbacks.OnEnd(nullptr);
}

void VoiceoverManager::RemoveCallback(const std::string& clipName, const VoiceoverCallbacks& callbacks)
{
	if (ManagedVoiceover* found = Find(clipName)) ForEachMoment(*found, callbacks, [](auto& event, const auto& callback) { event.Remove(callback); });
}

void VoiceoverManager::ClearCallbacks(const VoiceoverResource* resource)
{
	if (!resource) throw ArgumentNullError("resource");
	if (ManagedVoiceover* found = Find(ClipNameOf(*resource)))
		for (auto* event : {&found->OnStart, &found->OnEnd, &found->OnPause, &found->OnResume, &found->OnInterrupt}) event->Clear();
	// A collection being said goes by the name of its present line, so it may only be found
	// through its entries.
	if (const auto* collection = dynamic_cast<const Assets::VoiceoverResourceCollection*>(resource))
		for (const VoiceoverResource* each : collection->Voiceovers()) if (each) ClearCallbacks(each);
}

void VoiceoverManager::StopCurrent()
{
	if (m_Current && m_Current->Source) BreakOff(*m_Current->Source);
	EndCurrent();
	StartNextInQueue();
}

void VoiceoverManager::Cancel(const VoiceoverResource* resource)
{
	// Requests that haven't begun are dropped without any event, not even OnEnd.
	CancelDelayed(resource);
	CancelQueued(resource);
}

void VoiceoverManager::CancelDelayed(const VoiceoverResource* resource) { std::erase_if(m_Pending, [&](const Shared& each) { return each->Resource == resource; }); }
void VoiceoverManager::CancelQueued(const VoiceoverResource* resource) { std::erase_if(m_Queued, [&](const Shared& each) { return each->Resource == resource; }); }

void VoiceoverManager::Pause()
{
	// Set even when nobody speaks: it also keeps OnFrame from counting down the pending requests.
	m_IsPaused = true;
	if (!m_Current) return;
	if (m_Current->Source) m_Current->Source->Pause();
	m_Current->OnPause(m_Current->Resource);
}

void VoiceoverManager::Resume()
{
	m_IsPaused = false;
	if (!m_Current) return;
	if (m_Current->Source) m_Current->Source->UnPause();
	m_Current->OnResume(m_Current->Resource);
}

void VoiceoverManager::PauseFor(bool isAway)
{
	if (isAway && !m_IsPaused)
	{
		// Marks the pause as the app's own. If somebody had paused before the app went away, its
		// return doesn't resume.
		m_IsPausedByApp = true;
		Pause();
	}
	else if (!isAway && std::exchange(m_IsPausedByApp, false)) Resume();
}

void VoiceoverManager::ClearCached()
{
	// The list is emptied first; a resource gets back into it with its next Play.
	for (VoiceoverResource* used : std::exchange(m_Used, {})) if (used) used->Reset();
	// Whatever was in its disable time may be said again at once.
	m_DisabledUntil.clear();
}

void VoiceoverManager::ClearSpecificVOFromCache(VoiceoverResource* resource)
{
	if (resource && std::erase(m_Used, resource)) resource->Reset();
	m_DisabledUntil.erase(resource);
}

void VoiceoverManager::UnloadAllVoiceovers(bool unloadUnusedAssets)
{
	ClearDelayed();
	ClearQueued();
	// Dropped without OnEnd or VoiceoverEnded, unlike in Stop.
	const Shared current = std::exchange(m_Current, nullptr);
	if (current && current->Source) current->Source->SetClip(nullptr); // or the clip would stay
	ClearCached();
	// Comes last, when the source and the resources reset above have let go of their clips.
	if (unloadUnusedAssets) Resources::ReleaseUnused();
}

namespace Initialization
{

class VoiceoversSettings : public Radaz::Initialization::ModuleSettings
{
public:
	bool IsAudioEnabled() const { return _isAudioEnabled; }
	const Voiceovers::AssetBundleSettings& AssetBundleSettings() const { return _assetBundleSettings; }

private:
	// When false, requests still run through and raise their events, but no clip is played.
	bool _isAudioEnabled = true;
	Voiceovers::AssetBundleSettings _assetBundleSettings;

	FIELDS(_isAudioEnabled, _assetBundleSettings)
};
REGISTER(VoiceoversSettings)

class VoiceoversInitializer : public Radaz::Initialization::ModuleInitializer<VoiceoversSettings>
{
protected:
	void InitializeModule() override
	{
		VoiceoverManager::Instance().IsEnabled = GetSettings()->IsAudioEnabled();
		// Looks for the pack again, now in the place that the settings name; Initialize has
		// already looked with the manager's own values.
		VoiceoverManager::Instance().SetVoicePacks(GetSettings()->AssetBundleSettings());
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return !VoiceoverManager::IsInstanceNull(); }

	FIELDS()
};
REGISTER(VoiceoversInitializer)

}

}

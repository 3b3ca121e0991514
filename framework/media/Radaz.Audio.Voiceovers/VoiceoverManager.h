#pragma once
#include "Assets/VoiceoverResource.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/audio/AudioSource.h>
#include <engine/bundles/Bundle.h>
#include <map>

namespace Radaz::Audio::Voiceovers
{

using Assets::VoiceoverResource;

struct VoiceoverCallbacks
{
	Callback<VoiceoverResource*> OnStart, OnEnd, OnPause, OnResume, OnInterrupt, OnIgnore;
};

// Where the languages' voice packs lie: "Bundles/Android/voiceovers.fr", among the app's files or among those that it has fetched.
struct AssetBundleSettings
{
	std::string _baseFileName = "voiceovers", _fileExtension, _relativePath = "Bundles/";

	FIELDS(_baseFileName, _fileExtension, _relativePath)
};

// One request to say something.
struct ManagedVoiceover
{
	Ref<VoiceoverResource> Resource;
	Ref<AudioSource> Source;
	std::string LocaleOverride;
	std::string ClipName; // of the line that is said, or the first one to be
	Event<VoiceoverResource*> OnStart, OnEnd, OnPause, OnResume, OnInterrupt, OnIgnore;

	int Turn = 0;        // which of its lines comes next
	double TimeLeft = 0; // until it may begin, then of the line that is being said
};

// Who may speak, and when. One voice is heard at a time:
//
//     VoiceoverManager::Instance().Play(m_Greeting, {.OnEnd{this, &Menu::OnGreeted}});
//
// What is asked for while somebody speaks waits if it is queueable, interrupts if it is forced or has a higher priority,
// and is ignored otherwise. However it goes, its end is told: whoever waits for a line always goes on. With voices
// switched off (IsEnabled) lines pass in silence.
//
// Lines that came later than the app lie in a bundle for each language. That of the player's language is open, so they are
// found like all others.
class VoiceoverManager : public Patterns::Singleton::SingletonComponent<VoiceoverManager>
{
public:
	Event<> OnQueueEmpty; // the last of those that had to wait is over
	Event<const ManagedVoiceover&> VoiceoverStarted, VoiceoverEnded, VoiceoverIgnored;
	bool IsEnabled = true;

	// On the narrator's source unless one is given, and in the player's language unless another one is.
	void Play(VoiceoverResource* resource, const VoiceoverCallbacks& callbacks = {}, AudioSource* source = nullptr, std::string localeOverride = {});
	void Stop();                                  // what is said, and all that waits; VoiceoverEnded tells of it, and OnEnd of a collection
	void Stop(const VoiceoverResource* resource);  // the same of this one alone
	void StopCurrent();
	void Cancel(const VoiceoverResource* resource); // before it has begun
	void CancelDelayed(const VoiceoverResource* resource);
	void CancelQueued(const VoiceoverResource* resource);
	void ClearDelayed() { m_Pending.clear(); }     // what hasn't had its turn yet, and tells nobody
	void ClearQueued() { m_Queued.clear(); }       // what waits for the end of another line

	// For those who haven't asked for a line themselves. When it is neither said nor waits, they are told of its end at once.
	void AddCallback(const std::string& clipName, const VoiceoverCallbacks& callbacks);
	void RemoveCallback(const std::string& clipName, const VoiceoverCallbacks& callbacks);
	void ClearCallbacks(const VoiceoverResource* resource); // nobody hears any more of it, or of the lines of a collection, but that it is ignored

	void Pause();
	void Resume();
	bool IsPaused() const { return m_IsPaused; }
	bool IsPlaying() const { return m_Current && m_Current->Source && m_Current->Source->IsPlaying(); }
	void SetVoicePacks(AssetBundleSettings place);
	void ClearCached();                           // forgets what was said: collections begin anew, as with each new scene
	void ClearSpecificVOFromCache(VoiceoverResource* resource); // the same of this one alone
	void UnloadAllVoiceovers(bool unloadUnusedAssets);          // stops and forgets everything, and tells nobody

protected:
	void Initialize() override;
	void OnFrame() override;
	void OnAppFocus(bool hasFocus) override { PauseFor(!hasFocus); }
	void OnAppPause(bool isPaused) override { PauseFor(isPaused); }

private:
	using Shared = std::shared_ptr<ManagedVoiceover>; // callbacks may stop what they are told about

	void PauseFor(bool isAway);
	void LookForNewScenes();
	void OpenVoicePack();
	ManagedVoiceover* Find(const std::string& clipName) const;
	void Decide(const Shared& voiceover);
	void Start(const Shared& voiceover);
	void GoOn();
	void ReportStart(ManagedVoiceover& voiceover);
	bool SayNextLine(ManagedVoiceover& voiceover) const;
	void Ignore(const Shared& voiceover);
	void StopSilently();
	void EndCurrent();
	void StartNextInQueue();

	std::vector<Shared> m_Pending, m_Queued;
	Shared m_Current;
	std::map<const VoiceoverResource*, double> m_DisabledUntil;
	std::vector<Ref<VoiceoverResource>> m_Used;
	AssetBundleSettings m_VoicePacks;
	Ref<Bundle> m_VoicePack;
	std::filesystem::path m_VoicePackFile;
	double m_AudioTime = 0, m_Time = 0; // the second one stands still in pauses
	double m_HoldUntil = 0;
	std::vector<Scene*> m_Scenes; // those of the last frame, only to be compared
	bool m_HasQueued = false, m_IsPaused = false, m_IsPausedByApp = false;

	FIELDS()
};

}

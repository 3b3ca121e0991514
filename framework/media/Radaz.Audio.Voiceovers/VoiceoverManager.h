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

// One request to say something.
struct ManagedVoiceover
{
	Ref<VoiceoverResource> Resource;
	VoiceoverCallbacks Callbacks;
	Ref<AudioSource> Source;
	std::string LocaleOverride;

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
// Lines that came later than the app lie in a bundle for each language, "Bundles/Android/voiceovers.fr". That of the
// player's language is open, so they are found like all others.
class VoiceoverManager : public Patterns::Singleton::SingletonComponent<VoiceoverManager>
{
public:
	Event<> OnQueueEmpty; // the last of those that had to wait is over
	Event<const ManagedVoiceover&> VoiceoverStarted, VoiceoverEnded, VoiceoverIgnored;
	bool IsEnabled = true;

	// On the narrator's source unless one is given, and in the player's language unless another one is.
	void Play(VoiceoverResource* resource, VoiceoverCallbacks callbacks = {}, AudioSource* source = nullptr, std::string localeOverride = {});
	void Stop();                                  // what is said, and all that waits; only VoiceoverEnded tells of it
	void StopCurrent();
	void Cancel(const VoiceoverResource* resource); // before it has begun
	void Pause();
	void Resume();
	bool IsPaused() const { return m_IsPaused; }
	bool IsPlaying() const { return m_Current && m_Current->Source && m_Current->Source->IsPlaying(); }
	void ClearCached();                           // forgets what was said: collections begin anew, as with each new scene

protected:
	void Initialize() override;
	void OnFrame() override;
	void OnAppFocus(bool hasFocus) override { PauseFor(!hasFocus); }
	void OnAppPause(bool isPaused) override { PauseFor(isPaused); }

private:
	using Shared = std::shared_ptr<ManagedVoiceover>; // callbacks may stop what they are told about

	void PauseFor(bool isAway);
	void OpenVoicePack();
	void Decide(const Shared& voiceover);
	void Start(const Shared& voiceover);
	bool SayNextLine(ManagedVoiceover& voiceover) const;
	void Ignore(const Shared& voiceover);
	void EndCurrent();
	void StartNextInQueue();

	std::vector<Shared> m_Pending, m_Queued;
	Shared m_Current;
	std::map<const VoiceoverResource*, double> m_DisabledUntil;
	std::vector<Ref<VoiceoverResource>> m_Used;
	Ref<Bundle> m_VoicePack;
	std::filesystem::path m_VoicePackFile;
	double m_AudioTime = 0, m_Time = 0; // the second one stands still in pauses
	double m_HoldUntil = 0, m_SceneTime = 0;
	bool m_HasQueued = false, m_IsPaused = false, m_IsPausedByApp = false;

	FIELDS()
};

}

#pragma once
#include "Output/AudioDeviceTarget.h"
#include "Output/VideoTarget.h"
#include <Radaz.Downloads/Requests/ContentProvider.h>
#include <engine/video/VideoPlayer.h>

namespace Radaz::Videos
{

using Assets::VideoResource;

// What a caller wants to hear of a film that others play for it.
struct VideoPlayerCallbacks
{
	Callback<VideoResource*> PrepareCompleted, PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived, SeekCompleted, FrameDropped;
	Callback<VideoResource*, int> FrameReady;
};

// What a player still has to do, once its film is there.
enum class VideoPlayerState { Idle, Prepare, Play };

// Shows a film on the VideoTarget of its object. Its sound comes from AudioManager's video source, unless it has one of its
// own or an AudioDeviceTarget. It waits while the app is in the background, and counts how often a film has been seen.
class RadazVideoPlayer : public Component
{
public:
	Event<VideoResource*> PrepareCompleted; // the next Play begins at once
	Event<VideoResource*> PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived, SeekCompleted, FrameDropped;
	Event<VideoResource*, int> FrameReady; // and which picture it shows

	void Prepare(VideoResource* resource);
	void Play(VideoResource* resource); // as soon as it is there; one that can't be played raises ErrorReceived
	void Pause() { m_Player->Pause(); }
	void Resume() { m_Player->Play(); }
	void Stop();
	void Skip();

	VideoResource* Resource() const { return m_Resource; }
	bool IsFetching() const { return !m_Fetched.empty(); } // from the web
	bool VideoPlaying() const { return m_Player->IsPlaying(); }
	bool IsPaused() const { return m_Player->IsPaused(); }
	float NormalizedTime() const; // 0 to 1
	void SetNormalizedTime(float ratio);

	// Opens the view that plays it.
	static void TriggerVideoView(VideoResource* resource, VideoPlayerCallbacks callbacks);

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnFrame() override;
	void OnAppFocus(bool hasFocus) override;

private:
	void Fetch();
	void OnFetched(const std::string& url);
	bool HasFilm(); // or tells that there is none
	void Begin();
	void OnStarted();
	void OnEnded();
	void OnFrameReady(int picture);

	Ref<AudioSource> _audioSource;
	float _volume = 1;

	Ref<VideoPlayer> m_Player;
	Ref<Output::VideoTarget> m_Target;
	Ref<Output::AudioDeviceTarget> m_Device;
	Ref<VideoResource> m_Resource;
	Downloads::Requests::ContentProvider m_Web;
	std::string m_Fetched; // the address of the film that is on its way
	VideoPlayerState m_State = VideoPlayerState::Idle;
	bool m_IsPausedByApp = false;

	FIELDS(_audioSource, _volume)
};

}

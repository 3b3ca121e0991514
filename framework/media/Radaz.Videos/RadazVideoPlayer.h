#pragma once
#include "Output/VideoTarget.h"
#include <engine/video/VideoPlayer.h>

namespace Radaz::Videos
{

using Assets::VideoResource;

// What a caller wants to hear of a film that others play for it.
struct VideoPlayerCallbacks
{
	Callback<VideoResource*> PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived, SeekCompleted, FrameDropped;
	Callback<VideoResource*, int> FrameReady;
};

// Shows a film on the VideoTarget of its object. Its sound comes from AudioManager's video source, unless it has one of its
// own. It waits while the app is in the background, and counts how often a film has been seen.
class RadazVideoPlayer : public Component
{
public:
	Event<VideoResource*> PrepareCompleted; // the next Play begins at once
	Event<VideoResource*> PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived, SeekCompleted, FrameDropped;
	Event<VideoResource*, int> FrameReady; // and which picture it shows

	void Prepare(VideoResource* resource);
	void Play(VideoResource* resource); // one that can't be played raises ErrorReceived
	void Pause() { m_Player->Pause(); }
	void Resume() { m_Player->Play(); }
	void Stop();
	void Skip();

	VideoResource* Resource() const { return m_Resource; }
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
	void OnStarted();
	void OnEnded();
	void OnFrameReady(int picture);

	Ref<AudioSource> _audioSource;
	float _volume = 1;

	Ref<VideoPlayer> m_Player;
	Ref<Output::VideoTarget> m_Target;
	Ref<VideoResource> m_Resource;
	bool m_IsPreparing = false, m_IsPausedByApp = false;

	FIELDS(_audioSource, _volume)
};

}

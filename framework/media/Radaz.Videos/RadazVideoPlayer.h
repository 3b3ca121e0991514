#pragma once
#include "Assets/VideoResource.h"
#include <engine/drawing/MeshRenderer.h>
#include <engine/video/VideoPlayer.h>

namespace Radaz::Videos
{

using Assets::VideoResource;

// What a caller wants to hear of a film that others play for it.
struct VideoPlayerCallbacks
{
	Callback<VideoResource*> PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived;
};

// Shows a film on a mesh of its object, fitted into a place of the given size. Its sound is that of AudioManager's video
// source. It waits while the app is in the background, and counts how often a film has been seen.
class RadazVideoPlayer : public Component
{
public:
	Event<VideoResource*> PrepareCompleted; // the next Play begins at once
	Event<VideoResource*> PlaybackStarted, PlaybackCompleted, PlaybackLooped, PlaybackSkipped, ErrorReceived;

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

	glm::vec2 m_Size{768, 1366};

	Ref<VideoPlayer> m_Player;
	Ref<MeshRenderer> m_Screen;
	Ref<VideoResource> m_Resource;
	bool m_IsPreparing = false, m_IsPausedByApp = false;

	FIELDS(m_Size)
};

}

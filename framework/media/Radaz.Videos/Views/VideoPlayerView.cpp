/*
 * Connects the player, its controls and the caller's callbacks, and closes the screen when the
 * film is over. OnViewLoaded wires the events and reads the parameters; OnViewOpened starts Play,
 * which prepares the film and goes on in OnPrepared. Completed, skipped and failed films all end
 * in Close. Skip, pause and resume go from the controls straight to the player, whereas drags pass
 * through this view, which has to remember whether the film was paused.
 */
#include "VideoPlayerView.h"
#include "VideoPlayerViewTelemetry.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/device/Device.h>

namespace Radaz::Videos::Views
{

REGISTER(VideoPlayerView)

void VideoPlayerView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	m_Player->PlaybackStarted.Add(this, &VideoPlayerView::OnStarted); // before the caller's: this view goes, then others take over
	m_Player->PlaybackCompleted.Add(this, &VideoPlayerView::OnCompleted);
	m_Player->PlaybackSkipped.Add(this, &VideoPlayerView::OnSkipped);
	m_Player->ErrorReceived.Add(this, &VideoPlayerView::OnError);
	m_Controls->SkipAction.Add(m_Player.Get(), &RadazVideoPlayer::Skip);
	m_Controls->PauseAction.Add(m_Player.Get(), &RadazVideoPlayer::Pause);
	m_Controls->ResumeAction.Add(m_Player.Get(), &RadazVideoPlayer::Resume);
	m_Controls->DragStarted.Add(this, &VideoPlayerView::OnDragStarted);
	m_Controls->DragEnded.Add(this, &VideoPlayerView::OnDragEnded);

	const auto callbacks = GetParameter<VideoPlayerCallbacks>("CALLBACKS");
	m_Player->PrepareCompleted.Add(callbacks.PrepareCompleted);
	m_Player->PlaybackStarted.Add(callbacks.PlaybackStarted);
	m_Player->PlaybackCompleted.Add(callbacks.PlaybackCompleted);
	m_Player->PlaybackLooped.Add(callbacks.PlaybackLooped);
	m_Player->PlaybackSkipped.Add(callbacks.PlaybackSkipped);
	m_Player->ErrorReceived.Add(callbacks.ErrorReceived);
	m_Player->SeekCompleted.Add(callbacks.SeekCompleted);
	m_Player->FrameDropped.Add(callbacks.FrameDropped);
	m_Player->FrameReady.Add(callbacks.FrameReady);
	m_Resource = GetParameter<Ref<VideoResource>>("RESOURCE");
	// Set already here, so that the background has the film's colour before Play is called.
	if (m_Resource) m_Background->OwnMaterial()->SetColor(m_Resource->BackgroundColor());
	Flow::FlowManager::Instance().BackButtonReleased.Add(this, &VideoPlayerView::OnBackButton);
}

// Not earlier: one that can't be played closes the view at once.
void VideoPlayerView::OnViewOpened()
{
	View::OnViewOpened();
	Screen::SleepTimeout() = Screen::NeverSleep;
	// A missing film is passed on too: the player finds no clip, raises ErrorReceived, and OnError
	// closes the view.
	if (_playOnViewLoaded) Play(m_Resource);
}

void VideoPlayerView::Play(VideoResource* resource)
{
	m_Resource = resource;
	if (resource)
	{
		m_Background->OwnMaterial()->SetColor(resource->BackgroundColor());
		m_Controls->Offer(*resource);
	}
	// Removed first so that a second Play before the film is ready leaves one handler; two would
	// start the film twice.
	m_Player->PrepareCompleted.Remove(this, &VideoPlayerView::OnPrepared);
	m_Player->PrepareCompleted.Add(this, &VideoPlayerView::OnPrepared);
	m_Player->Prepare(resource);
}

void VideoPlayerView::OnPrepared(VideoResource* resource)
{
	// Serves one Play only. If it stayed, a later Prepare by somebody else would start the film as
	// well.
	m_Player->PrepareCompleted.Remove(this, &VideoPlayerView::OnPrepared);
	m_Player->Play(resource);
}

// Goes the way of the skip button, so the caller hears PlaybackSkipped. While the film is being
// fetched this works even if it offers no skipping.
void VideoPlayerView::OnBackButton() { if (m_Player->IsFetching() || m_Controls->IsSkipButtonEnabled()) m_Controls->SkipVideo(); }

// Gives back what OnViewOpened took; otherwise the screen would stay lit after the film.
void VideoPlayerView::OnDisable() { Screen::SleepTimeout() = Screen::SystemSleep; }
// Runs in every frame, also during a drag; SetSliderRatio itself ignores it then.
void VideoPlayerView::OnFrame() { m_Controls->SetSliderRatio(m_Player->NormalizedTime()); }

void VideoPlayerView::OnStarted(VideoResource* resource) { VideoPlayerViewTelemetry::OnPlaybackStarted(resource->VideoName()); }

void VideoPlayerView::OnCompleted(VideoResource* resource)
{
	if (resource) VideoPlayerViewTelemetry::OnPlaybackCompleted(resource->VideoName());
	Close();
}

void VideoPlayerView::OnSkipped(VideoResource* resource)
{
	if (resource) VideoPlayerViewTelemetry::OnPlaybackSkipped(resource->VideoName());
	Close();
}

void VideoPlayerView::OnError(VideoResource*) { Close(); }
void VideoPlayerView::Close() { Flow::FlowManager::Instance().TriggerAction("CLOSE"); }

void VideoPlayerView::OnDragStarted()
{
	// Read before Pause, which would hide whether the film had been running.
	m_WasPaused = m_Player->IsPaused();
	m_Player->Pause();
}

void VideoPlayerView::OnDragEnded()
{
	// The jump comes before Resume, so the film goes on from the new place. A slider at 0.5 in a
	// film of 60 seconds leads to second 30.
	m_Player->SetNormalizedTime(m_Controls->SliderRatio());
	if (!m_WasPaused) m_Player->Resume();
}

}

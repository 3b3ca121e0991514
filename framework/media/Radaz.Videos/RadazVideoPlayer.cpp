/*
 * Plays one film at a time through the engine's VideoPlayer and passes its events on with the film
 * attached. Prepare and Play name the film and fetch it if need be; m_State holds what is still to
 * be done, and OnFrame does it once m_Fetched is empty. Begin then picks the sound source, hands
 * the film's settings to the player and starts it. From there OnStarted and OnFrameReady feed the
 * VideoTarget, and OnEnded counts the view.
 */
#include "RadazVideoPlayer.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Log.h>
#include <engine/core/SceneObject.h>

namespace Radaz::Videos
{

REGISTER(RadazVideoPlayer)

void RadazVideoPlayer::AddNeeded() { if (!Get<VideoPlayer>()) Add<VideoPlayer>(); }

void RadazVideoPlayer::OnWake()
{
	m_Player = Get<VideoPlayer>();
	m_Device = Get<Output::AudioDeviceTarget>();
	m_Target = Get<Output::VideoTarget>();
	if (!m_Target) m_Target = Add<Output::MeshRendererVideoTarget>();
	m_Player->Started.Add(this, &RadazVideoPlayer::OnStarted);
	m_Player->Ended.Add(this, &RadazVideoPlayer::OnEnded);
	m_Player->FrameReady.Add(this, &RadazVideoPlayer::OnFrameReady);
	m_Player->FrameDropped.Add(this, [this](int) { FrameDropped(m_Resource); });
	m_Player->SeekCompleted.Add(this, [this] { SeekCompleted(m_Resource); });
	// Only the player's own source follows this switch here; the sound of an AudioDeviceTarget is
	// left alone.
	Audio::AudioManager::Instance().OnMusicStatusChanged.Add(this, [this](bool isMuted) { if (_audioSource) _audioSource->SetMuted(isMuted); });
}

// It is told in the next frame at the earliest, for whoever asks listens after this call.
void RadazVideoPlayer::Prepare(VideoResource* resource)
{
	m_Resource = resource;
	Fetch();
	m_State = VideoPlayerState::Prepare;
}

void RadazVideoPlayer::Play(VideoResource* resource)
{
	// Ends the old film and clears m_Fetched, so that a download still under way for it is ignored
	// when it arrives.
	Stop();
	m_Resource = resource;
	Fetch();
	if (IsFetching()) m_State = VideoPlayerState::Play;
	else Begin();
}

void RadazVideoPlayer::OnFrame()
{
	if (m_State == VideoPlayerState::Idle || IsFetching()) return;
	// The state goes back to Idle before anybody is told, because a listener of PrepareCompleted
	// may call Play at once. Resetting it afterwards would wipe out the Play state of a film that
	// has to be fetched.
	if (std::exchange(m_State, VideoPlayerState::Idle) == VideoPlayerState::Play) Begin();
	else if (HasFilm()) PrepareCompleted(m_Resource);
}

bool RadazVideoPlayer::HasFilm()
{
	if (m_Resource && m_Resource->Clip()) return true;
	Log::Warning("there is no film to play", "Videos", this);
	ErrorReceived(m_Resource);
	return false;
}

// A film that is on the device is read when it is named.
void RadazVideoPlayer::Fetch()
{
	m_Fetched = m_Resource && m_Resource->IsToBeFetched() ? m_Resource->Url() : "";
	// The callback keeps its own copy of the address, as m_Fetched may name another film by the
	// time it runs.
	if (IsFetching()) m_Web.Download(m_Fetched, {this, [this, url = m_Fetched] { OnFetched(url); }});
}

void RadazVideoPlayer::OnFetched(const std::string& url)
{
	if (url != m_Fetched) return; // another one is wanted by now
	// Cleared also when no file has come, so that OnFrame stops waiting. HasFilm then raises
	// ErrorReceived if there is still no clip.
	m_Fetched.clear();
	if (const std::string file = m_Web.LocalPath(url); m_Resource && !file.empty()) m_Resource->SetFetchedFile(file);
}

void RadazVideoPlayer::Begin()
{
	if (!HasFilm()) return;
	VideoResource* resource = m_Resource;
	const Assets::VideoAudioTrackData* track = resource->AudioTrack();
	// An AudioDeviceTarget goes before the player's own source, and that one before the shared
	// source of AudioManager.
	AudioSource& source = m_Device ? m_Device->Source() : _audioSource ? *_audioSource : Audio::AudioManager::Instance().VideoAudioSource();
	// Both volumes multiply: a track at 0.5 on a player at 0.8 sounds at 0.4. With a device its
	// volume replaces the player's.
	source.SetVolume((track ? track->_volume : 1) * (m_Device ? m_Device->Volume() : _volume));
	source.SetMuted(!m_Device && Audio::AudioManager::Instance().IsMusicMuted());
	m_Player->SetSource(&source);
	m_Player->SetClip(resource->Clip());
	m_Player->SetSound(track ? track->_sound.Get() : resource->AudioClip());
	m_Player->IsLooping = resource->IsLooping();
	m_Player->Speed = resource->PlaybackSpeed();
	m_Player->FollowsGameTime = resource->TimeUpdateMode() == Assets::VideoTimeUpdateMode::GameTime;
	m_Player->Play();
	if (resource->StartTime() > 0) m_Player->SetPosition(resource->StartTime());
}

void RadazVideoPlayer::Stop()
{
	m_State = VideoPlayerState::Idle;
	m_Fetched.clear();
	m_Player->Stop();
	m_Target->Hide();
}

void RadazVideoPlayer::Skip()
{
	Stop();
	PlaybackSkipped(m_Resource);
}

void RadazVideoPlayer::OnStarted()
{
	m_Target->Show(*m_Player->CurrentTexture(), m_Resource->AspectRatio());
	PlaybackStarted(m_Resource);
}

void RadazVideoPlayer::OnFrameReady(int picture)
{
	m_Target->Refresh(*m_Player->CurrentTexture());
	FrameReady(m_Resource, picture);
}

void RadazVideoPlayer::OnEnded()
{
	// Counted before the listeners hear of it, so they see the new number. Each round of a looping
	// film that ends here counts as a view.
	if (m_Resource) m_Resource->SetViewCount(m_Resource->ViewCount() + 1);
	(m_Player->IsLooping ? PlaybackLooped : PlaybackCompleted)(m_Resource);
}

float RadazVideoPlayer::NormalizedTime() const
{
	// 15 seconds into a film of 60 give 0.25; without a clip it is 0.
	return m_Player->Clip() ? std::clamp(float(m_Player->Position() / m_Player->Clip()->Length()), 0.f, 1.f) : 0;
}

void RadazVideoPlayer::SetNormalizedTime(float ratio)
{
	if (const VideoClip* film = m_Player->Clip()) m_Player->SetPosition(std::clamp(ratio, 0.f, 1.f) * film->Length());
}

void RadazVideoPlayer::OnAppFocus(bool hasFocus)
{
	// Only a film that was running is marked, so one that was already paused stays paused when the
	// app comes back.
	if (!hasFocus && VideoPlaying())
	{
		m_IsPausedByApp = true;
		Pause();
	}
	else if (hasFocus && std::exchange(m_IsPausedByApp, false)) Resume();
}

void RadazVideoPlayer::TriggerVideoView(VideoResource* resource, VideoPlayerCallbacks callbacks)
{
	Flow::FlowManager::Instance().TriggerAction("PLAY_VIDEO", Parameters::Make({{"CALLBACKS", std::move(callbacks)}, {"RESOURCE", Ref(resource)}}), {}, Scenes::Mode::Additive);
}

}

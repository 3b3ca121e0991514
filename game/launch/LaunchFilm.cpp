/*
 * Waits until the start screen has gone, plays the film, lets a button jump ahead, and reports the
 * end as skipped or completed before the flow moves on.
 */
#include "LaunchFilm.h"
#include "StartScreen.h"
#include <Radaz.Videos/Views/VideoPlayerViewTelemetry.h>
#include <engine/core/Scenes.h>

namespace RadazTrovapark::Launch
{

REGISTER(LaunchFilm)

using Radaz::Videos::Views::VideoPlayerViewTelemetry;

void LaunchFilm::LoadVideoResource()
{
	m_Film->Stopped.Add(this, &LaunchFilm::OnEnded);
	m_Skip->ButtonDownResponse.Add(this, &LaunchFilm::Skip);
	StartRoutine(Play());
}

// The first one begins with the picture in which the start screen ends.
Routine LaunchFilm::Play()
{
	while (Scenes::FindOne<StartScreen>()) co_await NextFrame();
	m_Film->Play();
	VideoPlayerViewTelemetry::OnPlaybackStarted(m_FilmName);
}

void LaunchFilm::Skip()
{
	// Taps before playback or past m_SkipTo are ignored, so a tap never throws the film back: with
	// m_SkipTo at 8, one at 9 seconds does nothing.
	if (!m_Film->IsPlaying() || m_Film->Time() >= m_SkipTo) return;
	m_Film->SetTime(m_SkipTo);
	m_IsSkipped = true;
}

void LaunchFilm::OnEnded()
{
	(m_IsSkipped ? VideoPlayerViewTelemetry::OnPlaybackSkipped : VideoPlayerViewTelemetry::OnPlaybackCompleted)(m_FilmName);
	TriggerFlowActionOnClosed();
}

}

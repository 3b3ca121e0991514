/*
 * Loads a film by its address, has it played in a view of its own and then triggers the next flow
 * action. A missing address, a failed load and a playback error lead to that action as well, so
 * the flow doesn't get stuck. If the end is reported while this view isn't Opened, m_IsOver keeps
 * it until OnFocusGain.
 */
#include "VideoView.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Log.h>

namespace Radaz::Videos::Views
{

REGISTER(VideoView)

void VideoView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	m_FlowActionOnClosed = GetParameter<std::string>("FLOW_ACTION_ON_CLOSED");
	m_ResourceReference = GetParameter<std::string>("VIDEO_RESOURCE_REFERENCE");
}

void VideoView::OnViewOpened()
{
	View::OnViewOpened();
	LoadVideoResource();
}

void VideoView::LoadVideoResource()
{
	if (m_ResourceReference.empty()) return TriggerFlowActionOnClosed();
	m_Loading = Addresses::Load<VideoResource>(m_ResourceReference);
	m_Loading.WhenDone({this, &VideoView::OnVideoLoaded});
}

void VideoView::OnVideoLoaded()
{
	VideoResource* resource = m_Loading.Result();
	if (!resource) return TriggerFlowActionOnClosed();
	// An error is handled like a completed film.
	RadazVideoPlayer::TriggerVideoView(resource, {.PlaybackCompleted{this, &VideoView::OnVideoCompleted},
		.PlaybackSkipped{this, &VideoView::OnVideoSkipped}, .ErrorReceived{this, &VideoView::OnVideoCompleted}});
}

// The player has most often closed by now.
void VideoView::OnVideoOver()
{
	if (State() == Flow::ViewStateId::Opened) TriggerFlowActionOnClosed();
	else m_IsOver = true;
}

void VideoView::OnFocusGain()
{
	View::OnFocusGain();
	// The exchange clears the mark, so that a later return of the focus doesn't trigger the action
	// again.
	if (std::exchange(m_IsOver, false)) TriggerFlowActionOnClosed();
}

void VideoView::TriggerFlowActionOnClosed()
{
	if (m_FlowActionOnClosed.empty()) return Log::Warning("Flow action key is null or empty.", "Videos", this);
	// A copy, because removing the keys from the shared parameters would change this view's own.
	const auto forNext = std::make_shared<Engine::Parameters>(*Parameters);
	// Left in, the address and action of this film would reach the next view, and another
	// VideoView would take them for its own.
	for (const char* own : {"FLOW_ACTION_ON_CLOSED", "VIDEO_RESOURCE_REFERENCE", "FROM", "ACTION"}) forNext->Remove(own);
	Flow::FlowManager::Instance().TriggerAction(m_FlowActionOnClosed, forNext);
}

}

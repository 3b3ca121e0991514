#pragma once
#include "../RadazVideoPlayer.h"
#include <Radaz.Flow/View.h>
#include <engine/bundles/Addresses.h>

namespace Radaz::Videos::Views
{

// A screen that shows a film and then goes on, also when there is none to show. Parameters in the flow document:
// "VIDEO_RESOURCE_REFERENCE", the film's address, and "FLOW_ACTION_ON_CLOSED", the action that follows.
class VideoView : public Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnFocusGain() override;

protected:
	virtual void LoadVideoResource(); // and plays it. Views that play something else derive this, and trigger the action at its end
	virtual void OnVideoCompleted(VideoResource*) { OnVideoOver(); }
	virtual void OnVideoSkipped(VideoResource*) { OnVideoOver(); }
	virtual void TriggerFlowActionOnClosed();

private:
	void OnVideoLoaded();
	void OnVideoOver();

	std::string m_ResourceReference, m_FlowActionOnClosed;
	Loading<VideoResource> m_Loading;
	bool m_IsOver = false; // and the player is still closing

	FIELDS()
};

}

#pragma once
#include "../RadazVideoPlayer.h"
#include "../UI/VideoPlayerControls.h"
#include <Radaz.Flow/View.h>

namespace Radaz::Videos::Views
{

// The screen that plays one film: RadazVideoPlayer::TriggerVideoView opens it. It closes itself when the film is over, has
// been skipped or can't be played, and while a film of the web is on its way the back key closes it. Parameters: "RESOURCE",
// "CALLBACKS".
class VideoPlayerView : public Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void Play(VideoResource* resource);

protected:
	void OnFrame() override;
	void OnDisable() override;

private:
	void OnPrepared(VideoResource* resource);
	void OnBackButton();
	void OnStarted(VideoResource* resource);
	void OnCompleted(VideoResource* resource);
	void OnSkipped(VideoResource* resource);
	void OnError(VideoResource* resource);
	void Close();
	void OnDragStarted();
	void OnDragEnded();

	Ref<RadazVideoPlayer> m_Player;
	Ref<UI::VideoPlayerControls> m_Controls;
	Ref<MeshRenderer> m_Background;
	bool _playOnViewLoaded = true; // off: somebody calls Play
	Ref<VideoResource> m_Resource;
	bool m_WasPaused = false; // when the slider was taken

	FIELDS(m_Player, m_Controls, m_Background, _playOnViewLoaded)
};

}

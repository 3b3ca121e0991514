/*
 * Adds the script command "watch", which builds a VideoResource for the given file and shows it
 * once the FlowManager is no longer busy.
 */
#include "RadazVideoPlayer.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/scripts/Script.h>

namespace Radaz::Videos
{

namespace
{

Routine Watch(Script&, ScriptLine& line)
{
	auto* resource = DataAsset::New<VideoResource>();
	resource->SetUrl(line.Text("a film's file"));
	// All four are asked for, but Offers still holds back fullscreen and skip until IsSkippable.
	resource->SetUIControlsMask(VideoResource::FullscreenButton | VideoResource::SkipButton | VideoResource::PauseButton | VideoResource::Slider);
	while (Flow::FlowManager::Instance().IsBusy()) co_await NextFrame();
	RadazVideoPlayer::TriggerVideoView(resource, {});
}
const ScriptCommand s_Watch("watch", "watch FILE.ogv: shows a film as the app does, with all buttons that one may offer", &Watch);

}

}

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
	while (Flow::FlowManager::Instance().IsBusy()) co_await NextFrame();
	RadazVideoPlayer::TriggerVideoView(resource, {});
}
const ScriptCommand s_Watch("watch", "watch FILE.ogv: shows a film as the app does", &Watch);

}

}

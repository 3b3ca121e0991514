#include "RadazVideoPlayer.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/scripts/Script.h>

namespace Radaz::Videos
{

namespace
{

Routine Watch(Script&, ScriptLine& line)
{
	const std::filesystem::path file = line.Text("a film's file");
	auto film = std::make_unique<VideoClip>(file);
	film->SetName(file.stem());
	auto* resource = DataAsset::New<VideoResource>();
	resource->SetClip(Resources::Add(std::move(film)));
	while (Flow::FlowManager::Instance().IsBusy()) co_await NextFrame();
	RadazVideoPlayer::TriggerVideoView(resource, {});
}
const ScriptCommand s_Watch("watch", "watch FILE.ogv: shows a film as the app does", &Watch);

}

}

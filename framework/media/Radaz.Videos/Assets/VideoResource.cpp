#include "VideoResource.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>

namespace Radaz::Videos::Assets
{

REGISTER(VideoResource)

glm::vec2 ScaledSize(VideoAspectRatio aspectRatio, glm::vec2 picture, glm::vec2 place)
{
	if (picture.x <= 0 || picture.y <= 0 || aspectRatio == VideoAspectRatio::Stretch) return place;
	const glm::vec2 scale = place / picture;
	switch (aspectRatio)
	{
	case VideoAspectRatio::FitVertically: return picture * scale.y;
	case VideoAspectRatio::FitHorizontally: return picture * scale.x;
	case VideoAspectRatio::FitInside: return picture * std::min(scale.x, scale.y);
	case VideoAspectRatio::FitOutside: return picture * std::max(scale.x, scale.y);
	default: return picture;
	}
}

void VideoResource::SetUrl(const std::string& url)
{
	_clip = nullptr;
	const std::filesystem::path file = url.starts_with("file://") ? url.substr(7) : url;
	try
	{
		auto film = std::make_unique<VideoClip>(file);
		film->SetName(file.stem());
		_clip = Resources::Add(std::move(film));
	}
	catch (const std::exception& error) { Log::Warning(error.what(), "Videos", this); }
}

const VideoAudioTrackData* VideoResource::AudioTrack() const
{
	for (const std::string& id : Audio::AudioManager::GetFallbackLocaleIdentifiers())
		for (const VideoAudioTrackData& track : _audioTracks)
			if (track._language == id) return &track;
	return nullptr;
}

bool VideoResource::Offers(Controls control) const
{
	return (_uiControlsMask & control) && (control == PauseButton || control == Slider || IsSkippable());
}

int VideoResource::ViewCount() const { return Preferences::GetInt(VideoName() + "_ViewCount", 0); }

void VideoResource::SetViewCount(int count) const
{
	Preferences::SetInt(VideoName() + "_ViewCount", count);
	Preferences::Save();
}

}

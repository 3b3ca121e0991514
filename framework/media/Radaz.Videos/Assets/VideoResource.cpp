/*
 * Works out the size of a film's picture and what a VideoResource has to look up: its file, its
 * sound by language, its controls and its views. SetUrl turns a file on the device into a clip at
 * once, while an https address leaves the clip empty until SetFetchedFile gets the file. Views are
 * kept in Preferences under the film's name and decide whether it may be skipped.
 */
#include "VideoResource.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/files/Unicode.h>
#include <ranges>

namespace Radaz::Videos::Assets
{

REGISTER(VideoResource)

glm::vec2 ScaledSize(VideoAspectRatio aspectRatio, glm::vec2 picture, glm::vec2 place)
{
	// Sizes of 0 end here, before the division by them.
	if (picture.x <= 0 || picture.y <= 0 || aspectRatio == VideoAspectRatio::Stretch) return place;
	// A picture of 400 by 200 on a place of 200 by 200 has the scales 0.5 and 1, so FitInside
	// gives 200 by 100 and FitOutside 400 by 200.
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
	_source = VideoSource::Url;
	_url = url;
	_clip = nullptr;
	if (!IsOnWeb()) SetFetchedFile(url.starts_with("file://") ? url.substr(7) : url);
}

void VideoResource::SetFetchedFile(const std::filesystem::path& file)
{
	try
	{
		auto film = std::make_unique<VideoClip>(file);
		film->SetName(file.stem());
		_clip = Resources::Add(std::move(film));
	}
	catch (const std::exception& error) { Log::Warning(error.what(), "Videos", this); }
}

// The order of the fallback locales comes first: a track for an earlier locale wins over one for a
// later locale, wherever they stand in _audioTracks.
const VideoAudioTrackData* VideoResource::AudioTrack() const
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	if (!localization || !localization->Locale()) return nullptr;
	for (const auto& locale : localization->GetFallbacks(*localization->Locale()))
		for (const std::string& code : {locale.ID(), locale.Language().Alpha3B, locale.Language().Alpha3T})
			for (const VideoAudioTrackData& track : _audioTracks | std::views::reverse) // of several in one language the last counts
				if (!code.empty() && IsSameInAnyCase(track._language, code)) return &track;
	return nullptr;
}

bool VideoResource::Offers(Controls control) const
{
	// Pause button and slider need only their bit in the mask; the other two also wait for enough
	// views.
	return (_uiControlsMask & control) && (control == PauseButton || control == Slider || IsSkippable());
}

int VideoResource::ViewCount() const { return Preferences::GetInt(VideoName() + "_ViewCount", 0); }

void VideoResource::SetViewCount(int count) const
{
	Preferences::SetInt(VideoName() + "_ViewCount", count);
	Preferences::Save();
}

}

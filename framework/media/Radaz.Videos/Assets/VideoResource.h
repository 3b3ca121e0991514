#pragma once
#include <engine/core/Class.h>
#include <engine/core/Resources.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/Sprite.h>
#include <engine/video/VideoClip.h>

namespace Radaz::Videos::Assets
{

enum class VideoSource { Clip, Url };
enum class VideoTimeUpdateMode { DSPTime, GameTime, UnscaledGameTime }; // game time: it slows down and stops with the game
enum class VideoAspectRatio { NoScaling, FitVertically, FitHorizontally, FitInside, FitOutside, Stretch };

// The size at which a picture is shown on a place of that size.
glm::vec2 ScaledSize(VideoAspectRatio aspectRatio, glm::vec2 picture, glm::vec2 place);

// A film's sound for those who understand this language.
struct VideoAudioTrackData
{
	std::string _language; // "fr", "pt-BR", "fre"; in any case
	Ref<AudioClip> _sound;
	float _volume = 1;

	FIELDS(_language, _sound, _volume)
};

// A film and how it is shown. The app ships none; assets/data/Videos/Trailer.xml would be one:
//
//     <VideoResource _clip="Videos/trailer" _uiControlsMask="15">
//         <_audioTracks><track _language="fr" _sound="Audio/VO/fr/trailer"/></_audioTracks>     for all others its own sound
//     </VideoResource>
class VideoResource : public DataAsset
{
public:
	enum Controls { FullscreenButton = 1, SkipButton = 2, PauseButton = 4, Slider = 8 }; // the first is a tap anywhere

	virtual VideoClip* Clip() const { return _clip; } // none when there is no such film
	void SetClip(VideoClip* clip) { _clip = clip; }
	void SetUrl(const std::string& url);      // a downloaded film: a file's path, or file://
	const VideoAudioTrackData* AudioTrack() const; // in the player's language; none: the film's own sound
	float PlaybackSpeed() const { return _playbackSpeed; }
	VideoTimeUpdateMode TimeUpdateMode() const { return _timeUpdateMode; }
	double StartTime() const { return _startTime; }
	const std::string& VideoName() const { return Clip() ? Clip()->Name() : Name(); }
	VideoAspectRatio AspectRatio() const { return _aspectRatio; }
	bool IsLooping() const { return _isLooping; }
	void SetIsLooping(bool isLooping) { _isLooping = isLooping; }
	Color BackgroundColor() const { return _backgroundColor; }
	float UIControlsHideDelay() const { return _uiControlsHideDelay; }
	float UIControlsShowDelay() const { return _uiControlsShowDelay; }
	const std::string& SkipButtonSprite() const { return _skipButtonSprite; }
	const std::string& PauseButtonSprite() const { return _pauseButtonSprite; }
	const std::string& PlayButtonSprite() const { return _playButtonSprite; }
	Sprite* SliderHandleSprite() const { return _sliderHandleSprite; } // none of these: as it is drawn
	Sprite* SliderBackgroundSprite() const { return _sliderBackgroundSprite; }
	Sprite* SliderFillSprite() const { return _sliderFillSprite; }
	bool IsUIVisibleOnPlaybackStart() const { return _isUIVisibleOnPlaybackStart; }
	void SetUIControlsMask(int controls) { _uiControlsMask = controls; }
	bool Offers(Controls control) const; // skipping only after it has been seen to its end

	int ViewCount() const;                // how often it has been, also in earlier runs of the app
	void SetViewCount(int count) const;
	bool IsSkippable() const { return ViewCount() >= _viewsBeforeSkipEnabled; }

protected:
	void OnWake() override { if (_source == VideoSource::Url) SetUrl(_url); }

private:
	VideoSource _source = VideoSource::Clip;
	Ref<VideoClip> _clip;
	std::string _url; // as for SetUrl
	std::vector<VideoAudioTrackData> _audioTracks;
	float _playbackSpeed = 1;
	VideoTimeUpdateMode _timeUpdateMode = VideoTimeUpdateMode::DSPTime;
	VideoAspectRatio _aspectRatio = VideoAspectRatio::FitInside;
	bool _isLooping = false;
	double _startTime = 0; // in seconds
	Color _backgroundColor{0, 0, 0, 1};
	int _uiControlsMask = FullscreenButton | SkipButton;
	float _uiControlsHideDelay = 3; // seconds; 0: they stay
	bool _isUIVisibleOnPlaybackStart = false;
	float _uiControlsShowDelay = 3; // seconds from there
	std::string _skipButtonSprite = "next", _pauseButtonSprite = "pause", _playButtonSprite = "play"; // icons of the interface
	Ref<Sprite> _sliderHandleSprite, _sliderBackgroundSprite, _sliderFillSprite;
	int _viewsBeforeSkipEnabled = 1;

	FIELDS(_source, _clip, _url, _audioTracks, _playbackSpeed, _timeUpdateMode, _aspectRatio, _isLooping, _startTime, _backgroundColor, _uiControlsMask, _uiControlsHideDelay,
		_isUIVisibleOnPlaybackStart, _uiControlsShowDelay, _skipButtonSprite, _pauseButtonSprite, _playButtonSprite, _sliderHandleSprite, _sliderBackgroundSprite, _sliderFillSprite,
		_viewsBeforeSkipEnabled)
};

}

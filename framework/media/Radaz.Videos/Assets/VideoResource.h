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
//
// With _source="Url" it comes from _url: a file on the device, or https. That one is fetched when it is first prepared or
// played, and stays on the device.
class VideoResource : public DataAsset
{
public:
	enum Controls { FullscreenButton = 1, SkipButton = 2, PauseButton = 4, Slider = 8 }; // the first is a tap anywhere

	virtual VideoClip* Clip() const { return _clip; } // none when there is no such film
	void SetClip(VideoClip* clip) { _clip = clip; }
	const std::string& Url() const { return _url; }
	void SetUrl(const std::string& url);      // a file's path, file:// or https://
	bool IsToBeFetched() const { return !_clip && IsOnWeb(); }
	void SetFetchedFile(const std::filesystem::path& file); // that has come from there
	const VideoAudioTrackData* AudioTrack() const; // in the player's language; none: the sound for all
	Engine::AudioClip* AudioClip() const { return _audioClip; } // for all; none: the film's own
	void SetAudioClip(Engine::AudioClip* clip) { _audioClip = clip; }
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
	const std::string& SkipButtonSpriteOnPress() const { return _skipButtonSpriteOnPress; } // as long as it is held; empty: the same
	const std::string& PauseButtonSprite() const { return _pauseButtonSprite; }
	const std::string& PauseButtonSpriteOnPress() const { return _pauseButtonSpriteOnPress; }
	const std::string& PlayButtonSprite() const { return _playButtonSprite; }
	const std::string& PlayButtonSpriteOnPress() const { return _playButtonSpriteOnPress; }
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
	bool IsOnWeb() const { return _url.starts_with("https://"); }

	VideoSource _source = VideoSource::Clip;
	Ref<VideoClip> _clip;
	std::string _url; // as for SetUrl
	Ref<Engine::AudioClip> _audioClip;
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
	std::string _skipButtonSpriteOnPress, _pauseButtonSpriteOnPress, _playButtonSpriteOnPress;
	Ref<Sprite> _sliderHandleSprite, _sliderBackgroundSprite, _sliderFillSprite;
	int _viewsBeforeSkipEnabled = 1;

	FIELDS(_source, _clip, _url, _audioClip, _audioTracks, _playbackSpeed, _timeUpdateMode, _aspectRatio, _isLooping, _startTime, _backgroundColor, _uiControlsMask, _uiControlsHideDelay,
		_isUIVisibleOnPlaybackStart, _uiControlsShowDelay, _skipButtonSprite, _skipButtonSpriteOnPress, _pauseButtonSprite, _pauseButtonSpriteOnPress, _playButtonSprite,
		_playButtonSpriteOnPress, _sliderHandleSprite, _sliderBackgroundSprite, _sliderFillSprite, _viewsBeforeSkipEnabled)
};

}

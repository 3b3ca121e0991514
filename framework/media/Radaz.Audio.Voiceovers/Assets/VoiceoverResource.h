#pragma once
#include <Radaz.Audio/AddressableAudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Resources.h>

namespace Radaz::Audio::Voiceovers::Assets
{

class Voiceover;

enum VoiceoverInterruptPriority { VeryLow = -2000, Low = -1000, Medium = 0, High = 1000, VeryHigh = 2000 }; // or any number between

// Something that is said: a line, one of several lines, or several after each other. How VoiceoverManager treats it stands
// here; all times are seconds. The build makes one of each line that the host speaks: "Voiceovers/GT_HELLO_01", and
// "Voiceovers/GT_HELLO" for any of them.
class VoiceoverResource : public DataAsset
{
public:
	float DelayDuration() const { return _delayDuration; }                         // between the request and its turn
	float DisableDuration() const { return _disableDuration; }                     // after it, in which it isn't said again
	float PostPlaybackDelayDuration() const { return _postPlaybackDelayDuration; } // after it, in which nobody else begins
	bool IsForced() const { return _isForced; }                                    // interrupts whatever is being said
	bool IsQueueable() const { return _isQueueable; }                              // waits until that is over
	int Priority() const { return _priority; }              // interrupts what has a lower one

	// For those that code makes: auto* line = DataAsset::New<Voiceover>("hello"); line->SetAudioClip(m_Recorded).
	void SetDelayDuration(float seconds) { _delayDuration = seconds; }
	void SetDisableDuration(float seconds) { _disableDuration = seconds; }
	void SetPostPlaybackDelayDuration(float seconds) { _postPlaybackDelayDuration = seconds; }
	void SetIsForced(bool isForced) { _isForced = isForced; }
	void SetIsQueueable(bool isQueueable) { _isQueueable = isQueueable; }
	void SetPriority(int priority) { _priority = priority; }

	// What is said when it is played, line by line: the first has the turn 0. None when nothing is left to say.
	virtual Voiceover* LineAt(int turn) = 0;
	virtual float PlaybackDuration() = 0; // of all of them
	virtual void Reset() {} // forgets what has been said
	virtual bool IsDisabledAsAWhole() const { return true; } // in its DisableDuration

private:
	float _delayDuration = 0, _disableDuration = 0, _postPlaybackDelayDuration = 0;
	bool _isForced = false, _isQueueable = false;
	int _priority = VoiceoverInterruptPriority::Medium;

	FIELDS(_delayDuration, _disableDuration, _postPlaybackDelayDuration, _isForced, _isQueueable, _priority)
};

// One line, in the player's language.
class Voiceover : public VoiceoverResource
{
public:
	Voiceover* LineAt(int turn) override { return turn == 0 ? this : nullptr; }
	float PlaybackDuration() override { return DurationOf(GetAudioClip()); }
	float DurationOf(const AudioClip* clip) const { return _playbackDuration > 0 ? _playbackDuration : clip ? clip->Length() : 0; } // in any language
	void SetPlaybackDuration(float seconds) { _playbackDuration = seconds; }
	AudioClip* GetAudioClip(const std::string& localeOverride = {}) { return m_AudioClip ? m_AudioClip.Get() : FindAudioClip(localeOverride); }
	void SetAudioClip(AudioClip* clip); // said in all languages; none: found by its name again
	const std::string& AudioClipName() const { return _audioClipName.empty() ? Name() : _audioClipName; }
	void SetAudioClipName(const std::string& name) { _audioClipName = name; }
	bool IsLocalized() const { return _isLocalized; }
	void SetIsLocalized(bool isLocalized) { _isLocalized = isLocalized; }

protected:
	virtual AudioClip* FindAudioClip(const std::string& localeOverride);

private:
	Ref<AudioClip> m_AudioClip;
	std::string _audioClipName;  // that of the asset when it is empty
	bool _isLocalized = true;
	float _playbackDuration = 0; // 0 is as long as the clip

	FIELDS(_audioClipName, _isLocalized, _playbackDuration)
};

// One whose clip is fetched by its address when it is said, and given back with the scene.
class AddressableVoiceover : public Voiceover
{
public:
	void Reset() override { m_Clip.Unload(); }

	// The address in the first of these languages that has the line, else the one for all languages; none without either.
	static std::optional<std::string> TryGetAudioClipKey(const std::string& name, const std::vector<std::string>& locales);

protected:
	AudioClip* FindAudioClip(const std::string& localeOverride) override;

private:
	AddressableAudioClip m_Clip;

	FIELDS()
};

// One from the language's voice pack. While that is open, its clips are found like all others.
class AssetBundleVoiceover : public Voiceover
{
	FIELDS()
};

class VoiceoverResourceCollection : public VoiceoverResource
{
public:
	const std::vector<Ref<VoiceoverResource>>& Voiceovers() const { return _voiceovers; }
	void SetVoiceovers(std::vector<Ref<VoiceoverResource>> voiceovers);
	virtual VoiceoverResource* Current() const = 0;  // that is said, or was last
	virtual VoiceoverResource* Next() = 0;           // none when nothing is left
	virtual VoiceoverResource* Previous() const = 0; // none before the first
	virtual void SetCurrent(const VoiceoverResource* voiceover) = 0; // for who plays them one by one: Next() comes after it
	void Reset() override { for (VoiceoverResource* each : _voiceovers) if (each) each->Reset(); }

protected:
	std::vector<Ref<VoiceoverResource>> _voiceovers;

	FIELDS(_voiceovers)
};

enum class DisableDurationMode { All, Individual }; // who isn't said again for a while: any of them, or only the one that was
enum class RandomVoiceoverMode { Exhaustive, PreviousExcluded, PreviousIncluded };

// One of them, drawn anew each time: each once until the next scene; in rounds, never the same twice in a row, whatever
// comes in between; or any.
class RandomVoiceover : public VoiceoverResourceCollection
{
public:
	Voiceover* LineAt(int turn) override;
	float PlaybackDuration() override { return Next() ? Next()->PlaybackDuration() : 0; }
	void Reset() override;
	bool IsDisabledAsAWhole() const override { return _disableMode == DisableDurationMode::All; }
	VoiceoverResource* Current() const override { return m_Current; }
	VoiceoverResource* Next() override; // drawn ahead, so that one can ask how long it will take
	VoiceoverResource* Previous() const override { return m_Previous; }
	void SetCurrent(const VoiceoverResource* voiceover) override;
	DisableDurationMode DisableMode() const { return _disableMode; }
	RandomVoiceoverMode RandomMode() const { return _randomMode; }
	void SetDisableMode(DisableDurationMode mode) { _disableMode = mode; }
	void SetRandomMode(RandomVoiceoverMode mode) { _randomMode = mode; }

protected:
	void OnWake() override { Reset(); }

private:
	std::string LastSaidKey() const { return "LastSaid_" + Name(); } // remembered until the next day, too

	DisableDurationMode _disableMode = DisableDurationMode::All;
	RandomVoiceoverMode _randomMode = RandomVoiceoverMode::Exhaustive;
	std::vector<Ref<VoiceoverResource>> m_Pool;
	std::map<const VoiceoverResource*, double> m_DisabledUntil;
	Ref<VoiceoverResource> m_Next, m_Current, m_Previous;

	FIELDS(_disableMode, _randomMode)
};

// All of them, one after the other. Who would rather step through them himself plays Current(), and then goes on:
//
//     VoiceoverManager::Instance().Play(m_Advice->Current());
//     m_Advice->SetCurrent(m_Advice->Next());
class VoiceoverSequence : public VoiceoverResourceCollection
{
public:
	Voiceover* LineAt(int turn) override;
	float PlaybackDuration() override;
	void Reset() override;

	VoiceoverResource* Current() const override { return At(_currentIndex); }
	VoiceoverResource* Next() override { return At(_currentIndex + 1); }
	VoiceoverResource* Previous() const override { return At(_currentIndex - 1); }
	VoiceoverResource* First() const { return _voiceovers.empty() ? nullptr : _voiceovers.front().Get(); }
	VoiceoverResource* Last() const { return _voiceovers.empty() ? nullptr : _voiceovers.back().Get(); }
	bool IsCurrentFirst() const { return Current() == First(); }
	bool IsCurrentLast() const { return Current() == Last(); }
	void SetCurrent(const VoiceoverResource* voiceover) override; // of several that are the same the one beside the last current, else the first
	int CurrentIndex() const { return _currentIndex; }
	void SetCurrentIndex(int index);                     // one that there isn't changes nothing
	bool IsLooping() const { return _isLooping; }
	void SetIsLooping(bool isLooping) { _isLooping = isLooping; } // the first follows the last, for those who step: played as a whole it ends

private:
	int Wrapped(int index) const;
	VoiceoverResource* At(int index) const;

	int _currentIndex = 0; // also while it is played as a whole
	bool _isLooping = false;

	FIELDS(_currentIndex, _isLooping)
};

}

#pragma once
#include <Radaz.Patterns/Observer/Observer.h>
#include <deque>
#include <engine/animation/Animator.h>
#include <engine/core/Event.h>

namespace Radaz::Animations
{

// What happens when a clip ends. Default and Once: the next one in the queue, or an idle one.
enum class WrapMode { Default = 0, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 };

struct AnimationParameters
{
	bool Crossfade = false;                   // goes over into it
	std::optional<float> CrossfadeDuration;   // seconds
	bool Queue = false;                       // after an idle animation's end; at once when another one plays
	std::optional<float> Speed;
	std::optional<Animations::WrapMode> WrapMode;
	bool ClearQueue = true;                   // forgets what waits
	Callback<const std::string&> ClipEndedCallback; // told the animation's name
};

// Plays an object's animations by name, one after the other. It stands on the object of an Animator, or above it.
//
//     <RadazAnimator _defaultAnimations="Fish/Swim Fish/Blink"/><Animator m_Clips="Fish/Swim Fish/Blink Fish/Kick"/>
//
//     m_Animator->Play("Kick");                                     // and then idles again
//     m_Animator->Play("Bow", {.Queue = true, .WrapMode = WrapMode::ClampForever});
//
// Observers are told with a Notification whose arguments are the object and the animation's name.
class RadazAnimator : public Patterns::Observer::Subject
{
public:
	static constexpr const char* ON_PLAY_ANIMATION = "ON_PLAY_ANIMATION";
	static constexpr const char* ON_ANIMATION_ENDED = "ON_ANIMATION_ENDED";
	static constexpr const char* ON_ANIMATION_DESTROYED = "ON_ANIMATION_DESTROYED";

	void Play(const std::string& animationName, const AnimationParameters& parameters = {});
	void Stop(bool clearQueue = true); // it stays as it is seen, and nothing follows
	bool IsPlaying() const { return _isPlaying; }
	bool IsPlaying(std::string_view animationName) const;
	const std::string& CurrentAnimation() const { return m_CurrentAnimation; } // empty: none
	void PauseAnimation();
	void ResumeAnimation();

	float Speed();
	void SetSpeed(float speed);
	WrapMode CurrentWrapMode() const { return _wrapMode; }
	void SetCurrentWrapMode(WrapMode mode) { _wrapMode = mode; } // of what plays now

	// What plays when nothing else does.
	const std::vector<Ref<AnimationClip>>& DefaultAnimations() const { return _defaultAnimations; }
	void SetIdleAnimations(std::vector<Ref<AnimationClip>> clips);
	void SetIdleAnimations(std::vector<std::string> names) { _defaultAnimationNames = std::move(names); }
	void PlayDefaultAnimation();
	void PlayOnEnableAnimation();
	AnimationClip* OnEnabledAnimation() const { return _onEnabledAnimation; }
	void SetOnEnabledAnimation(AnimationClip* clip) { _onEnabledAnimation = clip; }
	bool PlayAutomatically() const { return _playAutomatically; }
	void SetPlayAutomatically(bool isAutomatic) { _playAutomatically = isAutomatic; }

	std::vector<AnimationClip*> GetAnimationClips();
	AnimationClip* GetAnimationClip(std::string_view name, bool inChildren = false); // none when there is none
	bool HasAnimation(std::string_view name) { return GetAnimationClip(name); }
	bool HasAnimationClip(const AnimationClip* clip) { return clip && HasAnimation(clip->Name()); }
	float GetAnimationClipLength(std::string_view name); // seconds; 0 when there is none

	// Clips that come later take the places that the controller keeps free for them; see AnimatorController::New.
	void AddAnimationClip(AnimationClip* clip);
	void RemoveAnimationClip(const std::string& name);
	void PlayAnimationClip(AnimationClip* clip, const AnimationParameters& parameters = {}, bool autoAddMissingClips = false);

	Animator* GetAnimator();
	bool IsRuntimeControllerNull() const { return !_animator || !_animator->Controller(); }
	void SetAnimationController(AnimatorController* controller);

	void ToggleRoot(bool isActive); // of the object "Root" below it
	bool IsRootActive() { return !Root() || Root()->IsActive(); }

protected:
	void OnEnable() override;
	void OnDisable() override;
	void OnDestroy() override;

private:
	void Initialize();
	void PlayAnimation(std::string name, const AnimationParameters& parameters, const std::string& lastAnimation = {});
	void PlayNextAnimation();
	void Finish();
	bool IsPlayingDefaultAnimation() const;
	bool AnimationExists(std::string_view name);
	void ResetTriggers();
	void ResetParameters();
	void Run(float speed); // for now: below 0 backwards
	void TurnBack();
	bool HasJustTurned();
	void Notify(const char* key, const std::string& animation);
	int FreeSlots() const;
	SceneObject* Root();

	void OnAnimationClipStart();
	void OnAnimationClipEnd();

	std::vector<Ref<AnimationClip>> _defaultAnimations;
	bool _playDefaultAtRandom = false;
	WrapMode _wrapMode = WrapMode::Default;
	bool _playAutomatically = true;
	Ref<AnimationClip> _onEnabledAnimation; // instead of the idle ones, each time it is shown
	float _crossFadeDuration = 0.1f;
	float _speed = 1;

	std::map<std::string, Ref<AnimationClip>, std::less<>> _runtimeOverrideAnimationClips;
	std::map<std::string, std::string, std::less<>> _runtimeOverrideTriggers; // the place that each takes
	std::deque<std::pair<std::string, AnimationParameters>> _animationQueue;
	std::map<std::string, Callback<const std::string&>> _onClipEnded;
	Ref<Animator> _animator;
	Ref<AnimatorOverrideController> _animatorOverrideController;
	AnimationParameters _lastAnimationParameters;
	WrapMode _initialWrapMode = WrapMode::Default;
	float _initialSpeed = 1;
	bool _isPlaying = false;
	Ref<SceneObject> _rootTransform;
	int _defaultAnimationIndex = 0;
	std::vector<std::string> _defaultAnimationNames;
	bool _isInitialized = false;
	std::string m_CurrentAnimation;
	std::string m_GoesRound; // while its end is told
	int m_TurnedInFrame = -1; // to and fro

	FIELDS(_defaultAnimations, _playDefaultAtRandom, _wrapMode, _playAutomatically, _onEnabledAnimation, _crossFadeDuration, _speed)
	METHODS(OnAnimationClipStart, OnAnimationClipEnd)
};

}

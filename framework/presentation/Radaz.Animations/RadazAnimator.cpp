/*
 * Plays clips by name on an animator below this object and decides, as each one ends, what comes
 * next. Play queues a name or replaces the current one; PlayAnimation resets speed, wrap mode and
 * triggers, then sets the trigger of that name or cross-fades. The clips' own events come back
 * through OnAnimationClipStart and OnAnimationClipEnd, which repeat, turn round or go on to the
 * queue and the default animations. All of this shares m_CurrentAnimation, _isPlaying and the
 * queue, and Initialize must have found _animator before anything can play.
 */
#include "RadazAnimator.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/files/Unicode.h>

namespace Radaz::Animations
{

REGISTER(RadazAnimator)

namespace { constexpr std::string_view Placeholder = "Custom"; }

// ---- what it can play ----

void RadazAnimator::OnEnable()
{
	Initialize();
	if (_onEnabledAnimation) PlayOnEnableAnimation();
	else if (_playAutomatically) PlayDefaultAnimation();
}

void RadazAnimator::OnDisable()
{
	if (!m_CurrentAnimation.empty()) Notify(ON_ANIMATION_ENDED, m_CurrentAnimation);
	Stop();
}

void RadazAnimator::OnDestroy()
{
	if (!m_CurrentAnimation.empty()) Notify(ON_ANIMATION_DESTROYED, m_CurrentAnimation);
	Subject::OnDestroy();
	// Destroys only the controller that Initialize has made itself, not one that was set from
	// outside.
	if (_animatorOverrideController) Destroy(_animatorOverrideController.Get());
}

void RadazAnimator::Initialize()
{
	if (std::exchange(_isInitialized, true)) return;
	_animator = Owner().GetBelow<Animator>(true);
	if (IsRuntimeControllerNull()) Log::Warning("There are no AnimationControllers on " + Name(), {}, this);
	else if (FreeSlots() > 0 && !dynamic_cast<AnimatorOverrideController*>(_animator->Controller()))
	{
		// Clips are exchanged in an override controller, so one is laid over a controller with
		// placeholders, unless it is one already.
		_animatorOverrideController = AnimatorOverrideController::New(_animator->Controller());
		_animator->SetController(_animatorOverrideController);
	}
	if (_defaultAnimationNames.empty()) SetIdleAnimations(_defaultAnimations);
	_initialWrapMode = _wrapMode;
	SetSpeed(_speed);
}

Animator* RadazAnimator::GetAnimator()
{
	Initialize();
	return _animator;
}

void RadazAnimator::SetAnimationController(AnimatorController* controller)
{
	if (Animator* animator = GetAnimator()) animator->SetController(controller);
}

std::vector<AnimationClip*> RadazAnimator::GetAnimationClips()
{
	Initialize();
	return IsRuntimeControllerNull() ? std::vector<AnimationClip*>() : _animator->Controller()->Clips();
}

AnimationClip* RadazAnimator::GetAnimationClip(std::string_view name, bool inChildren)
{
	Initialize();
	// Clips added at run time come first, then the controller's own, then those of other
	// RadazAnimators below; this one is left out there, as it has just been searched.
	if (const auto found = _runtimeOverrideAnimationClips.find(name); found != _runtimeOverrideAnimationClips.end()) return found->second;
	for (AnimationClip* clip : GetAnimationClips()) if (clip && clip->Name() == name) return clip;
	if (inChildren && _animator)
		for (auto* other : _animator->Owner().GetAllBelow<RadazAnimator>())
			if (AnimationClip* clip = other == this ? nullptr : other->GetAnimationClip(name)) return clip;
	return nullptr;
}

float RadazAnimator::GetAnimationClipLength(std::string_view name)
{
	const AnimationClip* clip = GetAnimationClip(name);
	return clip ? clip->Length() : 0;
}

void RadazAnimator::SetIdleAnimations(std::vector<Ref<AnimationClip>> clips)
{
	_defaultAnimations = std::move(clips);
	_defaultAnimationNames.clear();
	// A missing clip leaves an empty name, which keeps both lists in step; Play ignores it.
	for (const AnimationClip* clip : _defaultAnimations) _defaultAnimationNames.push_back(clip ? clip->Name() : "");
}

// ---- clips that come later ----

int RadazAnimator::FreeSlots() const
{
	// Four placeholder clips and one added clip give 3. It needs a controller, so callers ask
	// IsRuntimeControllerNull first.
	int count = 0;
	for (const AnimationClip* clip : _animator->Controller()->Clips()) count += clip && clip->Name().find(Placeholder) != std::string::npos;
	return count - int(_runtimeOverrideTriggers.size());
}

void RadazAnimator::AddAnimationClip(AnimationClip* clip)
{
	Initialize();
	if (!clip || IsRuntimeControllerNull() || _runtimeOverrideTriggers.contains(clip->Name())) return;
	if (FreeSlots() <= 0)
		return Log::Warning(fmt::format("there is no place left for the animation {}: remove others, or let the controller have more placeholders", clip->Name()), {}, this);

	std::string slot;
	const auto isTaken = [&](const auto& taken) { return taken.second == slot; };
	// Takes the lowest free name: with Custom000 and Custom002 taken, it tries Custom000 and stops
	// at Custom001.
	for (int i = 0; slot.empty() || std::any_of(_runtimeOverrideTriggers.begin(), _runtimeOverrideTriggers.end(), isTaken); ++i) slot = fmt::format("{}{:03}", Placeholder, i);
	_runtimeOverrideAnimationClips[clip->Name()] = clip;
	_runtimeOverrideTriggers[clip->Name()] = slot;
	auto* controller = dynamic_cast<AnimatorOverrideController*>(_animator->Controller());
	if (!controller) return;
	controller->Exchange(controller->Find(slot), clip);
	_animator->Rebind();
}

void RadazAnimator::RemoveAnimationClip(const std::string& name)
{
	const auto found = _runtimeOverrideTriggers.find(name);
	if (found == _runtimeOverrideTriggers.end()) return;
	if (auto* controller = dynamic_cast<AnimatorOverrideController*>(_animator->Controller()))
	{
		controller->Exchange(controller->Find(found->second), nullptr);
		_animator->Rebind();
	}
	_runtimeOverrideTriggers.erase(found);
	_runtimeOverrideAnimationClips.erase(name);
}

// Goes straight to PlayAnimation, so the queue is neither filled nor cleared here. It asks a
// second time after adding, as there may have been no free slot.
void RadazAnimator::PlayAnimationClip(AnimationClip* clip, const AnimationParameters& parameters, bool autoAddMissingClips)
{
	if (!clip) return;
	if (autoAddMissingClips && !HasAnimationClip(clip)) AddAnimationClip(clip);
	if (HasAnimationClip(clip)) PlayAnimation(clip->Name(), parameters);
}

// ---- playing ----

void RadazAnimator::Play(const std::string& name, const AnimationParameters& parameters)
{
	Initialize();
	if (name.empty()) return;
	if (parameters.Queue)
	{
		_animationQueue.emplace_back(name, parameters);
		if (!_isPlaying || (_playAutomatically && !IsPlayingDefaultAnimation())) PlayNextAnimation();
		return;
	}
	// With the name cleared, PlayAnimation takes even the same clip for a new one: Walk played
	// over Walk tells of an end, then of a beginning. It gets previous to know what has ended.
	const std::string previous = std::exchange(m_CurrentAnimation, {});
	if (parameters.ClearQueue) _animationQueue.clear();
	const auto ended = _onClipEnded.find(previous);
	// Calls a copy, as the callback may play something else and so change the map.
	if (_isPlaying && ended != _onClipEnded.end()) Callback(ended->second)(previous);
	PlayAnimation(name, parameters, previous);
}

void RadazAnimator::PlayAnimation(std::string name, const AnimationParameters& given, const std::string& lastAnimation)
{
	// Stays false if there is no such clip or the animator isn't ready.
	_isPlaying = false;
	if (!AnimationExists(name) || !_animator->IsInitialized()) return;
	const AnimationParameters parameters = given; // they may be those that are replaced below
	_isPlaying = true;
	ResetParameters();
	ResetTriggers();
	// From here on name is the slot, such as Custom000: the callback's key, m_CurrentAnimation and
	// the notifications carry it in place of the clip's name.
	if (const auto slot = _runtimeOverrideTriggers.find(name); slot != _runtimeOverrideTriggers.end()) name = slot->second;

	if (parameters.Speed) SetSpeed(*parameters.Speed);
	if (parameters.ClipEndedCallback) _onClipEnded[name] = parameters.ClipEndedCallback;
	if (parameters.WrapMode) _wrapMode = *parameters.WrapMode;
	// m_GoesRound is filled only while OnAnimationClipEnd runs, so a trigger is left out just for
	// a looping clip that follows itself.
	if (parameters.Crossfade) _animator->CrossFade(name, parameters.CrossfadeDuration.value_or(_crossFadeDuration));
	else if (name != m_GoesRound) _animator->SetTrigger(name);

	const std::string ended = lastAnimation.empty() ? m_CurrentAnimation : lastAnimation;
	const bool isNew = m_CurrentAnimation != name;
	m_CurrentAnimation = name;
	_lastAnimationParameters = parameters;
	// A clip that is repeated ends here, so observers don't hear of each round.
	if (!isNew) return;
	if (!ended.empty()) Notify(ON_ANIMATION_ENDED, ended);
	if (m_CurrentAnimation == name) Notify(ON_PLAY_ANIMATION, name); // unless who has heard of the end plays another
}

void RadazAnimator::PlayNextAnimation()
{
	if (!_animationQueue.empty())
	{
		// Copied and popped before it plays, as observers that PlayAnimation tells may change the
		// queue.
		const auto [name, parameters] = _animationQueue.front();
		_animationQueue.pop_front();
		PlayAnimation(name, parameters);
	}
	else if (_playAutomatically) PlayDefaultAnimation();
	else _isPlaying = false;
}

void RadazAnimator::PlayDefaultAnimation()
{
	Initialize();
	if (_defaultAnimationNames.empty()) return;
	ResetParameters();
	ResetTriggers();
	const int count = int(_defaultAnimationNames.size());
	const int index = _playDefaultAtRandom ? GlobalRandom::Range(0, count) : _defaultAnimationIndex % count;
	// Three names are taken as 0, 1, 2 and then 0 again.
	if (!_playDefaultAtRandom) _defaultAnimationIndex = (index + 1) % count;
	// Queued, it waits behind the others; if nothing plays, Play calls PlayNextAnimation, which
	// takes the front of the queue at once.
	Play(std::string(_defaultAnimationNames[index]), {.Queue = true, .Speed = Speed(), .WrapMode = _wrapMode});
}

void RadazAnimator::PlayOnEnableAnimation()
{
	Initialize();
	if (!_onEnabledAnimation) return;
	ResetParameters();
	ResetTriggers();
	Play(_onEnabledAnimation->Name());
}

// Ends only the bookkeeping: the animator itself isn't touched, and m_CurrentAnimation keeps its
// name.
void RadazAnimator::Stop(bool clearQueue)
{
	_isPlaying = false;
	if (!clearQueue) return;
	_animationQueue.clear();
	_onClipEnded.clear();
}

void RadazAnimator::PauseAnimation() { if (Animator* animator = GetAnimator()) animator->SetEnabled(false); }
void RadazAnimator::ResumeAnimation() { if (Animator* animator = GetAnimator()) animator->SetEnabled(true); }

bool RadazAnimator::IsPlaying(std::string_view name) const { return _animator && !name.empty() && _animator->IsInState(name); }

bool RadazAnimator::IsPlayingDefaultAnimation() const
{
	return std::any_of(_defaultAnimationNames.begin(), _defaultAnimationNames.end(), [&](const std::string& name) { return IsPlaying(name); });
}

bool RadazAnimator::AnimationExists(std::string_view name) { return !name.empty() && !IsRuntimeControllerNull() && GetAnimationClip(name); }

// Triggers bear the names of the clips. One that was set earlier and not used yet could otherwise
// still fire after the new one.
void RadazAnimator::ResetTriggers()
{
	for (const AnimationClip* clip : GetAnimationClips()) if (clip) _animator->ResetTrigger(clip->Name());
}

// ---- speed ----

void RadazAnimator::ResetParameters()
{
	SetSpeed(_initialSpeed);
	_wrapMode = _initialWrapMode;
}

void RadazAnimator::SetSpeed(float speed)
{
	// This is the speed that ResetParameters returns to; Run alone changes it just for now, as
	// TurnBack does.
	_initialSpeed = speed;
	Run(speed);
}

void RadazAnimator::Run(float speed)
{
	_speed = speed;
	if (_animator) _animator->SetFloat(Animator::Speed, speed);
}

float RadazAnimator::Speed()
{
	if (_animator) _speed = _animator->Float(Animator::Speed);
	return _speed;
}

// ---- what the clips tell; those of other animators below this object reach it too ----

void RadazAnimator::OnAnimationClipStart()
{
	if (!_animator || AnimationPlayer::Sender() != &_animator->Owner()) return;
	// Running backwards, a clip reaches its start last. At speed 1 its end has set -1; here it is
	// played from the start and gets 1 again.
	if (_wrapMode == WrapMode::PingPong && Speed() < 0)
	{
		if (HasJustTurned()) return;
		_animator->Play(m_CurrentAnimation);
	}
	SetSpeed(_lastAnimationParameters.Speed.value_or(_initialSpeed));
}

void RadazAnimator::TurnBack()
{
	// Asking also notes the present frame, so a second call in the same frame gets true and
	// changes nothing.
	if (HasJustTurned()) return;
	Run(-std::abs(Speed()));
	if (!m_GoesRound.empty()) _animator->Play(m_CurrentAnimation, 1); // it is past its end by now
}

// A clip that loops tells of both its ends in one frame.
bool RadazAnimator::HasJustTurned() { return std::exchange(m_TurnedInFrame, Time::FrameCount()) == Time::FrameCount(); }

void RadazAnimator::OnAnimationClipEnd()
{
	if (!_animator || AnimationPlayer::Sender() != &_animator->Owner()) return;
	const std::string ended = m_CurrentAnimation;
	if (ended.empty()) return;
	AnimationClip* clip = _animator->Controller()->Find(ended);
	if (clip && _animator->Controller()->ClipFor(clip)->IsLooping()) m_GoesRound = ended; // played again, it needs no new beginning, which would be a seam

	// With something queued, Loop and PingPong don't repeat but go to Finish, which lets the next
	// one play.
	if (_wrapMode == WrapMode::Loop && _animationQueue.empty()) PlayAnimation(ended, _lastAnimationParameters);
	else if (_wrapMode == WrapMode::PingPong && _animationQueue.empty()) TurnBack();
	else Finish();
	m_GoesRound.clear();
	// If another clip has followed, PlayAnimation has told of this end already; only an end after
	// which nothing plays is told below.
	if (_isPlaying) return;
	m_CurrentAnimation.clear();
	Notify(ON_ANIMATION_ENDED, ended);
}

void RadazAnimator::Finish()
{
	const std::string ended = m_CurrentAnimation;
	_isPlaying = false;
	if (const auto found = _onClipEnded.find(ended); found != _onClipEnded.end())
	{
		const Callback<const std::string&> call = found->second;
		// Erased before the call, so that a new callback for the same clip, set from within this
		// one, isn't lost.
		_onClipEnded.erase(found);
		call(ended);
		if (_isPlaying) return; // another one, by the callback
	}
	// ClampForever leaves the queue waiting and nothing playing.
	if (_wrapMode != WrapMode::ClampForever) PlayNextAnimation();
}

void RadazAnimator::Notify(const char* key, const std::string& animation) { NotifyObservers(Patterns::Observer::Notification{key, {&Owner(), animation}}); }

// ---- the visible part ----

SceneObject* RadazAnimator::Root()
{
	// Searches depth first, beginning with this object itself, and takes the first match. Only a
	// hit is kept; after a miss the next call searches again.
	const auto find = [](auto& find, SceneObject& object) -> SceneObject*
	{
		if (IsSameInAnyCase(object.Name(), "root")) return &object;
		for (SceneObject* child : object.Children()) if (SceneObject* found = find(find, *child)) return found;
		return nullptr;
	};
	if (!_rootTransform) _rootTransform = find(find, Owner());
	return _rootTransform;
}

void RadazAnimator::ToggleRoot(bool isActive)
{
	if (SceneObject* root = Root()) root->SetActive(isActive);
	else Log::Warning("Could not find root. RadazAnimators expecting root transform named Root.", {}, this);
}

}

/*
 * Takes an object or a camera from its present placing to a target one over several frames. A
 * factory hangs a helper object below the animated one and fills it in; StartAnimation then starts
 * the routine Run, which mixes start and target by an eased ratio and writes the result back each
 * frame. Arriving and StopAnimation both lead to End, which destroys the helper, so a reference to
 * it mustn't be kept beyond that.
 */
#include "InterpolationAnimation.h"
#include <engine/canvas/RectTransform.h>
#include <engine/core/Time.h>
#include <numbers>

namespace Radaz::Animations::Interpolation
{

REGISTER(InterpolationAnimation)

// ---- the curves ----

float InterpolationAnimation::GetInterpolationRatio(float start, float end, float current, Ease type)
{
	// An end at or below the start gives length 0. The ratio is then 1 once current has passed
	// start, else 0, and nothing is divided by zero.
	const float length = std::max(end, start) - start;
	const float r = length > 0 ? std::clamp((current - start) / length, 0.f, 1.f) : float(current > start);
	switch (type)
	{
		// At r = 0.25, Quad gives about 0.146, Expo 0.0625, Cubique about 0.016 and QuadEaseOut
		// 0.4375.
		case Ease::Quad: return 0.5f - 0.5f * std::cos(std::numbers::pi_v<float> * r);
		case Ease::Expo: return r * r;
		case Ease::Cubique: return r * r * r;
		case Ease::QuadEaseOut: return 2 * r - r * r;
		default: return r;
	}
}

glm::vec3 InterpolationAnimation::GetInterpolationVector3(glm::vec3 oldValue, glm::vec3 newValue, float ratio)
{
	return glm::mix(oldValue, newValue, std::clamp(ratio, 0.f, 1.f));
}

// -90 / 360 rounds down to -1, so -90 becomes 270, while 360 becomes 0.
float InterpolationAnimation::GetUniversalAngle(float angle) { return std::clamp(angle - std::floor(angle / 360) * 360, 0.f, 360.f); }

// Expects otherAngle between 0 and 360. From 350 to 10 the difference is 340, so it gives -10, and
// mixing from there to 10 turns by 20 degrees instead of 340.
float InterpolationAnimation::GetUniversalAngle(float currentAngle, float otherAngle)
{
	const float angle = GetUniversalAngle(currentAngle);
	if (std::abs(angle - otherAngle) <= 180 || angle == 180) return angle;
	return angle > 180 ? angle - 360 : angle + 360;
}

glm::vec3 InterpolationAnimation::GetUniversalAngles(glm::vec3 a) { return {GetUniversalAngle(a.x), GetUniversalAngle(a.y), GetUniversalAngle(a.z)}; }

glm::vec3 InterpolationAnimation::GetUniversalAngles(glm::vec3 a, glm::vec3 b)
{
	return {GetUniversalAngle(a.x, b.x), GetUniversalAngle(a.y, b.y), GetUniversalAngle(a.z, b.z)};
}

// ---- the way there ----

glm::vec3 InterpolationAnimation::GetPosition(const SceneObject& object, bool isLocal, bool isAnchored)
{
	// Without a RectTransform it falls through to the plain position, even if isAnchored is set.
	if (const auto* rect = isAnchored ? object.Get<RectTransform>() : nullptr) return rect->AnchoredPosition();
	return isLocal ? object.LocalPosition() : object.Position();
}

void InterpolationAnimation::SetPosition(SceneObject& object, glm::vec3 position, bool isLocal, bool isAnchored)
{
	if (auto* rect = isAnchored ? object.Get<RectTransform>() : nullptr) rect->SetAnchoredPosition(position);
	else isLocal ? object.SetLocalPosition(position) : object.SetPosition(position);
}

InterpolationAnimation& InterpolationAnimation::New(SceneObject& animated, glm::vec3 newPosition, glm::vec3 newAngle, float duration, Ease ease,
	InterpolationCompleteDelegate completed, bool canPause)
{
	auto* made = SceneObject::New(animated.Name() + "_interpolation", &animated)->Add<InterpolationAnimation>();
	made->_animatedObj = &animated;
	made->NewPosition = newPosition;
	made->NewAngle = newAngle;
	made->Duration = duration;
	made->EaseInOutType = ease;
	made->InterpolationCompleted = std::move(completed);
	made->_canPause = canPause;
	return *made;
}

InterpolationAnimation& InterpolationAnimation::InterpolateObject(SceneObject& animatedObj, glm::vec3 newPosition, glm::vec3 newAngle, glm::vec3 newScale,
	float duration, Ease easeInOutType, InterpolationCompleteDelegate completed, bool canPause, bool useUnscaleTime)
{
	InterpolationAnimation& made = New(animatedObj, newPosition, newAngle, duration, easeInOutType, std::move(completed), canPause);
	made.NewLocalScale = newScale;
	made._isUsingUnscaledTime = useUnscaleTime;
	return made;
}

InterpolationAnimation& InterpolationAnimation::InterpolateCamera(Camera& animatedCamera, glm::vec3 newPosition, glm::vec3 newAngle, float newSize, float duration,
	Ease easeInOutType, InterpolationCompleteDelegate completed, bool canPause)
{
	InterpolationAnimation& made = New(animatedCamera.Owner(), newPosition, newAngle, duration, easeInOutType, std::move(completed), canPause);
	made._animatedCamera = &animatedCamera;
	// Place writes a scale in any case; the default of 1 would resize a camera object that has
	// another.
	made.NewLocalScale = animatedCamera.Owner().LocalScale();
	made.NewCameraSize = newSize;
	return made;
}

void InterpolationAnimation::StartAnimation()
{
	if (!std::exchange(_isStarted, true)) StartRoutine(Run());
}

Routine InterpolationAnimation::Run()
{
	// Until the next frame the caller can still set IsLocal, IsAnchored or the target; after that
	// both ends are fixed.
	co_await NextFrame();
	const Placing from = Now(), to = Target();
	const auto isThere = [&]
	{
		return from.position == to.position && from.angles == to.angles && from.scale == to.scale && from.size == to.size && from.fieldOfView == to.fieldOfView;
	};
	float passed = 0;
	// A pause keeps the loop alive without adding to passed. With a Duration of 0, or nothing to
	// change, the loop is skipped and Place(to) does it in one go.
	for (float ratio = 0; _isPaused || (ratio < 1 && Duration > 0 && !isThere()); co_await NextFrame())
	{
		if (_isPaused) continue;
		passed += _isUsingUnscaledTime ? Time::UnscaledFrame() : Time::Frame();
		ratio = GetInterpolationRatio(0, Duration, passed, EaseInOutType);
		Place({GetInterpolationVector3(from.position, to.position, ratio), GetInterpolationVector3(from.angles, to.angles, ratio),
			GetInterpolationVector3(from.scale, to.scale, ratio), glm::mix(from.size, to.size, ratio), glm::mix(from.fieldOfView, to.fieldOfView, ratio)});
	}
	Place(to);
	End(true);
}

InterpolationAnimation::Placing InterpolationAnimation::Now() const
{
	const SceneObject& object = *_animatedObj;
	const glm::vec3 angles = IsLocal ? object.LocalAngles() : object.Angles();
	// The angles are given as seen from NewAngle, so that plain mixing in Run takes the short way.
	Placing now{GetPosition(object, IsLocal, IsAnchored), GetUniversalAngles(angles, NewAngle), object.LocalScale()};
	if (_animatedCamera) now.size = _animatedCamera->orthographicSize, now.fieldOfView = _animatedCamera->fieldOfView;
	return now;
}

InterpolationAnimation::Placing InterpolationAnimation::Target() const { return {NewPosition, NewAngle, NewLocalScale, NewCameraSize, NewCameraSize}; }

void InterpolationAnimation::Place(const Placing& placing) const
{
	SceneObject& object = *_animatedObj;
	SetPosition(object, placing.position, IsLocal, IsAnchored);
	IsLocal ? object.SetLocalAngles(placing.angles) : object.SetAngles(placing.angles);
	object.SetLocalScale(placing.scale);
	if (_animatedCamera) _animatedCamera->orthographicSize = placing.size, _animatedCamera->fieldOfView = placing.fieldOfView;
}

void InterpolationAnimation::StopAnimation(bool callCompleteDelegate)
{
	if (_isStarted && !_isStopped) End(callCompleteDelegate);
}

void InterpolationAnimation::End(bool callCompleteDelegate)
{
	// The flag comes first, so a callback that calls StopAnimation changes nothing and completion
	// is told at most once. Owner() is the helper, not the animated object; if the latter is gone,
	// nobody is called.
	if (std::exchange(_isStopped, true)) return;
	StopAllRoutines();
	Destroy(&Owner());
	if (callCompleteDelegate && _animatedObj) InterpolationCompleted(*_animatedObj);
}

}

#pragma once
#include <Radaz.Pausing/PauseManager.h>
#include <engine/drawing/Camera.h>

namespace Radaz::Animations::Interpolation
{

enum class InterpolationEaseInOutType { Linear, Quad, Expo, Cubique, QuadEaseOut };

using InterpolationCompleteDelegate = Callback<SceneObject&>;

// Takes an object, or a camera, from where it is to another place, turn and size. It goes with the object, waits while the
// app is paused, if it may, and tells when it has arrived:
//
//     InterpolationAnimation::InterpolateObject(panel, {0, 0, 0}, {}, {1, 1, 1}, 0.3f, Ease::QuadEaseOut, {this, &Screen::OnShown}, true, false).StartAnimation();
//
// Games mostly take a Tween, which does more.
class InterpolationAnimation : public Pausing::PausableBehaviour
{
public:
	using Ease = InterpolationEaseInOutType;

	InterpolationCompleteDelegate InterpolationCompleted;
	glm::vec3 NewPosition{0}, NewAngle{0}, NewLocalScale{1};
	float NewCameraSize = 0;   // orthographic size and field of view
	float Duration = 0;        // seconds
	Ease EaseInOutType = Ease::Linear;
	bool IsLocal = true;       // place and angles are those below its parent
	bool IsAnchored = false;   // an element of a canvas: its place counts from its anchors

	// Neither has been started yet.
	static InterpolationAnimation& InterpolateObject(SceneObject& animatedObj, glm::vec3 newPosition, glm::vec3 newAngle, glm::vec3 newScale, float duration,
		Ease easeInOutType, InterpolationCompleteDelegate completed, bool canPause, bool useUnscaleTime);
	static InterpolationAnimation& InterpolateCamera(Camera& animatedCamera, glm::vec3 newPosition, glm::vec3 newAngle, float newSize, float duration,
		Ease easeInOutType, InterpolationCompleteDelegate completed, bool canPause);

	void StartAnimation(); // once; on a hidden object nothing begins
	void StopAnimation(bool callCompleteDelegate); // where it is
	void Pause(bool paused) { _isPaused = paused && (_canPause || _isPaused); }

	static glm::vec3 GetPosition(const SceneObject& object, bool isLocal, bool isAnchored);
	static void SetPosition(SceneObject& object, glm::vec3 position, bool isLocal, bool isAnchored);

	static float GetInterpolationRatio(float startValue, float endValue, float currentValue, Ease type); // 0 to 1
	static glm::vec3 GetInterpolationVector3(glm::vec3 oldValue, glm::vec3 newValue, float ratio);
	static float GetUniversalAngle(float currentAngle); // 0 to 360
	static float GetUniversalAngle(float currentAngle, float otherAngle); // the same direction, from where it is the short way to the other
	static glm::vec3 GetUniversalAngles(glm::vec3 currentAngles);
	static glm::vec3 GetUniversalAngles(glm::vec3 currentAngles, glm::vec3 otherAngles);

protected:
	void OnPaused() override { Pause(true); }
	void OnResumed() override { Pause(false); }

private:
	struct Placing // what it changes, at one moment
	{
		glm::vec3 position, angles, scale;
		float size = 0, fieldOfView = 0;
	};

	static InterpolationAnimation& New(SceneObject& animated, glm::vec3 newPosition, glm::vec3 newAngle, float duration, Ease ease, InterpolationCompleteDelegate completed, bool canPause);
	Routine Run();
	Placing Now() const;
	Placing Target() const;
	void Place(const Placing& placing) const;
	void End(bool callCompleteDelegate);

	Ref<SceneObject> _animatedObj;
	Ref<Camera> _animatedCamera;
	bool _isStarted = false, _isStopped = false, _isPaused = false;
	bool _canPause = false, _isUsingUnscaledTime = false;

	FIELDS()
};

}

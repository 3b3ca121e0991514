#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Asset.h>
#include <engine/core/Class.h>
#include <engine/core/SceneObject.h>

namespace Radaz::UI::Transitions
{

// A movement that many elements share, a file in assets/data/. Each element runs a copy of its own.
//
//     <MoveTransitionAsset _target="0 -200" _isRelative="true" _duration="0.3" _easeType="OutBack"/>
class TransitionAsset : public DataAsset
{
public:
	Event<TransitionAsset&> Started, Completed, Stopped;

	Ref<SceneObject> Subject; // that moves
	float Delay() const { return _delay; }
	void SetDelay(float seconds) { _delay = seconds; }
	float Duration() const { return _duration; }
	void SetDuration(float seconds) { _duration = seconds; }

	void StartTransition();
	virtual void CompleteTransition() { m_Movement.Complete(); } // jumps to its end
	virtual void StopTransition();

protected:
	void OnDestroy() override { m_Movement.Kill(); }

	virtual Tween Movement(SceneObject& subject) const = 0;

	Tween m_Movement;

private:
	float _delay = 0, _duration = 0; // seconds
	Ease _easeType = Ease::Default;

	FIELDS(_delay, _duration, _easeType)
};

// To another place, or by so much from where it is: on canvases away from its anchors, else below its parent.
class MoveTransitionAsset : public TransitionAsset
{
	Tween Movement(SceneObject& subject) const override;

	glm::vec3 _target{0};
	bool _isRelative = false;

	FIELDS(_target, _isRelative)
};

class ScaleTransitionAsset : public TransitionAsset
{
	Tween Movement(SceneObject& subject) const override { return Tween::Scale(&subject, _target, Duration()); }

	glm::vec3 _target{1};

	FIELDS(_target)
};

// To another size and back, again and again. Stopped on its way it is as large as before, and counts as completed unless it has no end.
class PulseTransitionAsset : public TransitionAsset
{
public:
	void CompleteTransition() override;
	void StopTransition() override;

private:
	Tween Movement(SceneObject& subject) const override;

	glm::vec3 _target{1};
	int _pulseCount = 1;      // -1: without end
	float _pulseInterval = 0; // seconds, after each

	mutable glm::vec3 _initialScale{1};

	FIELDS(_target, _pulseCount, _pulseInterval)
};

}

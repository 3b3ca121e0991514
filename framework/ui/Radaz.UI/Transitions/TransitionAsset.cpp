/*
 * Runs a stored movement on one subject and tells of its start, end and stop by events.
 * StartTransition asks the subclass for a bare tween through Movement, then adds ease, delay and
 * the Completed event, so subclasses leave those out. Subject has to be set before that.
 */
#include "TransitionAsset.h"
#include <engine/canvas/RectTransform.h>

namespace Radaz::UI::Transitions
{

REGISTER(MoveTransitionAsset)
REGISTER(ScaleTransitionAsset)
REGISTER(PulseTransitionAsset)

void TransitionAsset::StartTransition()
{
	// The earlier tween has to go first, or two would move the subject at once.
	m_Movement.Kill();
	m_Movement = Movement(*Subject).Ease(_easeType).After(_delay).OnComplete(this, [this] { Completed(*this); });
	Started(*this);
}

void TransitionAsset::StopTransition()
{
	m_Movement.Kill();
	Stopped(*this);
}

Tween MoveTransitionAsset::Movement(SceneObject& subject) const
{
	auto* rect = subject.Get<RectTransform>();
	Tween movement = rect ? Tween::To(rect, [rect] { return rect->AnchoredPosition(); }, [rect](glm::vec3 position) { rect->SetAnchoredPosition(position); }, _target, Duration())
		: Tween::MoveLocal(&subject, _target, Duration());
	return _isRelative ? movement.Relative() : movement;
}

Tween PulseTransitionAsset::Movement(SceneObject& subject) const
{
	_initialScale = subject.LocalScale();
	// Duration counts for each half: 0.3 seconds with an interval of 1 makes a round of 1.6.
	return Sequence(&subject).Append(Tween::Scale(&subject, _target, Duration())).Append(Tween::Scale(&subject, _initialScale, Duration())).Interval(_pulseInterval).Loops(_pulseCount);
}

void PulseTransitionAsset::CompleteTransition()
{
	if (_pulseCount >= 0 || m_Movement.IsOver()) return TransitionAsset::CompleteTransition();
	m_Movement.Kill(); // without end there is none to jump to
	Subject->SetLocalScale(_initialScale);
	Completed(*this);
}

void PulseTransitionAsset::StopTransition()
{
	if (!m_Movement.IsOver())
	{
		m_Movement.Kill(true);
		// Set after the kill, when no tween is left to write over it.
		if (Subject) Subject->SetLocalScale(_initialScale);
	}
	TransitionAsset::StopTransition();
}

}

/*
 * Moves, turns and resizes a piece with one or two fingers. The touch callbacks follow the first
 * finger, while OnFrame looks for a second one among all touches. Begin notes where fingers and
 * piece are, and Follow works from those notes rather than from the previous frame, so that small
 * errors don't add up. Whenever the second finger changes, Begin takes new notes. s_Held is shared
 * by all pieces and lets one be held at a time.
 */
#include "TransformableController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>

namespace Radaz::UI::Scrollers::Draggable
{

REGISTER(TransformableController)

namespace
{

PerRun<Ref<TransformableController>> s_Held;

bool IsDown(const Touch& touch) { return touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled; }
glm::vec2 Turned(glm::vec2 by, glm::vec2 vector) { return {by.x * vector.x - by.y * vector.y, by.x * vector.y + by.y * vector.x}; }

}

void TransformableController::OnWake()
{
	if (UseLocalScaleAtStart) StartingLocalScale = UseLossyScale ? Owner().WorldScale() : Owner().LocalScale();
}

void TransformableController::OnStart()
{
	if (!Camera) Camera = Cameras::CameraManager::Instance().MainCamera();
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, SwallowsTouches);
	UpdateTouchHandlerProperties();
}

void TransformableController::UpdateTouchHandlerProperties()
{
	// Before OnStart there is no handler to change; OnStart calls this again with the values set
	// by then.
	if (!m_Touch) return;
	m_Touch->GetTouchHandler().SwallowsTouches = SwallowsTouches;
	m_Touch->GetTouchHandler().HandleMultipleTouch = HandleMultipleTouch;
	m_Touch->RegisterTouchComponent(TouchPriority);
}

void TransformableController::OnDestroy()
{
	Subject::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

void TransformableController::SetTransformableScale(float ratio)
{
	m_UnclampedRatio = ratio;
	// The inner max keeps the upper limit from lying below the lower one, which std::clamp doesn't
	// allow. With limits 0.5 and 2, a ratio of 3 becomes 2, while m_UnclampedRatio stays 3.
	m_Ratio = std::clamp(ratio, MinScaleRatio, std::max(MinScaleRatio, MaxScaleRatio));
	const glm::vec3 scale = StartingLocalScale * glm::vec3(m_Ratio, m_Ratio, IsZScaleEnabled ? m_Ratio : 1);
	const SceneObject* parent = UseLossyScale ? Owner().Parent() : nullptr;
	// For a size in the world the parent's scale is divided out: start 1, ratio 1.5 and a parent
	// of 2 give a local 0.75.
	Owner().SetLocalScale(parent ? scale / parent->WorldScale() : scale);
}

// ---- fingers ----

glm::vec2 TransformableController::PlaceOf(int finger) const
{
	const Touch* touch = Touches::Find(finger);
	return touch ? glm::vec2(Camera->ScreenToWorld({touch->position, 0})) : m_FirstAt;
}

int TransformableController::OtherFinger(int than)
{
	for (const Touch& touch : Touches::All()) if (touch.id != than && IsDown(touch) && !touch.isThumb) return touch.id;
	return -1;
}

bool TransformableController::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	if (!IsEnabled) return false;
	// s_Held still names the last piece after its touch has ended, so IsHeld has to tell whether
	// that counts.
	if (*s_Held && (*s_Held)->IsHeld()) return false; // a second finger is watched, wherever it is
	if (DraggableObject && !DraggableObject->OnTouchBegan(touch)) return false;
	KeepPlaceOf(touch);
	*s_Held = this;
	m_First = touch.FingerId;
	m_Second = -1;
	Begin();
	Audio::AudioManager::Instance().PlaySFX(SfxTouchBegin);
	NotifyObservers(TransformableTouchStates::TouchStart);
	return true;
}

void TransformableController::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	KeepPlaceOf(touch);
	if (DraggableObject) DraggableObject->OnTouchMoved(touch);
}

void TransformableController::OnTouchEnded(const TouchInput::TouchEvent& touch)
{
	KeepPlaceOf(touch);
	// Cleared before observers are told, so that IsHeld is already false for them.
	m_First = m_Second = -1;
	if (DraggableObject) DraggableObject->OnTouchEnded(touch);
	Audio::AudioManager::Instance().PlaySFX(SfxTouchEnd);
	NotifyObservers(TransformableTouchStates::TouchEnd);
}

void TransformableController::ClearTouches()
{
	if (m_Touch) m_Touch->GetTouchHandler().ForgetAllTouches();
	m_First = m_Second = -1;
}

void TransformableController::Begin()
{
	m_FirstAt = PlaceOf(m_First);
	m_Between = IsUsingTwoFingers() ? PlaceOf(m_Second) - m_FirstAt : glm::vec2(1, 0);
	m_FromFirst = glm::vec2(Owner().Position()) - m_FirstAt;
	m_RatioThen = m_Ratio;
	m_TurnThen = Owner().LocalAngles().z;
}

void TransformableController::OnFrame()
{
	if (!IsHeld() || !IsEnabled) return;
	const int second = OtherFinger(m_First);
	// A second finger that comes, goes or is replaced starts the count anew; measured against the
	// old notes, the piece would jump.
	if (std::exchange(m_Second, second) != second) Begin();
	Follow();
}

// The piece goes with the first finger. As what lay between the fingers when they came down is turned and stretched, so is the piece.
void TransformableController::Follow()
{
	const SceneObject& piece = Owner();
	const auto before = std::tuple(piece.LocalPosition(), piece.LocalAngles(), piece.LocalScale());
	const glm::vec2 first = PlaceOf(m_First);
	// Fingers that began within one unit of each other only move the piece: dividing by so short a
	// distance would blow up small movements.
	if (IsUsingTwoFingers() && glm::length(m_Between) > 1)
	{
		const glm::vec2 between = PlaceOf(m_Second) - first;
		// From (100, 0) to (0, 200) the change is (0, 2): its length 2 doubles the size, and its
		// angle turns the piece by 90 degrees.
		const glm::vec2 change = Turned({m_Between.x, -m_Between.y}, between) / glm::dot(m_Between, m_Between); // turn and stretch as one complex number
		if (IsScalable()) SetTransformableScale(m_RatioThen * glm::length(change));
		if (IsRotatable()) Owner().SetLocalAngles({Owner().LocalAngles().x, Owner().LocalAngles().y, m_TurnThen + glm::degrees(std::atan2(change.y, change.x))});
	}
	if (IsDraggable()) Owner().SetPosition({first + m_FromFirst, Owner().Position().z});
	// A finger that rests changes nothing, and then observers aren't told.
	if (std::tuple(piece.LocalPosition(), piece.LocalAngles(), piece.LocalScale()) != before) NotifyObservers(TransformableTouchStates::TouchMove);
}

}

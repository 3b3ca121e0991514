/*
 * Turns touches and keys into calls on the components of scene objects. In OnInput the current
 * system has Follow take the touches through hover, press, move and release, in this order, and
 * then reads the keys. What a finger has entered, pressed and dragged is kept in its Finger from
 * one frame to the next, while fingers and keys share one selection. Send passes the events on,
 * and a listener may destroy objects, select others or switch the system off: so targets are held
 * in Refs, and some state is looked at again after a call.
 */
#include "EventSystem.h"
#include "Canvas.h"
#include "CanvasGroup.h"
#include "Graphic.h"
#include "Selectable.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <ranges>

namespace Engine
{

REGISTER(EventSystem)

namespace
{

PerRun<std::vector<EventSystem*>> s_EventSystems;
PerRun<bool> s_AreKeysUsed;

// The nearest object, from this one upwards, that has such a component: a touch on a button's
// label finds the button.
template <class Interface> SceneObject* OwnerAbove(SceneObject* object)
{
	for (; object; object = object->Parent()) if (object->Get<Interface>()) return object;
	return nullptr;
}

// To all of its components that want to hear; an error in one is no concern of the others.
template <class Interface, class... Arguments>
void Send(SceneObject* target, void (Interface::*event)(Arguments...), const std::type_identity_t<Arguments>&... arguments)
{
	if (!target || !target->IsActiveInHierarchy()) return;
	for (Interface* each : target->GetAll<Interface>())
	{
		auto* component = dynamic_cast<Component*>(each);
		// Asked anew for each component, for the one before may have switched it off.
		if (component->IsActiveAndEnabled()) Log::Guard(component, [&] { (each->*event)(arguments...); });
	}
}

Graphic* TouchedAt(glm::vec2 pixel)
{
	const std::vector<Canvas*> canvases = Canvas::All();
	// The last canvas is asked first, and the first hit wins.
	for (Canvas* canvas : canvases | std::views::reverse) if (Graphic* touched = canvas->TouchedAt(pixel)) return touched;
	return nullptr;
}

// Keys reach no more than fingers do.
bool IsInReach(const SceneObject* object) { return object && object->IsActiveInHierarchy() && !CanvasGroup::IsCovered(*object); }

}

EventSystem* EventSystem::Current() { return s_EventSystems->empty() ? nullptr : s_EventSystems->front(); }
bool EventSystem::AreKeysUsed() { return *s_AreKeysUsed; }
void EventSystem::EnterWorld() { s_EventSystems->push_back(this); }

void EventSystem::LeaveWorld()
{
	// Still in the list here; the fingers let go as cancelled, so nothing stays pressed and
	// nothing is clicked.
	ReleaseAll();
	std::erase(*s_EventSystems, this);
}

void EventSystem::OnStart()
{
	if (firstSelected && !m_Selected) Select(firstSelected);
}

void EventSystem::Select(SceneObject* object)
{
	if (m_Selected == object) return;
	const Ref<SceneObject> before = std::exchange(m_Selected, Ref<SceneObject>(object));
	Send(before, &ISelected::OnDeselect);
	// A listener of OnDeselect may have selected something else. That one has had its OnSelect by
	// now, and this object must not get one.
	if (m_Selected == object) Send(object, &ISelected::OnSelect);
}

void EventSystem::OnInput()
{
	if (Current() != this) return;
	for (const Touch& touch : Touches::All())
	{
		Follow(touch);
		// A listener may have switched this system off, and ReleaseAll has then let go of the
		// fingers.
		if (!IsActiveAndEnabled()) return;
	}
	HearKeys();
}

// ---- fingers ----

void EventSystem::Follow(const Touch& touch)
{
	Finger& finger = m_Fingers[touch.id];
	PointerEvent& event = finger.event;
	event.finger = touch.id;
	// Reckoned before the position is overwritten, as it needs the old one. A finger that isn't
	// down yet has no delta.
	event.delta = finger.isDown ? touch.position - event.position : glm::vec2(0);
	event.position = touch.position;
	event.touched = TouchedAt(touch.position);
	// Before Press, which takes what was entered as what is pressed.
	Enter(finger, event.touched ? OwnerAbove<IPressed>(&event.touched->Owner()) : nullptr);
	if (touch.phase == TouchPhase::Began) Press(finger);
	else if (finger.isDown && event.delta != glm::vec2(0)) Move(finger);
	// Not an else: a touch that has ended must be released in the same frame, even if it also
	// moved.
	if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) Release(finger, touch.phase == TouchPhase::Cancelled);
}

void EventSystem::Enter(Finger& finger, SceneObject* target)
{
	if (finger.entered == target) return;
	// The new target is stored before anybody is told, so a call that comes back here sees the new
	// state.
	const Ref<SceneObject> left = std::exchange(finger.entered, Ref<SceneObject>(target));
	Send(left, &IPressed::OnPointerExit, finger.event);
	Send(finger.entered, &IPressed::OnPointerEnter, finger.event);
}

void EventSystem::Press(Finger& finger)
{
	for (const Touch& other : Touches::All()) if (other.isThumb && other.id != finger.event.finger) Release(m_Fingers[other.id], true); // it only holds the device
	*s_AreKeysUsed = false;
	finger.isDown = true;
	finger.event.pressPosition = finger.event.position;
	finger.event.isDragging = false;
	SceneObject* touched = finger.event.touched ? &finger.event.touched->Owner() : nullptr;
	// What is dragged and what is pressed are looked for apart: a button in a scrolling list gives
	// the button as pressed and the list as dragged.
	finger.dragged = OwnerAbove<IDragged>(touched);
	finger.pressed = finger.entered;
	if (!OwnerAbove<ISelected>(touched)) Select(nullptr); // what is pressed selects itself
	Send(finger.pressed, &IPressed::OnPointerDown, finger.event);
	Send(finger.dragged, &IDragged::OnDragReady, finger.event);
}

void EventSystem::Move(Finger& finger)
{
	PointerEvent& event = finger.event;
	if (!finger.dragged) return;
	if (!event.isDragging)
	{
		const auto* follower = finger.dragged->Get<IDragged>();
		// Measured from where the press began, not from the last frame, so slow drags add up. With
		// a threshold of 10, a finger that is 6 across and 8 up has gone 10, and the drag begins.
		if (!(follower && follower->FollowsAtOnce()) && glm::distance(event.position, event.pressPosition) < float(dragThreshold)) return;
		event.isDragging = true;
		Send(finger.dragged, &IDragged::OnDragBegin, event);
		// The drag takes the finger away from the button, which hears that it is up and gets no
		// click later. An object that is both keeps its press.
		if (finger.pressed != finger.dragged) Send(std::exchange(finger.pressed, nullptr), &IPressed::OnPointerUp, event);
	}
	Send(finger.dragged, &IDragged::OnDrag, event);
}

void EventSystem::Release(Finger& finger, bool isCancelled)
{
	// Marked as up first, so a second release from within a listener does no more than end the
	// hover.
	if (!std::exchange(finger.isDown, false)) return Enter(finger, nullptr);
	const Ref<SceneObject> pressed = std::exchange(finger.pressed, nullptr), dragged = std::exchange(finger.dragged, nullptr);
	// Settled before the calls below, which may change what is entered. A click needs the finger
	// to end on what it pressed, without a drag.
	const bool isClick = !isCancelled && pressed && pressed == finger.entered && !finger.event.isDragging;
	if (isCancelled) Enter(finger, nullptr); // first, so that it doesn't count as let go there
	Send(pressed, &IPressed::OnPointerUp, finger.event);
	if (isClick) Send(pressed, &IPressed::OnPointerClick, finger.event);
	// An object that only heard OnDragReady has no drag to end.
	if (finger.event.isDragging) Send(dragged, &IDragged::OnDragEnd, finger.event);
	// Reset after the calls, so that listeners of OnPointerUp and OnDragEnd can still see that it
	// was a drag.
	finger.event.isDragging = false;
	// A lifted finger is over nothing.
	Enter(finger, nullptr);
}

void EventSystem::ReleaseAll()
{
	for (Finger& finger : m_Fingers) if (finger.isDown) Release(finger, true);
}

// ---- keys ----

void EventSystem::HearKeys()
{
	static constexpr std::pair<Key, MoveDirection> Arrows[] = {{Key::Left, MoveDirection::Left}, {Key::Up, MoveDirection::Up}, {Key::Right, MoveDirection::Right}, {Key::Down, MoveDirection::Down}};
	for (const auto& [key, direction] : Arrows) if (Keys::WasPressed(key)) MoveSelection(direction);
	if (!Keys::WasPressed(Key::Enter)) return;
	*s_AreKeysUsed = true;
	// Enter alone selects nothing; without a selection in reach it only notes that keys are used.
	if (IsInReach(m_Selected)) Send(m_Selected, &ISelected::OnSubmit);
}

// Where nothing is selected, the first arrow takes the control that the scene has named, or else the first one.
void EventSystem::MoveSelection(MoveDirection direction)
{
	*s_AreKeysUsed = true;
	// A selection that is hidden or covered counts as none, so the arrow finds a new start instead
	// of moving from there.
	if (IsInReach(m_Selected)) Send(m_Selected, &ISelected::OnMove, direction);
	else if (IsInReach(firstSelected)) Select(firstSelected);
	else if (Selectable* first = Selectable::First()) Select(&first->Owner());
}

}

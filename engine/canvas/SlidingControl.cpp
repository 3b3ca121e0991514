/*
 * Translates between a share of the way, 0 to 1, and the handle's anchors within its parent, the
 * track. Press, tap and drag may set a grip, the distance from the handle's middle to the finger;
 * Follow needs one to turn the finger's place into a share for SlideTo. Each press clears the grip
 * first, so every touch decides anew how it takes hold.
 */
#include "SlidingControl.h"
#include "Canvas.h"
#include <engine/device/Touches.h>

namespace Engine
{

void SlidingControl::EnterWorld()
{
	Selectable::EnterWorld();
	ShowShare();
}

void SlidingControl::ShowShare()
{
	if (!handle) return;
	// The way is what the handle leaves free: length 0.25 at share 0.5 reaches from 0.375 to
	// 0.625.
	const float length = HandleLength(), begin = Share() * (1 - length);
	Stretch(*handle, begin, begin + length);
}

void SlidingControl::Stretch(RectTransform& element, float begin, float end) const
{
	Anchors anchors = element.GetAnchors();
	// Turned round, the ends change places: 0 to 0.25 becomes 0.75 to 1.
	anchors.low[Axis()] = IsTurned() ? 1 - end : begin;
	anchors.high[Axis()] = IsTurned() ? 1 - begin : end;
	if (anchors != element.GetAnchors()) element.SetAnchors(anchors);
}

// ---- fingers and keys ----

float SlidingControl::PlaceOnTrack(const PointerEvent& event) const
{
	const RectTransform* track = handle ? handle->Parent() : nullptr;
	if (!track || !track->Canvas()) return 0;
	const Rectangle area = track->Rect();
	const glm::vec2 point(track->Owner().ToLocal(track->Canvas()->PointAt(event.position)));
	// At least one unit, so a track without length doesn't divide by zero.
	const float low = Axis() ? area.y : area.x, length = std::max(Axis() ? area.height : area.width, 1.f);
	const float place = (point[Axis()] - low) / length;
	return IsTurned() ? 1 - place : place;
}

void SlidingControl::OnPointerDown(const PointerEvent& event)
{
	Selectable::OnPointerDown(event);
	const bool isOnHandle = handle && event.touched && event.touched->Owner().IsBelow(handle->Owner());
	m_Grip.reset();
	// Taken where the finger lies, so the handle doesn't jump under it.
	if (isOnHandle) Take(event);
	else if (ComesAtOnce()) m_Grip = 0;
	Follow(event);
}

void SlidingControl::Take(const PointerEvent& event)
{
	const float length = HandleLength(), middle = Share() * (1 - length) + length / 2;
	m_Grip = PlaceOnTrack(event) - middle;
}

void SlidingControl::OnPointerClick(const PointerEvent& event)
{
	// With a grip, the press or a drag has already moved the handle.
	if (m_Grip || Touches::IsThumb(event.finger)) return;
	m_Grip = 0;
	Follow(event);
}

void SlidingControl::OnDragBegin(const PointerEvent& event) { if (!m_Grip) Take(event); }
void SlidingControl::OnDrag(const PointerEvent& event) { Follow(event); }

void SlidingControl::Follow(const PointerEvent& event)
{
	if (!handle || !m_Grip || !IsActiveAndEnabled() || !IsInteractable()) return;
	const float length = HandleLength();
	// The reverse of ShowShare: place 0.5 without an offset and length 0.25 give 0.375 / 0.75 =
	// 0.5. A handle that fills the track has no way to go.
	if (length < 1) SlideTo(std::clamp((PlaceOnTrack(event) - *m_Grip - length / 2) / (1 - length), 0.f, 1.f));
}

// Along the track they move the handle, across it they lead to the neighbours.
void SlidingControl::OnMove(MoveDirection where)
{
	const bool isUpwards = where == MoveDirection::Up || where == MoveDirection::Down;
	if (isUpwards != bool(Axis()) || !IsInteractable()) return Selectable::OnMove(where);
	const bool isForward = (where == MoveDirection::Right || where == MoveDirection::Up) != IsTurned();
	SlideTo(std::clamp(Share() + (isForward ? Step() : -Step()), 0.f, 1.f));
}

}

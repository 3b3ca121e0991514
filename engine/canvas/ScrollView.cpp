/*
 * Rolls the first child of a group along one axis by moving it away from its anchor point. That
 * distance is the offset, from 0 at the beginning to EndOffset, and is kept nowhere else. Drag
 * events move the content directly, while OnFrame measures how fast it goes; letting go turns this
 * into the speed that Roll uses up. Keys and RollTo set a goal instead, which goes before free
 * rolling. OnFrame does nothing until Arrange has met the content.
 */
#include "ScrollView.h"
#include "Canvas.h"
#include "CanvasGroup.h"
#include "EventSystem.h"
#include "RectMask.h"
#include "TouchArea.h"
#include <engine/core/Time.h>

namespace Engine
{

REGISTER(ScrollView)

namespace
{

constexpr float Friction = 2.2f;       // of its speed, lost in a second
constexpr float SpringStrength = 14;   // at the ends
constexpr float Stretch = 0.55f;       // how much of a finger's way it follows beyond its ends
constexpr float Memory = 0.06f;        // seconds of a finger's movement that count when it lets go
constexpr float TooFastToPress = 250;  // a finger that comes down stops it, and presses nothing
constexpr float Rest = 0.05f;          // units: so close is there
constexpr float SlowestRoll = 8;
constexpr float Margin = 16;           // round what a key has selected

}

void ScrollView::AddNeeded()
{
	LayoutGroup::AddNeeded();
	if (!Get<RectMask>()) Add<RectMask>();
	if (!Get<Graphic>()) Add<TouchArea>(); // the gaps between its rows
}

void ScrollView::EnterWorld()
{
	LayoutGroup::EnterWorld();
	// A pull left over from before would turn away the next finger, since OnDragBegin takes only
	// one at a time.
	m_IsPulled = false;
	m_Speed = 0;
	m_Goal.reset();
	if (bar) bar->Changed.Add(this, &ScrollView::OnBarMoved);
}

void ScrollView::LeaveWorld()
{
	if (bar) bar->Changed.Remove(this, &ScrollView::OnBarMoved);
	LayoutGroup::LeaveWorld();
}

// ---- layout ----

LayoutSize ScrollView::Measure(std::span<const LayoutChild> children, int axis) const
{
	if (children.empty()) return {};
	LayoutSize size = children.front().size;
	if (axis != Axis()) return size;
	// What doesn't fit can be rolled to, so it insists on nothing. Content of 900 with a longest
	// of 600 asks for 600; a longest of 0 sets no limit.
	size.minimum = 0;
	if (longest > 0) size.preferred = std::min(size.preferred, longest);
	return size;
}

void ScrollView::Arrange(std::span<const LayoutChild> children, int axis, float room)
{
	if (children.empty()) return;
	const LayoutChild& content = children.front();
	if (m_Content != content.rect)
	{
		m_Content = content.rect;
		// Through this group OnFrame keeps fingers off the rows while the content is fast.
		if (!content.rect->Part<CanvasGroup>()) content.rect->Add<CanvasGroup>();
	}
	const bool isFixed = !content.rect->WantedSize().IsAuto(axis);
	// Across the rolling axis the content fills the room unless its size is fixed: 300 in a room
	// of 500, aligned by 0.5, begins at 100.
	const float length = axis == Axis() || isFixed ? content.size.preferred : room;
	Place(content, axis, axis == Axis() ? 0 : (room - length) * AlignedPart(axis), length);
}

// ---- its place ----

float ScrollView::Offset() const
{
	if (!m_Content) return 0;
	const glm::vec3 moved = m_Content->AnchoredPosition();
	// Rolling on moves the content left or up, hence the minus for x alone.
	return isHorizontal ? -moved.x : moved.y;
}

void ScrollView::MoveTo(float place)
{
	if (!m_Content || std::abs(place - Offset()) < 1e-3f) return;
	glm::vec3 moved = m_Content->AnchoredPosition();
	moved[Axis()] = isHorizontal ? -place : place;
	m_Content->SetAnchoredPosition(moved);
}

float ScrollView::EndOffset() const
{
	if (!m_Content) return 0;
	const int axis = Axis();
	// Content of 1000 with a padding of 10 at both ends in a window of 600 can roll by 420; what
	// fits can't roll at all.
	return std::max(m_Content->Size()[axis] + Padding()[axis] + Padding()[axis + 2] - Rect().Size()[axis], 0.f);
}

float ScrollView::Beyond(float place) const { return place - std::clamp(place, 0.f, EndOffset()); }

void ScrollView::SetOffset(float place)
{
	m_Speed = 0;
	m_Goal.reset();
	MoveTo(std::clamp(place, 0.f, EndOffset()));
}

// Kept as given, because the end may still move with the next layout; Roll clamps it in each
// frame.
void ScrollView::RollTo(float place) { m_Goal = place; }

float ScrollView::NormalizedPosition() const
{
	const float share = EndOffset() > 0 ? std::clamp(Offset() / EndOffset(), 0.f, 1.f) : 0;
	// Vertically 1 is the top and 0 the bottom. Content that fits counts as being at its
	// beginning.
	return isHorizontal ? share : 1 - share;
}

// How far it reaches beyond the two ends of the window; negative inside.
std::pair<float, float> ScrollView::Outside(const RectTransform& element) const
{
	const auto corners = element.WorldCorners();
	const glm::vec2 low(Owner().ToLocal(corners[0])), high(Owner().ToLocal(corners[2]));
	const Rectangle window = Rect().Rect();
	const glm::vec4 padding = Padding();
	if (isHorizontal) return {window.x + padding.x - low.x, high.x - window.Right() + padding.z};
	return {high.y - window.Top() + padding.y, window.y + padding.w - low.y};
}

float ScrollView::OffsetInMiddle(const RectTransform& element) const
{
	const auto [before, behind] = Outside(element);
	// Rolling by d adds d to the one side and takes it from the other: -100 and 60 meet at -20
	// after 80.
	return Offset() + (behind - before) / 2;
}

void ScrollView::Reveal(const RectTransform& element)
{
	const auto [before, behind] = Outside(element);
	// The second case stops where the beginning would leave the window: with 50 behind and -30
	// before it rolls by 14, not by 66, so a row larger than the window shows its beginning.
	if (before > -Margin) RollTo(Offset() - before - Margin);
	else if (behind > -Margin) RollTo(Offset() + std::min(behind + Margin, -before - Margin));
}

// ---- fingers ----

// How far along the window a finger is, as the content counts.
float ScrollView::PlaceOf(glm::vec2 pixel) const
{
	const Engine::Canvas* canvas = Rect().Canvas();
	if (!canvas) return 0;
	const glm::vec2 point(Owner().ToLocal(canvas->PointAt(pixel)));
	return isHorizontal ? -point.x : point.y;
}

void ScrollView::OnDragReady(const PointerEvent&)
{
	if (m_IsPulled) return;
	m_Speed = 0;
	m_Goal.reset();
}

void ScrollView::OnDragBegin(const PointerEvent& event)
{
	if (m_IsPulled) return; // one finger at a time
	m_Finger = event.finger;
	const glm::vec2 way = event.position - event.pressPosition;
	const EventSystem* system = EventSystem::Current();
	const float threshold = system ? float(system->DragThreshold()) : 0; // that much of its way has moved nothing
	// After 40 pixels with a threshold of 10 the grip begins a quarter of the way along; otherwise
	// the content would jump by the threshold.
	const glm::vec2 begin = event.pressPosition + way * std::min(threshold / std::max(glm::length(way), 1.f), 1.f);
	const float place = Offset(), beyond = Beyond(place);
	// Undoes the stretch, so that content caught beyond its end doesn't jump: 11 units outside
	// stand for 20 of the finger's, which OnDrag turns into 11 again.
	m_Grip = place - beyond + beyond / Stretch - PlaceOf(begin);
	m_IsPulled = true;
	m_PreviousOffset = place;
	m_RecentWay = m_RecentTime = 0;
}

void ScrollView::OnDrag(const PointerEvent& event)
{
	if (!m_IsPulled || event.finger != m_Finger || EndOffset() == 0) return;
	const float wanted = m_Grip + PlaceOf(event.position), beyond = Beyond(wanted);
	MoveTo(wanted - beyond + beyond * Stretch);
}

void ScrollView::OnDragEnd(const PointerEvent& event)
{
	if (!m_IsPulled || event.finger != m_Finger) return;
	m_IsPulled = false;
	// Without a frame since the grip there is no time to divide by, and it stays where it is.
	m_Speed = m_RecentTime > 0 ? m_RecentWay / m_RecentTime : 0;
}

// ---- what it does by itself ----

void ScrollView::OnFrame()
{
	if (!m_Content) return;
	const float frame = Time::UnscaledFrame();
	FollowKeys();
	if (m_IsPulled) FollowFinger(frame);
	else Roll(frame);
	if (auto* group = m_Content->Part<CanvasGroup>()) group->SetTouchable(m_IsPulled || std::abs(m_Speed) < TooFastToPress);
	ShowBar();
}

void ScrollView::FollowFinger(float frame)
{
	// Way and time fade alike, so their quotient is the speed of the last moments. This runs by
	// frames and not by events, so a finger that rests before it lets go brings the speed down.
	const float place = Offset(), kept = std::exp(-frame / Memory);
	m_RecentWay = m_RecentWay * kept + place - m_PreviousOffset;
	m_RecentTime = m_RecentTime * kept + frame;
	m_PreviousOffset = place;
}

void ScrollView::Roll(float frame)
{
	const float place = Offset(), beyond = Beyond(place);
	// A goal goes first, then the way back from beyond an end, then free rolling. Speed that
	// carries it past an end goes on into the spring.
	if (m_Goal) SpringTo(std::clamp(*m_Goal, 0.f, EndOffset()), frame);
	else if (std::abs(beyond) > Rest) SpringTo(place - beyond, frame);
	else if (m_Speed != 0)
	{
		MoveTo(place + m_Speed * frame);
		m_Speed *= std::exp(-Friction * frame);
		if (std::abs(m_Speed) < SlowestRoll) m_Speed = 0;
	}
}

// Comes to rest there without a swing, however long the frame is.
void ScrollView::SpringTo(float goal, float frame)
{
	const float away = Offset() - goal, kept = std::exp(-SpringStrength * frame);
	// The exact course of a spring damped just enough not to swing, not a small step of it: 100
	// away and at rest, it is about 59 away after 0.1 seconds.
	const float change = (m_Speed + SpringStrength * away) * frame;
	m_Speed = (m_Speed - SpringStrength * change) * kept;
	const float left = (away + change) * kept;
	// Being close isn't enough, or it would stop dead while rushing past the goal.
	const bool isThere = std::abs(left) < Rest && std::abs(m_Speed) < SlowestRoll;
	MoveTo(isThere ? goal : goal + left);
	if (!isThere) return;
	m_Speed = 0;
	m_Goal.reset();
}

void ScrollView::FollowKeys()
{
	const EventSystem* system = EventSystem::Current();
	SceneObject* selected = system && EventSystem::AreKeysUsed() ? system->Selected() : nullptr;
	// Reveals once for each new selection, so that a finger can roll away from it afterwards.
	if (m_LastSelected == selected) return;
	m_LastSelected = selected;
	const auto* element = selected && selected->IsBelow(m_Content->Owner()) ? selected->Get<RectTransform>() : nullptr;
	if (element) Reveal(*element);
}

void ScrollView::ShowBar()
{
	if (!bar) return;
	const float way = EndOffset();
	if (bar->Owner().IsActive() != (way > 0)) bar->Owner().SetActive(way > 0);
	if (way == 0) return;
	// The handle's share of the bar: a window of 600 with 400 more to roll gives 0.6.
	const float seen = Rect().Size()[Axis()] / (Rect().Size()[Axis()] + way);
	if (std::abs(bar->Size() - seen) > 1e-4f) bar->SetSize(seen);
	bar->SetValue(Offset() / way, false);
}

}

/*
 * Pulls content past a window with the finger, lets it coast and clips it at the edges. Refresh
 * measures both boxes and sets the limits of the ScrollMotion, which holds the position; Show then
 * moves the content to match it. Touches feed the motion, and OnFrame advances it and measures
 * again when either box has changed from outside.
 */
#include "ScrollableView.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Time.h>

namespace Radaz::UI::Components
{

REGISTER(ScrollableView)

namespace { constexpr float Tolerance = 10, FlingFrom = 50, Fastest = 300, Deceleration = 400; } // units, and a second

void ScrollableView::OnStart()
{
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
	m_Touch->GetTouchHandler().HandleMultipleTouch = HandleMultiTouches;
	m_Touch->GetTouchHandler().ShouldCancelPreviousTouches = true; // two fingers would tear the content to and fro
	m_Touch->RegisterTouchComponent(TouchPriority);
	m_Motion.deceleration = Deceleration;
	Refresh();
}

void ScrollableView::OnDestroy()
{
	Subject::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

ScrollableView::Extent ScrollableView::ExtentOf(const Bounds& bounds) const
{
	// World y points up but reading goes down, so a top edge at 400 begins at -400 and the numbers
	// grow downwards.
	return IsVertical ? Extent{-bounds.max.y, bounds.Size().y} : Extent{bounds.min.x, bounds.Size().x};
}

Bounds ScrollableView::WindowBounds()
{
	if (!m_WindowBox) m_WindowBox = &Need<BoxCollider3D>();
	Bounds window = m_WindowBox->Bounds();
	if (!IsClipBoxToScreen || window.IsEmpty()) return window;
	const Camera& camera = *Cameras::CameraManager::Instance().GUICamera();
	// Depth stays unlimited, so that the clipping to the picture narrows the window in x and y
	// alone.
	const glm::vec3 half(camera.orthographicSize * camera.Aspect(), camera.orthographicSize, std::numeric_limits<float>::infinity());
	const glm::vec3 middle = ParentRoot ? ParentRoot->Position() : glm::vec3(0);
	window.min = glm::max(window.min, middle - half);
	window.max = glm::min(window.max, middle + half);
	return window;
}

Bounds ScrollableView::ContentBounds()
{
	// Looked up again when ScrollingObject has been exchanged for another.
	if (!m_ContentBox || &m_ContentBox->Owner() != ScrollingObject) m_ContentBox = &ScrollingObject->Need<Collider>();
	return m_ContentBox->Bounds();
}

void ScrollableView::Refresh()
{
	m_Window = WindowBounds();
	m_Content = ContentBounds();
	if (m_Window.IsEmpty() || m_Content.IsEmpty()) return; // hidden
	// Content of 2400 in a window of 800 can scroll by 1600; content that fits gets 0, which also
	// makes OnTouchBegan turn touches down.
	m_Motion.most = std::max(ExtentOf(m_Content).length - ExtentOf(m_Window).length, 0.f);
	m_Motion.position = m_Motion.Limited(m_Motion.position);
	Show();
	if (IsVertical) Clip(*ScrollingObject, VerticalClipShader, VerticalTextClipShader, m_Window.max.y, m_Window.min.y);
	else Clip(*ScrollingObject, HorizontalClipShader, HoriontalTextClipShader, m_Window.min.x, m_Window.max.x);
}

// The content goes to where so much of it lies before the window.
void ScrollableView::Show()
{
	// With the window and the content both beginning at -400 and a position of 300, the way is
	// -300, and the content moves up by 300.
	const float way = ExtentOf(m_Window).from - m_Motion.position - ExtentOf(m_Content).from;
	if (way == 0) return;
	const glm::vec3 by = IsVertical ? glm::vec3(0, -way, 0) : glm::vec3(way, 0, 0);
	ScrollingObject->Move(by);
	// The stored bounds move along, or OnFrame would take this movement for a change from outside
	// and refresh.
	m_Content.min += by;
	m_Content.max += by;
	NotifyObservers(TouchPhase::Moved);
}

void ScrollableView::SnapTopOrLeft() { GoTo(0); }
void ScrollableView::SnapBottomOrRight() { GoTo(m_Motion.most); }
// Content that moves up shows what is further on, while content that moves right shows what came
// before, hence the opposite signs.
void ScrollableView::MoveWithDelta(float delta) { GoTo(m_Motion.position + (IsVertical ? delta : -delta)); }

void ScrollableView::GoTo(float position)
{
	// This also ends a hold: a finger still down moves nothing afterwards, since Drag and Release
	// need the held state.
	m_Motion.Stop();
	m_Motion.position = m_Motion.Limited(position);
	Show();
}

void ScrollableView::OnFrame()
{
	const Bounds window = WindowBounds(), content = ContentBounds();
	const auto differs = [](const Bounds& a, const Bounds& b) { return glm::distance(a.min, b.min) + glm::distance(a.max, b.max) > 0.01f; };
	if (differs(window, m_Window) || differs(content, m_Content)) Refresh();
	if (!m_Motion.IsMoving()) return;
	m_Motion.Update(Time::UnscaledFrame());
	Show();
}

// ---- fingers ----

glm::vec2 ScrollableView::PlaceOf(const TouchInput::TouchEvent& touch) const
{
	return glm::vec2(Cameras::CameraManager::Instance().GUICamera()->ScreenToWorld({touch.Position, 0}));
}

bool ScrollableView::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	if (m_Motion.most <= 0) return false;
	m_IsDragging = false;
	m_BeganAt = PlaceOf(touch);
	// Holding also stops content that is still coasting, even if the finger doesn't go on to drag.
	m_Motion.Hold();
	NotifyObservers(TouchPhase::Began);
	return true;
}

void ScrollableView::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	const glm::vec2 place = PlaceOf(touch);
	// The position grows as the finger goes up or to the left, so the content follows it either
	// way.
	const float way = IsVertical ? place.y - m_BeganAt.y : m_BeganAt.x - place.x;
	if (!m_IsDragging)
	{
		if (std::abs(way) <= Tolerance) return;
		m_IsDragging = true;
		// The drag counts from here, not from the first touch, or the content would jump by the
		// tolerance just crossed.
		m_BeganAt = place;
		CancelButtons();
		return;
	}
	m_Motion.Drag(way);
	Show();
}

void ScrollableView::OnTouchEnded(const TouchInput::TouchEvent&)
{
	const float velocity = m_Motion.Release();
	// A tap has left no samples and so has velocity 0. A fling of 500 is cut to 300 and coasts for
	// 300 * 300 / 800 = 112.5 units; one of 40 stops at once.
	if (m_IsDragging && std::abs(velocity) > FlingFrom) m_Motion.Coast(std::clamp(velocity, -Fastest, Fastest));
	m_IsDragging = false;
	NotifyObservers(TouchPhase::Ended);
}

// A touch that scrolls presses nothing.
void ScrollableView::CancelButtons()
{
	// Buttons without a claimed touch are passed over, so their observers hear of no cancel.
	const auto cancel = [](UIButton* button) { if (button && button->TouchHandler() && !button->TouchHandler()->ClaimedTouches().empty()) button->CancelButton(); };
	for (UIButton* button : ButtonsToCancelOnMove) cancel(button);
	for (UIButton* button : ScrollingObject->GetAllBelow<UIButton>()) cancel(button);
}

}

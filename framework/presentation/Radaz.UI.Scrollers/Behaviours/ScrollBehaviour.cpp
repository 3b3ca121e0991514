/*
 * Drives a scroller's list through one ScrollMotion, set going by a finger, a fling or a call.
 * Hold, Drag and Release follow the finger; Update steps a motion that goes by itself and hands
 * its position to the controller. A motion that is over may lead through Settle to one more, onto
 * the selected entry, before Finish resets the state and tells the observers. The derived classes
 * decide in OnReleased whether the list coasts on or turns by an entry.
 */
#include "ScrollBehaviour.h"
#include "../ScrollItemController.h"
#include <Radaz.Pausing/PauseManager.h>

namespace Radaz::UI::Scrollers::Behaviours
{

namespace { constexpr float FlingFrom = 60; } // units a second

ScrollBehaviour::ScrollBehaviour(ScrollItemController& controller) : ScrollVelocity(controller.ScrollVelocity()), m_Controller(controller) {}

void ScrollBehaviour::TakeLimits()
{
	// Read afresh before a motion and at each of its steps, so that a list that has changed
	// meanwhile moves within its present ends.
	m_Motion.position = m_Controller.ListPosition();
	m_Motion.least = m_Controller.LimitedPosition(-Components::ScrollMotion::Endless);
	m_Motion.most = m_Controller.LimitedPosition(Components::ScrollMotion::Endless);
	m_Motion.deceleration = m_Controller.Decceleration();
}

void ScrollBehaviour::ResetScrollState()
{
	m_Motion.Stop();
	m_HasMoved = m_IsCaught = false;
}

void ScrollBehaviour::Finish()
{
	ResetScrollState();
	m_Controller.NotifyObservers(ScrollItemNotifyState::ScrollFinished);
}

void ScrollBehaviour::Settle(bool isTold)
{
	if (!m_Controller.SnapItems()) return Finish();
	const float target = m_Controller.PositionOf(m_Controller.SelectedEntry());
	// With a snap speed the list glides there and Finish waits until it arrives; without one, or
	// when it is there already, it is placed at once.
	if (m_Controller.SnapSpeed() > 0 && target != m_Controller.ListPosition()) return GoTo(m_Controller.SelectedEntry(), m_Controller.SnapSpeed(), isTold);
	m_Controller.SetListPosition(target);
	m_Controller.NotifyObservers(ScrollItemNotifyState::ItemSnapped);
	Finish();
}

// ---- with a finger ----

void ScrollBehaviour::Hold()
{
	TakeLimits();
	m_IsCaught = IsScrolling() && m_Controller.IgnoreTapOnScrollingMomentum();
	// A caught list counts as moved, so that letting go without a drag still settles it.
	m_HasMoved = m_IsCaught;
	m_Motion.Hold();
}

void ScrollBehaviour::Drag(float way)
{
	if (!m_Motion.IsHeld()) return;
	m_Motion.Drag(way);
	m_HasMoved = true;
	m_Controller.SetListPosition(m_Motion.position);
}

void ScrollBehaviour::Release(bool isScroll)
{
	if (!m_Motion.IsHeld()) return;
	const float velocity = m_Motion.Release();
	if (m_Motion.IsMoving()) return; // back to its end
	if (isScroll) OnReleased(velocity);
	else if (m_HasMoved) Settle();
}

// ---- by itself ----

void ScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex)
{
	if (!IsScrollable) return;
	const int entry = m_Controller.EntryFor(index, scrollToClosest, ignoreCurrentIndex);
	// Already there: neither a start nor a finish is reported.
	if (m_Controller.PositionOf(entry) == m_Controller.ListPosition()) return ResetScrollState();
	TakeLimits();
	GoTo(entry, velocity);
}

void ScrollBehaviour::GoTo(int entry, float velocity, bool isTold)
{
	m_ScrollToIndex = m_Controller.DataIndexOf(entry);
	m_Motion.GoTo(m_Controller.PositionOf(entry), velocity);
	if (isTold) m_Controller.NotifyObservers(ScrollItemNotifyState::ScrollStarted);
}

void ScrollBehaviour::ScrollLoop(float velocity, bool upward)
{
	TakeLimits();
	m_Motion.Run(upward ? std::abs(velocity) : -std::abs(velocity));
}

void ScrollBehaviour::StopScroll()
{
	if (!IsScrolling()) return;
	m_Motion.Stop();
	Settle(false); // who stops it on hearing that it begins to move would hear that again and again
}

void ScrollBehaviour::Update(float seconds)
{
	if (!IsScrolling() || seconds <= 0 || (IsHandlingPauseManager && Pausing::PauseManager::IsAnyPaused())) return;
	TakeLimits();
	// Asked before the step, since the step may end the motion. Arriving at an entry needs no more
	// settling; the end of a coast does.
	const bool wentSomewhere = m_Motion.IsGoing(), isOver = m_Motion.Update(seconds);
	// Once a scroll: the flag stays set until ResetScrollState.
	if (!std::exchange(m_HasMoved, true)) m_Controller.OnMoveBegin();
	m_Controller.SetListPosition(m_Motion.position);
	if (!isOver) return;
	if (!wentSomewhere) return Settle();
	if (m_Controller.SnapItems()) m_Controller.NotifyObservers(ScrollItemNotifyState::ItemSnapped);
	Finish();
}

// ---- what a released finger leads to ----

void MomentumScrollBehaviour::OnReleased(float velocity)
{
	if (std::abs(velocity) > FlingFrom) m_Motion.Coast(velocity);
	else Settle();
}

// Braking evenly from v to a stop covers v * v / (2 * a): a distance of 1000 and a deceleration of
// 500 need a velocity of 1000.
void MomentumScrollBehaviour::Scroll360() { ScrollAtMomemtumVelocity(std::sqrt(2 * m_Controller.CalculateScrollerDistance() * m_Controller.Decceleration())); }

void MomentumScrollBehaviour::ScrollAtMomemtumVelocity(float velocity)
{
	TakeLimits();
	if (IsScrollable) m_Motion.Coast(m_Controller.IsVertical() ? velocity : -velocity);
}

void OneSlideScrollBehaviour::Hold()
{
	// Noted before the finger moves the list, for OnReleased to compare with.
	m_StartIndex = m_Controller.SelectedEntry();
	m_StartPosition = m_Controller.ListPosition();
	ScrollBehaviour::Hold();
}

void OneSlideScrollBehaviour::OnReleased(float velocity)
{
	const float way = m_Controller.ListPosition() - m_StartPosition;
	const bool isSwipe = std::abs(velocity) >= m_Controller.VelocityThreshold();
	const bool isLong = std::abs(way) >= m_Controller.ScrollThreshold() * m_Controller.GetSelectedItemSpace();
	int entry = m_Controller.SelectedEntry();
	// If the drag itself has selected another entry, that one is kept. With a threshold of 0.5 and
	// a space of 200, a slow drag of 100 is enough to turn; in a swipe the velocity decides the
	// way, even against the drag.
	if (entry == m_StartIndex && (isSwipe || isLong)) entry += (isSwipe ? velocity : way) > 0 ? 1 : -1;
	// A swipe back from entry 0 gives -1: a loopable list goes on to it, another returns to 0.
	if (!m_Controller.IsLoopable()) entry = std::clamp(entry, 0, m_Controller.EntryCount() - 1);
	if (m_Controller.PositionOf(entry) == m_Controller.ListPosition()) Settle();
	else GoTo(entry, ScrollVelocity);
}

}

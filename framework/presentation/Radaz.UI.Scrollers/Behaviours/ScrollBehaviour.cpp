#include "ScrollBehaviour.h"
#include "../ScrollItemController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace Radaz::UI::Scrollers::Behaviours
{

namespace
{

constexpr float Resistance = 0.55f;   // of the list beyond its ends: this share of a short pull is followed
constexpr float ReturnTime = 0.12f;   // seconds, about
constexpr float SoftStop = 10;        // of the way left in a second: how it comes to a target
constexpr float Slowest = 60;         // units a second
constexpr float Near = 0.5f;          // units
constexpr double Remembered = 0.1;    // seconds whose movement counts when it is let go

}

ScrollBehaviour::ScrollBehaviour(ScrollItemController& controller) : ScrollVelocity(controller.ScrollVelocity()), m_Controller(controller) {}

void ScrollBehaviour::Move(float position)
{
	m_HasMoved = true;
	m_Controller.SetListPosition(position);
}

void ScrollBehaviour::ResetScrollState()
{
	m_Motion = Motion::Still;
	m_HasMoved = false;
	m_Velocity = 0;
}

void ScrollBehaviour::Finish()
{
	ResetScrollState();
	m_Controller.NotifyObservers(ScrollItemNotifyState::ScrollFinished);
}

// ---- held by a finger ----

void ScrollBehaviour::Hold()
{
	const bool isCaught = IsScrolling();
	ResetScrollState();
	m_Motion = Motion::Held;
	m_HasMoved = isCaught && m_Controller.IgnoreTapOnScrollingMomentum(); // what stops a list opens nothing in it
	m_HeldAt = Pulled(m_Controller.ListPosition());
	m_SampleCount = 0;
}

void ScrollBehaviour::Drag(float way)
{
	if (!IsHeld()) return;
	Move(Stretched(m_HeldAt + way));
	m_Samples[m_SampleCount++ % m_Samples.size()] = {Time::SinceStart(), m_HeldAt + way};
}

float ScrollBehaviour::ReleaseVelocity() const
{
	const double now = Time::SinceStart();
	const Sample *first = nullptr, *last = nullptr;
	for (size_t i = m_SampleCount - std::min(m_SampleCount, m_Samples.size()); i < m_SampleCount; ++i)
	{
		last = &m_Samples[i % m_Samples.size()];
		if (!first && now - last->time <= Remembered) first = last;
	}
	return first && first != last ? (last->position - first->position) / float(now - first->time) : 0;
}

void ScrollBehaviour::Release(bool isScroll)
{
	if (!IsHeld()) return;
	const bool isBeyondEnd = m_Controller.LimitedPosition(m_Controller.ListPosition()) != m_Controller.ListPosition();
	m_Motion = Motion::Still;
	if (isBeyondEnd) m_Motion = Motion::Returning;
	else if (isScroll) OnReleased(ReleaseVelocity());
	else if (m_HasMoved) Settle();
	else ResetScrollState();
}

void ScrollBehaviour::OnReleased(float) { Settle(); }

void ScrollBehaviour::Settle()
{
	if (!m_Controller.SnapItems()) return Finish();
	const float target = m_Controller.PositionOf(m_Controller.SelectedEntry());
	if (m_Controller.SnapSpeed() > 0) return GoTo(target, m_Controller.SnapSpeed());
	m_Controller.SetListPosition(target);
	m_Controller.NotifyObservers(ScrollItemNotifyState::ItemSnapped);
	Finish();
}

// A rubber band: f(x) = L (1 - 1 / (c x / L + 1)), which never reaches L.
float ScrollBehaviour::Stretched(float position) const
{
	const float limited = m_Controller.LimitedPosition(position), over = position - limited, length = m_Controller.StretchLength();
	return over == 0 ? position : limited + std::copysign(length * (1 - 1 / (Resistance * std::abs(over) / length + 1)), over);
}

float ScrollBehaviour::Pulled(float stretched) const
{
	const float limited = m_Controller.LimitedPosition(stretched), over = stretched - limited, length = m_Controller.StretchLength();
	return over == 0 ? stretched : limited + std::copysign(length / Resistance * (1 / (1 - std::min(std::abs(over) / length, 0.99f)) - 1), over);
}

// ---- by itself ----

void ScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex)
{
	if (!IsScrollable) return;
	const int entry = m_Controller.EntryFor(index, scrollToClosest, ignoreCurrentIndex);
	if (std::abs(m_Controller.PositionOf(entry) - m_Controller.ListPosition()) < 0.01f) return ResetScrollState();
	GoTo(m_Controller.PositionOf(entry), velocity);
	m_Controller.NotifyObservers(ScrollItemNotifyState::ScrollStarted);
}

void ScrollBehaviour::GoTo(float position, float velocity)
{
	m_Motion = Motion::GoingTo;
	m_Target = position;
	m_Velocity = std::abs(velocity);
}

void ScrollBehaviour::ScrollLoop(float velocity, bool upward)
{
	m_Motion = Motion::Looping;
	m_Velocity = upward ? std::abs(velocity) : -std::abs(velocity);
}

void ScrollBehaviour::Coast(float velocity)
{
	m_Motion = Motion::Coasting;
	m_Velocity = velocity;
}

void ScrollBehaviour::StopScroll() { if (IsScrolling()) Settle(); }

void ScrollBehaviour::Update(float seconds)
{
	if (!IsScrolling() || seconds <= 0) return;
	float position = m_Controller.ListPosition();
	const float limited = m_Controller.LimitedPosition(position);
	switch (m_Motion)
	{
		case Motion::Coasting:
			if (position != limited)
			{
				m_Motion = Motion::Returning;
				return Update(seconds);
			}
			Move(position + m_Velocity * seconds);
			m_Velocity = MoveTowards(m_Velocity, 0, m_Controller.Decceleration() * seconds);
			if (m_Velocity == 0) Settle();
			return;
		case Motion::GoingTo:
			Move(MoveTowards(position, m_Target, std::min(m_Velocity, std::abs(m_Target - position) * SoftStop + Slowest) * seconds));
			if (m_Controller.ListPosition() != m_Target) return;
			if (m_Controller.SnapItems()) m_Controller.NotifyObservers(ScrollItemNotifyState::ItemSnapped);
			return Finish();
		case Motion::Looping:
			Move(m_Controller.LimitedPosition(position + m_Velocity * seconds));
			if (m_Controller.ListPosition() == position) Finish(); // an end
			return;
		case Motion::Returning:
			position = SmoothDamp(position, limited, m_Velocity, ReturnTime, seconds);
			if (std::abs(position - limited) > Near || std::abs(m_Velocity) > Slowest) return Move(position);
			Move(limited);
			return Settle();
		default: return;
	}
}

// ---- what a released finger leads to ----

void MomentumScrollBehaviour::OnReleased(float velocity)
{
	if (std::abs(velocity) > Slowest) Coast(velocity);
	else Settle();
}

void MomentumScrollBehaviour::Scroll360()
{
	if (IsScrollable) Coast(std::sqrt(2 * m_Controller.CalculateScrollerDistance() * m_Controller.Decceleration()));
}

void OneSlideScrollBehaviour::Hold()
{
	m_StartIndex = m_Controller.SelectedEntry();
	m_StartPosition = m_Controller.ListPosition();
	ScrollBehaviour::Hold();
}

void OneSlideScrollBehaviour::OnReleased(float velocity)
{
	const float way = m_Controller.ListPosition() - m_StartPosition;
	int entry = m_Controller.SelectedEntry();
	const bool isSwipe = std::abs(velocity) >= m_Controller.VelocityThreshold();
	if (entry == m_StartIndex && (isSwipe || std::abs(way) >= m_Controller.ScrollThreshold() * m_Controller.GetSelectedItemSpace())) entry += (isSwipe ? velocity : way) > 0 ? 1 : -1;
	if (!m_Controller.IsLoopable()) entry = std::clamp(entry, 0, m_Controller.EntryCount() - 1);
	const float target = m_Controller.PositionOf(entry);
	if (target == m_Controller.ListPosition()) return Settle();
	GoTo(target, ScrollVelocity);
}

}

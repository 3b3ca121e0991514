/*
 * Moves one number, the scroll position, by finger or by itself between two limits. Hold, Drag and
 * Release belong together in that order; Coast, GoTo and Run start a movement that Update then
 * carries on each frame until Arrive brings it to rest.
 */
#include "ScrollMotion.h"
#include <algorithm>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <utility>

namespace Radaz::UI::Components
{

namespace
{

constexpr double Remembered = 0.1; // seconds whose movement counts when it is let go

}

// When most lies below least, least wins, as std::clamp needs ordered bounds.
float ScrollMotion::Limited(float place) const { return std::clamp(place, least, std::max(least, most)); }

void ScrollMotion::Hold()
{
	m_State = State::Held;
	m_HeldAt = position;
	m_SampleCount = 0;
}

void ScrollMotion::Drag(float way)
{
	if (!IsHeld()) return;
	position = Limited(m_HeldAt + way);
	// With an end at 100, held at 90 and dragged by 30, the start becomes 70; going back to 25
	// gives 95 at once.
	m_HeldAt = position - way; // a finger that turns round at an end takes it along at once
	m_Samples[m_SampleCount++ % m_Samples.size()] = {Time::SinceStart(), position};
}

float ScrollMotion::ReleaseVelocity() const
{
	const double now = Time::SinceStart();
	const Sample *first = nullptr, *last = nullptr;
	for (size_t i = m_SampleCount - std::min(m_SampleCount, m_Samples.size()); i < m_SampleCount; ++i)
	{
		last = &m_Samples[i % m_Samples.size()];
		if (!first && now - last->time <= Remembered) first = last;
	}
	// Dividing by the time up to now, not up to the last sample, makes a finger that rested before
	// letting go fling more slowly. Fewer than two recent samples give 0.
	return first && first != last ? (last->position - first->position) / float(now - first->time) : 0;
}

float ScrollMotion::Release()
{
	if (!IsHeld()) return 0;
	Stop();
	return ReleaseVelocity();
}

void ScrollMotion::Coast(float velocity)
{
	m_State = State::Coasting;
	m_Velocity = velocity;
}

void ScrollMotion::GoTo(float target, float speed)
{
	m_State = State::Going;
	m_Target = target;
	m_Velocity = std::abs(speed);
}

void ScrollMotion::Run(float velocity)
{
	m_State = State::Running;
	m_Velocity = velocity;
}

bool ScrollMotion::Arrive(float at)
{
	position = at;
	m_State = State::Still;
	return true;
}

bool ScrollMotion::Update(float seconds)
{
	switch (m_State)
	{
		case State::Coasting:
		{
			const float before = std::exchange(m_Velocity, MoveTowards(m_Velocity, 0, deceleration * seconds));
			// In the frame where the speed runs out, the rest of the braking distance is v * v /
			// 2a, at 100 and 400 thus 12.5; before that, the mean speed counts.
			position += m_Velocity == 0 && deceleration > 0 ? before * std::abs(before) / (2 * deceleration) : (before + m_Velocity) / 2 * seconds;
			return (m_Velocity == 0 || Limited(position) != position) && Arrive(Limited(position));
		}
		case State::Going:
			position = MoveTowards(position, m_Target, m_Velocity * seconds);
			return position == m_Target && Arrive(position);
		case State::Running:
			position += m_Velocity * seconds;
			return Limited(position) != position && Arrive(Limited(position));
		default: return false;
	}
}

}

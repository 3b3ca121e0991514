/*
 * Plays a row of timed scale steps on one object. StartBounce stores the callbacks, sets the start
 * scale and then either arms the delay timer or begins at once; both ways meet in DoStartBounce,
 * which the timer reaches through the link made in OnWake. From there OnFrame advances the clock
 * until UpdateBounce runs past the last step and calls the done callback.
 */
#include "BouncyScale.h"
#include <engine/core/Time.h>

REGISTER(BouncyScale)

using Radaz::Animations::Interpolation::InterpolationAnimation;
using Radaz::Pausing::PauseManager;

void BouncyScale::OnWake() { m_Timer.OnDone.Add(this, &BouncyScale::DoStartBounce); }

void BouncyScale::Initialize(bool initializeScale)
{
	if (m_Is2D)
	{
		m_StartScale.z = 1;
		for (BounceValue& value : m_BounceValues) value.Scale.z = 1;
	}
	if (initializeScale && m_ItemToScale) m_ItemToScale->SetLocalScale(m_StartScale);
}

void BouncyScale::StartBounce(float delay, Callback<> onBounceDone, Callback<> onBounceStart)
{
	m_OnBounceDone = std::move(onBounceDone);
	m_OnBounceStart = std::move(onBounceStart);
	m_ItemToScale->SetLocalScale(m_StartScale);
	if (delay > 0) m_Timer.Start(delay);
	else DoStartBounce();
}

void BouncyScale::DoStartBounce()
{
	m_OnBounceStart();
	m_Time = 0;
	m_IsUpdatingBounce = true;
}

void BouncyScale::StopBounce(bool forceToFinalScale)
{
	// Also cancels a start that is still waiting for its delay.
	m_Timer.Stop();
	m_IsUpdatingBounce = false;
	m_OnBounceStart = m_OnBounceDone = {};
	if (forceToFinalScale && !m_BounceValues.empty()) m_ItemToScale->SetLocalScale(m_BounceValues.back().Scale);
	m_Time = 0;
}

float BouncyScale::TotalTime() const
{
	float total = 0;
	for (const BounceValue& value : m_BounceValues) total += value.TimeToBounce;
	return total;
}

void BouncyScale::OnFrame()
{
	// A pause holds the delay as well as the bounce.
	if (m_IsHandlingPauseManager && PauseManager::IsAnyPaused()) return;
	m_Timer.Update();
	if (m_IsUpdatingBounce) UpdateBounce();
}

void BouncyScale::UpdateBounce()
{
	m_Time += Time::Frame();
	glm::vec3 previous = m_StartScale;
	float begin = 0;
	for (const BounceValue& value : m_BounceValues)
	{
		// Steps of 0.15 and 0.1 seconds end at 0.15 and 0.25, so a time of 0.2 is halfway through
		// the second.
		const float end = begin + value.TimeToBounce;
		if (m_Time < end)
		{
			m_ItemToScale->SetLocalScale(glm::mix(previous, value.Scale, InterpolationAnimation::GetInterpolationRatio(begin, end, m_Time, value.Easing)));
			return;
		}
		previous = value.Scale;
		begin = end;
	}
	if (!m_BounceValues.empty()) m_ItemToScale->SetLocalScale(previous);
	m_IsUpdatingBounce = false;
	// Emptied before the call, so a callback that starts the next bounce does not lose the one it
	// hands over.
	std::exchange(m_OnBounceDone, {})();
}

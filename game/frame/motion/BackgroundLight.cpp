/*
 * Blends a light's colour, turns it to and fro and lets its particles burst. Colours and bursts
 * run on timers that move only when UpdateLight is called, while the turning is left to a tween.
 * ChangeColor uses one timer for two stages, first the delay and then the blend, and OnTimerDone
 * leads from one to the next.
 */
#include "BackgroundLight.h"

REGISTER(BackgroundLight)

namespace { RandomGenerator s_Swing; } // one for all lights, so that no two swing alike

void BackgroundLight::OnWake()
{
	m_Timer.OnUpdate.Add(this, &BackgroundLight::ShowColor);
	m_Timer.OnDone.Add(this, &BackgroundLight::OnTimerDone);
	m_EmissionBurstTimer.OnDone.Add(this, &BackgroundLight::OnBurstDone);
}

void BackgroundLight::Initialize() { m_InitialScale = Owner().LocalScale().y; }

void BackgroundLight::UpdateLight()
{
	m_Timer.Update();
	m_EmissionBurstTimer.Update();
}

void BackgroundLight::ChangeColor(const Color& color1, const Color& color2, float changeTime, bool canLoop, float startDelay)
{
	m_StartColor = color1;
	m_EndColor = color2;
	m_ChangeTime = changeTime;
	m_CanLoop = canLoop;
	m_IsDelayed = startDelay > 0;
	SetColor(color1);
	m_Timer.Start(m_IsDelayed ? startDelay : changeTime);
}

void BackgroundLight::ShowColor() { if (!m_IsDelayed) SetColor(Blend(m_StartColor, m_EndColor, m_Timer.Ratio())); }

void BackgroundLight::OnTimerDone()
{
	ShowColor();
	// The end of a delay starts the blend with its colours as they are. The end of a blend stops
	// there, or swaps the colours and runs back.
	if (!std::exchange(m_IsDelayed, false))
	{
		if (!m_CanLoop) return;
		std::swap(m_StartColor, m_EndColor);
	}
	m_Timer.Start(m_ChangeTime);
}

void BackgroundLight::FadeAlpha(float finalAlpha, float time)
{
	// Starting from the colour of this moment avoids a jump; a loop under way ends with it.
	const Color now = m_Sprite->OwnMaterial()->Color();
	ChangeColor(now, now.WithAlpha(finalAlpha), time, false, 0);
}

void BackgroundLight::StartIdleRotation(glm::vec3 rotation)
{
	m_AngleToRotate = rotation;
	m_IsRotatingIdle = true;
	m_RotateSequence.Kill();
	Swing();
}

void BackgroundLight::Swing()
{
	if (!m_IsRotatingIdle) return;
	// The sign changes before each turn, so a start with 20 degrees goes to -20 first, then to 20.
	m_AngleToRotate = -m_AngleToRotate;
	m_RotateSequence = Tween::Turn(&Owner(), m_AngleToRotate, s_Swing.Range(m_IdleRotationTime.Min, m_IdleRotationTime.Max)).OnComplete(this, &BackgroundLight::Swing);
}

void BackgroundLight::RotateTo(glm::vec3 rotation, float time)
{
	// Cleared so that Swing doesn't go on; the light stays at its new angle until
	// StartIdleRotation is called.
	m_IsRotatingIdle = false;
	m_RotateSequence.Kill();
	m_RotateSequence = Tween::Turn(&Owner(), rotation, time);
}

void BackgroundLight::UpdateScale(float ratio)
{
	const glm::vec3 scale = Owner().LocalScale();
	// Measured against the length that Initialize stored, not the present one, so repeated calls
	// don't add up: 0.5 is always half of it.
	Owner().SetLocalScale({scale.x, std::clamp(ratio, 0.f, 1.f) * m_InitialScale, scale.z});
}

void BackgroundLight::PlayBurstParticles(float duration)
{
	m_BurstParticles->emissionRate = m_NewEmissionRate;
	// The higher rate holds until this timer is done and OnBurstDone sets the usual one.
	m_EmissionBurstTimer.Start(duration);
}

void BackgroundLight::OnBurstDone() { m_BurstParticles->emissionRate = m_OriginalEmissionRate; }

int BackgroundLight::CompareTo(const BackgroundLight& other) const
{
	const float difference = other.Owner().Position().x - Owner().Position().x;
	return difference > 0 ? -1 : difference < 0 ? 1 : 0;
}

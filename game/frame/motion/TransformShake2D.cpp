/*
 * Moves an object to random places round a stored position, as far as its trauma level and the
 * amplitude allow. StartShake raises the level; each unpaused frame then shakes first and fades
 * second, and Reset puts the object back when the level reaches 0.
 */
#include "TransformShake2D.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(TransformShake2D)

namespace { constexpr float INITIAL_TRAUMA_LEVEL = 1; }

void TransformShake2D::StartShake(std::shared_ptr<TransformShakeValues> shakeValues, bool resetInitialPosition)
{
	// Without new values the earlier ones stay in use.
	if (shakeValues) m_ShakeValues = std::move(shakeValues);
	// Takes x and y from the present place but keeps the stored z.
	if (resetInitialPosition || (m_ShakeValues && m_ShakeValues->ResetInitialPosition))
		m_InitialPosition = glm::vec3(glm::vec2(Owner().LocalPosition()), m_InitialPosition.z);
	if (!m_ShakeValues) return;
	m_IsRunning = true;
	m_TraumaLevel += INITIAL_TRAUMA_LEVEL;
}

void TransformShake2D::Reset() { Reset(m_InitialPosition, false); }

void TransformShake2D::Reset(glm::vec3 position, bool updateInitialPos)
{
	Owner().SetLocalPosition(position);
	if (updateInitialPos) m_InitialPosition = glm::vec3(glm::vec2(position), m_InitialPosition.z);
	m_TraumaLevel = 0;
	m_IsRunning = false;
}

void TransformShake2D::OnWake()
{
	m_InitialPosition = Owner().LocalPosition();
	if (m_ShakeOnAwake) StartShake();
}

void TransformShake2D::OnFrame()
{
	if (!m_IsRunning || Radaz::Pausing::PauseManager::IsAnyPaused()) return;
	Shake();
	FadeTrauma();
	if (m_TraumaLevel <= 0) Reset();
}

void TransformShake2D::Shake()
{
	const TransformShakeValues& values = *m_ShakeValues;
	glm::vec2 by = values.ShakeDimensions == eShakeDimensions::X_AND_Y ? m_Random.InCircle() : glm::vec2(m_Random.Value());
	if (values.ShakeDimensions == eShakeDimensions::X_ONLY) by.y = 0;
	if (values.ShakeDimensions == eShakeDimensions::Y_ONLY) by.x = 0;
	const glm::vec3 target = m_InitialPosition + glm::vec3(by, 0) * m_TraumaLevel * values.Amplitude;
	// At a SmoothStep of 10 a frame of 0.02 seconds goes 0.2 of the way; the cap at 1 keeps long
	// frames from overshooting.
	const float step = values.SmoothStep > 0 ? std::min(Time::Frame() * values.SmoothStep, 1.f) : 1;
	Owner().SetLocalPosition(glm::mix(Owner().LocalPosition(), target, step));
}

void TransformShake2D::FadeTrauma()
{
	TransformShakeValues& values = *m_ShakeValues;
	if (values.Infinite) return;
	const float faded = m_TraumaLevel - values.Recovery * Time::Frame();
	// Two shakes make a level of 2. While Duration lasts it falls to 1 and stays there; afterwards
	// it falls to 0, which takes 0.25 seconds at a Recovery of 4.
	if (values.Duration <= 0) m_TraumaLevel = std::clamp(faded, 0.f, 1.f);
	else if (m_TraumaLevel > 1) m_TraumaLevel = std::max(faded, 1.f);
	values.Duration = std::max(values.Duration - Time::Frame(), 0.f);
}

}

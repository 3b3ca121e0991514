/*
 * Throws an object to random sides of its resting place while the strength falls at a steady rate.
 * ShakeCamera only sets the strength; OnFrame lowers it and puts the object back at 0, and
 * OnLateFrame starts from the stored place each time, so offsets do not add up.
 */
#include "CameraShakeController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(CameraShakeController)

void CameraShakeController::InitializeShake(float shakeAmount, float shakeDissipateSpeed, int shakeMode)
{
	m_InitialShakeAmount = shakeAmount;
	m_InitialDissipateSpeed = shakeDissipateSpeed;
	m_ShakeMode = shakeMode;
}

void CameraShakeController::ShakeCamera() { m_ShakeAmount = m_InitialShakeAmount; }

void CameraShakeController::ResetShake()
{
	m_ShakeAmount = 0;
	Owner().SetLocalPosition(m_InitialPosition);
}

void CameraShakeController::OnWake() { m_InitialPosition = Owner().LocalPosition(); }
void CameraShakeController::OnDestroy() { ResetShake(); }

void CameraShakeController::OnFrame()
{
	if (m_ShakeAmount <= 0) return;
	// An amount of 16 at a speed of 60 lasts about 0.27 seconds.
	m_ShakeAmount -= m_InitialDissipateSpeed * Time::Frame();
	if (m_ShakeAmount <= 0) ResetShake();
}

void CameraShakeController::OnLateFrame()
{
	if (m_ShakeAmount <= 0) return;
	glm::vec3 position = m_InitialPosition;
	for (int axis = 0; axis < 3; ++axis)
		if (m_ShakeMode & (1 << axis)) position[axis] += m_Random.Value() >= 0.5f ? m_ShakeAmount : -m_ShakeAmount;
	Owner().SetLocalPosition(position);
}

}

/*
 * Turns objects in three ways: ObjectRotator repeats a tween from 360 degrees to 0 with a rest
 * after it, RotateUpdate adds a little each frame, and Billboard takes its upright angle from the
 * direction to the camera.
 */
#include "Rotators.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/SceneObject.h>
#include <engine/core/Time.h>

REGISTER(ObjectRotator)
REGISTER(RotateUpdate)
REGISTER(Billboard)

void ObjectRotator::OnWake()
{
	// Show multiplies the axis by the degrees, so a length of 2 would turn twice as far.
	m_RotationAxis = Normalized(m_RotationAxis);
	if (m_PlayOnAwake) StartRotation();
}

void ObjectRotator::OnDestroy() { m_ActiveTween.Kill(); }

void ObjectRotator::StartRotation()
{
	if (!m_ActiveTween.IsOver()) return;
	Sequence turns(this);
	turns.Append(Tween::Run(this, 360.f, 0.f, m_RotateLength, [this](float degrees) { Show(degrees); }).Ease(m_EaseType)).Interval(m_Delay).Loops(-1);
	m_ActiveTween = turns;
}

void ObjectRotator::Show(float degrees)
{
	for (const Ref<SceneObject>& target : m_Targets) if (target) target->SetLocalAngles(m_RotationAxis * degrees);
}

void RotateUpdate::OnFrame()
{
	if (m_IsHandlingPauseManager && Radaz::Pausing::PauseManager::IsAnyPaused()) return;
	Owner().SetLocalRotation(Owner().LocalRotation() * RotationFromAngles(m_TurnSpeed * Time::Frame()));
}

void Billboard::OnLateFrame()
{
	const glm::vec3 toCamera = m_CameraTransform->Position() - Owner().Position();
	// A camera equally far along x and z gives 45 degrees.
	Owner().SetAngles({0, glm::degrees(std::atan2(toCamera.x, toCamera.z)), 0});
}

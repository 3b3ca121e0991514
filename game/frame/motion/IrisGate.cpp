/*
 * Turns the panels of a door to one angle or back to zero; the flag lets repeated calls pass
 * without effect.
 */
#include "IrisGate.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

REGISTER(IrisGate)

void IrisGate::Open()
{
	if (std::exchange(m_IsOpen, true)) return;
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_OpenSFX);
	TurnTo(m_FinalRotation);
}

void IrisGate::Close() { if (std::exchange(m_IsOpen, false)) TurnTo({}); }

void IrisGate::TurnTo(glm::vec3 angles) const
{
	for (const auto& panel : m_PanelAnchors)
	{
		// Otherwise an unfinished turn would pull against the new one.
		Tweens::Kill(panel.Get());
		Tween::Turn(panel, angles, m_OpenSpeed);
	}
}

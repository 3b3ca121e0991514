/*
 * Plays a sound at the first touch and, after the set delay, a second sound and the clip.
 */
#include "RiderInteractableGround.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderInteractableGround)

using Radaz::Audio::AudioManager;

void RiderInteractableGround::OnCarTouched()
{
	// The flag is never taken back, so a second wheel can't start it all over.
	if (m_CarTouched) return;
	m_CarTouched = true;
	if (m_HittingSFX) AudioManager::Instance().PlaySFX(m_HittingSFX);
	Tween::Delay(this, m_Delay, [this]
	{
		if (m_AnimationSFX) AudioManager::Instance().PlaySFX(m_AnimationSFX);
		if (m_Animation) m_Animation->Play();
	});
}

}

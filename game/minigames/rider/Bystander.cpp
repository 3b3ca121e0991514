/*
 * When a collider with a body enters the trigger, shows m_Mood for 0.9 seconds and plays the
 * sound, if one is set.
 */
#include "Bystander.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Collider.h>

namespace RadazTrovapark::Rider
{

REGISTER(Bystander)

namespace { constexpr float MoodTime = 0.9f; } // seconds

void Bystander::OnTriggerEnter(Collider& other)
{
	if (!other.Body()) return;
	m_Face->Show(m_Mood, MoodTime);
	if (m_Sound) Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
}

}

/*
 * When a collider with a body enters the trigger, shows a startled face for 0.8 seconds and plays
 * a sound.
 */
#include "Cactus.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Collider.h>

namespace RadazTrovapark::Rider
{

REGISTER(Cactus)

namespace { constexpr float StartledTime = 0.8f; }

void Cactus::OnTriggerEnter(Collider& other)
{
	if (!other.Body()) return;
	m_Face->Show("startled", StartledTime);
	Radaz::Audio::AudioManager::Instance().PlaySFX("rider/cactus_oh");
}

}

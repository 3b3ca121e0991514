/*
 * Opens when a body enters the trigger while the door is there and the animator waits; once the
 * door is gone, eats a single time.
 */
#include "LetterBox.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Collider.h>

namespace RadazTrovapark::Rider
{

REGISTER(LetterBox)

void LetterBox::OnTriggerEnter(Collider& other)
{
	if (!other.Body() || !m_Door || m_Look->State() != "Waits") return;
	m_Look->SetTrigger("Opens");
	Radaz::Audio::AudioManager::Instance().PlaySFX("rider/post_opens");
}

void LetterBox::OnFrame()
{
	if (m_Door || m_HasEaten) return;
	m_HasEaten = true;
	m_Look->SetTrigger("Eats");
}

}

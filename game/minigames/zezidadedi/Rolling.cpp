/*
 * Turns the marble's speed into the volume and pitch of a looping hum, and its change of place
 * into a trail. Play and Stop are called just when the hum has to change, which muting the effects
 * also brings about.
 */
#include "Rolling.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(Rolling)

namespace
{

constexpr float Slow = 0.15f, Fast = 1.2f, Fastest = 2.6f;
constexpr float Floor = 0.2f;   // lower than this it falls
constexpr float Higher = 0.6f;

}

void Rolling::OnLateFrame()
{
	const glm::vec3 place = Owner().Position();
	m_Trail->isEmitting = glm::distance(place, std::exchange(m_LastPlace, place)) > Fast * Time::Frame(); // also while it flies to the next disc
	const float speed = m_Marble->Owner().Position().y > Floor ? glm::length(m_Marble->Velocity()) : 0;
	const bool isHeard = speed > Slow && !Radaz::Audio::AudioManager::Instance().IsSFXMuted();
	if (isHeard != m_Hum->IsPlaying()) isHeard ? m_Hum->Play() : m_Hum->Stop();
	if (!isHeard) return;
	// At speed 1.3 the share is 0.5: half the volume, and a pitch of 1.3.
	const float share = std::min(speed / Fastest, 1.f);
	m_Hum->SetVolume(share);
	m_Hum->SetPitch(1 + share * Higher);
}

}

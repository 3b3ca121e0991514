/*
 * Plays the animations and sounds of what stands in the tunnel, and tells which rings would be in
 * its way.
 */
#include "Obstacle.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(Shutter)
REGISTER(Growl)
REGISTER(Jelly)

using Radaz::Audio::AudioManager;

namespace { constexpr float Closely = 0.2f; } // seconds from letting go to being through

bool Obstacle::NeedsRoomAt(float y) const
{
	// Negative before the obstacle: with 1 of room before and 2 behind, a ring at -0.5 has to go,
	// one at 2.5 may stay.
	const float behind = y - Owner().Position().y;
	return behind > -m_RoomBefore && behind < m_RoomBehind;
}

void Shutter::BeEntered() { m_Animator->SetTrigger("LookAfter"); }

void Shutter::BeLeft(float secondsSinceLettingGo)
{
	// Folded 0.1 seconds before the end it clacks, 0.3 seconds before it doesn't.
	if (secondsSinceLettingGo < Closely) AudioManager::Instance().PlaySFX("rirozarar/tunnel_clack");
}

void Growl::OnTriggerEnter(Collider&) { AudioManager::Instance().PlaySFX("rirozarar/tunnel_shutter"); }

void Jelly::BeEntered()
{
	m_Animator->SetTrigger("JellyBurst");
	AudioManager::Instance().PlaySFX("rirozarar/tunnel_jelly");
}

}

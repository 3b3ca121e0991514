/*
 * Handles the ball's contact: a barrel holds it without physics and fires it in a physics step,
 * while a teleporter moves it at once and may announce the end of the level.
 */
#include "PinballInteractable.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballInteractable)
REGISTER(PinballAutoBarrel)
REGISTER(PinballTeleporter)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;

void PinballAutoBarrel::OnPlayerTriggerEnter(Collider& player)
{
	m_ControlledBall = &player.Owner().Need<PinballBall>();
	m_ControlledBall->PutAt(Owner().Position());
	m_ControlledBall->DisablePhysics();
	m_LaunchOnNextFrame = m_AutoFire;
	AudioManager::Instance().PlaySFX("pinball/pin_barrel_in");
}

// The flag is cleared as it is read, so one catch gives one shot.
void PinballAutoBarrel::OnPhysicsStep() { if (std::exchange(m_LaunchOnNextFrame, false)) Fire(); }

void PinballAutoBarrel::Fire()
{
	if (!m_ControlledBall || m_ControlledBall->AwaitingRemoval()) return;
	m_ControlledBall->EnablePhysics();
	m_ControlledBall->RigidBody().SetSpin(0);
	// This replaces the velocity, so the speed on entry plays no part.
	m_ControlledBall->RigidBody().SetVelocity(m_Launcher->Up() * m_LaunchForce);
	m_ControlledBall = nullptr;
	AudioManager::Instance().PlaySFX("pinball/pin_barrel_out");
	m_Moves->Play();
}

void PinballTeleporter::OnPlayerTriggerEnter(Collider& player)
{
	// The whirl needs the entry point, so it goes before PutAt.
	m_Whirl->At(player.Owner().Position());
	player.Owner().Need<PinballBall>().PutAt(m_Exit->Position());
	AudioManager::Instance().PlaySFX(m_IsLevelEnd ? "pinball/pin_hatch" : "pinball/pin_portal");
	if (m_IsLevelEnd) GameEventDispatcher::DispatchEvent(BaseGameEvent{ON_LEVEL_COMPLETE_EVENT_KEY});
}

}

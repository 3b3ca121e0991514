#include "PinballInteractable.h"
#include "PinballGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballInteractable)
REGISTER(PinballAutoBarrel)
REGISTER(PinballTeleporter)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;

namespace
{

void Put(SceneObject& ball, glm::vec3 place)
{
	ball.SetPosition({place.x, place.y, ball.Position().z});
	ball.ShowHereAtOnce();
}

}

void PinballAutoBarrel::OnPlayerTriggerEnter(Collider& player)
{
	m_ControlledBall = &player.Owner().Need<PinballBall>();
	Put(player.Owner(), Owner().Position());
	m_ControlledBall->DisablePhysics();
	m_LaunchOnNextFrame = m_AutoFire;
}

void PinballAutoBarrel::OnPhysicsStep() { if (std::exchange(m_LaunchOnNextFrame, false)) Fire(); }

void PinballAutoBarrel::Fire()
{
	if (!m_ControlledBall || m_ControlledBall->AwaitingRemoval()) return;
	m_ControlledBall->EnablePhysics();
	m_ControlledBall->RigidBody().SetSpin(0);
	m_ControlledBall->RigidBody().SetVelocity(m_Launcher->Up() * m_LaunchForce);
	m_ControlledBall = nullptr;
	AudioManager::Instance().PlaySFX("pinball/pin_barrel_out");
	Tweens::Kill(m_Look, true);
	Tween::PunchScale(m_Look, m_Look->LocalScale() * glm::vec3(0.2f, -0.1f, 0), 0.25f, 2);
}

void PinballTeleporter::OnPlayerTriggerEnter(Collider& player)
{
	Put(player.Owner(), m_Exit->Position());
	AudioManager::Instance().PlaySFX(m_IsLevelEnd ? "pinball/pin_hatch" : "pinball/pin_portal");
	if (m_IsLevelEnd) GameEventDispatcher::DispatchEvent(BaseGameEvent{PinballGameController::ON_LEVEL_COMPLETE_EVENT_KEY});
}

}

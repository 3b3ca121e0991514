#include "Bumper.h"
#include "PinballBall.h"
#include "PinballGate.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Bumper)

namespace { constexpr int Rattling = 4, MostInARow = 6; }

void Bumper::OnContactBegin(const Contact& contact)
{
	auto* ball = contact.OtherObject().Get<PinballBall>();
	if (!ball || contact.points.empty()) return;
	const glm::vec2 away = -glm::vec2(contact.points.front().normal);
	const glm::vec2 speed = ball->RigidBody().Velocity();
	const int bumps = ball->CountBump();
	if (bumps == Rattling) GameEvents::GameEventDispatcher::DispatchEvent(GameEvents::BaseGameEvent{PinballGate::RATTLE_EVENT});
	const float push = bumps > MostInARow ? 0 : m_Push; // or two of them could play with it for ever
	ball->RigidBody().SetVelocity(speed + away * std::max(push - glm::dot(speed, away), 0.f));

	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
	m_Moves->Play();
}

}

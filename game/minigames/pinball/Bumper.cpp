#include "Bumper.h"
#include "PinballBall.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Bumper)

void Bumper::OnContactBegin(const Contact& contact)
{
	const auto* ball = contact.OtherObject().Get<PinballBall>();
	if (!ball || contact.points.empty()) return;
	const glm::vec2 away = -glm::vec2(contact.points.front().normal);
	const glm::vec2 speed = ball->RigidBody().Velocity();
	ball->RigidBody().SetVelocity(speed + away * std::max(m_Push - glm::dot(speed, away), 0.f));

	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
	m_Moves->Play();
}

}

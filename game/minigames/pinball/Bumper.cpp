/*
 * Sets the speed of a ball that touches it, then plays a sound and a clip.
 */
#include "Bumper.h"
#include "PinballBall.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Bumper)

namespace { constexpr int MostInARow = 6; }

void Bumper::OnContactBegin(const Contact& contact)
{
	auto* ball = contact.OtherObject().Get<PinballBall>();
	if (!ball || contact.points.empty()) return;
	const glm::vec2 away = -glm::vec2(contact.points.front().normal);
	const glm::vec2 speed = ball->RigidBody().Velocity();
	const float push = ball->CountBump() > MostInARow ? 0 : m_Push; // or two of them could play with it for ever
	// Only the part along away is raised, up to push. With 7, a ball coming in at 5 gets 12 and
	// leaves at 7, while one already leaving at 9 gets nothing.
	ball->RigidBody().SetVelocity(speed + away * std::max(push - glm::dot(speed, away), 0.f));

	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
	m_Moves->Play();
}

}

#include "Bumper.h"
#include "PinballBall.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Bumper)

namespace { constexpr float HitTime = 0.2f; }

void Bumper::OnContactBegin(const Contact& contact)
{
	const auto* ball = contact.OtherObject().Get<PinballBall>();
	if (!ball || contact.points.empty()) return;
	const glm::vec2 away = -glm::vec2(contact.points.front().normal);
	const glm::vec2 speed = ball->RigidBody().Velocity();
	ball->RigidBody().SetVelocity(speed + away * std::max(m_Push - glm::dot(speed, away), 0.f));

	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
	Tweens::Kill(m_Look, true);
	Tween::PunchScale(m_Look, m_Look->LocalScale() * 0.15f, HitTime, 1, 0);
	if (m_OpenEyes.empty()) m_OpenEyes = m_Eyes->CurrentSprite();
	m_Eyes->SwitchSprite(m_OpenEyes + "-shut");
	if (m_Pupils) m_Pupils->SetActive(false);
	Tweens::Kill(this);
	Tween::Delay(this, HitTime, {this, &Bumper::OpenEyes});
}

void Bumper::OpenEyes()
{
	m_Eyes->SwitchSprite(m_OpenEyes);
	if (m_Pupils) m_Pupils->SetActive(true);
}

}

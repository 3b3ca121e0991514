#include "PinballBall.h"
#include "Bumper.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Utilities/DelayCall.h>
#include <engine/animation/Tween.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballBall)

using Radaz::Utilities::DelayCall;

namespace
{

constexpr float FAST_VELOCITY_TRIGGER = 40; // units a second
constexpr float LivelySpeed = 8;
constexpr float PupilHeight = 14, PupilReach = 7; // in its drawing
constexpr float TimeToRemoval = 1;
constexpr float HardHit = 7;                // units a second, from which on it is heard and seen

}

void PinballBall::Init(Callback<PinballBall*> onBallDestroyed)
{
	m_OnBallDestroyed = std::move(onBallDestroyed);
	m_Body = &Need<Body2D>();
}

void PinballBall::OnSpawned(glm::vec3 force)
{
	m_AwaitingRemoval = false;
	Owner().SetActive(true);
	Tweens::Kill(m_Look);
	m_Look->SetLocalScale(1);
	m_Body->SetSimulated(true);
	EnablePhysics();
	m_Body->SetVelocity(force);
	m_IsGoingFast = false;
	m_NormalParticles->Play();
	m_FastParticles->Stop();
}

void PinballBall::DestroyBall()
{
	m_AwaitingRemoval = true;
	DisablePhysics();
	m_NormalParticles->Stop();
	m_FastParticles->Stop();
	Tweens::Kill(m_Look);
	Tween::Scale(m_Look, 0, 0.12f);
	m_DelayCallID = DelayCall::BySeconds(TimeToRemoval, {this, &PinballBall::OnBallDestroyed});
}

void PinballBall::OnReleased()
{
	CancelRemoval();
	DisablePhysics();
	Owner().SetActive(false);
}

void PinballBall::CancelRemoval()
{
	if (m_DelayCallID) DelayCall::CancelWithID(*m_DelayCallID);
	m_DelayCallID.reset();
}

void PinballBall::OnBallDestroyed()
{
	m_DelayCallID.reset();
	m_OnBallDestroyed(this);
}

void PinballBall::TimeFreezeBall()
{
	m_Body->SetSimulated(false);
	(m_IsGoingFast ? m_FastParticles : m_NormalParticles)->Pause();
}

void PinballBall::UnFreezeBall()
{
	m_Body->SetSimulated(true);
	ShowTrail(m_IsGoingFast);
}

void PinballBall::ShowTrail(bool isFast)
{
	ParticleSystem& trail = isFast ? *m_FastParticles : *m_NormalParticles;
	trail.Advance(1);
	trail.Play();
}

void PinballBall::OnPhysicsStep()
{
	if (!m_Body) return;
	const float speed = glm::length(m_Body->Velocity());
	if (m_IsGoingFast ? speed >= FAST_VELOCITY_TRIGGER : speed <= FAST_VELOCITY_TRIGGER) return;
	m_IsGoingFast = !m_IsGoingFast;
	ShowTrail(m_IsGoingFast);
	(m_IsGoingFast ? m_NormalParticles : m_FastParticles)->Stop();
}

// It looks where it flies.
void PinballBall::OnFrame()
{
	const glm::vec2 speed = m_Body->Velocity();
	const glm::vec2 gaze = speed / std::max(glm::length(speed), LivelySpeed) * PupilReach;
	m_Pupils->SetLocalPosition({gaze.x, PupilHeight + gaze.y, 0});
	const char* mood = speed.y > LivelySpeed ? "ball-mouth-whee" : speed.y < -LivelySpeed ? "ball-mouth-oh" : "ball-mouth-smile";
	if (std::exchange(m_Mood, mood) != mood) m_Mouth->SwitchSprite(mood);
}

void PinballBall::OnContactBegin(const Contact& contact)
{
	if (glm::length(contact.relativeVelocity) < HardHit) return;
	Tweens::Kill(m_Look);
	m_Look->SetLocalScale(1);
	Tween::PunchScale(m_Look, {0.15f, -0.15f, 0}, 0.15f, 1, 0);
	if (!contact.OtherObject().Get<Bumper>()) Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_wall");
}

}

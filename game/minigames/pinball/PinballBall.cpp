/*
 * Carries a ball through launch, play, delayed removal and release, and derives its face, stretch
 * and trails from its velocity. Init has to run before anything else, since it finds the body and
 * the sizes. DestroyBall reports to the callback after a delay, and OnReleased cancels that call
 * if the ball is taken back sooner. Freezing switches simulation off, while removal makes the body
 * kinematic, so the two states stay apart.
 */
#include "PinballBall.h"
#include "Bumper.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Utilities/DelayCall.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballBall)

using Radaz::Utilities::DelayCall;

namespace
{

constexpr float FAST_VELOCITY_TRIGGER = 40; // units a second
constexpr float LivelySpeed = 8;
constexpr float SlowSpeed = 12, HastySpeed = 26;
constexpr float PupilHeight = 14, PupilReach = 7; // in its drawing
constexpr float GrowTime = 0.2f;
constexpr float TimeToRemoval = 1;
constexpr float RattleTime = 1; // from one bump to the next
constexpr float HitTime = 0.15f;
constexpr float HardHit = 7;                // units a second, from which on it is heard and seen

void Show(Radaz::Sprites::RadazSprite* sprite, const char*& shown, const char* wanted)
{
	// Compares pointers, not texts: each name comes from the same literal every frame, so the
	// sprite is switched only when the choice changes.
	if (std::exchange(shown, wanted) != wanted) sprite->SwitchSprite(wanted);
}

}

void PinballBall::Init(Callback<PinballBall*> onBallDestroyed)
{
	m_OnBallDestroyed = std::move(onBallDestroyed);
	m_Body = &Need<Body2D>();
	// Size and widths are read before OnFrame scales them, and OnFrame multiplies these stored
	// values, so that the scaling does not pile up from frame to frame.
	m_PictureSize = m_Picture->LocalScale().x;
	for (const auto& ribbon : m_Tail) m_TailWidths.push_back(ribbon->startWidth);
}

void PinballBall::OnSpawned(glm::vec3 force)
{
	m_AwaitingRemoval = false;
	Owner().SetActive(true);
	// A ball released early may still be shrinking from DestroyBall, which would work against the
	// growing.
	Tweens::Kill(m_Look);
	m_Look->SetLocalScale(0);
	Tween::Scale(m_Look, 1, GrowTime).Ease(Ease::OutBack);
	m_Body->SetSimulated(true);
	EnablePhysics();
	m_Body->SetVelocity(force);
	m_IsGoingFast = false;
	m_NormalParticles->Play();
	m_FastParticles->Stop();
}

void PinballBall::PutAt(glm::vec2 place)
{
	Owner().SetPosition(glm::vec3(place, Owner().Position().z));
	Owner().ShowHereAtOnce();
	for (const auto& ribbon : m_Tail) ribbon->Clear();
}

int PinballBall::CountBump()
{
	// Bumps 0.4 seconds apart count 1, 2, 3, and a pause of a second starts again at 1. Bumper
	// gives no more push from the seventh on.
	m_Bumps = m_SinceBump < RattleTime ? m_Bumps + 1 : 1;
	m_SinceBump = 0;
	return m_Bumps;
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
	// Cleared first, since the callback leads through the pool to OnReleased, which would cancel a
	// call that is already running.
	m_DelayCallID.reset();
	m_OnBallDestroyed(this);
}

void PinballBall::TimeFreezeBall()
{
	// OnFrame and the controller's Nudge both read this as hanging in the air, so a frozen ball
	// holds its breath and is not taken for stuck.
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
	m_SinceBump += Time::PhysicsStep();
	const float speed = glm::length(m_Body->Velocity());
	// Goes on only when the speed has crossed the trigger; at exactly 40 the present trail stays.
	if (m_IsGoingFast ? speed >= FAST_VELOCITY_TRIGGER : speed <= FAST_VELOCITY_TRIGGER) return;
	m_IsGoingFast = !m_IsGoingFast;
	ShowTrail(m_IsGoingFast);
	(m_IsGoingFast ? m_NormalParticles : m_FastParticles)->Stop();
}

// It looks where it flies, and holds its breath while it hangs in the air.
void PinballBall::OnFrame()
{
	const glm::vec2 velocity = m_Body->Velocity();
	const float speed = glm::length(velocity);
	const bool isHanging = !m_Body->IsSimulated();
	// Below LivelySpeed the pupils move only part of the way: 4 units a second give 3.5, 8 and
	// more give the full 7. It also keeps a resting ball from dividing by zero.
	const glm::vec2 gaze = isHanging ? glm::vec2(0, PupilReach) : velocity / std::max(speed, LivelySpeed) * PupilReach;
	m_Pupils->SetLocalPosition({gaze.x, PupilHeight + gaze.y, 0});
	Show(m_Mouth, m_ShownMouth, isHanging ? "ball-mouth-tight" : velocity.y > LivelySpeed ? "ball-mouth-whee" : velocity.y < -LivelySpeed ? "ball-mouth-oh" : "ball-mouth-smile");

	m_BlinkTime = std::max(m_BlinkTime - Time::Frame(), 0.f);
	Show(m_Eyes, m_ShownEyes, m_BlinkTime > 0 ? "ball-eyes-shut" : "ball-eyes");
	m_Pupils->SetActive(m_BlinkTime <= 0);

	// At 19 units a second haste is 0.5: in steep flight the picture is 1.05 times as high and
	// 0.97 times as wide, and the tail has half its width.
	const float haste = std::clamp((speed - SlowSpeed) / (HastySpeed - SlowSpeed), 0.f, 1.f);
	const glm::vec2 stretch = std::abs(velocity.y) > std::abs(velocity.x) ? glm::vec2(-0.06f, 0.1f) : glm::vec2(0.1f, -0.06f);
	m_Picture->SetLocalScale(m_PictureSize * glm::vec3(1.f + stretch * haste, 1));
	for (size_t i = 0; i < m_Tail.size(); ++i) m_Tail[i]->startWidth = m_TailWidths[i] * haste;
}

void PinballBall::OnContactBegin(const Contact& contact)
{
	if (glm::length(contact.relativeVelocity) < HardHit) return;
	Tweens::Kill(m_Look);
	// A punch killed halfway leaves the scale bent, and the next one would start from there.
	m_Look->SetLocalScale(1);
	Tween::PunchScale(m_Look, {0.15f, -0.15f, 0}, HitTime, 1, 0);
	m_BlinkTime = HitTime;
	// A bumper plays its own sound.
	if (!contact.OtherObject().Get<Bumper>()) Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_wall");
}

}

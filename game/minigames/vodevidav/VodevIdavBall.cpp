/*
 * Runs a ball from the pool to the table and back. OnPlaced or Launch brings it into play,
 * contacts merge it with its like, and timers counted in physics steps end it as a bomb or as a
 * burst. Whatever ends it goes through DestroyBall, which raises ReadyForCleanup, and the others
 * learn of it by MergeBallEvent. A ball out of play neither merges nor is hit by a bomb.
 */
#include "VodevIdavBall.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavBall)

using GameEvents::GameEventDispatcher;

namespace
{

constexpr float VOLUME_SIZE_GROWTH = 0.26f;
constexpr float RAINBOW_SELF_DESTRUCT_DELAY = 3;    // seconds, of a bomb's fuse
constexpr float MAX_SIZE_SELF_DESTRUCT_DELAY = 0.7f;
constexpr float AOE_EXPLOSION_FORCE = 30, FULL_MERGE_AOE_EXPLOSION_AOE = 6, Lift = 1;
constexpr float MIN_VELOCITY_TRAILS = 5;
constexpr float TrailWidth = 0.8f;                  // of the ball
constexpr float LoudTouch = 2.5f;                   // units a second

void Tell(const char* key, MergeBallEvent event)
{
	event.Key = key;
	GameEventDispatcher::DispatchEvent(event);
}

}

void VodevIdavBall::Init() { m_Body = &Need<Body3D>(); }

// Dresses the ball but doesn't bring it into play; that waits for OnPlaced or Launch.
void VodevIdavBall::OnSpawned(eBallColor color)
{
	m_Color = color;
	m_CurrentBallSize = 1;
	SetScale();
	Owner().SetActive(true);
	m_Body->SetVelocity(glm::vec3(0));
	m_Look->Dress(color);
	m_Trail->isEmitting = false;
	const Color& tone = ToneOf(color).color;
	m_Trail->startColor = {tone.r, tone.g, tone.b, 0.5f};
	m_Trail->endColor = {tone.r, tone.g, tone.b, 0};
}

void VodevIdavBall::OnPlaced()
{
	m_Body->SetKinematic(false);
	m_IsInteractable = true;
}

// The vector is set as the velocity itself, whatever the mass. A bomb's fuse starts here and not
// in OnPlaced.
void VodevIdavBall::Launch(glm::vec3 force)
{
	OnPlaced();
	m_Body->SetVelocity(force);
	if (m_Color == eBallColor::BOMB) m_TimeToExplosion = RAINBOW_SELF_DESTRUCT_DELAY;
}

void VodevIdavBall::OnReturnedToPool()
{
	m_IsInteractable = false;
	// A timer left running would go off in the ball's next life, and IsPuffed would still be true.
	m_TimeToExplosion = m_TimeToBurst = 0;
	Tweens::Kill(&Owner());
	m_Body->SetKinematic(true);
	Owner().SetActive(false);
}

void VodevIdavBall::SetScale() { Owner().SetLocalScale(1 + float(m_CurrentBallSize - 1) * VOLUME_SIZE_GROWTH); }

void VodevIdavBall::OnPhysicsStep()
{
	// Kept for Meet: by the time a contact is told, the collision may already have changed the
	// velocity.
	m_SpeedBefore = VelocityMagnitude();
	// True once, in the step where the time runs out; after that the timer is no longer above 0
	// and counts as not set.
	const auto isOver = [](float& timeLeft) { return timeLeft > 0 && (timeLeft -= Time::PhysicsStep()) <= 0; };
	if (isOver(m_TimeToExplosion)) DestroyBall(true);
	else if (isOver(m_TimeToBurst)) Burst();
}

void VodevIdavBall::OnFrame()
{
	const bool isFast = m_IsInteractable && VelocityMagnitude() > MIN_VELOCITY_TRAILS;
	// Without this the trail could draw a streak from where it last ended.
	if (isFast && !m_Trail->isEmitting) m_Trail->Clear();
	m_Trail->isEmitting = isFast;
	m_Trail->startWidth = Owner().LocalScale().x * TrailWidth;
}

// ---- who touches whom

void VodevIdavBall::OnContactBegin(const Contact& contact)
{
	auto* other = contact.OtherObject().Tag() == BALL_OBJECT_TAG ? contact.OtherObject().Get<VodevIdavBall>() : nullptr;
	if (other && IsLike(*other)) return Meet(*other);
	if (glm::length(contact.relativeVelocity) < LoudTouch || !m_IsInteractable) return;
	// On the cloth the normal points nearly straight up or down, so a small y means a side wall.
	if (other) Radaz::Audio::AudioManager::Instance().PlaySFX("vodevidav/touch");
	else if (std::abs(contact.points.front().normal.y) < 0.5f) Radaz::Audio::AudioManager::Instance().PlaySFX("vodevidav/rail");
}

bool VodevIdavBall::IsLike(const VodevIdavBall& other) const { return m_IsInteractable && other.m_IsInteractable && other.m_Color == m_Color; }

// Both are told of it; for the second one the other is no longer there.
void VodevIdavBall::Meet(VodevIdavBall& other)
{
	// The faster one survives; at equal speed it is the one told first.
	const bool isSlower = m_SpeedBefore < other.m_SpeedBefore;
	isSlower ? other.Merge(*this) : Merge(other);
}

void VodevIdavBall::Merge(VodevIdavBall& ballToDestroy)
{
	if (ballToDestroy.VelocityMagnitude() > VelocityMagnitude()) m_Body->SetVelocity(ballToDestroy.Velocity()); // the blow has passed to it
	const int gained = ballToDestroy.Size();
	m_CurrentBallSize += gained;
	// Half of the growth in width: for a gain of 1 the scale rises by 0.26 and the centre by 0.13.
	Owner().Move({0, float(gained) * 0.5f * VOLUME_SIZE_GROWTH, 0}); // its underside stays on the cloth
	// Before SetScale, since it caps the size: 3 + 4 = 7 becomes 5, and the scale 2.04.
	if (m_CurrentBallSize >= MAX_BALL_SIZE) OnReachedMaxSize();
	SetScale();
	ballToDestroy.DestroyBall(false);
	// The other ball has been given up by now, but OnReturnedToPool leaves its position as it was.
	Tell(ON_BALL_MERGE_EVENT_KEY, {.Location = Owner().Position(), .Ball = this, .From = ballToDestroy.Owner().Position()});
}

// ---- how they end

void VodevIdavBall::OnReachedMaxSize()
{
	m_CurrentBallSize = MAX_BALL_SIZE;
	// The timer isn't started anew, so further merges can't put off the burst.
	if (IsPuffed()) return; // what comes along meanwhile is swallowed
	m_TimeToBurst = MAX_SIZE_SELF_DESTRUCT_DELAY;
	m_Look->Puff(MAX_SIZE_SELF_DESTRUCT_DELAY);
}

void VodevIdavBall::Burst()
{
	// Only this event carries IsExploding. The wave event from DestroyBall doesn't, so a burst is
	// rewarded once.
	Tell(ON_MAX_SIZE_BALL_REACHED_EVENT_KEY, {.Location = Owner().Position(), .IsExploding = true, .Ball = this});
	DestroyBall(true);
}

void VodevIdavBall::DestroyBall(bool explode)
{
	// Given up first: a bomb back in the pool is out of play, so BombExplosion passes over it. Its
	// colour and position are still read below.
	ReadyForCleanup(*this);
	if (!explode) return;
	const bool isBomb = m_Color == eBallColor::BOMB;
	isBomb ? BombExplosion() : OnFinalMergeExplosion();
	Tell(ON_AOE_FORCE_WAVE_EVENT_KEY, {.Location = isBomb ? Owner().Position() : glm::vec3(0), .IsBomb = isBomb, .Ball = this});
}

void VodevIdavBall::OnFinalMergeExplosion()
{
	const glm::vec3 place = Owner().Position();
	for (const auto& near : Physics3D::OverlapSphere(place, FULL_MERGE_AOE_EXPLOSION_AOE))
		if (auto* body = dynamic_cast<Body3D*>(near->Body())) body->AddExplosion(AOE_EXPLOSION_FORCE, place, FULL_MERGE_AOE_EXPLOSION_AOE, Lift);
}

void VodevIdavBall::BombExplosion()
{
	for (const auto& near : Physics3D::OverlapSphere(Owner().Position(), BOMB_EXPLOSION_AOE))
	{
		auto* ball = near->Get<VodevIdavBall>();
		if (!ball || !ball->IsInteractable()) continue;
		// Without an explosion of its own: a bomb caught in the blast disappears and sets off no
		// chain.
		ball->DestroyBall(false);
		Tell(OnBallBlackenedKey, {.Location = ball->Owner().Position(), .Ball = ball});
	}
}

}

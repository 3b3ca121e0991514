/*
 * Gives a ring its sound, its glow and a springy picture on top of a physical body. A hit in
 * OnContactBegin always squashes the ring, but rings it only if the pile agrees. Squash merely
 * adds speed to a spring that OnFrame carries on until it rests, and Top follows the squashed
 * height, so whoever stands on the ring sinks with it.
 */
#include "MusicalRing.h"
#include "RingPile.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::Gallery
{

REGISTER(MusicalRing)

namespace
{

constexpr float Scale = 0.8f, HalfHeight = 46; // as in the template, which is drawn larger
constexpr float Stiffness = 1100, Damping = 13;
constexpr float QuietHit = 90, LoudHit = 1000;  // units a second
constexpr float ShineSeconds = 0.45f;
constexpr float LiftSeconds = 0.28f;           // until it is out of the pile
constexpr float FrontDepth = -1;

}

float MusicalRing::Height() { return 2 * Scale * HalfHeight; }

void MusicalRing::OnWake()
{
	m_Body = Get<Body2D>();
	m_Collider = Get<Collider>();
	m_Sound = Get<AudioSource>();
	m_Pile = Owner().GetAbove<RingPile>();
}

void MusicalRing::Ring(float strength)
{
	m_Sound->SetPan(Place().x / 500);
	m_Sound->PlayOneShot(m_Note, strength);
	Shine(strength);
}

void MusicalRing::Squash(float by) { m_SquashSpeed += by * std::sqrt(Stiffness) * 1.4f; }

void MusicalRing::FlyOut(glm::vec2 speed)
{
	// Without its collider the ring passes through the others; OnFrame switches it on again when
	// this time is over.
	m_FliesFor = LiftSeconds;
	m_Collider->SetEnabled(false);
	Owner().SetPosition({Place(), FrontDepth});
	m_Body->SetVelocity(speed);
	m_Body->SetSpin(-0.1f * speed.x);
}

void MusicalRing::SetLit(bool isLit)
{
	if (m_IsLit == isLit) return;
	m_IsLit = isLit;
	m_Lamps->SetCurrentSprite(isLit ? "ring-lamps-lit" : "ring-lamps");
}

glm::vec2 MusicalRing::Top(float side) const
{
	const SceneObject& object = Owner();
	// The lower side stays in place, so the top sinks by twice the squash: at 0.3 it lies 14.7
	// above the middle instead of 36.8.
	const float height = (1 - 2 * m_Squash) * Scale * HalfHeight;
	// Upside down, the object's up points to the floor, so the sign is changed to find the side
	// that is now on top.
	return glm::vec2(object.Position() + object.Up() * (object.Up().y >= 0 ? height : -height) + object.Right() * side);
}

float MusicalRing::Tilt() const
{
	// Brings the angle between -180 and 180 first, so 350 counts as 10. Lying upside down is flat
	// too, so 170 also gives 10.
	const float tilt = std::abs(Repeat(Owner().Angles().z + 180, 360) - 180);
	return std::min(tilt, 180 - tilt);
}

void MusicalRing::OnFrame()
{
	if (m_FliesFor > 0 && (m_FliesFor -= Time::Frame()) <= 0) m_Collider->SetEnabled(true);
	// The second condition also switches off a glow that is active though nothing shines.
	if (m_Shine > 0 || m_Glow->Owner().IsActive())
	{
		m_Shine = std::max(m_Shine - Time::Frame() / ShineSeconds, 0.f);
		m_Glow->Owner().SetActive(m_Shine > 0);
		m_Glow->SetAlpha(m_Shine);
	}
	if (m_Squash == 0 && m_SquashSpeed == 0) return;
	// Long frames are cut to a sixtieth of a second, since this stiff spring would overshoot
	// wildly in big steps.
	const float seconds = std::min(Time::Frame(), 1 / 60.f);
	m_SquashSpeed -= (Stiffness * m_Squash + Damping * m_SquashSpeed) * seconds;
	m_Squash = std::clamp(m_Squash + m_SquashSpeed * seconds, -0.3f, 0.45f);
	// Small rests are set to exactly zero so that the check above can stop the work; the picture
	// still gets its resting shape below.
	if (std::abs(m_Squash) < 0.002f && std::abs(m_SquashSpeed) < 0.05f) m_Squash = m_SquashSpeed = 0;
	m_Picture->SetLocalScale({1 + 0.45f * m_Squash, 1 - m_Squash, 1});
	m_Picture->SetLocalPosition({0, (Owner().Up().y >= 0 ? -m_Squash : m_Squash) * HalfHeight, 0}); // its lower side stays
}

void MusicalRing::OnContactBegin(const Contact& contact)
{
	// A contact without points has to leave here, before front() is used.
	if (m_Body->IsKinematic() || contact.points.empty()) return;
	// Only the speed along the normal counts, so sliding past makes no hit. At 500 the strength is
	// 0.5, which squashes by 0.2 and rings at 0.5.
	const float speed = std::abs(glm::dot(contact.relativeVelocity, contact.points.front().normal));
	if (speed < QuietHit) return;
	const float strength = std::min(speed / LoudHit, 1.f);
	Squash(0.4f * strength);
	if (m_Pile->HearHit(strength)) Ring(0.2f + 0.6f * strength);
}

}

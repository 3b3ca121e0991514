/*
 * Moves the hoop step by step from a velocity in picture units. A tap sets that velocity through
 * AddForce; OnPhysicsStep then applies gravity and drag, holds the hoop in the picture, swings it
 * and looks for fruit at its new place. Initialize has to come first, as it works out the jump and
 * the gravity, and OnBegin unlocks taps and movement.
 */
#include "Hoop.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(Hoop)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float HalfWidth = 384;        // of the picture
constexpr float BelowTop = 250;         // its middle stays, so that it hides neither the clock nor itself
constexpr float Units = 76.8f;          // of the picture, to one of the settings
constexpr float UsualGravity = 9.8f * Units;
constexpr float LeanOfThrow = 14;       // degrees
constexpr float Stiffness = 70;         // of its swinging

}

void Hoop::Initialize(const Configurations::HoopValues& values)
{
	m_Values = values;
	// A jump of 8 with force 1 and mass 2 gives 8 * 76.8 / 2 = 307.2 units a second; the mass must
	// not be 0.
	m_Jump = glm::vec2(values.JumpVectorX, values.JumpVectorY) * (values.ForceMultiplier * Units / values.Mass);
	m_Gravity = UsualGravity * values.GravityMultiplier;
}

void Hoop::Reset()
{
	Stop();
	m_IsFlying = false;
	m_Velocity = {0, 0};
	m_Lean = m_Spin = 0;
	Owner().SetPosition(m_Start);
	Owner().SetLocalAngles(glm::vec3(0));
	Owner().ShowHereAtOnce();
}

void Hoop::AddForce(glm::vec2 velocity)
{
	if (!m_CanPlay) return;
	if (!std::exchange(m_IsFlying, true)) m_Spin = velocity.x > 0 ? -m_AngularForce : m_AngularForce;
	// Replaces the speed instead of adding to it, so a tap throws just as hard in a fast fall as
	// from rest.
	m_Velocity = velocity;
	AudioManager::Instance().PlaySFX(velocity.x < 0 ? m_LeftTapSFX : m_RightTapSFX);
	m_Animator->Play(velocity.x < 0 ? "FlapLeft" : "FlapRight");
	m_Puffs->Owner().SetLocalAngles({0, 0, glm::degrees(std::atan2(-velocity.x, velocity.y))}); // from where it is thrown
	m_Puffs->At(Owner().Position());
}

Engine::Bounds Hoop::Bounds() const { return Engine::Bounds::Around(Owner().Position(), {m_Size, 0}); }

void Hoop::OnPhysicsStep()
{
	if (!m_CanMove) return;
	if (m_IsFlying) Fly();
	CatchFruit();
}

void Hoop::Fly()
{
	const float step = Time::PhysicsStep();
	m_Velocity.y -= m_Gravity * step;
	// The cap at 1 lets strong drag stop the hoop but not turn it round.
	m_Velocity *= 1 - std::min(m_Values.Drag * step, 1.f);
	Owner().Move(glm::vec3(m_Velocity * step, 0));
	StayInPicture();
	Swing();
}

// To where it flies, and a little too far.
void Hoop::Swing()
{
	const float step = Time::PhysicsStep(), wanted = m_Velocity.x < 0 ? LeanOfThrow : -LeanOfThrow;
	// A damped spring: the pull grows with the distance from the wanted lean, and AngularDrag lets
	// the overshoot die away.
	m_Spin += ((wanted - m_Lean) * Stiffness - m_Spin * m_Values.AngularDrag) * step;
	m_Lean += m_Spin * step;
	Owner().SetLocalAngles({0, 0, m_Lean});
}

void Hoop::StayInPicture()
{
	const glm::vec3 place = Owner().Position();
	// A hoop already heading back in at the bounce speed or faster is left alone, so a strong
	// throw away from the side is not slowed.
	if (place.x < -HalfWidth && m_Velocity.x < m_WallBounceForce) Bounce(1);
	if (place.x > HalfWidth && m_Velocity.x > -m_WallBounceForce) Bounce(-1);
	const float top = Radaz::Cameras::CameraManager::Instance().MainCamera()->orthographicSize - BelowTop;
	if (place.y > top) m_Velocity.y = std::min(m_Velocity.y, 0.f); // nobody finds it again up there
}

void Hoop::Bounce(float direction)
{
	m_Velocity.x = direction * m_WallBounceForce;
	AudioManager::Instance().PlaySFX(m_WallSFX);
	Tween::PunchScale(&m_Animator->Owner(), {-0.12f, 0.1f, 0}, 0.35f, 2);
	Vibrate(Impact::LIGHT);
}

void Hoop::CatchFruit()
{
	static const uint32_t s_Fruits = Layers::Mask({"Collectables"});
	const glm::vec3 place = Owner().Position();
	// The box is as wide as the opening, 1 high and tilted with the hoop, and gives at most one
	// fruit a step.
	for (const auto& fruit : Physics2D::OverlapBox(place, {m_Opening, 1}, m_Lean, {.layers = s_Fruits, .most = 1}))
		OnFruitCaught(fruit->Owner(), place - fruit->Owner().Position());
}

}

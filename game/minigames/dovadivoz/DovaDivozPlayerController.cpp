/*
 * Moves the hopper by its own velocity during a round and leaves it to the physics body after a
 * hit. Until then a physics step adds gravity in the air, looks for a ring at the sides, then for
 * ground below, and moves last. LandedOnPlatform and HitByPlatform tell the game what was found,
 * once the hopper's own state is settled. ResetPlayer brings it back from the tumble, and
 * StartPlaying then lets it jump. The timing functions foresee the same motion with a formula.
 */
#include "DovaDivozPlayerController.h"
#include "DovaDivozValueController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozPlayerController)

namespace
{

constexpr glm::vec3 StartPosition{0, 0.195f, 98};
constexpr float Gravity = -11;   // strong enough that it stands again before the next ring comes
constexpr float TestSize = 0.98f;   // of the collider, so that what it stands on is no hit
constexpr float TestWay = 0.01f;    // to each side, in widths
constexpr float HitSpin = 1719;     // degrees a second
constexpr float HitLift = 0.5f;
constexpr float TumbleDrag = 6; // it stays in the picture
constexpr float ParachuteDelay = 0.5f, ParachuteDrag = 14;
constexpr float ProudTime = 0.4f; // nothing worries it meanwhile

const char* const IDLE_ANIMATION = "Idle_Start";
const char* const JUMP_ANIMATION = "Jump_Start";
const char* const FALL_ANIMATION = "Jump_Fall";
const char* const LAND_ANIMATION = "Jump_SettleDown";
const char* const HIT_ANIMATION = "Fall_Start";
const char* const PARACHUTE_ANIMATION = "Parachute";

glm::vec3 GravityOfAStep() { return Physics3D::Gravity() * Values().PLAYER_GRAVITY_MULTIPLIER * Time::PhysicsStep(); }

}

void DovaDivozPlayerController::OnWake()
{
	m_Gravity = Physics3D::ClaimGravity({0, Gravity, 0});
	m_Rigidbody = &Need<Body3D>();
	m_Collider = &Need<BoxCollider3D>();
	m_JumpButton->Pressed.Add(this, &DovaDivozPlayerController::Jump);
}

void DovaDivozPlayerController::ResetPlayer()
{
	// A parachute still waiting to open, or a turn still running, would otherwise reach into the
	// next round.
	Tweens::Kill(this);
	Tweens::Kill(&Owner());
	m_Rigidbody->SetVelocity({0, 0, 0});
	m_Rigidbody->SetSpin({0, 0, 0});
	m_Rigidbody->SetKinematic(true);
	m_Collider->SetTrigger(false);
	Owner().SetPosition(StartPosition);
	Owner().SetLocalAngles({0, 0, 0});
	m_Velocity = {0, 0, 0};
	m_CanJump = m_IsPlaying = false;
	m_IsGrounded = true;
	Play(IDLE_ANIMATION, "idle");
}

void DovaDivozPlayerController::StartPlaying() { m_CanJump = m_IsPlaying = true; }

// ---- jumping

void DovaDivozPlayerController::Jump()
{
	if (!m_CanJump || !m_IsPlaying) return;
	m_AudioController->PlayJump();
	Play(JUMP_ANIMATION, "whee");
	m_Velocity = {0, Values().PLAYER_JUMP_SPEED, 0};
	m_CanJump = m_IsGrounded = false;
}

float DovaDivozPlayerController::SecondsUntilLanding() const { return m_IsGrounded ? 0 : std::max(TimeToRing(m_Velocity.y), 0.f); }

float DovaDivozPlayerController::HopTime() { return TimeToRing(Values().PLAYER_JUMP_SPEED); }

float DovaDivozPlayerController::TimeToRing(float speed)
{
	const float gravity = -Physics3D::Gravity().y * Values().PLAYER_GRAVITY_MULTIPLIER;
	const float lost = gravity * Time::PhysicsStep() / 2; // it falls in steps, a little sooner than in theory
	const float jumpSpeed = Values().PLAYER_JUMP_SPEED - lost;
	const float fallSpeed = std::sqrt(std::max(jumpSpeed * jumpSpeed - 2 * gravity * Values().PLATFORM_HEIGHT_OFFSET, 0.f));
	return (speed - lost + fallSpeed) / gravity;
}

void DovaDivozPlayerController::OnPhysicsStep()
{
	m_ProudTimeLeft -= Time::PhysicsStep();
	if (!m_Rigidbody->IsKinematic())
	{
		m_Rigidbody->SetVelocity(m_Rigidbody->Velocity() + GravityOfAStep());
		return;
	}
	if (!m_IsGrounded)
	{
		const bool wasRising = m_Velocity.y > 0;
		m_Velocity += GravityOfAStep();
		if (wasRising && m_Velocity.y < 0) Play(FALL_ANIMATION, "whee");
	}
	// The side comes first: a ring that arrives in the same step as the landing throws the hopper
	// off, and the step ends without a move.
	if (m_IsPlaying && IsHitFromTheSide()) return;
	if (!m_IsGrounded && m_Velocity.y < 0) TestLanding();
	Owner().Move(m_Velocity * Time::PhysicsStep());
}

void DovaDivozPlayerController::TestLanding()
{
	const glm::vec3 way{0, m_Velocity.y * Time::PhysicsStep(), 0};
	// The cast reaches as far as this step would fall, so a fast fall can't pass through a thin
	// ring between two steps.
	const auto hits = Physics3D::BoxCast(Owner().Position(), TestSize * m_Collider->Size(), {1, 0, 0, 0}, way, {.layers = m_BoxCastLayerMask, .most = 1});
	if (hits.empty()) return;
	const Hit& ground = hits.front();
	m_Velocity = {0, 0, 0};
	m_CanJump = m_IsGrounded = true;
	if (m_IsPlaying) Play(LAND_ANIMATION, "idle");
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({place.x, ground.point.y + m_Collider->Size().y / 2, place.z});
	// Sent last, because the game reads the hopper's height for the camera in its answer.
	if (auto* platform = ground.Object().GetAbove<DovaDivozPlatform>()) LandedOnPlatform(*platform);
}

// ---- being hit

bool DovaDivozPlayerController::IsHitFromTheSide() { return TestSide(1) || TestSide(-1); }

bool DovaDivozPlayerController::TestSide(float way)
{
	const glm::vec3 size = m_Collider->Size();
	// For a width of 1 the smaller box ends 0.49 from the middle and is pushed 0.01, just to the
	// collider's own side at 0.5.
	const auto hits = Physics3D::BoxCast(Owner().Position(), TestSize * size, {1, 0, 0, 0}, {way * TestWay * size.x, 0, 0}, {.layers = m_BoxCastLayerMask, .most = 1});
	if (hits.empty()) return false;
	auto* platform = hits.front().Object().GetAbove<DovaDivozPlatform>();
	if (!platform)
	{
		m_CanJump = true;
		return false;
	}
	// Thrown first, told afterwards: FlyOff ends the hopper's play, so the game finds it already
	// flying and no second hit follows.
	FlyOff(hits.front().Object().Position().x >= Owner().Position().x ? -1.f : 1.f);
	HitByPlatform(*platform);
	return true;
}

void DovaDivozPlayerController::FlyOff(float direction)
{
	m_IsPlaying = false;
	m_Collider->SetTrigger(true); // or it couldn't turn over on the ring that it stands on
	m_Rigidbody->SetKinematic(false);
	m_Rigidbody->SetDrag(TumbleDrag);
	m_Rigidbody->SetVelocity({direction * Values().PLAYER_HIT_SPEED, HitLift, 0});
	m_Rigidbody->SetSpin({0, 0, -direction * HitSpin});
	Play(HIT_ANIMATION, "oof");
	Tween::Delay(this, ParachuteDelay, {this, &DovaDivozPlayerController::OpenParachute});
}

// Its ears carry it.
void DovaDivozPlayerController::OpenParachute()
{
	m_Rigidbody->SetDrag(ParachuteDrag);
	m_Rigidbody->SetSpin({0, 0, 0});
	Tween::Turn(&Owner(), 0, 0.3f).Ease(Ease::OutBack);
	Play(PARACHUTE_ANIMATION, "whee");
}

void DovaDivozPlayerController::Play(const char* animation, const char* face)
{
	m_Animator->Play(animation, {.WrapMode = Radaz::Animations::WrapMode::ClampForever});
	m_Face->Show(face);
	// The face was just replaced, so SetWorried must not think that the worried one still shows
	// and skip it.
	m_IsWorried = false;
}

// ---- its face

void DovaDivozPlayerController::LookAt(const DovaDivozPlatform* platform) { m_Gaze->LookAt(platform ? &platform->Ring() : nullptr); }

void DovaDivozPlayerController::SetWorried(bool isWorried)
{
	if (!m_IsGrounded || m_ProudTimeLeft > 0 || m_IsWorried == isWorried) return;
	m_IsWorried = isWorried;
	m_Face->Show(isWorried ? "worried" : "idle");
}

void DovaDivozPlayerController::BeProud()
{
	m_Face->Show("proud", ProudTime);
	m_ProudTimeLeft = ProudTime;
}

}

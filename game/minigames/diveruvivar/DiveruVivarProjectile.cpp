/*
 * Takes a ball through waiting, flying, falling and being put away for reuse. Appear sets it up,
 * Fire starts a flight that physics steps steer by position alone, and the first block touched
 * hands the ball over to physics. A hit that the block accepts ends it there; otherwise it bounces
 * and drops until a timer puts it away. m_IsThrown stays set from Fire until the next Appear,
 * while m_IsFiring covers only the flight.
 */
#include "DiveruVivarProjectile.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarBlock.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarProjectile)

namespace
{

// The ball waits at its end point from 0.5 to 0.55 s, which leaves time for a touch to be reported
// before it counts as a miss.
constexpr float MissedAt = 1.1f;      // of its way
constexpr float TailUntil = 0.6f;
constexpr float BounceSpeed = 5;
constexpr float DESTORY_TIME = 2;
constexpr float HopTime = 0.2f;

// In the order of TOWER_COLOR, whose values are the indices.
const std::array<std::string, 5> Sprites{"ball-pink", "ball-amber", "ball-violet", "ball-blue", "ball-cream"};
const std::array<Color, 5> Tints{Color::FromHex(0xFA41BD), Color::FromHex(0xFF9A0A), Color::FromHex(0x5B3DC4), Color::FromHex(0x2F8FE0), Color::FromHex(0xFFF3D8)};

}

void DiveruVivarProjectile::OnWake() { m_Body = &Need<Body3D>(); }

void DiveruVivarProjectile::Appear(TOWER_COLOR color, SceneObject& place, bool isPrimary)
{
	m_ProjectileColor = color;
	m_IsThrown = m_IsFiring = m_HasPopped = false;
	m_DestoryTimer = 0;
	Owner().SetActive(true);
	// Kinematic until Fall, so gravity doesn't pull it off the spoon or out of its flight.
	m_Body->SetKinematic(true);
	Owner().SetParent(&place, Keep::Local);
	Owner().SetLocalPosition({0, 0, 0});
	Owner().SetLocalRotation({1, 0, 0, 0});
	m_Spin->SetLocalAngles({0, 0, 0});
	m_Tail->SetActive(false);
	m_Sprite->SwitchSprite(Sprites[size_t(color)]);
	for (const auto& tinted : m_Tinted) tinted->SetColor(Tints[size_t(color)]);
	m_Face->Show(isPrimary ? "ready" : "next");
	Tweens::Kill(m_MeshAnchor);
	m_MeshAnchor->SetLocalScale(0);
	Tween::Scale(m_MeshAnchor, isPrimary ? m_RestingScale : m_WaitingScale, HopTime).Ease(Ease::OutBack);
}

void DiveruVivarProjectile::SetAsPrimaryProjectile(SceneObject& place, bool isPrimary)
{
	Owner().SetParent(&place, Keep::World);
	Tweens::Kill(&Owner());
	Tweens::Kill(m_MeshAnchor);
	Tween::MoveLocal(&Owner(), {0, 0, 0}, HopTime);
	Tween::Scale(m_MeshAnchor, isPrimary ? m_RestingScale : m_WaitingScale, HopTime).Ease(Ease::OutBack);
	m_Face->Show(isPrimary ? "ready" : "next");
}

void DiveruVivarProjectile::Fire(glm::vec3 end, SceneObject* space)
{
	Tweens::Kill(&Owner());
	Tweens::Kill(m_MeshAnchor);
	// The tween just killed may have left the ball at its waiting size or in between.
	m_MeshAnchor->SetLocalScale(m_RestingScale);
	Owner().SetParent(space, Keep::World);
	m_IsThrown = m_IsFiring = true;
	m_CurrentProjectileLerp = 0;
	m_StartPoint = Owner().Position();
	m_EndPont = end;
	m_Tail->SetActive(true);
}

void DiveruVivarProjectile::PutAway()
{
	Tweens::Kill(&Owner());
	Tweens::Kill(m_MeshAnchor);
	Owner().SetActive(false);
}

void DiveruVivarProjectile::OnPhysicsStep()
{
	if (m_IsFiring) Fly();
	else if (m_DestoryTimer > 0 && (m_DestoryTimer -= Time::PhysicsStep()) <= 0) PutAway();
}

void DiveruVivarProjectile::Fly()
{
	m_CurrentProjectileLerp += Time::PhysicsStep() / PROJECTILE_FIRE_TIME;
	const float way = std::min(m_CurrentProjectileLerp, 1.f);
	// m_Curve adds height to a straight line, so it has to end at 0 for the ball to arrive at its
	// end point.
	Owner().SetPosition(glm::mix(m_StartPoint, m_EndPont, way) + glm::vec3(0, m_Curve(way), 0));
	m_MeshAnchor->SetLocalScale(glm::mix(m_RestingScale, m_TargetScaleAmount, way));
	m_Spin->SetLocalAngles({0, 0, -360 * way});
	if (way > TailUntil) m_Tail->SetActive(false);
	if (m_CurrentProjectileLerp <= MissedAt) return;
	DiveruVivarAudioController::PlayMissSound();
	PutAway();
}

void DiveruVivarProjectile::OnLateFrame()
{
	if (m_IsThrown) Owner().SetRotation(m_Camera->Rotation());
}

void DiveruVivarProjectile::OnTriggerEnter(Collider& other)
{
	if (!m_IsThrown || m_HasPopped || other.Owner().Layer() != BlockLayer()) return;
	// Goes before AddForce: the body must no longer be kinematic, and Fall sets its velocity to 0,
	// which would wipe out the bounce. Later touches skip it, so the 2 seconds run on.
	if (std::exchange(m_IsFiring, false)) Fall();
	auto* block = DiveruVivarBlock::Of(other);
	if (!block) return;
	block->BallImpact(Owner().Position());
	m_HasPopped = block->GetHit(m_ProjectileColor, true);
	if (m_HasPopped)
	{
		m_Star->At(Owner().Position(), Tints[size_t(m_ProjectileColor)]);
		PutAway();
	}
	else m_Body->AddForce(glm::normalize(Owner().Position() - block->Owner().Position()) * BounceSpeed, Force::VelocityChange);
}

void DiveruVivarProjectile::Fall()
{
	m_DestoryTimer = DESTORY_TIME;
	m_Tail->SetActive(false);
	m_Face->Show("dizzy");
	m_Body->SetKinematic(false);
	m_Body->SetVelocity({0, 0, 0});
}

}

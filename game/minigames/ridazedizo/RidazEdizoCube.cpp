/*
 * Holds the states of one cube: put away, standing, awake and placed. A path number of 0 or more
 * means standing, and m_IsPlaced means caught. ResetCube must come before the next Stand, and
 * FaceNow reads the face from state, feeling and speed.
 */
#include "RidazEdizoCube.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoCube)

namespace { constexpr float Fast = 3.5f; } // units a second

void RidazEdizoCube::OnWake()
{
	m_Body = &Need<Body3D>();
	m_Collider = &Need<Collider>();
	m_MeshRenderer = &Need<MeshRenderer>();
	m_UsualFace = Whims().Value() < 0.7f ? Face::Smile : Face::Wink;
}

void RidazEdizoCube::SetTouchable(bool isTouchable)
{
	m_Body->SetEnabled(isTouchable); // one that can't be touched costs the physics nothing
	m_Collider->SetEnabled(isTouchable);
}

void RidazEdizoCube::ResetCube()
{
	Tweens::Kill(&Owner());
	SetTouchable(false);
	// Stand doesn't set this itself: it counts on it, or the cubes of a wall would fall before
	// they are woken.
	m_Body->SetKinematic(true);
	m_IsPlaced = false;
	m_PathID = -1;
	Owner().SetLocalScale(1);
	Owner().SetActive(false);
}

void RidazEdizoCube::Stand(glm::vec3 place, glm::quat turn, int pathID)
{
	Owner().SetPosition(place);
	Owner().SetRotation(turn);
	Owner().ShowHereAtOnce();
	Owner().SetActive(true);
	SetShown(true);
	SetTouchable(true);
	m_PathID = pathID;
}

void RidazEdizoCube::EnablePhysics()
{
	m_PathID = -1;
	m_Body->SetKinematic(false);
}

void RidazEdizoCube::PlacedInGrid()
{
	m_IsPlaced = true;
	m_PathID = -1;
	// Body and collider are off while the cell's tweens move the cube, so the physics can't pull
	// against them.
	SetTouchable(false);
	Feel(Face::Wink, 1);
}

void RidazEdizoCube::ComeBack(glm::vec3 place)
{
	Owner().SetPosition(place);
	Owner().SetRotation({1, 0, 0, 0});
	Owner().ShowHereAtOnce();
	// Otherwise it would go on with the speed and spin it was lost with.
	m_Body->SetVelocity({0, 0, 0});
	m_Body->SetSpin({0, 0, 0});
	Feel(Face::Dizzy, 1.5f);
}

RidazEdizoCube::Face RidazEdizoCube::FaceNow() const
{
	// Sleep goes before a feeling, and a feeling before speed.
	if (IsStanding()) return Face::Asleep;
	if (Time::SinceStart() < m_FeelsUntil) return m_Face;
	return glm::length(m_Body->Velocity()) > Fast ? Face::Whee : m_UsualFace;
}

void RidazEdizoCube::Feel(Face face, float seconds)
{
	m_Face = face;
	m_FeelsUntil = Time::SinceStart() + seconds;
}

}

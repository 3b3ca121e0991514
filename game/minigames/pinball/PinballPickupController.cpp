/*
 * Takes targets from a pool, places them at random between two limits and replaces each one that
 * is hit. The pool's release action hides a target and takes it off the active list, so the other
 * methods go through Release for that. Init builds the pool once and clears the table whenever it
 * is called.
 */
#include "PinballPickupController.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballPickupController)

using TargetPool = Radaz::Patterns::Pooling::Generic::Pool<PinballTarget*>;

namespace
{

constexpr int TARGET_POOL_SIZE = 2;
constexpr float TARGET_Z_DEPTH = -2;

}

void PinballPickupController::Init()
{
	if (!m_TargetPool)
	{
		m_TargetPool = std::make_unique<TargetPool>([this] { return CreateTarget(); });
		m_TargetPool->ActionOnRelease.Add(this, &PinballPickupController::OnTargetReleased);
		m_TargetPool->Fill(TARGET_POOL_SIZE);
	}
	ResetPickups();
}

PinballTarget* PinballPickupController::CreateTarget()
{
	PinballTarget* target = Copy(*m_TargetTemplate, &Owner());
	target->Init({this, &PinballPickupController::OnTargetDestroyed});
	return target;
}

// This ends because each Release runs OnTargetReleased, which takes the front target off the list.
void PinballPickupController::ResetPickups() { while (PinballTarget* target = Target()) m_TargetPool->Release(target); }

void PinballPickupController::SpawnTarget()
{
	const glm::vec3 topLeft = m_TopLeftSpawnLimit->Position(), bottomRight = m_BotRightSpawnLimit->Position();
	PinballTarget* target = m_TargetPool->Get();
	m_ActiveTargets.push_back(target);
	target->Owner().SetPosition({GlobalRandom::Range(topLeft.x, bottomRight.x), GlobalRandom::Range(bottomRight.y, topLeft.y), TARGET_Z_DEPTH});
	target->Owner().ShowHereAtOnce();
	target->OnSpawned();
	if (const PinballBall* ball = m_Balls->MainBall()) target->LookAt(ball->Owner());
}

void PinballPickupController::BringTarget()
{
	ResetPickups();
	SpawnTarget();
}

void PinballPickupController::OnGameOver() { if (PinballTarget* target = Target()) target->Retire(); }

void PinballPickupController::OnTargetDestroyed(PinballPickup* target)
{
	m_Points->At(target->Owner().Position(), 1);
	// The new target is fetched before the old one is released, so it is a different object;
	// PinballTarget::OnCollected stops the old one's timer after this returns.
	SpawnTarget();
	m_TargetPool->Release(static_cast<PinballTarget*>(target));
}

void PinballPickupController::OnTargetReleased(PinballTarget* target)
{
	target->OnReleased();
	std::erase_if(m_ActiveTargets, [&](const Ref<PinballTarget>& each) { return each == target; });
}

}

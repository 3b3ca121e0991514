/*
 * Turns touches into thrown balls: a press marks the block below the finger, and the button's fire
 * event throws the ball on the spoon at the point where a ray meets a block. Balls come from the
 * pool in m_Made, which grows when none is free. After a shot the waiting ball moves up and a new
 * one takes its place, until the count runs out and the lose timer starts. SetBallCount leaves
 * shooting off, so ResetGame has to follow it to bring the first balls and turn it on.
 */
#include "DiveruVivarShootingController.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarController.h"
#include <engine/animation/Tween.h>
#include <engine/physics3d/Physics3D.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarShootingController)

void DiveruVivarShootingController::OnWake()
{
	m_Button->TouchBeginCallback.Add(this, &DiveruVivarShootingController::Press);
	m_Button->ButtonFiredCallback.Add(this, &DiveruVivarShootingController::FireProjectile);
	m_Button->TouchEndedCallback.Add(this, &DiveruVivarShootingController::Release);
	m_SwapProjectileButton->ButtonFiredResponse.Add(this, &DiveruVivarShootingController::SwapProjectiles);
}

void DiveruVivarShootingController::SetBallCount(int count)
{
	m_ProjectileCount = m_ProjectilesToStartWith = count;
	m_CanShoot = false;
	m_CurrentProjectile = m_NextProjectie = nullptr;
	// Balls still in the air go back too, so that the whole pool is free for the next round.
	for (auto* ball : m_Made) ball->PutAway();
	ShowCount();
}

void DiveruVivarShootingController::ResetGame()
{
	SetBallCount(m_ProjectilesToStartWith);
	SpawnNewProjectile();
	m_CanShoot = true;
}

void DiveruVivarShootingController::SetHasWon()
{
	m_CanShoot = false;
	// Only the waiting ball goes; the one on the spoon stays where it is.
	if (m_NextProjectie) m_NextProjectie->PutAway();
	m_NextProjectie = nullptr;
}

// No two balls in a row have the same colour.
DiveruVivarProjectile* DiveruVivarShootingController::NewProjectile(SceneObject& place, bool isPrimary)
{
	auto free = std::find_if(m_Made.begin(), m_Made.end(), [](const auto* ball) { return ball->IsFree(); });
	if (free == m_Made.end()) free = m_Made.insert(m_Made.end(), Copy(*m_ProjectilePrefab, m_FlyingProjectiles));
	// The colour is remembered for the next call, which then excludes it.
	m_LastProjectileColor = m_Controller->GetUsableColorExcluding(m_LastProjectileColor);
	(*free)->Appear(m_LastProjectileColor, place, isPrimary);
	return *free;
}

void DiveruVivarShootingController::SpawnNewProjectile()
{
	// The waiting ball has to move up before m_NextProjectie is overwritten below. With 2 balls
	// left after a shot another one is made to wait; with 1 left the spoon gets the last and
	// nothing waits.
	if (m_NextProjectie) m_NextProjectie->SetAsPrimaryProjectile(*m_ProjectileSpawnLocation, true);
	m_CurrentProjectile = m_NextProjectie ? m_NextProjectie.Get() : NewProjectile(*m_ProjectileSpawnLocation, true);
	m_NextProjectie = m_ProjectileCount > 1 ? NewProjectile(*m_NextProjectileSpawnLocation, false) : nullptr;
}

void DiveruVivarShootingController::SwapProjectiles()
{
	if (!m_CanShoot || !m_NextProjectie) return;
	std::swap(m_CurrentProjectile, m_NextProjectie);
	m_CurrentProjectile->SetAsPrimaryProjectile(*m_ProjectileSpawnLocation, true);
	m_NextProjectie->SetAsPrimaryProjectile(*m_NextProjectileSpawnLocation, false);
	// The next new ball will follow the one that waits now, so it must differ from that colour.
	m_LastProjectileColor = m_NextProjectie->Color();
	DiveruVivarAudioController::PlaySwap();
	Telemetry::SetExtraGameProperty("vuzi_dozide_switch", "True");
}

DiveruVivarBlock* DiveruVivarShootingController::BlockAt(glm::vec2 pixel, glm::vec3& place) const
{
	// Takes the nearest hit on the block layer alone. The place is written even when the block
	// turns out not to be in play and null is returned.
	const auto hits = Physics3D::RayCast(m_GameCamera->ScreenRay(pixel), AimLength, {.layers = Layers::Bit(BlockLayer()), .most = 1});
	if (hits.empty()) return nullptr;
	place = hits.front().point;
	auto* block = DiveruVivarBlock::Of(*hits.front().collider);
	return block && block->IsInPlay() ? block : nullptr;
}

void DiveruVivarShootingController::Press(TouchEvent touch)
{
	// Lets go of a block picked earlier, so that no two stay marked.
	Release(touch);
	glm::vec3 place;
	m_Pressed = m_CanShoot ? BlockAt(touch.Position, place) : nullptr;
	if (m_Pressed) m_Pressed->SetPicked(true);
}

void DiveruVivarShootingController::Release(TouchEvent)
{
	if (m_Pressed) m_Pressed->SetPicked(false);
	m_Pressed = nullptr;
}

void DiveruVivarShootingController::FireProjectile(TouchEvent touch)
{
	glm::vec3 place;
	// The ray is cast anew for this touch, so the ball may go to another block than the one that
	// was marked. A miss costs no ball.
	if (!m_CanShoot || !BlockAt(touch.Position, place)) return;
	DiveruVivarAudioController::PlayShootSound();
	m_Controller->FiredProjectile();
	m_CurrentProjectile->Fire(place, m_FlyingProjectiles);
	// Kept before SpawnNewProjectile puts another ball into m_CurrentProjectile; BallToWatch
	// follows this one.
	m_ThrownProjectile = m_CurrentProjectile;
	SwingSpoon();
	--m_ProjectileCount;
	ShowCount();
	if (m_ProjectileCount > 0) return SpawnNewProjectile();
	m_CanShoot = false;
	m_Controller->StartLoseGameTimer();
}

glm::vec3 DiveruVivarShootingController::BallToWatch() const
{
	// Balls are used again, so the one thrown last may be back in the pool or waiting for its next
	// throw.
	const bool isFlying = m_ThrownProjectile && !m_ThrownProjectile->IsFree() && m_ThrownProjectile->IsThrown();
	return (isFlying ? m_ThrownProjectile->Owner() : *m_ProjectileSpawnLocation).Position();
}

void DiveruVivarShootingController::SwingSpoon()
{
	Tweens::Kill(m_Spoon);
	m_Spoon->SetLocalScale({1.06f, 0.9f, 1});
	Tween::Scale(m_Spoon, {0.97f, 1.08f, 1}, 0.06f);
	Tween::Scale(m_Spoon, 1, 0.4f).After(0.06f).Ease(Ease::OutElastic);
}

void DiveruVivarShootingController::ShowCount() { m_ProjectileCountText->text = std::to_string(m_ProjectileCount); }

}

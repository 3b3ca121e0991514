/*
 * Puts 0.22 seconds between the call for a patty and its appearance, while the cow's head is
 * turned on. Calls come from the pan's changes of state and from the manager's OnPattyPlaced, so a
 * pan that is held up gets the next patty without a new press. Both countdowns run in physics
 * steps.
 */
#include "PattyDropper.h"
#include "PattyManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(PattyDropper)

namespace
{

constexpr float TurnOnTime = 0.22f;
constexpr float ANIMATION_DELAY_TIME = 0.25f;

// True just once, in the step in which the time runs out; at 0 or below nothing is counted.
bool HasRunOut(float& seconds)
{
	if (seconds <= 0) return false;
	seconds -= Time::PhysicsStep();
	return seconds <= 0;
}

}

void PattyDropper::OnWake()
{
	m_Flipper->OnFlipperStateChange.Add(this, &PattyDropper::AttemptPattyDrop);
	m_PattyManager->OnPattyPlaced.Add(this, &PattyDropper::AttemptPattyDrop);
}

void PattyDropper::Reset() { m_UntilDrop = m_UntilTurnOff = 0; }

void PattyDropper::AttemptPattyDrop()
{
	if (m_UntilDrop > 0 || !m_Flipper->IsPressed() || !m_PattyManager->ShouldSpawnPatty()) return;
	m_NextType = ePattyType(GlobalRandom::Range(0, 3));
	m_UntilDrop = TurnOnTime;
	m_CowHead->TurnOn(m_NextType, TurnOnTime);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_DropPatySFX);
}

void PattyDropper::OnPhysicsStep()
{
	if (HasRunOut(m_UntilTurnOff)) m_CowHead->TurnOff();
	if (HasRunOut(m_UntilDrop)) DropPatty();
}

void PattyDropper::DropPatty()
{
	// Set before the check, so the head turns off even if no patty is wanted any more after the
	// wait.
	m_UntilTurnOff = ANIMATION_DELAY_TIME;
	if (!m_PattyManager->ShouldSpawnPatty()) return;
	Patty& patty = *Copy(*m_PattyPrefab, m_PattySpawnPoint->Position(), &Owner());
	patty.Initialize(m_NextType, *m_FlipperTip);
	OnPattyDropped(patty);
}

}

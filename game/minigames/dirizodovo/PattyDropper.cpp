#include "PattyDropper.h"
#include "PattyManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(PattyDropper)

namespace
{

constexpr float TurnOnTime = 0.22f;
constexpr float ANIMATION_DELAY_TIME = 0.25f;
constexpr float DropSpeed = 16; // units a second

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

void PattyDropper::Reset()
{
	m_UntilDrop = m_UntilTurnOff = 0;
	m_IsCalled = false;
}

void PattyDropper::AttemptPattyDrop()
{
	const eFlipperState pan = m_Flipper->State();
	const bool isRaised = pan == eFlipperState::MOVING_UP || pan == eFlipperState::END;
	if (!m_PattyManager->ShouldSpawnPatty())
	{
		m_IsCalled |= pan == eFlipperState::MOVING_UP && m_PattyManager->IsPanFree();
		return;
	}
	if (m_UntilDrop > 0 || (!isRaised && !m_IsCalled)) return;
	m_IsCalled = false;
	m_NextType = ePattyType(Whims().Other(int(m_NextType), 3));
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
	m_UntilTurnOff = ANIMATION_DELAY_TIME;
	if (!m_PattyManager->ShouldSpawnPatty()) return;
	Patty& patty = *Copy(*m_PattyPrefab, m_PattySpawnPoint->Position(), &Owner());
	patty.Initialize(m_NextType, *m_FlipperTip);
	patty.Push({0, -DropSpeed});
	OnPattyDropped(patty);
}

}

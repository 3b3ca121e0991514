#include "ScoreController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Direde
{

REGISTER(ScoreController)

namespace { constexpr int LastSeconds = 5; } // are heard

void ScoreController::Reset()
{
	m_IsRunning = false;
	m_TimeLeft = m_Config->Data().StartTime;
	ShowTime();
}

void ScoreController::StartTime() { m_IsRunning = true; }

int ScoreController::OnTargetHit(float distanceToTargetCenter)
{
	int ring = 0;
	while (ring + 1 < int(m_Config->Data().Scores.size()) && Ring(ring).CenterDistance >= distanceToTargetCenter) ++ring;
	if (m_IsRunning) m_TimeLeft += Ring(ring).AddedTime;
	ShowTime();
	return ring;
}

void ScoreController::OnPhysicsStep()
{
	if (!m_IsRunning) return;
	m_TimeLeft = std::max(m_TimeLeft - Time::PhysicsStep(), 0.f);
	ShowTime();
	if (m_TimeLeft > 0) return;
	m_IsRunning = false;
	TimeIsUp();
}

void ScoreController::ShowTime()
{
	const int seconds = int(std::ceil(m_TimeLeft)), before = std::exchange(m_ShownTime, seconds);
	if (seconds == before) return;
	m_TimerText->text = std::to_string(seconds);
	if (!m_IsRunning || seconds > LastSeconds || seconds == 0) return;
	Tween::PunchScale(&m_TimerText->Owner(), {0.3f, 0.3f, 0}, 0.3f, 1, 0.5f);
	Radaz::Audio::AudioManager::Instance().PlaySFX("direde/last_tick");
}

}

#include "RunGameView.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

void RunGameView::StartRound()
{
	m_FirstStep = Time::PhysicsStepCount();
	m_IsRunning = true;
}

void RunGameView::StopRound()
{
	m_LastTime = RunTime();
	m_IsRunning = false;
	m_GameOver.Kill(); // the player has gone home before it came
}

void RunGameView::ResetRound()
{
	m_LastTime = 0;
	m_Score->UpdateScore(0);
}

float RunGameView::RunTime() const { return m_IsRunning ? float(Time::PhysicsStepCount() - m_FirstStep) * Time::PhysicsStep() : m_LastTime; }

void RunGameView::AddScore(int points) { if (m_IsRunning) m_Score->UpdateScore(CurrentScore() + points); }

void RunGameView::EndRun(float gameOverAfter)
{
	if (!m_IsRunning) return;
	StopRound();
	KeepBest(CurrentScore()); // also for who doesn't wait for the screen
	m_GameOver = Tween::Delay(this, gameOverAfter, [this] { EndRound(CurrentScore()); });
}

}

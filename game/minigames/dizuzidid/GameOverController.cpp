/*
 * Runs the clock of a round, ends the round and raises the thorns as the hoop sinks. Step updates
 * the timer, whose handlers redraw the seconds and end the round at zero, then lifts the arms and
 * looks for a fall. OnScore adds time and starts the pulse, which StopPulse ends. Both endings
 * meet in EndGame, which reports through OnEnd.
 */
#include "GameOverController.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/texts/ClockText.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(GameOverController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float TIMER_PULSE_COUNT = 3;
constexpr int TIMER_SFX_REMAINING_TIME = 10; // seconds
constexpr uint32_t Gold = 0xFFC21F;
constexpr float Reach = 260, Touch = 60; // above the floor: where arms begin to rise for the hoop, and have risen

}

void GameOverController::OnWake()
{
	m_Timer.OnUpdate.Add(this, &GameOverController::UpdateTimeText);
	m_Timer.OnDone.Add(this, &GameOverController::EndGame);
	m_TimePulse->OnUpdate.Add(this, &GameOverController::Flash);
}

void GameOverController::Reset()
{
	m_Timer.SetStartTime(m_Values.StartingTime);
	m_Timer.Reset();
	Hide();
	m_ShownSeconds = -1;
	UpdateTimeText();
	StopPulse();
	m_Thorns->Lift(0);
}

void GameOverController::OnGameBegin()
{
	m_Timer.Start(m_Values.StartingTime);
	m_Display->SetActive(true);
}

void GameOverController::Step()
{
	m_Timer.Update();
	ReachForHoop();
	// If the time ran out in this step, the timer has ended the round already and a fall no longer
	// counts.
	if (m_Timer.IsStarted() && HasFallen()) EndGame();
}

void GameOverController::UpdateTimeText()
{
	// Rounded up, so 9.2 seconds left show as 10; the check below lets the text and the tick
	// through only when the number changes.
	const int seconds = int(std::ceil(m_Timer.TimeLeft()));
	if (seconds == m_ShownSeconds) return;
	m_ShownSeconds = seconds;
	m_TimeUI->UpdateText(ClockText(seconds));
	if (!m_Timer.IsStarted() || seconds > TIMER_SFX_REMAINING_TIME) return;
	AudioManager::Instance().PlaySFX(m_TimerSFX);
	OnLastTick();
}

void GameOverController::OnScore(eFruitType type, glm::vec3)
{
	const bool isGolden = type == eFruitType::GOLDEN_FRUIT;
	const float added = isGolden ? m_Values.AddedTimeGoldenFruit : m_Values.AddedTimeFruit;
	if (added <= 0) return;
	m_Timer.Start(added + m_Timer.TimeLeft());
	m_Waves->SetActive(true);
	m_IsFlashing |= isGolden;
	m_TimePulse->CountedPulse(TIMER_PULSE_COUNT, {this, &GameOverController::StopPulse}, 0, true);
}

void GameOverController::StopPulse()
{
	m_TimePulse->Stop();
	m_Waves->SetActive(false);
	m_IsFlashing = false;
	m_TimeUI->SetTextColor(Color::White);
}

// Golden seconds: from gold to white and back.
void GameOverController::Flash(float pulse)
{
	if (m_IsFlashing) m_TimeUI->SetTextColor(Blend(Color::FromHex(Gold), Color::White, pulse));
}

void GameOverController::ReachForHoop()
{
	const float height = m_Hoop->Bounds().min.y - m_FloorLevelTransform->Position().y;
	// At a height of 260 the lift is 0, at 160 it is 100 / 200 = 0.5, and from 60 down it stays 1.
	m_Thorns->Lift(std::clamp((Reach - height) / (Reach - Touch), 0.f, 1.f));
}

void GameOverController::EndGame()
{
	// Read before Pause: a running clock here means the hoop has fallen, a stopped one that the
	// time is up.
	const bool hasFallen = m_Timer.IsStarted();
	m_Timer.Pause();
	if (!hasFallen) UpdateTimeText();
	AudioManager::Instance().PlaySFX(hasFallen ? m_FallSFX : m_TimerDoneSFX);
	OnEnd(hasFallen);
}

}

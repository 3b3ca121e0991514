/*
 * Turns merge events into points and lets its owner drive the clock: OnGameStart shows it,
 * UpdateTime feeds it and HideClock takes it away. It keeps neither score nor time itself, but
 * reads the one from m_ScoreUI and is given the other.
 */
#pragma once
#include "VodevIdavBall.h"
#include "VodevIdavConfig.h"
#include <game/frame/gains/Gain.h>
#include <game/frame/motion/Pulse.h>
#include <game/frame/texts/Countdown.h>

namespace RadazTrovapark::VodevIdav
{

// Counts merges and bursts, and shows the clock.
class VodevIdavScoreController : public Component
{
public:
	void Init();
	void OnGameStart();
	void HideClock();
	void UpdateTime(float timeLeft) { m_Countdown->Show(timeLeft); }
	void CheerClock(); // it has got more time
	int GetHighScore() const;

private:
	void HandleEvent(const MergeBallEvent& event);

	Ref<Gain> m_MergePoints, m_BurstPoints;
	Ref<InGameScoreUI> m_ScoreUI;
	Ref<Countdown> m_Countdown;
	Ref<Pulse> m_TimePulse;
	Ref<SceneObject> m_TimeTextAnchor, m_StartTimerAnchor;


	FIELDS(m_MergePoints, m_BurstPoints, m_ScoreUI, m_Countdown, m_TimePulse, m_TimeTextAnchor, m_StartTimerAnchor)
};

}

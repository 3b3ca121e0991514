#pragma once
#include <engine/animation/Tween.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/texts/InGameScoreUI.h>

namespace RadazTrovapark
{

// The base of runner and arena games: a run collects points until somebody is caught or the time is up.
//
//     <SwarmView m_Score="#score"/>
//
//     void SwarmView::OnViewLoaded(const SharedParameters& parameters)
//     {
//         RunGameView::OnViewLoaded(parameters);           // first, here and in all that is overridden
//         ResetRound();
//         GoToStartGameView(Parameters::Make());
//     }
//
//     AddScore(120);                                       // while the run lasts; or a Gain with the same m_Score does it
//     m_Speed.Evaluate(RunTime() / 90);                    // seconds of play, whatever the frame rate
//     EndRun(2);                                           // StopRound, then 2 s to see what has happened
class RunGameView : public TrovaparkView
{
public:
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

	bool IsRunning() const { return m_IsRunning; }
	float RunTime() const;
	int CurrentScore() const { return m_Score->Score(); }
	void AddScore(int points);
	void EndRun(float gameOverAfter = 0); // once: whoever else is caught meanwhile changes nothing

protected:
	Ref<InGameScoreUI> m_Score;

private:
	bool m_IsRunning = false;
	int m_FirstStep = 0; // of physics
	float m_LastTime = 0;
	Tween m_GameOver;

	FIELDS(m_Score)
};

}

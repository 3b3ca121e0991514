#pragma once
#include "VodevIdavBall.h"
#include "VodevIdavConfig.h"
#include <engine/text/TextMesh.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/motion/Pulse.h>

namespace RadazTrovapark::VodevIdav
{

// Counts merges and bursts while a round lasts, and shows the clock.
class VodevIdavScoreController : public Component
{
public:
	void Init();
	void Reset();
	void OnGameStart();
	void OnGameOver(float clockStaysFor);
	void UpdateTime(float timeLeft);
	void CheerClock(); // it has got more time
	int GetHighScore() const;

protected:
	void OnDestroy() override;

private:
	void HandleEvent(const MergeBallEvent& event);

	Ref<Gain> m_MergePoints, m_BurstPoints;
	Ref<InGameScoreUI> m_ScoreUI;
	Ref<TextMesh> m_TimeText;
	Ref<Pulse> m_TimePulse;
	Ref<SceneObject> m_TimeTextAnchor, m_StartTimerAnchor;

	Ref<VodevIdavConfig> m_Configs;
	bool m_IsCounting = false;
	int m_ShownSeconds = -1;

	FIELDS(m_MergePoints, m_BurstPoints, m_ScoreUI, m_TimeText, m_TimePulse, m_TimeTextAnchor, m_StartTimerAnchor)
};

}

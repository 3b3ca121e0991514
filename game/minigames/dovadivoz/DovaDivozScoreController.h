#pragma once
#include "DovaDivozAudioController.h"
#include "DovaDivozPlatform.h"
#include <game/frame/effects/Burst.h>
#include <game/frame/texts/InGameScoreUI.h>
#include <game/frame/texts/LocalizedPulseText.h>
#include <game/frame/texts/LocalizedTextShadow.h>

namespace RadazTrovapark::DovaDivoz
{

// Counts: a landing is worth 10, perfect ones in a row 20, 30 and so on up to 110. A line in the sky shows where the best
// score so far lies.
class DovaDivozScoreController : public Component
{
public:
	void ResetGame();
	void StartGame();
	void IncrementScore(const DovaDivozPlatform& targetPlatform);
	void RaiseCombo();
	void BreakCombo();
	void DisableThresholdLines();

	static int GetHighScore();
	int CurrentScore() const { return m_CurrentScore; }
	int CurrentPlatforms() const { return m_CurrentPlatforms; } // landed on

protected:
	void OnFrame() override;

private:
	void ShowCombo();
	void CheckForPointThreshold();
	void AimHighScoreLine(float height);

	Ref<SceneObject> m_HighScoreLine;
	Ref<Burst> m_SnappedLine; // its lamps rain down
	Ref<LocalizedPulseText> m_PulseText;
	Ref<InGameScoreUI> m_ScoreText;
	Ref<LocalizedTextShadow> m_ComboText;
	Ref<DovaDivozAudioController> m_AudioController;

	int m_CurrentScore = 0;
	int m_CurrentPlatforms = 0;
	int m_CurrentCombo = 1;
	size_t m_NextPointThreshold = 0;
	bool m_CrossedHighScore = false;
	float m_HighScoreLineTarget = 0; // height

	FIELDS(m_HighScoreLine, m_SnappedLine, m_PulseText, m_ScoreText, m_ComboText, m_AudioController)
};

}

#pragma once
#include "DovaDivozAudioController.h"
#include "DovaDivozPlatform.h"
#include <game/frame/effects/Burst.h>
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
	void RaiseCombo();
	void BreakCombo();
	int Points() const; // for the next landing
	void CountLanding(const DovaDivozPlatform& platform, int score);
	void HideHighScoreLine() { m_HighScoreLine->SetActive(false); }

	int CurrentPlatforms() const { return m_CurrentPlatforms; } // landed on

protected:
	void OnFrame() override;

private:
	void ShowCombo();
	void CheckForPointThreshold(int score);
	void AimHighScoreLine(float height, int score);

	Ref<SceneObject> m_HighScoreLine;
	Ref<Burst> m_SnappedLine; // its lamps rain down
	Ref<LocalizedPulseText> m_PulseText;
	Ref<LocalizedTextShadow> m_ComboText;
	Ref<DovaDivozAudioController> m_AudioController;

	int m_CurrentPlatforms = 0;
	int m_CurrentCombo = 1;
	size_t m_NextPointThreshold = 0;
	bool m_CrossedHighScore = false;
	float m_HighScoreLineTarget = 0; // height

	FIELDS(m_HighScoreLine, m_SnappedLine, m_PulseText, m_ComboText, m_AudioController)
};

}

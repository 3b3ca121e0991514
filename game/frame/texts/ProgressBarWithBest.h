#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark
{

// How much of a level is done, with a mark where the best try ended. Progress goes from 0 to 1.
class ProgressBarWithBest : public Component
{
public:
	void Initialize(); // hidden, and empty
	void ResetBars();
	void Show() { Owner().SetActive(true); }
	void Hide() { Owner().SetActive(false); }
	void SetCurrentProgress(float progress);
	void SetBestProgressForLevel(float progress); // 0: there is none yet
	void SetLevelNumber(int currentLevel);
	void FadeOut(float time) { Fade(true, time); }
	void FadeIn(float time) { Fade(false, time); }

private:
	float PlaceOf(float progress) const;
	void Fade(bool out, float time);

	Ref<TextMesh> m_LevelNumber, m_NextLevelNumber, m_LevelProgress, m_BestLevelProgress;
	Ref<SceneObject> m_BarStartPos, m_BarEndPos, m_CurrentProgressTag, m_BestProgressTag;
	Ref<MeshRenderer> m_FillBarRenderer, m_BestFillBarRenderer; // their materials cut them at a place in the world
	Color m_FillBarColor;
	bool m_EnableBestScore = true;
	bool m_EnableCurrentPercentage = true;
	bool m_IsFaded = false;

	FIELDS(m_LevelNumber, m_NextLevelNumber, m_LevelProgress, m_BestLevelProgress, m_BarStartPos, m_BarEndPos, m_CurrentProgressTag, m_BestProgressTag,
		m_FillBarRenderer, m_BestFillBarRenderer, m_FillBarColor, m_EnableBestScore, m_EnableCurrentPercentage)
};

}

#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Event.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Vudadozaze
{

// Fills with each imp that is knocked away. When it is full the knight gets to the next level, up to the highest.
class ExperienceBar : public Component
{
public:
	Event<int> LevelReached;

	void Init(std::vector<int> thresholds, bool isShown); // imps for each level
	void OnGameStart();
	void OnGameOver() { Owner().SetActive(false); }
	void OnEnemyDefeated();
	int CurrentPlayerLevel() const { return m_CurrentPlayerLevel; }

private:
	bool IsAtTop() const { return size_t(m_CurrentPlayerLevel) >= m_Thresholds.size(); }
	void Fill(float ratio);
	void OnFillAnimationDone();

	Ref<MeshRenderer> m_FillBarRenderer; // its material cuts it at a place in the world
	Ref<SceneObject> m_Star;

	std::vector<int> m_Thresholds;
	bool m_IsShown = true;
	int m_CurrentPlayerLevel = 0;
	int m_CurrentPlayerXP = 0;
	float m_CurrentFillRatio = 0;
	Tween m_FillTween;

	FIELDS(m_FillBarRenderer, m_Star)
};

}

/*
 * Counts imps towards the threshold of the current level and lets the bar run after the count. The
 * level rises when the fill animation is done, not at the hit, and LevelReached is raised then.
 * Init has to come before OnGameStart, which needs the thresholds to decide if the bar is shown.
 */
#include "ExperienceBar.h"

namespace RadazTrovapark::Vudadozaze
{

REGISTER(ExperienceBar)

namespace { constexpr float FRENZY_FILL_DURATION = 0.15f; }

void ExperienceBar::Init(std::vector<int> thresholds, bool isShown)
{
	m_Thresholds = std::move(thresholds);
	m_IsShown = isShown;
	m_CurrentPlayerLevel = m_CurrentPlayerXP = 0;
	m_FillTween.Kill();
	Fill(0);
	Owner().SetActive(false);
}

void ExperienceBar::OnGameStart() { Owner().SetActive(m_IsShown && !IsAtTop()); }

void ExperienceBar::OnEnemyDefeated()
{
	if (IsAtTop()) return;
	// With a threshold of 5, the third imp gives 3 / 5 = 0.6.
	const float ratio = float(++m_CurrentPlayerXP) / float(m_Thresholds[size_t(m_CurrentPlayerLevel)]);
	Tween::PunchScale(m_Star, glm::vec3(0.5f), 0.3f, 1);
	m_FillTween.Kill();
	m_FillTween = Tween::Run(this, m_CurrentFillRatio, ratio, FRENZY_FILL_DURATION, [this](float now) { Fill(now); }).Ease(Ease::InExpo)
		.OnComplete(this, &ExperienceBar::OnFillAnimationDone);
}

void ExperienceBar::Fill(float ratio)
{
	m_CurrentFillRatio = ratio;
	const Bounds bar = m_FillBarRenderer->WorldBounds();
	// The cut is a world x, so it is worked out from the bar's bounds at each fill.
	m_FillBarRenderer->OwnMaterial()->SetFloat("_MaxX", glm::mix(bar.min.x, bar.max.x, ratio));
}

void ExperienceBar::OnFillAnimationDone()
{
	if (m_CurrentFillRatio < 1) return;
	m_CurrentPlayerXP = 0;
	++m_CurrentPlayerLevel;
	Fill(0);
	if (IsAtTop()) Owner().SetActive(false);
	LevelReached(m_CurrentPlayerLevel);
}

}

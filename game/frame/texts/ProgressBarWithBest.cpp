/*
 * Fills a bar up to a progress between 0 and 1 and marks the best try on it. Tags and fill share
 * one reckoning, PlaceOf, which turns progress into an x in the world between two anchors.
 * Initialize has to come first: it colours and empties the bar and leaves it hidden until Show.
 */
#include "ProgressBarWithBest.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(ProgressBarWithBest)

namespace
{

constexpr const char* PROGRESS_BAR_SHADER_FLOAT = "_MaxX";

std::string Percentage(float progress) { return fmt::format("{}%", int(progress * 100 + 0.001f)); } // 0.29 is 29 %, however it is stored

void MoveTo(SceneObject& tag, float x)
{
	const glm::vec3 position = tag.Position();
	tag.SetPosition({x, position.y, position.z});
}

}

void ProgressBarWithBest::Initialize()
{
	m_FillBarRenderer->OwnMaterial()->SetColor(m_FillBarColor);
	ResetBars();
	Hide();
}

void ProgressBarWithBest::ResetBars()
{
	SetCurrentProgress(0);
	SetBestProgressForLevel(0);
	m_CurrentProgressTag->SetActive(m_EnableCurrentPercentage);
}

// With anchors at -2 and 6, a progress of 0.25 lies at 0.
float ProgressBarWithBest::PlaceOf(float progress) const { return glm::mix(m_BarStartPos->Position().x, m_BarEndPos->Position().x, progress); }

void ProgressBarWithBest::SetCurrentProgress(float progress)
{
	progress = std::clamp(progress, 0.f, 1.f);
	m_LevelProgress->text = Percentage(progress);
	MoveTo(*m_CurrentProgressTag, PlaceOf(progress));
	// The material gets a place in the world, so a bar that is moved needs its progress set again.
	m_FillBarRenderer->OwnMaterial()->SetFloat(PROGRESS_BAR_SHADER_FLOAT, PlaceOf(progress));
}

void ProgressBarWithBest::SetBestProgressForLevel(float progress)
{
	// Without a best try the mark disappears, and its old text and place stay untouched.
	const bool isShown = m_EnableBestScore && progress > 0;
	m_BestFillBarRenderer->SetEnabled(isShown);
	m_BestProgressTag->SetActive(isShown);
	if (!isShown) return;
	m_BestLevelProgress->text = Percentage(progress);
	MoveTo(*m_BestProgressTag, PlaceOf(progress));
	m_BestFillBarRenderer->OwnMaterial()->SetFloat(PROGRESS_BAR_SHADER_FLOAT, PlaceOf(progress));
}

void ProgressBarWithBest::SetLevelNumber(int currentLevel)
{
	// Level 7 gives "007" and "008".
	m_LevelNumber->text = fmt::format("{:03}", currentLevel);
	m_NextLevelNumber->text = fmt::format("{:03}", currentLevel + 1);
}

void ProgressBarWithBest::Fade(bool out, float time)
{
	// Asking for the same state twice does nothing, so a running fade isn't begun anew.
	if (std::exchange(m_IsFaded, out) == out) return;
	for (Renderer* renderer : Owner().GetAllBelow<Renderer>(true))
	{
		// An opposite fade may still be running on this material and would work against the new
		// one.
		Tweens::Kill(renderer->OwnMaterial());
		Tween::Alpha(renderer->OwnMaterial(), out ? 0 : 1, time);
	}
}

}

/*
 * Counts down the cells that still wait and drives the progress bar, the blinking and the end of
 * the level from that count. InitializeCatchers drops what is left of the previous level, then
 * listens to each new cell until its cube is placed.
 */
#include "RidazEdizoLevelProgressTracker.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoLevelProgressTracker)

namespace { constexpr float BarTime = 0.33f; }

void RidazEdizoLevelProgressTracker::InitializeCatchers(std::vector<RidazEdizoBlockCatcher*> catchers)
{
	Cleanup();
	m_ActiveCatchers = std::move(catchers);
	for (auto* catcher : m_ActiveCatchers) catcher->OnCubePlaced.Add(this, &RidazEdizoLevelProgressTracker::OnCubePlaced);
	m_StartingCatcherCount = WaitingCells();
	// With 200 cells it is 10, so the blinking starts when the tenth last cell is all but filled
	// and 10 still wait.
	m_HintStartCount = int(std::nearbyint(float(m_StartingCatcherCount) * HINT_START_PERCENTAGE)); // halves go to the even number
	m_ProgressBar->Initialize();
	UpdateVisual();
}

void RidazEdizoLevelProgressTracker::Cleanup()
{
	for (auto* catcher : m_ActiveCatchers) catcher->OnCubePlaced.RemoveAllOf(this);
	m_ActiveCatchers.clear();
	m_HasStartedHint = false;
	Tweens::Kill(m_BarSlide);
	m_BarSlide->SetLocalPosition(glm::vec3(0));
}

// With 50 of 200 cells waiting the bar stands at 0.75.
void RidazEdizoLevelProgressTracker::UpdateVisual() { m_ProgressBar->SetCurrentProgress(1 - float(WaitingCells()) / float(m_StartingCatcherCount)); }

void RidazEdizoLevelProgressTracker::OnCubePlaced(RidazEdizoBlockCatcher& catcher)
{
	// The catcher is used again in later levels, so a handler left on it would count its cube
	// twice.
	catcher.OnCubePlaced.RemoveAllOf(this);
	std::erase(m_ActiveCatchers, &catcher);
	m_CubeSpawner->OnCubePlaced(*catcher.GetPlacedCube());
	UpdateVisual();
	if (m_ActiveCatchers.empty())
	{
		m_CubeSpawner->StopBlinking();
		Tween::MoveLocal(m_BarSlide, Axis::Y, HIDDEN_BAR_OFFSET, BarTime);
		OnLevelCompleted();
	}
	else if (WaitingCells() <= m_HintStartCount && !std::exchange(m_HasStartedHint, true)) m_CubeSpawner->BlinkCubes();
}

}

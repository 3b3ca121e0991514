#pragma once
#include "RidazEdizoPixelGenerator.h"
#include <game/frame/texts/ProgressBarWithBest.h>

namespace RadazTrovapark::RidazEdizo
{

// How much of the picture is done. Near its end the last cubes and cells blink.
class RidazEdizoLevelProgressTracker : public Component
{
public:
	static constexpr float HINT_START_PERCENTAGE = 0.05f;
	static constexpr float HIDDEN_BAR_OFFSET = 150; // units, upwards

	Event<> OnLevelCompleted;

	void InitializeCatchers(std::vector<RidazEdizoBlockCatcher*> catchers);
	void OnGameStart() { m_ProgressBar->Show(); }
	void OnGameOver() { m_ProgressBar->Hide(); }
	int WaitingCells() const { return int(m_ActiveCatchers.size()); }

private:
	void OnCubePlaced(RidazEdizoBlockCatcher& catcher);
	void UpdateVisual();
	void Cleanup();

	Ref<ProgressBarWithBest> m_ProgressBar;
	Ref<SceneObject> m_BarSlide; // that the bar is on: it keeps to the upper edge by itself
	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;

	std::vector<RidazEdizoBlockCatcher*> m_ActiveCatchers; // that still wait
	int m_StartingCatcherCount = 0, m_HintStartCount = 0;
	bool m_HasStartedHint = false;

	FIELDS(m_ProgressBar, m_BarSlide, m_CubeSpawner)
};

}

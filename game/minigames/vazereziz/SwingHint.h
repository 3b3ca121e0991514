#pragma once
#include "BallController.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::VazeReziz
{

// The hint's hand holds and lets go at the best moments of the first swings: who copies it stays alive.
class SwingHint : public Component
{
protected:
	void OnFrame() override;

private:
	bool ShallHold() const;

	Ref<BallController> m_Ball;
	Ref<LevelGeneration> m_Level;
	Ref<ClipPlayer> m_Hand;

	float m_Moment = 0; // of its clip, 0 to 1

	FIELDS(m_Ball, m_Level, m_Hand)
};

}

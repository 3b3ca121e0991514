#pragma once
#include "DovaDivozGameController.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::DovaDivoz
{

// The hint's finger taps once for each of the first rings, when it is time to hop over it, and again as long as
// the ring waits for that.
class HopHint : public Component
{
protected:
	void OnFrame() override;

private:
	Ref<DovaDivozGameController> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
	Ref<DovaDivozScoreController> m_Scores;
	Ref<ClipPlayer> m_Hand;

	float m_WaitedFor = 0;

	FIELDS(m_Game, m_Hopper, m_Scores, m_Hand)
};

}

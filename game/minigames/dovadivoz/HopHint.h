#pragma once
#include "DovaDivozView.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::DovaDivoz
{

// The hint's finger taps once for each of the first rings, when it is time to hop over it.
class HopHint : public Component
{
protected:
	void OnFrame() override;

private:
	Ref<DovaDivozView> m_Game;
	Ref<DovaDivozPlayerController> m_Hopper;
	Ref<DovaDivozScoreController> m_Scores;
	Ref<ClipPlayer> m_Hand;

	FIELDS(m_Game, m_Hopper, m_Scores, m_Hand)
};

}

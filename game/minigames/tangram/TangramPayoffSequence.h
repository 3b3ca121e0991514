#pragma once
#include "TangramGameController.h"
#include <game/frame/gameover/GameOverSequencer.h>

namespace RadazTrovapark::Tangram
{

// The figure is complete: it dances while everybody cheers, gets balloons in both hands and flies away.
class TangramPayoffSequence : public GameOverSequencer
{
public:
	void Initialize(TangramGameController& controller);

protected:
	void PlayPayoffSequence() override;

private:
	Ref<Burst> m_Confetti;
	Ref<AudioClip> m_PayoffSfx, m_BalloonsSfx;
	Ref<TangramGameController> m_Controller;

	FIELDS(m_Confetti, m_PayoffSfx, m_BalloonsSfx)
};

}

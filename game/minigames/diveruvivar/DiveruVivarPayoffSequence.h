#pragma once
#include "DiveruVivarWinSequence.h"
#include <game/frame/gameover/GameOverSequencer.h>

namespace RadazTrovapark::DiveruVivar
{

// The game-over screen comes while the tower flies apart and the milk rises.
class DiveruVivarPayoffSequence : public GameOverSequencer
{
public:
	void Initialize(DiveruVivarWinSequence& sequence)
	{
		GameOverSequencer::Initialize();
		m_Sequence = &sequence;
	}

protected:
	void PlayPayoffSequence() override { m_Sequence->PanSplashAway({this, [this] { OnShowGameOverUI(); }}); }

private:
	Ref<DiveruVivarWinSequence> m_Sequence;

	FIELDS()
};

}

#pragma once
#include "DiveruVivarController.h"
#include "DiveruVivarPayoffSequence.h"
#include <engine/core/Claims.h>
#include <game/frame/gameover/LevelGameView.h>

namespace RadazTrovapark::DiveruVivar
{

// Block Burst: one throws balls at blocks of their colour, until the tower that they form has fallen into its bowl of milk.
class DiveruVivarView : public LevelGameView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	const eGames* GameKey() const override { return &eGames::DIZA_DIDOVO; }
	int LevelToPlay() const override { return m_Controller->Level() + 1; }
	float GetGameOverSequenceStartDelay() const override { return 0; }
	void StartRound() override { m_Controller->StartGame(); }
	void StopRound() override { m_Controller->StopGame(); }
	void ResetRound() override { m_Controller->RestartGame(); }

private:
	void ShowLevelComplete(int level);
	void ShowLevelLost(int level) { EndLevel(level, false); }

	Ref<DiveruVivarController> m_Controller;
	Ref<DiveruVivarWinSequence> m_WinSequence;
	Ref<DiveruVivarPayoffSequence> m_PayoffSequence;

	Claim m_Gravity;

	FIELDS(m_Controller, m_WinSequence, m_PayoffSequence)
};

}

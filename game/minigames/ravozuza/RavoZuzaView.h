#pragma once
#include "RavoZuzaGameController.h"
#include <game/frame/gameover/LevelGameView.h>
#include <game/frame/hints/DragHint.h>

namespace RadazTrovapark::RavoZuza
{

// Slab Slide: a piece of a picture is stuck in a slab. One slides it along saws until nothing but the piece is left.
class RavoZuzaView : public LevelGameView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DODOZE_DIDIVU; }
	int LevelToPlay() const override { return m_Controller->CurrentLevel() + 1; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override { m_Controller->ResetGame(); }

protected:
	void OnFrame() override;

private:
	void OnLevelOver(bool isDone);
	void HideHint() { m_Hint->Leave(); }

	Ref<RavoZuzaGameController> m_Controller;
	Ref<Hints::DragHint> m_Hint;

	FIELDS(m_Controller, m_Hint)
};

}

#pragma once
#include "DovaDivozGameController.h"
#include "DovaDivozValueController.h"
#include <engine/audio/AudioClip.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DovaDivoz
{

// Tower Hop: rings swing round a tower, and a hopper jumps onto one after the other.
class DovaDivozView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZUZIVI_VEDUZ; }
	bool IsBeginner() const override; // who hasn't got beyond the first rings yet
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override { m_Game->ResetGame(); }

private:
	Ref<DovaDivozGameController> m_Game;
	Ref<Hints::TapHint> m_TapHint;
	Ref<AudioClip> m_Ambiance; // the wind behind the game-over screen


	FIELDS(m_Game, m_TapHint, m_Ambiance)
};

}

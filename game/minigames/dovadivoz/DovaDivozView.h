#pragma once
#include "DovaDivozGameController.h"
#include <engine/audio/AudioClip.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::DovaDivoz
{

// Tower Hop: rings swing round a tower, and a hopper jumps onto one after the other.
class DovaDivozView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	void StartClosingSequence() override;
	void GoToStartGameView(const SharedParameters& parameters) override;

private:
	void EndRound(int score);

	Ref<DovaDivozGameController> m_Game;
	Ref<AudioClip> m_Ambiance; // the wind behind the game-over screen

	FIELDS(m_Game, m_Ambiance)
};

}

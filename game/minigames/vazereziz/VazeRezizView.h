#pragma once
#include "BallController.h"
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::VazeReziz
{

// Cave Swing: an explorer swings through a cave, from rope to rope, as far as he gets.
class VazeRezizView : public CustomCameraView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::VEVI_DUZAD; }
	std::string CameraTag() const override { return "VeviDuzadCamera"; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	bool IsBeginner() const override; // who has crashed early comes back as one
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void ShowHint();

	Ref<BallController> m_BallController;
	Ref<LevelGeneration> m_LevelGeneration;
	Ref<ScoreController> m_ScoreController;
	Ref<Hints::TapHint> m_TapHint;

	FIELDS(m_BallController, m_LevelGeneration, m_ScoreController, m_TapHint)
};

}

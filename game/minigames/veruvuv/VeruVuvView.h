#pragma once
#include "SteeringHint.h"

namespace RadazTrovapark::VeruVuv
{

// Beat Bounce: a ball hops over records to the beat, and the player steers him.
class VeruVuvView : public CustomCameraView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZUZE_DARORO; }
	std::string CameraTag() const override { return "VeruVuvCamera"; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	void LoseFocus(const SharedParameters& parameters) override;

private:
	Ref<GameManager> m_GameManager;
	Ref<SteeringHint> m_Hint;

	FIELDS(m_GameManager, m_Hint)
};

}

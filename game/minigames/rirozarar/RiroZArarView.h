#pragma once
#include "GameManager.h"
#include "HoldHint.h"
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::RiroZArar
{

// Tunnel Cutter: a little drill flies through a tube. Who holds the finger down cuts its wall, who lets go slips through what
// is narrow.
class RiroZArarView : public CustomCameraView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::VUZ_I_ZORU; }
	std::string CameraTag() const override { return "RiroZArarCamera"; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	bool IsBeginner() const override; // who has hardly got anywhere yet
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	Ref<GameManager> m_GameManager;
	Ref<HoldHint> m_HoldHint;

	FIELDS(m_GameManager, m_HoldHint)
};

}

#pragma once
#include "VevuZuvodoGameController.h"
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VevuZuvodo
{

// Planet Darts: one throws rockets at a turning planet, into the gaps between all that sticks there already.
class VevuZuvodoView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::VADUZI_VORAZ; }
	bool IsBeginner() const override; // who has not yet burst a planet
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	float GetGameOverSequenceStartDelay() const override { return 0; }

private:
	void OnLost();

	Ref<VevuZuvodoGameController> m_Controller;

	FIELDS(m_Controller)
};

}

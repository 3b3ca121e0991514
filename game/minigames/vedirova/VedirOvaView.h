#pragma once
#include "VedirOvaGameController.h"
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VedirOva
{

// Ring Beam: one holds a beam of light into a flower and lets go before a beetle runs into it.
class VedirOvaView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DEZUZADA; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	Ref<VedirOvaGameController> m_GameController;
	Ref<SceneObject> m_Watched; // by everybody

	FIELDS(m_GameController, m_Watched)
};

}

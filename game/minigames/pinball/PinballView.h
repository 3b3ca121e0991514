#pragma once
#include "PinballGameController.h"
#include <engine/core/Claims.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Pinball
{

// Pinball Climb: a tower of pinball tables, from hatch to hatch upwards.
class PinballView : public TrovaparkView, public Radaz::SeededRandom::ISeed
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	const eGames* GameKey() const override { return &eGames::PINBALL; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override { m_GameController->Init(*m_Random); }
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

private:
	void HideHints();

	Ref<PinballGameController> m_GameController;
	std::vector<Ref<Hints::TapHint>> m_TapHints;

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	Claim m_Gravity, m_Units;

	FIELDS(m_GameController, m_TapHints)
};

}

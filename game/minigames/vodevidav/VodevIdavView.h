/*
 * Declares the screen of the game, which owns no rules but connects the controller with the show
 * around it. Its overrides call the base class too, so that the common course of a round stays
 * intact.
 */
#pragma once
#include "BombShow.h"
#include "Company.h"
#include "Feelings.h"
#include <engine/core/Claims.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VodevIdav
{

// Merge Table: one shoots balls at their like, with which they melt together, against the clock.
class VodevIdavView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	const eGames* GameKey() const override { return &eGames::VODEV_IDAV; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

protected:
	void OnFrame() override;

private:
	void OnTimeIsUp();
	void ShowHint();
	void PlaceHint();

	Ref<VodevIdavGameController> m_GameController;
	Ref<BombShow> m_BombShow;
	Ref<Feelings> m_Feelings;
	Ref<Company> m_Company;
	Ref<Hints::TapHint> m_TapHint;

	// Gravity is shared by the whole physics world, so the claim is kept here until the view
	// closes.
	Claim m_Gravity;
	bool m_IsHintDue = false;
	// Remembered after the hint is shown, so that it can be placed again when the window changes.
	Ref<const VodevIdavBall> m_HintedBall;

	FIELDS(m_GameController, m_BombShow, m_Feelings, m_Company, m_TapHint)
};

}

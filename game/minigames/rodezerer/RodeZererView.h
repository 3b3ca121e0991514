#pragma once
#include "Rescue.h"
#include "RodeZererPlayerContext.h"
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::RodeZerer
{

// Peg Climber: a robot swings from peg to peg, from ledge to ledge, up an endless wall.
class RodeZererView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZID_OVIRI_Z_IZE; }
	bool IsBeginner() const override; // who has never stood on a ledge
	void StartRound() override;
	void ResetRound() override;

private:
	void OnFail();

	Ref<RodeZererPlayerContext> m_PlayerContext;
	Ref<Rescue> m_Rescue;


	FIELDS(m_PlayerContext, m_Rescue)
};

}

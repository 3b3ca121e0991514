/*
 * Fills a tuning menu with values for the player's marble and the opponents, each under a label, a
 * key of its own and two bounds. The first four are the player's; the others set speeds, the
 * keeper's push and how strong opponents are at first and from disc to disc. Initialize has to run
 * before the menu holds these entries.
 */
#pragma once
#include "ZeziDadediValueController.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::ZeziDadedi
{

// What can be tried out while the game runs. It counts from the next disc on.
class ZeziDadediDebug : public TuningMenu
{
public:
	void Initialize()
	{
		auto& values = ZeziDadediValueController::Values();
		Offer("Acceleration", "DebugZeziDadediPlayerAcceleration", values.PlayerAcceleration, 0.05f, 1);
		Offer("Top speed", "DebugZeziDadediPlayerMaxSpeed", values.PlayerMaxSpeed, 0.5f, 6);
		Offer("Drag", "DebugZeziDadediPlayerDrag", values.PlayerDrag, 0, 4);
		Offer("Mass", "DebugZeziDadediPlayerMass", values.PlayerMass, 0.2f, 4);
		Offer("Keeper's speed", "DebugZeziDadediMoveToCenterAIMoveSpeed", values.MoveToCenterAIMoveSpeed, 0, 0.2f);
		Offer("Keeper's push", "DebugZeziDadediMoveToCenterAIPlayerCollisionImpulseMultiplier", values.MoveToCenterAIPlayerCollisionImpulseMultiplier, 0, 200);
		Offer("Chaser's speed", "DebugZeziDadediChaseAIMoveSpeed", values.ChaseAIMoveSpeed, 0, 0.2f);
		Offer("Lunger's speed", "DebugZeziDadediDashAIMoveSpeed", values.DashAIMoveSpeed, 0, 5);
		Offer("First strength", "DebugZeziDadediAIFirstStrength", values.AIFirstStrength, 0.2f, 2);
		Offer("More a disc", "DebugZeziDadediAIStrengthGrowth", values.AIStrengthGrowth, 0, 0.3f);
		// Comes last, when the entries and their keys are known.
		LoadSavedValues();
	}

private:
	FIELDS()
};

}

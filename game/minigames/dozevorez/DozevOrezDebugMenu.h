/*
 * Connects a tuning menu with one DozevOrezTuning: its values are offered, then loaded from the
 * preferences, and saved whenever OnApplied is raised.
 */
#pragma once
#include "DozevOrezTuning.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DozevOrez
{

// What can be tried out while the game runs.
class DozevOrezDebugMenu : public TuningMenu
{
public:
	void Initialize(DozevOrezTuning& tuning)
	{
		Offer("Speed", "", tuning.cameraSpeed, 100, 800);
		Offer("Seconds apart", "", tuning.spawningCooldown, 0.6f, 3);
		Offer("Least step", "", tuning.minimumVariance, 0, 200);
		Offer("Greatest step", "", tuning.maximumVariance, 0, 400);
		Offer("Least gap", "", tuning.minVerticalClearance, 150, 600);
		Offer("Greatest gap", "", tuning.maxVerticalClearance, 150, 600);
		Offer("Gems", "", tuning.gemSpawnRate, 0, 1);
		Offer("Diamonds", "", tuning.diamondSpawnRate, 0, 1);
		Offer("Kick", "", tuning.tapVelocity, 0, 300);
		Offer("Gravity", "", tuning.gravity, -150, 0);
		tuning.Load();
		// The handler keeps a reference and no copy, so the tuning has to live for as long as
		// OnApplied can be raised.
		OnApplied.Add([&tuning] { tuning.Save(); });
	}

private:
	FIELDS()
};

}

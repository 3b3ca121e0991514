/*
 * Puts the hoop's physics settings and the seconds gained by a catch into a tuning menu, each with
 * a label, a key and two numbers, the lower first.
 */
#pragma once
#include "Hoop.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DizuZidid
{

// What can be tried out while the game runs.
class HoopDebugMenu : public TuningMenu
{
public:
	void Initialize(Configurations::FruitHoopConfigurationValues& config, Hoop::BodyValues& body)
	{
		Offer("Gravity", "DebugFruitHoopGravityFactor", config.Hoop.GravityMultiplier, 0.5f, 3);
		Offer("Force", "DebugFruitHoopForceFactor", config.Hoop.ForceMultiplier, 0.5f, 2);
		Offer("Jump x", "DebugFruitHoopDirX", config.Hoop.JumpVectorX, 0, 8);
		Offer("Jump y", "DebugFruitHoopDirY", config.Hoop.JumpVectorY, 2, 16);
		// The lower number is 0.5 and not 0; Hoop::Initialize divides the jump by the mass.
		Offer("Mass", "DebugFruitHoopMass", body.Mass, 0.5f, 2);
		Offer("Drag", "DebugFruitHoopDrag", body.Drag, 0, 3);
		Offer("Angular drag", "DebugFruitHoopAngularDrag", body.AngularDrag, 0, 20);
		Offer("Seconds: fruit", "DebugFruitHoopFruitAddedSeconds", config.GameOverController.AddedTimeFruit, 0, 10);
		Offer("Seconds: gold", "DebugFruitHoopGoldFruitAddedSeconds", config.GameOverController.AddedTimeGoldenFruit, 0, 20);
	}

private:
	FIELDS()
};

}

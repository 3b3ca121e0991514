#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DirizodOvo
{

struct sGamePlayValues
{
	float PattyMass = 100;                    // of each piece
	float PattyGravity = 2.51f;               // on top of what the patty's template says
	float PattyMaxSpeed = 29;                 // units a second
	float PattyMaxRotation = 10;              // degrees that it bends between two pieces, both ways together
	float PattyPlacedSpeedThreshold = 0.075f; // slower pieces lie still
	float PattyDropDelay = 0.25f;             // seconds from one patty's end to the next
	float PattyStackThreshold = 0.2f;         // how far beside the last one still lands straight
	int PattyStackBonus = 5;
	float PattyCloseVelYPerc = 0.95f;         // the throw of the piece next to the handle ...
	float PattyFarVelYPerc = 1.25f;           // ... and of the one at the tip: that is what turns it over
	float PattyCloseVelXPerc = 1;
	float PattyFarVelXPerc = 0.945f;
	float RaycastLength = 0.1f;               // who is so close above the pan lies on it
	int RepositionCount = 8;                  // layers before the burger may sink

	FIELDS(PattyMass, PattyGravity, PattyMaxSpeed, PattyMaxRotation, PattyPlacedSpeedThreshold, PattyDropDelay, PattyStackThreshold, PattyStackBonus, PattyCloseVelYPerc,
		PattyFarVelYPerc, PattyCloseVelXPerc, PattyFarVelXPerc, RaycastLength, RepositionCount)
};

struct ConfigValues
{
	sGamePlayValues GamePlayValues;

	FIELDS(GamePlayValues)
};

// How patties fly and what they are worth: assets/Configs/ZazuRazarValues.json.
class ZazuRazarConfigurationValues : public Radaz::Configurations::RecordConfiguration<ZazuRazarConfigurationValues, ConfigValues>
{
public:
	std::string Key() const override { return "ZazuRazarValues"; }
};

}

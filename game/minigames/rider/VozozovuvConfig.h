#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Rider
{

struct VozozovuvConfigData
{
	std::vector<int> DefaultLevels;            // pieces of the road from the start on: assets/templates/Rider/Level4.xml
	std::vector<int> LockedLevels;             // those that come later in a ride
	int NbUnlockedLevelsPerChunks = 0;         // so many at a time
	int PostOfficeSpawnFrequency = 0;          // pieces between two post offices
	bool UseDebugLevelOrder = false;           // one after the other as they are listed
	float CarAccelerationSpeed = 0;            // force on the ground
	float CarMaxSpeed = 0;                     // units a second, on the ground
	float CarGravityMaxSpeed = 0;              // in the air
	float CarRotationAccelerationSpeed = 0;    // torque in the air
	float CarMaxRotationSpeed = 0;             // degrees a second
	float TimeBeforeRotationStart = 0;         // seconds in the air
	float TimeBeforeDeathFromTouchingGround = 0; // seconds of scraping along
	float InstantKillVelocity = 0;             // who hits the ground faster than this, wheels up, has no time at all
	float RotationDrag = 0;
	float CarGravityScale = 0;
	float CarMass = 0;
	float DeathExplosionForce = 0;
	float TravelDistanceBeforeScoreIncrease = 0; // units
	float TravelDistanceBeforeColorChange = 0;
	int ScoreValueForTravelDistance = 0;
	int ScoreValueForFlip = 0;

	FIELDS(DefaultLevels, LockedLevels, NbUnlockedLevelsPerChunks, PostOfficeSpawnFrequency, UseDebugLevelOrder, CarAccelerationSpeed, CarMaxSpeed, CarGravityMaxSpeed, CarRotationAccelerationSpeed,
		CarMaxRotationSpeed, TimeBeforeRotationStart, TimeBeforeDeathFromTouchingGround, InstantKillVelocity, RotationDrag, CarGravityScale, CarMass, DeathExplosionForce,
		TravelDistanceBeforeScoreIncrease, TravelDistanceBeforeColorChange, ScoreValueForTravelDistance, ScoreValueForFlip)
};

// What makes the ride hard or easy: assets/Configs/VozozovuvConfig.json.
class VozozovuvConfig : public Radaz::Configurations::RecordConfiguration<VozozovuvConfig, VozozovuvConfigData>
{
public:
	static constexpr const char* CONFIG_NAME = "VozozovuvConfig";

	std::string Key() const override { return CONFIG_NAME; }
};

}

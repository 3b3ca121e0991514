#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Rudaz
{

// Each table tells what comes how often: its last row that has begun counts.
struct StaticEnemySpawn
{
	float Time = 0;              // of the round, in seconds
	int Min = 0, Max = 0;        // thorns in a new field of the drop
	float ChanceOfEmpty = 0;     // that it has none at all, 0 to 1

	FIELDS(Time, Min, Max, ChanceOfEmpty)
};

struct DynamicUnitSpawn
{
	float Time = 0;
	int Max = 0;                 // out at once
	float ChaseRadius = 0;       // nearer than that, they come after the swarm
	float SpeedRatio = 0;        // of the swarm's speed as they appear
	float TurnRate = 0;          // part of the way in a second

	FIELDS(Time, Max, ChaseRadius, SpeedRatio, TurnRate)
};

struct ViralConfigData
{
	std::string StartingVirus;   // whom the very first swarm begins with
	std::vector<int> PointsRequiredForVirusUnlock; // for the next skin, by how many there are already
	float MaxSpeedReachedAt = 0; // seconds
	float FlockRotationSpeed = 0; // part of the way to where the finger points, in a second
	float FlockBaseSpeed = 0;    // units a second
	float FlockUnitDistance = 0; // from ring to ring
	float FlockBaseGatherRadius = 0; // of the circle in which loose germs join, for one alone
	float FlockGatherRadiusGrowthModifier = 0;
	float FlockToLocationDuration = 0; // seconds from wherever a germ is to its place in the swarm
	std::vector<StaticEnemySpawn> StaticEnemySpawnRates;
	std::vector<DynamicUnitSpawn> BacteriaSpawnRates, WaterBearSpawnRates, VirusSpawnRates;

	FIELDS(StartingVirus, PointsRequiredForVirusUnlock, MaxSpeedReachedAt, FlockRotationSpeed, FlockBaseSpeed, FlockUnitDistance, FlockBaseGatherRadius,
		FlockGatherRadiusGrowthModifier, FlockToLocationDuration, StaticEnemySpawnRates, BacteriaSpawnRates, WaterBearSpawnRates, VirusSpawnRates)
};

// What makes the game hard or easy: assets/Configs/ViralConfig.json.
class ViralConfig : public Radaz::Configurations::RecordConfiguration<ViralConfig, ViralConfigData>
{
public:
	std::string Key() const override { return "ViralConfig"; }
};

}

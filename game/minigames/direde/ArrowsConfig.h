#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Direde
{

// A ring of the target.
struct Score
{
	float CenterDistance = 0; // it begins there, units
	int Points = 0;
	float AddedTime = 0;      // seconds

	FIELDS(CenterDistance, Points, AddedTime)
};

struct ArrowsConfigData
{
	float StartTime = 0;                      // seconds, from the first shot on
	std::vector<Score> Scores;                // the outermost ring first, as many as the target has
	std::vector<float> WindDirectionRadiuses; // by level: how far an arrow is carried off, units at the target
	int TurnsPerLevel = 0;                    // shots
	float FingerForOneUnit = 0;               // how far a finger goes to move the aim by one unit, in a picture 768 wide and 1366 high
	float DampeningSpeed = 0;                 // seconds that the aim is behind the finger
	float MaxSpeed = 0;                       // of the aim, units a second
	float ArrowSpeed = 0;                     // units a second
	float FollowTime = 0;                     // seconds from one shot to the next aim

	FIELDS(StartTime, Scores, WindDirectionRadiuses, TurnsPerLevel, FingerForOneUnit, DampeningSpeed, MaxSpeed, ArrowSpeed, FollowTime)
};

// What makes the game hard or easy: assets/Configs/ArrowsConfig.json.
class ArrowsConfig : public Radaz::Configurations::RecordConfiguration<ArrowsConfig, ArrowsConfigData>
{
public:
	std::string Key() const override { return "ArrowsConfig"; }
};

}

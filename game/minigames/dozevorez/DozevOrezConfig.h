#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DozevOrez
{

struct DozevOrezConfigData
{
	float CameraSpeed = 0;           // units a second, to the right
	float SpawningCooldown = 0;      // seconds from one obstacle to the next: two beats of the music
	float MinimumVariance = 0;       // how much higher or lower the next one stands, at least
	float MaximumVariance = 0;
	float MinVerticalClearance = 0;  // the gap between its halves
	float MaxVerticalClearance = 0;
	float GemSpawnRate = 0;          // how often there are gems between two obstacles, 0 to 1
	float DiamondSpawnRate = 0;      // and how often they are four instead of one
	float TapVelocity = 0;
	float Gravity = 0;

	FIELDS(CameraSpeed, SpawningCooldown, MinimumVariance, MaximumVariance, MinVerticalClearance, MaxVerticalClearance, GemSpawnRate, DiamondSpawnRate, TapVelocity,
		Gravity)
};

// What makes the game hard or easy: assets/Configs/DozevOrezConfig.json.
class DozevOrezConfig : public Radaz::Configurations::RecordConfiguration<DozevOrezConfig, DozevOrezConfigData>
{
public:
	std::string Key() const override { return "DozevOrezConfig"; }
};

}

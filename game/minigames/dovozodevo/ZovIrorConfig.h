#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DovozOdevo
{

constexpr float HEX_HEIGHT = 0.15f; // of a block, and so of a layer of the tower

// Units, seconds, and units a second. The bee is 0.26 wide.
struct ZovIrorConfigData
{
	float Gravity = 0;               // below zero: downwards
	float PhysicsSleepThreshold = 0;

	float BeeStaticFriction = 0;
	float BeeDynamicFriction = 0;
	float BeeScale = 0;
	float BeeFallSpeedForPoints = 0; // upwards: from there on she falls, and it may be worth something
	float BeeStabilityTime = 0;      // that she lies still before a fall counts
	float BeeStoppedMovingSpeedThreshold = 0;
	float BeeFlailingThreshold = 0;  // speeds from which on she is worried, and drops
	float BeeFallingThreshold = 0;

	float HexStaticFriction = 0;
	float HexDynamicFriction = 0;

	int PointsPerBlockClicked = 0;
	int PointsPerBlockCollided = 0;
	int MinLayersPerBeeToFall = 0;   // deeper falls than this are worth something
	int PointsPerLayerFallen = 0;

	bool ShouldShowHintOnStart = false; // how to turn the tower: at once, and not only to who does nothing
	float IdleTimeBeforeShowHint = 0;
	bool ShowHintOnlyFirstStart = false;

	int Seed = 0;                    // below zero: another tower in each visit
	float HighEndSpawnOffset = 0;    // how far the tower reaches below the bee, on good devices and on weak ones
	float LowEndSpawnOffset = 0;
	float CameraCatchUpPercentage = 0; // of its way to the bee, in a physics step

	FIELDS(Gravity, PhysicsSleepThreshold, BeeStaticFriction, BeeDynamicFriction, BeeScale, BeeFallSpeedForPoints, BeeStabilityTime, BeeStoppedMovingSpeedThreshold, BeeFlailingThreshold,
		BeeFallingThreshold, HexStaticFriction, HexDynamicFriction, PointsPerBlockClicked, PointsPerBlockCollided, MinLayersPerBeeToFall, PointsPerLayerFallen, ShouldShowHintOnStart,
		IdleTimeBeforeShowHint, ShowHintOnlyFirstStart, Seed, HighEndSpawnOffset, LowEndSpawnOffset, CameraCatchUpPercentage)
};

// assets/Configs/ZovIrorConfig.json
class ZovIrorConfig : public Radaz::Configurations::RecordConfiguration<ZovIrorConfig, ZovIrorConfigData>
{
public:
	std::string Key() const override { return "ZovIrorConfig"; }
};

}

#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DizuZidid::Configurations
{

// Speeds count in tenths of the picture's width.
struct HoopValues
{
	float GravityMultiplier = 0;
	float ForceMultiplier = 0;
	float JumpVectorX = 0; // of a throw to the right
	float JumpVectorY = 0;
	float Mass = 1;
	float Drag = 0;        // the share of its speed that it loses in a second
	float AngularDrag = 0; // the same of its swinging

	FIELDS(GravityMultiplier, ForceMultiplier, JumpVectorX, JumpVectorY, Mass, Drag, AngularDrag)
};

struct FruitPositionControllerValues
{
	float SpawnPercentageGoldenFruit = 0.15f;  // 0 to 1, once a second
	float GoldenBallSpawnInterval = 10;        // seconds after which one comes in any case
	float GoldenBallCooldown = 10;             // and for how long one that came by chance stays
	float DisableGoldenBallSpawnsSeconds = 5;  // none come so shortly before the end

	FIELDS(SpawnPercentageGoldenFruit, GoldenBallSpawnInterval, GoldenBallCooldown, DisableGoldenBallSpawnsSeconds)
};

struct ScoreControllerValues
{
	int PointValueFruit = 1;
	int PointValueGoldenFruit = 5;

	FIELDS(PointValueFruit, PointValueGoldenFruit)
};

struct GameOverControllerValues
{
	float StartingTime = 30; // seconds
	float AddedTimeFruit = 5;
	float AddedTimeGoldenFruit = 10;

	FIELDS(StartingTime, AddedTimeFruit, AddedTimeGoldenFruit)
};

struct FruitHoopValues : HoopValues, FruitPositionControllerValues, ScoreControllerValues, GameOverControllerValues
{
	FIELDS()
};

// What makes the game hard or easy: assets/Configs/DaruruduzUzuvozValues.json.
class FruitHoopConfigurationValues : public Radaz::Configurations::RecordConfiguration<FruitHoopConfigurationValues, FruitHoopValues>
{
public:
	std::string Key() const override { return "DaruruduzUzuvozValues"; }
};

}

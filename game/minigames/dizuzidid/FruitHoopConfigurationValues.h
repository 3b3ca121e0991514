#pragma once
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <engine/core/JsonMapper.h>

namespace RadazTrovapark::DizuZidid::Configurations
{

// What makes the game hard or easy: assets/Configs/DaruruduzUzuvozValues.json. Speeds count in tenths of the picture's width.
class FruitHoopConfigurationValues : public Radaz::Configurations::DynamicConfiguration
{
public:
	struct HoopValues
	{
		float GravityMultiplier = 0;
		float ForceMultiplier = 0;
		float JumpVectorX = 0; // of a throw to the right
		float JumpVectorY = 0;

		FIELDS(GravityMultiplier, ForceMultiplier, JumpVectorX, JumpVectorY)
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

	HoopValues Hoop;
	FruitPositionControllerValues FruitPositionController;
	ScoreControllerValues ScoreController;
	GameOverControllerValues GameOverController;

	std::string Key() const override { return "DaruruduzUzuvozValues"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		const JsonValue values = document.Values();
		Hoop = FromJson<HoopValues>(values);
		FruitPositionController = FromJson<FruitPositionControllerValues>(values);
		ScoreController = FromJson<ScoreControllerValues>(values);
		GameOverController = FromJson<GameOverControllerValues>(values);
	}
};

}

#pragma once
#include "DidadAvuroGate.h"
#include "DidadAvuroPiece.h"
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DidadAvuro
{

// Each table tells what holds from which level on.
struct LevelIntTuple
{
	int FromLevel = 0, Value = 0;

	FIELDS(FromLevel, Value)
};

struct LevelFloatTuple
{
	int FromLevel = 0;
	float Value = 0;

	FIELDS(FromLevel, Value)
};

// How often something comes, beside all others.
struct GateSpawnRates
{
	eGateType GateType{};
	std::vector<LevelFloatTuple> SpawnRates;

	FIELDS(GateType, SpawnRates)
};

struct PieceSpawnRates
{
	eDidadAvuroLevelPiece PieceType{};
	std::vector<LevelFloatTuple> SpawnRates;

	FIELDS(PieceType, SpawnRates)
};

struct DesignedPieceSpawnRates
{
	std::string Name;
	int MinimumLevel = 0;

	FIELDS(Name, MinimumLevel)
};

struct DidadAvuroConfigData
{
	bool DeathOnHitGate = false;      // then there are no lives
	int NumberOfLives = 0;            // 0: no gate ends a run, only a fall does
	float BasePlayerSpeed = 0;        // units a second
	float PlayerMaxSpeed = 0;
	float SpeedIncreasePerLevel = 0;  // a part of the base speed
	int PointsPerGates = 0;
	float MinDistanceBetweenDesignedPieces = 0; // units
	std::vector<LevelIntTuple> LevelLengths;    // pieces up to the finish
	std::vector<LevelIntTuple> LevelLengthVariations; // up to so many more
	std::vector<DidadAvuro::GateSpawnRates> GateSpawnRates;
	std::vector<DidadAvuro::PieceSpawnRates> PieceSpawnRates;
	std::vector<DesignedPieceSpawnRates> DesignedPieceMinimumLevels;

	FIELDS(DeathOnHitGate, NumberOfLives, BasePlayerSpeed, PlayerMaxSpeed, SpeedIncreasePerLevel, PointsPerGates, MinDistanceBetweenDesignedPieces, LevelLengths,
		LevelLengthVariations, GateSpawnRates, PieceSpawnRates, DesignedPieceMinimumLevels)
};

// What makes the game hard or easy: assets/Configs/DidadAvuroConfig.json.
class DidadAvuroConfig : public Radaz::Configurations::RecordConfiguration<DidadAvuroConfig, DidadAvuroConfigData>
{
public:
	std::string Key() const override { return "DidadAvuroConfig"; }
};

}

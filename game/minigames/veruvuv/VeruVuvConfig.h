#pragma once
#include "PathController.h"
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VeruVuv
{

// What the path is made of while the score is from MinScore to below MaxScore.
struct MovingPlatformConfig
{
	int MinScore = 0, MaxScore = 0;
	bool IsLastSegment = false;                        // goes on for ever; its colour changes after every MaxScore points
	float CoinFrequency = 0;                           // shares of all records, 0 to 1: so many have no obstacle,
	float ObstacleFrequency = 0;                       // and so many of the others have one
	float MovingFrequency = 0;
	float MinMovingAmount = 0, MaxMovingAmount = 0;    // units to the left or right
	float MinMovingSpeed = 1, MaxMovingSpeed = 1;      // units a second
	int ColorIndex = 0;
	ePlatformShape Shape = ePlatformShape::CIRCLE;
	std::vector<Ease> LerpType{Ease::InOutQuad};       // how records swing: one of these

	FIELDS(MinScore, MaxScore, IsLastSegment, CoinFrequency, ObstacleFrequency, MovingFrequency, MinMovingAmount, MaxMovingAmount, MinMovingSpeed, MaxMovingSpeed,
		ColorIndex, Shape, LerpType)
};

struct VeruVuvConfigData
{
	float BPMIncrease = 0, MaxBPM = 0; // beats a minute; the first tempo is the music's own
	int ScoreToIncreaseBPM = 0;
	std::vector<MovingPlatformConfig> MovingPlatforms; // the first that fits counts

	FIELDS(BPMIncrease, MaxBPM, ScoreToIncreaseBPM, MovingPlatforms)
};

// What makes the game hard or easy: assets/Configs/VeruVuvConfig.json.
class VeruVuvConfig : public Radaz::Configurations::RecordConfiguration<VeruVuvConfig, VeruVuvConfigData>
{
public:
	std::string Key() const override { return "VeruVuvConfig"; }
};

}

#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VodevIdav
{

struct VodevIdavConfigData
{
	int PointsPerMerge = 0;
	int PointPerMaxSizeReached = 0;     // for a burst
	int BonusTimePerMaxSizeReached = 0; // seconds, as all times here
	int StartGameDuration = 0;
	int TimeForFirstBomb = 0;
	int BombSpawnInterval = 0;          // from then on it is drawn whether one comes
	float PercentChanceToSpawnBomb = 0; // that none does, 0 to 1

	FIELDS(PointsPerMerge, PointPerMaxSizeReached, BonusTimePerMaxSizeReached, StartGameDuration, TimeForFirstBomb, BombSpawnInterval, PercentChanceToSpawnBomb)
};

// What makes the game hard or easy: assets/Configs/VodevIdavConfig.json.
class VodevIdavConfig : public Radaz::Configurations::RecordConfiguration<VodevIdavConfig, VodevIdavConfigData>
{
public:
	std::string Key() const override { return "VodevIdavConfig"; }
};

}

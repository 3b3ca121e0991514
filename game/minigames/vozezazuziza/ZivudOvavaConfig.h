#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VozezAzuZiza
{

struct ZivudOvavaConfigData
{
	bool EnableScoreCombos = false;
	float MaxTimeIdleForCombo = 0;      // seconds between two walls that keep a combo
	float StartSpeed = 0;               // upwards, units a second
	float MaxSpeed = 0;
	float MaxSpeedReachedAt = 0;        // seconds of play
	float VerticalObstacleStartsAt = 0; // then thorns float in the middle, too

	FIELDS(EnableScoreCombos, MaxTimeIdleForCombo, StartSpeed, MaxSpeed, MaxSpeedReachedAt, VerticalObstacleStartsAt)
};

// What makes the game hard or easy: assets/Configs/ZivudOvavaConfig.json.
class ZivudOvavaConfig : public Radaz::Configurations::RecordConfiguration<ZivudOvavaConfig, ZivudOvavaConfigData>
{
public:
	std::string Key() const override { return "ZivudOvavaConfig"; }
};

}

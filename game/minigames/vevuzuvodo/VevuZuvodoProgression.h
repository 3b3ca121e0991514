#pragma once
#include <Radaz.Configurations/AtLevel.h>
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VevuZuvodo
{

using Radaz::Configurations::AtLevel;

// What makes the game hard or easy: three documents. Each list has a value for each planet, and the last one holds for all
// that follow.
struct WheelDifficulty
{
	std::vector<float> Speed;                      // degrees a second
	std::vector<float> ChangeDirectionProbability; // percent: that the planet turns round now and then
	float MaxTimeToCheckDirection = 0;             // seconds from one turn to the next
	float MinTimeToCheckDirection = 0;

	FIELDS(Speed, ChangeDirectionProbability, MaxTimeToCheckDirection, MinTimeToCheckDirection)
};

struct ObstacleDifficulty
{
	std::vector<int> ObstacleCount; // thorns at most

	FIELDS(ObstacleCount)
};

struct DartDifficulty
{
	std::vector<int> DartCount; // rockets and thorns together

	FIELDS(DartCount)
};

struct WheelDifficultyData
{
	float m_Speed = 0;
	float m_ChangeDirectionProbability = 0;
	float m_MinTimeToCheckDirection = 0;
	float m_MaxTimeToCheckDirection = 0;
};

class VevuZuvodoWheelSpeedProgression : public Radaz::Configurations::RecordConfiguration<VevuZuvodoWheelSpeedProgression, WheelDifficulty>
{
public:
	std::string Key() const override { return "WheelSpeedProgression"; }

	WheelDifficultyData GetDataForLevel(int level) const // from 0 on
	{
		return {AtLevel(Data().Speed, level), AtLevel(Data().ChangeDirectionProbability, level), Data().MinTimeToCheckDirection, Data().MaxTimeToCheckDirection};
	}
};

class VevuZuvodoObstacleProgression : public Radaz::Configurations::RecordConfiguration<VevuZuvodoObstacleProgression, ObstacleDifficulty>
{
public:
	std::string Key() const override { return "ObstacleProgression"; }
	int GetDataForLevel(int level) const { return AtLevel(Data().ObstacleCount, level); }
};

class VevuZuvodoDartProgression : public Radaz::Configurations::RecordConfiguration<VevuZuvodoDartProgression, DartDifficulty>
{
public:
	std::string Key() const override { return "DartCountProgression"; }
	int GetDataForLevel(int level) const { return AtLevel(Data().DartCount, level); }
};

}

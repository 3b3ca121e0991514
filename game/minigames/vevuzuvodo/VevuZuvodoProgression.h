#pragma once
#include <Radaz.Configurations/AtLevel.h>
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VevuZuvodo
{

using Radaz::Configurations::AtLevel;

// What makes the game hard or easy. Each list has a value for each planet, and the last one holds for all that follow.
struct PlanetDifficulty
{
	std::vector<float> Speed;                      // degrees a second
	std::vector<float> ChangeDirectionProbability; // percent: that the planet turns round now and then
	float MinTimeToCheckDirection = 0;             // seconds from one turn to the next
	float MaxTimeToCheckDirection = 0;
	std::vector<int> ObstacleCount;                // thorns at most
	std::vector<int> DartCount;                    // rockets and thorns together

	FIELDS(Speed, ChangeDirectionProbability, MinTimeToCheckDirection, MaxTimeToCheckDirection, ObstacleCount, DartCount)
};

struct WheelDifficultyData
{
	float m_Speed = 0;
	float m_ChangeDirectionProbability = 0;
	float m_MinTimeToCheckDirection = 0;
	float m_MaxTimeToCheckDirection = 0;
};

// assets/Configs/VevuZuvodoProgression.json
class VevuZuvodoProgression : public Radaz::Configurations::RecordConfiguration<PlanetDifficulty>
{
public:
	std::string Key() const override { return "VevuZuvodoProgression"; }

	WheelDifficultyData GetSpeedDataForLevel(int level) const // from 0 on
	{
		return {AtLevel(Data().Speed, level), AtLevel(Data().ChangeDirectionProbability, level), Data().MinTimeToCheckDirection, Data().MaxTimeToCheckDirection};
	}
	int GetNumberOfObstaclesForLevel(int level) const { return AtLevel(Data().ObstacleCount, level); }
	int GetNumberOfDartsForLevel(int level) const { return AtLevel(Data().DartCount, level); }
};

}

#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VevuZuvodo
{

// What makes the game hard or easy: three documents in assets/Configs. Each list has a value for each planet, and the last one
// holds for all that follow.
struct WheelDifficulty
{
	std::vector<float> Speed;                      // degrees a second
	std::vector<float> ChangeDirectionProbability; // percent: that the planet turns round now and then
	float MinTimeToCheckDirection = 0;             // seconds from one turn to the next
	float MaxTimeToCheckDirection = 0;

	FIELDS(Speed, ChangeDirectionProbability, MinTimeToCheckDirection, MaxTimeToCheckDirection)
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

class VevuZuvodoWheelSpeedProgression : public Radaz::Configurations::RecordConfiguration<WheelDifficulty>
{
public:
	std::string Key() const override { return "WheelSpeedProgression"; }
};

class VevuZuvodoObstacleProgression : public Radaz::Configurations::RecordConfiguration<ObstacleDifficulty>
{
public:
	std::string Key() const override { return "ObstacleProgression"; }
};

class VevuZuvodoDartProgression : public Radaz::Configurations::RecordConfiguration<DartDifficulty>
{
public:
	std::string Key() const override { return "DartCountProgression"; }
};

struct WheelDifficultyData
{
	float m_Speed = 0;
	float m_ChangeDirectionProbability = 0;
	float m_MinTimeToCheckDirection = 0;
	float m_MaxTimeToCheckDirection = 0;
};

// One planet out of the three documents.
class VevuZuvodoProgression
{
public:
	void Initialize(int level); // from 0 on

	const WheelDifficultyData& GetSpeedDataForLevel() const { return m_WheelSpeedData; }
	int GetNumberOfObstaclesForLevel() const { return m_NumberOfObstacles; }
	int GetNumberOfDartsForLevel() const { return m_NumberOfDarts; }

private:
	Ref<VevuZuvodoWheelSpeedProgression> m_WheelProgression;
	Ref<VevuZuvodoObstacleProgression> m_ObstacleProgression;
	Ref<VevuZuvodoDartProgression> m_DartProgression;
	WheelDifficultyData m_WheelSpeedData;
	int m_NumberOfObstacles = 0;
	int m_NumberOfDarts = 0;
};

}

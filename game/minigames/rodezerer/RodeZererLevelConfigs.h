#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::RodeZerer
{

// A peg of a piece that is laid by hand. Its angle is the direction in which the last one leads to it, 90 is straight up.
struct SegmentNode
{
	int Size = 0; // 1 to 3
	float Angle = 0;
	int Beside = 0; // the climb doesn't lead over it: it hangs beside this one, of which the first is 1
	bool IsReward = false;
	bool IsBroken = false;

	FIELDS(Size, Angle, Beside, IsReward, IsBroken)
};

struct Segment
{
	std::string Name; // for who reads the document
	std::vector<SegmentNode> Nodes;

	FIELDS(Name, Nodes)
};

struct ListedLevel
{
	int Seed = 0;
	float Height = 0; // that its pegs reach at least

	FIELDS(Seed, Height)
};

// What makes the climb hard or easy. Levels are seeds that have been chosen with these very segments, in this order: with others they look different.
struct LevelConfigData
{
	std::vector<ListedLevel> Levels;
	std::vector<Segment> Segments;

	FIELDS(Levels, Segments)
};

class RodeZererLevelConfigs : public Radaz::Configurations::RecordConfiguration<RodeZererLevelConfigs, LevelConfigData>
{
public:
	std::string Key() const override { return "VoraDezerLevels"; }
};

}

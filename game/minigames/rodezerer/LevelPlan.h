#pragma once
#include "RodeZererLevelConfigs.h"
#include <glm/glm.hpp>

namespace RadazTrovapark::RodeZerer
{

constexpr float ArmLength = 189; // from one hand of the climber to the other, and so from peg to peg

struct PlannedNode
{
	glm::vec2 place{0}; // from the level's first peg
	int size = 0;       // 1 to 3
	bool isReward = false;
	bool isBroken = false;
};

// Where a level's pegs are. The same seed always gives the same level.
struct LevelPlan
{
	std::vector<PlannedNode> nodes;
	glm::vec2 end{0}; // of the peg from which one leaps onto the ledge

	// After the listed levels each one is new, and as high as the last of them.
	static LevelPlan Of(const LevelConfigData& levels, int number, int freshSeed);
	static LevelPlan FromSeed(const LevelConfigData& levels, int seed, float height);

	float SmallestGap() const; // between any two pegs
};

}

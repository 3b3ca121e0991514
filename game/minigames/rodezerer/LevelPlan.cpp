/*
 * Turns a seed into the places of a level's pegs. A Planner lays drawn runs and hand-made segments
 * in turn, each going on from m_Plan.end, until a run ends high enough. Every draw comes from one
 * generator, so a draw added, dropped or moved changes all that follow.
 */
#include "LevelPlan.h"
#include <algorithm>
#include <engine/core/GlobalRandom.h>
#include <limits>

namespace RadazTrovapark::RodeZerer
{

namespace
{

constexpr int FewestInRun = 3, MostInRun = 10;
constexpr float RewardChance = 0.2f;
constexpr float SteepFrom = 0.5f, MediumFrom = 0.18f; // of the draw that decides how steeply a step leads up
constexpr float ClosestNodes = 110;                   // a hand couldn't tell them apart

glm::vec2 Step(float angle) { return ArmLength * glm::vec2(std::cos(glm::radians(angle)), std::sin(glm::radians(angle))); }

// Draws in an order that never changes, for the listed seeds depend on it.
class Planner
{
public:
	Planner(const LevelConfigData& levels, int seed) : m_Segments(levels.Segments), m_Random(uint64_t(int64_t(seed))) {}

	LevelPlan Plan(float height)
	{
		// Without segments the coin isn't drawn at all, so a first segment in the configuration
		// shifts all later draws.
		const bool beginsWithRun = m_Segments.empty() || Whole(0, 2) == 0;
		if (!beginsWithRun) AddSegment();
		// Height is tested only after a run, so a level always ends with one, and its last peg is
		// the one at m_Plan.end.
		for (AddRun(); m_Plan.end.y < height; AddRun()) if (!m_Segments.empty()) AddSegment();
		// Moved out, so a Planner is good for one plan.
		return std::move(m_Plan);
	}

private:
	int Whole(int from, int to) { return from + int(double(to - from) * m_Random.Value()); }

	float NextAngle()
	{
		// Tenths from 0.1 to 1: six of ten are steep, three medium, and only 0.1 is flat.
		const float draw = float(Whole(1, 11)) / 10;
		const glm::vec2 band = draw >= SteepFrom ? glm::vec2(80, 90) : draw >= MediumFrom ? glm::vec2(45, 80) : glm::vec2(5, 45);
		const float angle = m_Random.Range(band.x, band.y);
		return Whole(0, 2) == 1 ? angle : 180 - m_Angle; // the last step mirrored: so it goes in zigzags
	}

	glm::vec2 NextPlace()
	{
		if (m_Plan.nodes.empty()) return m_Plan.end;
		m_Angle = NextAngle();
		return m_Plan.end + Step(m_Angle);
	}

	void AddRun()
	{
		const bool hasReward = m_Random.Range(1, 10) / 10 < RewardChance;
		const int count = Whole(FewestInRun, MostInRun + 1);
		// Drawn even if there is no reward, to keep the later draws in place. It is never 0, so a
		// run's first peg is never the reward.
		const int reward = Whole(1, count);
		for (int i = 0; i < count; ++i)
		{
			const int size = Whole(1, 4);
			const bool isFirst = m_Plan.nodes.empty();
			m_Plan.end = NextPlace();
			if (!isFirst) m_Random.Next(); // once decided whether a loose peg hangs beside it; the seeds still count on the draw
			const bool isReward = hasReward && i == reward;
			m_Plan.nodes.push_back({m_Plan.end, isReward ? 3 : size, isReward});
		}
	}

	void AddSegment()
	{
		const glm::vec2 first = NextPlace();
		const Segment& segment = m_Segments[size_t(Whole(0, int(m_Segments.size())))];
		const size_t begin = m_Plan.nodes.size();
		m_Plan.end = first;
		for (const SegmentNode& node : segment.Nodes)
		{
			glm::vec2 place = first;
			// Beside counts from 1 within this segment: 1 is the peg at begin. It must name an
			// earlier peg, or at() throws.
			if (node.Beside > 0) place = m_Plan.nodes.at(begin + size_t(node.Beside) - 1).place + Step(node.Angle);
			else if (m_Plan.nodes.size() > begin) place = m_Plan.end + Step(node.Angle);
			// Side pegs leave the end alone, so the next peg goes on from the path.
			if (node.Beside == 0) m_Plan.end = place;
			m_Plan.nodes.push_back({place, std::clamp(node.Size, 1, 3), node.IsReward, node.IsBroken});
		}
	}

	const std::vector<Segment>& m_Segments;
	RandomGenerator m_Random;
	LevelPlan m_Plan;
	float m_Angle = 0; // of the last step
};

}

LevelPlan LevelPlan::FromSeed(const LevelConfigData& levels, int seed, float height) { return Planner(levels, seed).Plan(height); }

LevelPlan LevelPlan::Of(const LevelConfigData& levels, int number, int freshSeed)
{
	const auto& listed = levels.Levels;
	if (number < int(listed.size())) return FromSeed(levels, listed[size_t(number)].Seed, listed[size_t(number)].Height);
	const float height = listed.empty() ? 0 : listed.back().Height;
	LevelPlan plan = FromSeed(levels, freshSeed, height);
	// Tries up to 100 seeds in a row, and keeps the last plan if none has enough room. Unsigned,
	// because a signed sum could overflow.
	for (int i = 1; i < 100 && plan.SmallestGap() < ClosestNodes; ++i) plan = FromSeed(levels, int(unsigned(freshSeed) + unsigned(i)), height);
	return plan;
}

float LevelPlan::SmallestGap() const
{
	float smallest = std::numeric_limits<float>::max();
	for (size_t i = 0; i < nodes.size(); ++i)
		for (size_t j = 0; j < i; ++j) smallest = std::min(smallest, glm::distance(nodes[i].place, nodes[j].place));
	return smallest;
}

}

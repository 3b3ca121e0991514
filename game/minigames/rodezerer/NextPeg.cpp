#include "NextPeg.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(NextPeg)

namespace
{

constexpr float Tolerance = 30;           // units that a peg may be nearer or farther than an arm reaches
constexpr float Passed = 12;              // degrees: so far behind the peg the hand still touches it

float AngleTo(const SceneObject& from, glm::vec2 place)
{
	const glm::vec2 way = place - glm::vec2(from.Position());
	return glm::degrees(std::atan2(way.y, way.x));
}

}

void NextPeg::ChooseAmong(const std::vector<Ref<RodeZererNode>>& nodes, const RodeZererNode& held)
{
	m_Reachable.clear();
	std::vector<Ref<RodeZererNode>> upwards; // he has been there already, and fallen back
	bool isAfterHeld = false;
	for (const Ref<RodeZererNode>& node : nodes)
	{
		const float distance = glm::distance(glm::vec2(node->Owner().LocalPosition()), glm::vec2(held.Owner().LocalPosition()));
		const bool isInReach = !node->IsBroken() && std::abs(distance - ArmLength) < Tolerance;
		if (isInReach && !node->IsLit()) m_Reachable.push_back(node);
		if (isInReach && node->IsLit() && isAfterHeld) upwards.push_back(node);
		isAfterHeld = isAfterHeld || node == &held;
	}
	if (m_Reachable.empty()) m_Reachable = std::move(upwards);
	m_Degrees.reset(); // until the hand has moved on
}

void NextPeg::Look(const SceneObject& holdingHand, const SceneObject& freeHand, int direction)
{
	const float hand = AngleTo(holdingHand, freeHand.Position());
	m_Degrees.reset();
	for (const Ref<RodeZererNode>& node : m_Reachable)
	{
		const float degrees = Repeat((AngleTo(holdingHand, node->Owner().Position()) - hand) * float(direction) + Passed, 360) - Passed;
		if (m_Degrees && degrees >= *m_Degrees) continue;
		m_Degrees = degrees;
		Owner().SetPosition({glm::vec2(node->Owner().Position()), Owner().Position().z});
	}
}

}

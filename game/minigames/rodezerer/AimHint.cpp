/*
 * Shows which peg the free hand will meet next, and how soon. ChooseAmong gathers the pegs an
 * arm's length from the held one; Point then finds the first of them in the direction of the swing
 * and draws a ring round it that closes as the hand comes near. Point looks at nothing but that
 * list, so a newly held peg needs a new ChooseAmong.
 */
#include "AimHint.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(AimHint)

namespace
{

constexpr float Tolerance = 30;           // units that a peg may be nearer or farther than an arm reaches
constexpr float ClosesFrom = 90;          // degrees before the peg
constexpr float AppearsFrom = 150;
constexpr float OpenRing = 1.6f;
constexpr float Passed = 12;              // degrees: so far behind the peg the hand still touches it

float AngleTo(const SceneObject& from, glm::vec2 place)
{
	const glm::vec2 way = place - glm::vec2(from.Position());
	return glm::degrees(std::atan2(way.y, way.x));
}

}

void AimHint::ChooseAmong(const std::vector<Ref<RodeZererNode>>& nodes, const RodeZererNode& held)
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
		// Set after the checks, so that only lit pegs later in the list than the held one count as
		// upwards.
		isAfterHeld = isAfterHeld || node == &held;
	}
	// Lit pegs are the second choice, for when no unlit one is in reach.
	if (m_Reachable.empty()) m_Reachable = std::move(upwards);
	m_DegreesToNext.reset(); // until the hand has moved on
}

void AimHint::Point(const SceneObject& holdingHand, const SceneObject& freeHand, int direction)
{
	const float hand = AngleTo(holdingHand, freeHand.Position());
	const RodeZererNode* next = nullptr;
	m_DegreesToNext.reset();
	for (const Ref<RodeZererNode>& node : m_Reachable)
	{
		// The direction makes degrees ahead of the hand positive. Adding 12 before the wrap and
		// taking it off after gives -12 to just under 348: a peg 5 degrees behind is still at -5,
		// one 20 behind has to wait for 340.
		const float degrees = Repeat((AngleTo(holdingHand, node->Owner().Position()) - hand) * float(direction) + Passed, 360) - Passed;
		if (m_DegreesToNext && degrees >= *m_DegreesToNext) continue;
		m_DegreesToNext = degrees;
		next = &*node;
	}

	m_Dots->SetActive(true);
	m_Dots->SetPosition({glm::vec2(holdingHand.Position()), m_Dots->Position().z});
	m_Dots->SetAngles({0, 0, holdingHand.Angles().z});
	m_Dots->SetLocalScale({-direction, 1, 1});

	m_Ring->SetActive(next);
	// With no peg in reach only the dots remain.
	if (!next) return;
	m_Ring->SetPosition({glm::vec2(next->Owner().Position()), m_Ring->Position().z});
	// At 45 degrees before the peg the ring is 1.3 times its final size, at the peg it fits.
	m_Ring->SetLocalScale(next->HoldScale() * glm::mix(1.f, OpenRing, BlendRatio(0, ClosesFrom, *m_DegreesToNext)));
	// Unseen at 150 degrees, half there at 120, full at 90, where it begins to close.
	m_RingSprite->SetAlpha(1 - BlendRatio(ClosesFrom, AppearsFrom, *m_DegreesToNext));
}

void AimHint::Hide()
{
	m_Dots->SetActive(false);
	m_Ring->SetActive(false);
	m_DegreesToNext.reset();
}

}

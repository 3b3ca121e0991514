#pragma once
#include "RodeZererNode.h"

namespace RadazTrovapark::RodeZerer
{

// Knows which peg the free hand gets to next. Its object is where that one is, for eyes to follow.
class NextPeg : public Component
{
public:
	void ChooseAmong(const std::vector<Ref<RodeZererNode>>& nodes, const RodeZererNode& held);
	void Look(const SceneObject& holdingHand, const SceneObject& freeHand, int direction);
	void Forget() { m_Degrees.reset(); }

	std::optional<float> Degrees() const { return m_Degrees; } // to there; none: there is nothing to grab but what he has been at

private:
	std::vector<Ref<RodeZererNode>> m_Reachable;
	std::optional<float> m_Degrees;

	FIELDS()
};

}

#pragma once
#include "RodeZererNode.h"

namespace RadazTrovapark::RodeZerer
{

// Shows which peg comes next: a ring closes round it while the free hand comes nearer, and dots run ahead of the hand.
class AimHint : public Component
{
public:
	void ChooseAmong(const std::vector<Ref<RodeZererNode>>& nodes, const RodeZererNode& held);
	void Point(const SceneObject& holdingHand, const SceneObject& freeHand, int direction);
	void Hide();

	SceneObject* Next() const { return m_Ring; }
	std::optional<float> DegreesToNext() const { return m_DegreesToNext; } // none: there is nothing to grab but what he has been at

protected:
	void OnWake() override { Hide(); }

private:
	Ref<SceneObject> m_Dots;
	Ref<SceneObject> m_Ring;
	Ref<Radaz::Sprites::RadazSprite> m_RingSprite;

	std::vector<Ref<RodeZererNode>> m_Reachable;
	std::optional<float> m_DegreesToNext;

	FIELDS(m_Dots, m_Ring, m_RingSprite)
};

}

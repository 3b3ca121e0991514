/*
 * Lets a pooled section be stacked by its start anchor and turns its flippers from their angles at
 * rest.
 */
#include "PinballSection.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballSection)

void PinballSection::OnReturnToPool()
{
	// The angles are read at the first return only, before UpdatePaddles has turned the flippers.
	if (!std::exchange(m_IsInitialized, true))
	{
		for (const auto& flipper : m_LeftFlippers) m_OriginalLeftRotation.push_back(flipper->Owner().Angles().z);
		for (const auto& flipper : m_RightFlippers) m_OriginalRightRotation.push_back(flipper->Owner().Angles().z);
	}
	Owner().SetActive(false);
}

void PinballSection::OnSpawned(float endPosition)
{
	Owner().SetActive(true);
	// For a top at 10 and an anchor at -3 this gives 13, so the anchor lands on 10.
	Owner().SetLocalPosition({0, endPosition - m_StartAnchor->LocalPosition().y, 0});
	Owner().ShowHereAtOnce();
}

void PinballSection::UpdatePaddles(float leftRotation, float rightRotation)
{
	Turn(m_LeftFlippers, m_OriginalLeftRotation, m_LeftRotation, leftRotation);
	Turn(m_RightFlippers, m_OriginalRightRotation, m_RightRotation, rightRotation);
}

void PinballSection::Turn(const std::vector<Ref<Body2D>>& flippers, const std::vector<float>& atRest, float& before, float rotation)
{
	// True just for the step that leaves zero, so a held flipper does not flash again.
	const bool isRising = std::exchange(before, rotation) == 0 && rotation != 0;
	for (size_t i = 0; i < flippers.size(); ++i)
	{
		flippers[i]->TurnTo(atRest[i] + rotation);
		if (isRising) flippers[i]->Owner().GetBelow<ClipPlayer>()->Play(); // its edge flashes
	}
}

}

#include "PinballSection.h"

namespace RadazTrovapark::Pinball
{

REGISTER(PinballSection)

void PinballSection::OnReturnToPool()
{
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
	Owner().SetLocalPosition({0, endPosition - m_StartAnchor->LocalPosition().y, 0});
	Owner().ShowHereAtOnce();
}

void PinballSection::UpdatePaddles(float leftRotation, float rightRotation)
{
	for (size_t i = 0; i < m_LeftFlippers.size(); ++i) m_LeftFlippers[i]->TurnTo(m_OriginalLeftRotation[i] + leftRotation);
	for (size_t i = 0; i < m_RightFlippers.size(); ++i) m_RightFlippers[i]->TurnTo(m_OriginalRightRotation[i] + rightRotation);
}

}

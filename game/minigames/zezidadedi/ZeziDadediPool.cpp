/*
 * Hands out opponents by type: a returned one if there is one, otherwise a new copy of the
 * template, inactive and initialized once.
 */
#include "ZeziDadediPool.h"

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediPool)

ZeziDadediBaseAI* ZeziDadediPool::Get(ZeziDadediBaseAI::AIType type)
{
	const auto isOfType = [type](const Ref<ZeziDadediBaseAI>& ai) { return ai->Type() == type; };
	if (const auto found = std::find_if(m_Available.begin(), m_Available.end(), isOfType); found != m_Available.end())
	{
		// Taken out first, as erasing makes the iterator invalid.
		ZeziDadediBaseAI* ai = found->Get();
		m_Available.erase(found);
		return ai;
	}
	const auto original = std::find_if(m_AIPrefabs.begin(), m_AIPrefabs.end(), isOfType);
	if (original == m_AIPrefabs.end()) return nullptr;
	ZeziDadediBaseAI* ai = Copy(**original, &Owner());
	ai->Owner().SetActive(false);
	ai->Initialize();
	return ai;
}

void ZeziDadediPool::Return(ZeziDadediBaseAI& ai)
{
	// Reset on the way in, so Get can pass it on as it is.
	ai.Reset();
	m_Available.push_back(&ai);
}

}

#pragma once
#include "ZeziDadediBaseAI.h"

namespace RadazTrovapark::ZeziDadedi
{

// The opponents, used in turn.
class ZeziDadediPool : public Component
{
public:
	ZeziDadediBaseAI* Get(ZeziDadediBaseAI::AIType type); // none when there is no template of this kind
	void Return(ZeziDadediBaseAI& ai);

private:
	std::vector<Ref<ZeziDadediBaseAI>> m_AIPrefabs;
	std::vector<Ref<ZeziDadediBaseAI>> m_Available;

	FIELDS(m_AIPrefabs)
};

}

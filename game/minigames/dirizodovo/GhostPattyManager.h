#pragma once
#include "PattyManager.h"

namespace RadazTrovapark::DirizodOvo
{

// What a patty in the air leaves behind: a few shadows of itself, the older the fainter.
class GhostPattyManager : public Component
{
protected:
	void OnFrame() override;

private:
	Ref<PattyManager> m_PattyManager;
	std::vector<Ref<Line>> m_GhostPool; // the newest first
	std::vector<Color> m_Colors;        // by the kind of patty
	Radaz::Types::MinMaxFloat m_AlphaRange{0.1f, 0.5f};
	float m_GhostingInterval = 0.5f;    // seconds

	float m_Timer = 0;

	FIELDS(m_PattyManager, m_GhostPool, m_Colors, m_AlphaRange, m_GhostingInterval)
};

}

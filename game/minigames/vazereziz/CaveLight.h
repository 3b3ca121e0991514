#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::VazeReziz
{

// What is seen behind the rocks. Each gate leads into a cave of another colour.
class CaveLight : public Component
{
public:
	void Show(int look, float seconds);

private:
	Ref<Radaz::Sprites::RadazSprite> m_Light, m_NextLight; // the next one lies on top while it comes
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_FarRocks, m_NearRocks;

	FIELDS(m_Light, m_NextLight, m_FarRocks, m_NearRocks)
};

}

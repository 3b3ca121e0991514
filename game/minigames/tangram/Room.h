#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/stage/Tint.h>

namespace RadazTrovapark::Tangram
{

// The room where the figures are laid: after some of them it has another light.
class Room : public Component
{
public:
	void LightFor(int level);

private:
	Ref<Tint> m_Wall;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lamps;
	std::vector<Color> m_WallColors, m_LampColors; // round and round

	FIELDS(m_Wall, m_Lamps, m_WallColors, m_LampColors)
};

}

#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DavoVuvu
{

// What the ball does to a wall: paint splashes up, drops fly, and a stain stays on the square behind the board. So the
// square becomes more and more colourful, level by level.
class Splat : public Component
{
public:
	void TakeColor(const Color& color);
	void At(glm::vec3 wall, glm::ivec2 direction, float strength);

private:
	void Stain(glm::vec2 place, float scale);

	Ref<SceneObject> m_Splash;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Paint, m_PalePaint;
	Ref<Burst> m_Drops;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Stains; // used in turn

	Color m_Color;
	size_t m_NextStain = 0;

	FIELDS(m_Splash, m_Paint, m_PalePaint, m_Drops, m_Stains)
};

}

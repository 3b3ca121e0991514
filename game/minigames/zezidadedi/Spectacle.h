#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>

namespace RadazTrovapark::ZeziDadedi
{

// All that goes with a round and doesn't decide it: the host and his guests on their stand, the "+1", fireworks and roses.
class Spectacle : public Component
{
public:
	void Watch(SceneObject& hero) { m_Guests->Watch(hero); }
	void Reset();
	void Celebrate(glm::vec3 place);      // where a rival has gone down
	void FlyOn(float side, float seconds); // to a disc on the left, -1, or on the right, 1
	void ColourSpace(int points);         // each round of four discs has a colour of its own
	void Gasp(glm::vec3 disc);            // the player has fallen from it

private:
	Ref<SceneObject> m_Stand; // always on the free side
	Ref<Animator> m_Host;
	Ref<Onlookers> m_Guests;
	Ref<SceneObject> m_Sky;
	Ref<Radaz::Sprites::RadazSprite> m_Space;
	Ref<Gain> m_Point;
	Ref<Burst> m_Fireworks, m_Roses;

	FIELDS(m_Stand, m_Host, m_Guests, m_Sky, m_Space, m_Point, m_Fireworks, m_Roses)
};

}

#pragma once
#include "ZeziDadediMarbleVisual.h"
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::ZeziDadedi
{

// Two marbles meet. When they only touch there is a tik and a wink, else a clink, a star and a shake, by how hard it was.
class BumpEffects : public Component
{
public:
	void Play(glm::vec3 place, glm::vec3 way, float impulse, ZeziDadediMarbleVisual& rival); // the way from him to the hero

private:
	Ref<Burst> m_Burst, m_Tik;
	Ref<SceneObject> m_Camera;
	Ref<ZeziDadediMarbleVisual> m_Hero;

	FIELDS(m_Burst, m_Tik, m_Camera, m_Hero)
};

}

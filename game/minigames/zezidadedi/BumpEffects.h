#pragma once
#include <engine/core/Class.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::ZeziDadedi
{

// Two marbles meet: a clink, a star and a shake, by how hard it was.
class BumpEffects : public Component
{
public:
	void Play(glm::vec3 place, float impulse);

private:
	Ref<Burst> m_Burst;
	Ref<SceneObject> m_Camera;

	FIELDS(m_Burst, m_Camera)
};

}

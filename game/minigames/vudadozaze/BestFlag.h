#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Vudadozaze
{

// Stands where the highest fall so far was.
class BestFlag : public Component
{
public:
	void Init();
	void OnPlayerFell(glm::vec3 lastValidPathLocation, bool isRight);

private:
	Ref<SceneObject> m_Visuals;

	float m_HighestDeathPosition = 0;

	FIELDS(m_Visuals)
};

}

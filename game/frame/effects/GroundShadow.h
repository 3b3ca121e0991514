#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Layers.h>

namespace RadazTrovapark
{

// A soft round shadow in a game in 3D. It lies on what is below somebody, smaller the higher they are, and so tells where they
// will come down.
//
//     <object name="Shadow" angles="90 0 0" scale="0.005 0.03 1"><RadazSprite .../><GroundShadow m_Caster="#hopper" m_Ground="Obstacles"/></object>
class GroundShadow : public Component
{
protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Caster;
	LayerMask m_Ground;
	float m_Reach = 4; // it is gone when the ground is farther away

	glm::vec3 m_Scale{1};

	FIELDS(m_Caster, m_Ground, m_Reach)
};

}

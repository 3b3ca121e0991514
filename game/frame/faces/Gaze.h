#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Pupils that follow something. It stands on the object that holds them and moves that.
//
//     <in path="face/grumpy/pupils"><Gaze m_Reach="8"/></in>                gaze->LookAt(fish);
class Gaze : public Component
{
public:
	void LookAt(SceneObject* target) { m_Target = target; } // none: straight ahead

protected:
	void OnWake() override { m_Ahead = Owner().LocalPosition(); }
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Target;
	float m_Reach = 6; // units to each side

	glm::vec3 m_Ahead{0};

	FIELDS(m_Target, m_Reach)
};

}

#pragma once
#include <engine/animation/Animator.h>
#include <engine/core/Claims.h>
#include <engine/drawing/Color.h>
#include <game/frame/motion/CameraShakeController.h>

namespace RadazTrovapark::RiroZArar
{

// What is left of the drill: his saw, cone and goggles fly off, he blinks, his plug falls out, and the lights go off.
class BreakEffect : public Component
{
public:
	void Break(glm::vec3 place);
	void Clear();

	void OnPlugFalls(); // told by the clip

private:
	Ref<SceneObject> m_Pieces, m_InTheDark;
	Ref<CameraShakeController> m_Shake;
	Color m_Darkness;

	Claim m_Light;

	FIELDS(m_Pieces, m_InTheDark, m_Shake, m_Darkness)
	METHODS(OnPlugFalls)
};

}

#pragma once
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Class.h>

namespace RadazTrovapark::RodeZerer
{

// Two birds with a blanket, who always fly below the climber, a little late. When he falls they rush there and miss him by a
// hair; a hand that waves out of the clouds says that all is well.
class Rescue : public Component
{
public:
	void Miss();
	void Reset();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	Ref<SceneObject> m_Climber;
	Ref<SceneObject> m_Clouds, m_Hand; // on the screen

	glm::vec3 m_Velocity{0}, m_CloudPlace{0};
	std::optional<glm::vec2> m_Missed; // where they look for him

	FIELDS(m_Climber, m_Clouds, m_Hand)
};

}

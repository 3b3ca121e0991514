#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace Radaz::UI::Components
{

// The track of a switch of the interface kit, on which the knob slides over. The switch only names the state: on, off.
class ToggleFace : public Sprites::RadazSprite
{
public:
	void SwitchSprite(const std::string& state) override;

private:
	Ref<SceneObject> m_Knob; // stands where it belongs when it is on

	std::string m_State;
	glm::vec3 m_KnobOn{0};

	FIELDS(m_Knob)
};

}

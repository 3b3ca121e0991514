#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components/UIButton.h>

namespace Radaz::CrossPromo
{

// Somebody peeps over the button that pulls the tray down, another one each time. He follows the finger with his eyes, and ducks
// when the button is pressed.
class PeepingGuest : public Component
{
protected:
	void OnWake() override;
	void OnEnable() override;
	void OnFrame() override;

private:
	Ref<UI::Components::UIButton> m_Button;
	Ref<SceneObject> m_Pupils;
	std::vector<Ref<Sprites::RadazSprite>> m_Coloured;
	std::vector<Color> m_Colors; // of one guest each

	bool m_IsDucking = false;
	glm::vec3 m_Place{0}, m_Ahead{0};

	FIELDS(m_Button, m_Pupils, m_Coloured, m_Colors)
};

}

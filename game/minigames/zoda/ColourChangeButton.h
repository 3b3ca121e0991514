#pragma once
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::Zoda
{

class NodeController;

// A pot of paint with somebody who swims in it. Whose colour is chosen dives, ready to jump.
class ColourChangeButton : public Radaz::UI::Components::UIButton
{
public:
	Callback<int> m_OnColorSelect; // with the colour's index, as soon as the finger is down
	Event<> ColorSelected;         // after that

	int ColorIndex() const { return m_ColorIndex; }
	void Select(bool isSelected, bool isInitializing, const NodeController& nodeController);
	void LerpButton(glm::vec3 from, glm::vec3 to, float sizeFrom, float sizeTo, float time); // 0 to 1
	void Hop();
	void TipOver(float angle, float delay);
	void StandUp();

	bool OnButtonDown() override;

protected:
	void OnWake() override;

private:
	void PlayOnAnimation();
	void PlayOffAnimation(float seconds);

	int m_ColorIndex = 0;
	Ref<SceneObject> m_Look, m_Selector, m_Swimmer; // the selector is the ring below the pot
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Sprites; // that have the colour
	Ref<AudioClip> m_TapSFX;

	bool m_IsSelected = false;
	glm::vec3 m_SwimmersPlace{0};

	FIELDS(m_ColorIndex, m_Look, m_Selector, m_Swimmer, m_Sprites, m_TapSFX)
};

}

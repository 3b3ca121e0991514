#pragma once
#include <Radaz.Sprites/Plate.h>
#include <Radaz.UI.Components/UIButton.h>
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::MainMenu
{

// One of the games that are voted about: its card on the podium, and the thumb before it.
class VoteSlot : public Component
{
public:
	enum class eLook { OPEN, CHOSEN, NOT_CHOSEN, VOTED, NOT_VOTED, STAYS, LEAVES };

	void Initialize(const eGames& game);
	void SetPlace(glm::vec2 top, float height, float thumbHeight);
	void Show(eLook look);
	Radaz::UI::Components::UIButton& Button() const { return *m_VoteButton; }

private:
	void ClipPicture(Radaz::Sprites::RadazSprite& sprite, float top) const;

	Ref<SceneObject> m_Card, m_Thumb, m_Dome, m_ThumbIcon, m_LastChance;
	Ref<Radaz::Sprites::Plate> m_Frame, m_Rim, m_Overlay;
	Ref<Radaz::Sprites::RadazSprite> m_GameTileSprite, m_HeroSprite, m_TitleSprite, m_DomeSprite;
	Ref<Material> m_PictureMaterial;
	Ref<Radaz::UI::Components::UIButton> m_VoteButton;
	glm::vec2 m_Top{0};
	float m_Height = 0;

	FIELDS(m_Card, m_Thumb, m_Dome, m_ThumbIcon, m_LastChance, m_Frame, m_Rim, m_Overlay, m_GameTileSprite, m_HeroSprite, m_TitleSprite, m_DomeSprite, m_PictureMaterial, m_VoteButton)
};

}

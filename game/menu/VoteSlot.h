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
	void SetPlace(glm::vec2 top, glm::vec2 size, float thumbHeight);
	void Show(eLook look);
	Radaz::UI::Components::UIButton& Button() const { return *m_VoteButton; }

protected:
	void OnLateFrame() override;

private:
	void ShowTitle();
	void PlaceHero();
	void PlaceBulbs();

	Ref<SceneObject> m_Card, m_Thumb, m_Dome, m_ThumbIcon;
	Ref<SceneObject> m_Badge;           // on the card that the player has voted for
	Ref<SceneObject> m_Bulbs, m_Bulb;   // round the chosen one
	Ref<Radaz::Sprites::Plate> m_LastChance, m_Frame, m_Rim, m_Overlay;
	Ref<Radaz::Sprites::RadazSprite> m_GameTileSprite, m_HeroSprite, m_TitleSprite, m_DomeSprite;
	Ref<Material> m_PictureMaterial;
	Ref<Radaz::UI::Components::UIButton> m_VoteButton;
	const eGames* m_Game = nullptr;
	glm::vec2 m_Size{0};
	float m_Rise = 0;                   // of the card, once it has moved
	bool m_IsHeroLow = false;           // doesn't look out above the card
	bool m_IsCut = false;
	glm::vec3 m_ClipFrom{0}, m_ClipTo{0};

	FIELDS(m_Card, m_Thumb, m_Dome, m_ThumbIcon, m_LastChance, m_Badge, m_Bulbs, m_Bulb, m_Frame, m_Rim, m_Overlay, m_GameTileSprite, m_HeroSprite, m_TitleSprite, m_DomeSprite, m_PictureMaterial, m_VoteButton)
};

}

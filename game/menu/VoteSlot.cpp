#include "VoteSlot.h"
#include "GameScrollItem.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(VoteSlot)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float UsualHeight = 470, HalfWidth = 104; // of a card, as it is drawn, and inside its rim
constexpr float HeroWidth = 250, HeroMostSize = 1.3f, HeroLooksOut = 26, HeroMiddle = 130;
constexpr float TitleWidth = 196, TitleAboveFoot = 164; // the thumb stands before the foot
constexpr float EdgeOfPicture = 6; // below that of the card, whose rim is round
const Color RimColor = Color::FromHex(0x83ECFB), ChosenRimColor = Color::FromHex(0xF9B700);

struct Look
{
	float rise, shade, domeHeight;
	const char* dome;
};

const Look Looks[] = {
	{0, 0, 0, "vote-dome"}, {12, 0, -12, "thumb-mint"}, {0, 0.9f, 0, "vote-dome"}, // the vote is open
	{20, 0, -12, "thumb-mint"}, {-24, 1, 0, "thumb-violet"},                          // it is given
	{0, 0, 0, "thumb-mint"}, {-35, 0, 0, "thumb-coral"}};                             // it is over

}

void VoteSlot::Initialize(const eGames& game)
{
	GameScrollItem::ShowDrawing(*m_GameTileSprite, game, "GamePlace_{0}", m_PictureMaterial);
	GameScrollItem::ShowDrawing(*m_HeroSprite, game, "GameHero_{0}", m_PictureMaterial);
	GameScrollItem::ShowDrawing(*m_TitleSprite, game, GameScrollItem::TitleFormat());
	const Bounds hero = m_HeroSprite->SpriteMesh()->GetBounds(), title = m_TitleSprite->SpriteMesh()->GetBounds();
	const float size = std::min(HeroWidth / std::max(hero.Size().x, 1.f), HeroMostSize);
	m_HeroSprite->Owner().SetLocalScale(size);
	const float middle = -std::max(hero.HalfSize().y * size - HeroLooksOut, HeroMiddle); // tall ones look out above the card
	m_HeroSprite->Owner().SetLocalPosition({-hero.Centre().x * size, middle - hero.Centre().y * size, 0});
	m_TitleSprite->Owner().SetLocalScale(TitleWidth / std::max(title.Size().x, 1.f));
}

void VoteSlot::SetPlace(glm::vec2 top, float height, float thumbHeight)
{
	m_Top = top;
	m_Height = height;
	Owner().SetLocalPosition({top, 0});
	m_Thumb->SetLocalPosition({0, thumbHeight - top.y, -5});
	for (Radaz::Sprites::Plate* plate : {m_Frame.Get(), m_Rim.Get(), m_Overlay.Get()})
	{
		plate->SetSize({0, height});
		plate->Owner().SetLocalPosition({0, (UsualHeight - height) / 2, 0}); // pulled from their middle
	}
	m_TitleSprite->Owner().SetLocalPosition({0, TitleAboveFoot - height, 0});
	m_LastChance->SetLocalScale({1, height / UsualHeight, 1});
	ClipPicture(*m_GameTileSprite, -EdgeOfPicture);
	ClipPicture(*m_HeroSprite, 200);
}

// The picture is larger than the card.
void VoteSlot::ClipPicture(RadazSprite& sprite, float top) const
{
	Material& material = *sprite.MeshRenderer()->SharedMaterial();
	material.SetFloat("_ClipLeft", m_Top.x - HalfWidth);
	material.SetFloat("_ClipRight", m_Top.x + HalfWidth);
	material.SetFloat("_ClipTop", m_Top.y + top);
	material.SetFloat("_ClipBottom", m_Top.y - m_Height);
}

void VoteSlot::Show(eLook look)
{
	const Look& shown = Looks[size_t(look)];
	const bool isChosen = look == eLook::CHOSEN || look == eLook::VOTED, leaves = look == eLook::LEAVES;
	m_Rim->SetColor(isChosen ? ChosenRimColor : RimColor);
	m_Overlay->SetAlpha(shown.shade);
	m_LastChance->SetActive(leaves);
	ClipPicture(*m_GameTileSprite, shown.rise - EdgeOfPicture);
	m_DomeSprite->SetCurrentSprite(shown.dome);
	m_ThumbIcon->SetLocalAngles({0, 0, leaves ? 180.f : 0});
	m_VoteButton->SetEnabled(look <= eLook::NOT_CHOSEN);
	Tweens::Kill(m_Card);
	Tweens::Kill(m_Dome);
	Tween::MoveLocal(m_Card, Axis::Y, shown.rise, 0.2f).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Dome, Axis::Y, shown.domeHeight, 0.12f);
	if (isChosen) Tween::PunchScale(m_Card, {0.04f, -0.04f, 0}, 0.3f, 2);
}

}

#include "VoteSlot.h"
#include "GameScrollItem.h"
#include "WindowHeight.h"
#include <Radaz.Colors/Palette.h>
#include <engine/animation/Tween.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/effects/Glitches.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(VoteSlot)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr glm::vec2 DrawnSize{236, 470};           // of a card
constexpr float RimWidth = 14;
constexpr float HeroMostSize = 1.3f, HeroLooksOut = 30, HeroShare = 0.56f; // of the card's height
constexpr float HeroWidth = 1.3f;                  // of the card's: what stands round him is cut off
constexpr float TitleMargin = 20, TitleHeight = 0.37f;                     // of the card, from its foot, before which the thumb stands
constexpr float EdgeOfPicture = 6;                 // below that of the card, whose rim is round
constexpr float HighBadge = -4, LowBadge = -40;     // below the card's edge; in a low window there are words right above it
constexpr int BulbCount = 32;
constexpr float BulbsInside = 6, BulbsCorner = 48, DullBulb = 0.77f;
const Color RimColor = Color::FromHex(0x83ECFB), ChosenRimColor = Radaz::Colors::Palette::Amber, DullBulbColor = Color::FromHex(0xFFE08A);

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
	m_Game = &game;
	for (int i = 1; i < BulbCount; ++i) Copy(*m_Bulb, m_Bulbs);
	for (size_t i = 1; i < BulbCount; i += 2)
	{
		m_Bulbs->Children()[i]->SetLocalScale(DullBulb);
		m_Bulbs->Children()[i]->Need<RadazSprite>().SetColor(DullBulbColor);
	}
}

void VoteSlot::SetPlace(glm::vec2 top, glm::vec2 size, float thumbHeight)
{
	m_Size = size;
	Owner().SetLocalPosition({top, 0});
	m_Thumb->SetLocalPosition({0, thumbHeight - top.y, -5});
	auto& touched = m_VoteButton->Need<BoxCollider3D>();
	touched.SetSize({size.x, touched.Size().y, touched.Size().z});
	for (Radaz::Sprites::Plate* plate : {m_Frame.Get(), m_Rim.Get(), m_Overlay.Get()})
	{
		plate->SetSize({0, 0});
		plate->SetSize(glm::vec2(plate->SpriteMesh()->GetBounds().Size()) + size - DrawnSize);
		plate->Owner().SetLocalPosition({0, (DrawnSize.y - size.y) / 2, 0}); // pulled from their middle
	}
	m_Badge->SetLocalPosition({m_Badge->LocalPosition().x, glm::mix(LowBadge, HighBadge, WindowHeight::Ratio()), 0});
	m_LastChance->SetSize({size.x - 2 * RimWidth + 4, 0});
	m_LastChance->Owner().SetLocalScale({1, size.y / DrawnSize.y, 1});
	ShowTitle();
	PlaceHero();
	PlaceBulbs();
}

void VoteSlot::ShowTitle()
{
	GameScrollItem::ShowDrawing(*m_TitleSprite, *m_Game, GameScrollItem::TITLE_FORMAT);
	const Bounds title = m_TitleSprite->SpriteMesh()->GetBounds();
	m_TitleSprite->Owner().SetLocalScale(std::min((m_Size.x - 2 * TitleMargin) / std::max(title.Size().x, 1.f), m_Size.y * 0.28f / std::max(title.Size().y, 1.f)));
	const float sunk = std::min(m_Rise, 0.f) * (1 - WindowHeight::Ratio()); // in a low card the thumb would hide it
	m_TitleSprite->Owner().SetLocalPosition({0, m_Size.y * (TitleHeight - 1) - sunk, 0});
}

// Above the title; tall ones look out above the edge.
void VoteSlot::PlaceHero()
{
	const Bounds hero = m_HeroSprite->SpriteMesh()->GetBounds();
	const float room = m_Size.y * HeroShare;
	const float width = glm::mix(m_Size.x - 2 * RimWidth, m_Size.x * HeroWidth, WindowHeight::Ratio()); // in a low card he stands beside the round corners
	const float size = std::min({width / std::max(hero.Size().x, 1.f), (room + HeroLooksOut) / std::max(hero.Size().y, 1.f), HeroMostSize});
	const float middle = std::min(HeroLooksOut - hero.HalfSize().y * size, -room / 2);
	m_HeroSprite->Owner().SetLocalScale(size);
	m_HeroSprite->Owner().SetLocalPosition({-hero.Centre().x * size, middle - hero.Centre().y * size, 0});
}

// At equal distances on the frame: up on its left, over the two round corners, and down again.
void VoteSlot::PlaceBulbs()
{
	const float side = m_Size.x / 2 - BulbsInside, arc = BulbsCorner * glm::half_pi<float>();
	const float upright = m_Size.y - BulbsCorner, across = 2 * (side - BulbsCorner), whole = 2 * (upright + arc) + across;
	for (int i = 0; i < BulbCount; ++i)
	{
		const float way = whole * (float(i) + 0.5f) / float(BulbCount), half = std::min(way, whole - way); // both sides are the same
		const float angle = std::clamp((half - upright) / BulbsCorner, 0.f, glm::half_pi<float>());
		const float x = side - BulbsCorner + BulbsCorner * std::cos(angle) - std::max(half - upright - arc, 0.f);
		const float y = -BulbsCorner + BulbsCorner * std::sin(angle) - std::max(upright - half, 0.f);
		m_Bulbs->Children()[size_t(i)]->SetLocalPosition({way < whole / 2 ? -x : x, y + BulbsInside, 0});
	}
}

// The pictures are larger than the card, which cuts them off wherever it is.
void VoteSlot::OnLateFrame()
{
	if (m_Size.x == 0) return; // it has no game yet
	const float side = m_Size.x / 2 - RimWidth;
	const glm::vec3 from = Owner().ToWorld({-side, -m_Size.y, 0}), to = Owner().ToWorld({side, m_Rise - EdgeOfPicture, 0});
	if (std::exchange(m_IsCut, true) && from == m_ClipFrom && to == m_ClipTo) return;
	m_ClipFrom = from;
	m_ClipTo = to;
	for (RadazSprite* sprite : {m_GameTileSprite.Get(), m_HeroSprite.Get()})
	{
		Material& material = *sprite->MeshRenderer()->SharedMaterial();
		material.SetFloat("_ClipLeft", from.x);
		material.SetFloat("_ClipRight", to.x);
		material.SetFloat("_ClipBottom", from.y);
		material.SetFloat("_ClipTop", sprite == m_HeroSprite.Get() && !m_IsHeroLow ? to.y + 200 : to.y);
	}
}

void VoteSlot::Show(eLook look)
{
	const Look& shown = Looks[size_t(look)];
	const bool isChosen = look == eLook::CHOSEN || look == eLook::VOTED, leaves = look == eLook::LEAVES;
	m_Rise = shown.rise * m_Size.y / DrawnSize.y;
	m_IsHeroLow = shown.shade > 0;
	m_IsCut = false;
	ShowTitle();
	m_Rim->SetColor(isChosen ? ChosenRimColor : RimColor);
	m_Bulbs->SetActive(isChosen);
	m_Badge->SetActive(look == eLook::VOTED);
	m_Overlay->SetAlpha(shown.shade);
	m_LastChance->Owner().SetActive(leaves);
	m_DomeSprite->SetCurrentSprite(shown.dome);
	m_ThumbIcon->SetLocalPosition({0, look == eLook::OPEN || look == eLook::NOT_CHOSEN ? 20.f : 3.f, 0}); // the other domes are pressed down
	m_ThumbIcon->SetLocalAngles({0, 0, leaves ? 180.f : 0});
	m_VoteButton->SetEnabled(look <= eLook::NOT_CHOSEN);
	m_Thumb->Need<Flicker>().SetEnabled(look == eLook::OPEN); // those that wait to be pressed
	Tweens::Kill(m_Card);
	Tweens::Kill(m_Dome);
	Tween::MoveLocal(m_Card, Axis::Y, m_Rise, 0.2f).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Dome, Axis::Y, shown.domeHeight, 0.12f);
	if (isChosen) Tween::PunchScale(m_Card, {0.04f, -0.04f, 0}, 0.3f, 2);
}

}

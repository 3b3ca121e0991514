/*
 * Draws one closed tile of the wheel and keeps its look in step with its game's status and the
 * wheel's movement. Initialize has to come first, because status, colours and drawings all depend
 * on the id and game it stores. Place and openness arrive separately, and both are remembered, so
 * that either can change without overriding the other. The status also sets the picture's basic
 * alpha, which the blur in flight multiplies instead of replacing.
 */
#include "GameScrollItem.h"
#include "WheelShape.h"
#include <Radaz.Extensions/StringExtensions.h>
#include <engine/animation/Tween.h>
#include <engine/files/NumberText.h>
#include <game/frame/effects/Glitches.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameScrollItem)

namespace
{

constexpr float VisibleFrom = 0.2f, VisibleTo = 0.8f; // of the wheel
const Color ClosedTileColors[] = {Color::FromHex(0x83ECFB), Color::FromHex(0x49C2CF)}; // neighbours differ
constexpr float EdgeShade = 0.74f;
constexpr float LongestStretch = 0.42f, LongestTrail = 0.72f, HalfHeight = 100;
constexpr float ComingSoonAlpha = 0.3f; // of its picture, which shines dimly through the blue
const Color COMING_SOON_TILE_COLOR = Color::FromHex(0x000BD6), LeavingTint = Color::FromHex(0xFF9A9A);
constexpr float ReddensIn = 0.5f;

}

namespace
{

std::string KeyOf(const eGames& game) { return Radaz::Extensions::StringExtensions::ToPascalCaseInvariant(game.Value()); } // "ZadoZuz"

Radaz::Sprites::RadazSpriteAtlasData& DrawingsOf(const eGames& game)
{
	// The key goes into both gaps of the path: ZadoZuz gives
	// "SpriteAtlases/GameTiles/ZadoZuz/ZadoZuzData".
	return Resources::Need<Radaz::Sprites::RadazSpriteAtlasData>(FormatText(GameScrollItem::SPRITE_COLLECTION_PATH, KeyOf(game)));
}

}

void GameScrollItem::LoadDrawings(const eGames& game, std::initializer_list<std::string> formats)
{
	std::vector<std::string> sprites;
	for (const std::string& format : formats) sprites.push_back(FormatText(format, KeyOf(game)));
	DrawingsOf(game).LoadLater(sprites);
}

void GameScrollItem::ShowDrawing(Radaz::Sprites::RadazSprite& sprite, const eGames& game, const std::string& format, const Material* look)
{
	sprite.SwitchCollectionAndSprite(&DrawingsOf(game), FormatText(format, KeyOf(game)));
	if (!look) return;
	// A copy, because the texture set next belongs to this sprite alone and must not end up in the
	// look that was passed in. The sprite is switched before this, as the texture is read from the
	// material it has afterwards.
	Material* own = Material::New(*look);
	own->SetMainTexture(sprite.MeshRenderer()->SharedMaterial()->GetTexture());
	sprite.MeshRenderer()->SetSharedMaterial(own);
}

void GameScrollItem::Initialize(int id, const eGames& game)
{
	m_ItemID = id;
	m_Game = &game;
	Owner().SetName(game.Value());
	ShowDrawing(*m_Card, game, GAME_TILE_FORMAT, m_CardMaterial);
	m_Trail->SetColor(eGames::GetStageColor(game));
	ShowStatus();
}

void GameScrollItem::ShowStatus(std::optional<GameSchedule::GameScheduleService::eGameStatus> status)
{
	using enum GameSchedule::GameScheduleService::eGameStatus;
	m_Status = status ? *status : GameSchedule::GameScheduleService::GetGameStatus(*m_Game);
	const bool isSoon = m_Status == COMING_SOON, leaves = m_Status == LEAVING_SOON;
	m_Badge->Owner().SetActive(isSoon || leaves);
	m_Badge->SetCurrentSprite(leaves ? "badge-last-chance" : "badge-soon");
	m_CardAlpha = isSoon ? ComingSoonAlpha : 1;
	// The tween of a leaving game loops without end. Unless it is stopped here, it would go on
	// tinting the picture after the status has changed.
	Tweens::Kill(m_Card.Get());
	m_Card->SetColor(Color::White.WithAlpha(m_CardAlpha));
	// Only the tint comes from the tween; the alpha is read back from the picture each time,
	// because SetFlight may be fading it meanwhile.
	if (leaves) Tween::Run(m_Card.Get(), 0.f, 1.f, ReddensIn, [this](float red) { m_Card->SetColor(Blend(Color::White, LeavingTint, red).WithAlpha(m_Card->Color().a)); })
		.Ease(Ease::InOutSine).Loops(-1, LoopMode::YoYo);
	m_Card->Need<Flicker>().SetEnabled(isSoon || leaves);
	const Color frame = isSoon ? COMING_SOON_TILE_COLOR : ClosedTileColors[m_ItemID % 2];
	m_Frame->SetColor(frame);
	m_Edge->SetColor((frame * EdgeShade).WithAlpha(1));
}

void GameScrollItem::SetPlace(float ratio)
{
	m_CurrentPositionRatio = ratio;
	Show();
	// Show comes first, since it decides whether the tile is active. A hidden tile only remembers
	// its ratio and isn't moved.
	if (Owner().IsActive()) WheelShape::Put(Owner(), 0, WheelShape::AngleAt(ratio));
}

void GameScrollItem::SetOpen(bool isOpen)
{
	m_IsOpen = isOpen;
	Show();
}

void GameScrollItem::Show()
{
	// Both bounds are exclusive: a tile at exactly 0.2 or 0.8 is already off.
	Owner().SetActive(!m_IsOpen && m_CurrentPositionRatio > VisibleFrom && m_CurrentPositionRatio < VisibleTo);
}

// Every other tile fades away, and the rest are drawn long.
void GameScrollItem::SetFlight(float flight, bool isForwards)
{
	const bool fades = m_ItemID % 2 != 0;
	m_Trail->Owner().SetActive(!fades && flight > 0);
	if (flight > 0 && !Owner().IsActive()) return; // afterwards all look as usual, also those that come into sight later
	// At a flight of 0.5 the tile is 1 + 0.42 * 0.5 = 1.21 times as high and a visible trail has a
	// scale of 0.36. Flight 0 gives back the normal size.
	Owner().SetLocalScale({1, 1 + LongestStretch * flight, 1});
	m_Trail->Owner().SetLocalPosition({0, isForwards ? HalfHeight : -HalfHeight, 0});
	m_Trail->Owner().SetLocalScale({1, (isForwards ? 1 : -1) * LongestTrail * flight, 1});
	// The picture of a game that comes soon keeps its own dimness: with an odd id and a flight of
	// 0.5 it gets 0.5 * 0.3 = 0.15, while its frame gets 0.5.
	for (Radaz::Sprites::RadazSprite* sprite : {m_Card.Get(), m_Frame.Get(), m_Edge.Get(), m_Badge.Get()})
		sprite->SetAlpha((fades ? 1 - flight : 1) * (sprite == m_Card.Get() ? m_CardAlpha : 1));
}

}

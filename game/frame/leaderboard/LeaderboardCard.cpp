/*
 * Fits a card's pieces to its width and height, fills in its texts and colours them. Show lays the
 * pieces out on its first call, then gives the name the space that number and score leave free.
 * SetColors keeps the game's colour and whether the card is the player's own. Both end in
 * ColorPlate, because the plate's look depends on the rank as well as on what SetColors was given.
 */
#include "LeaderboardCard.h"
#include <Radaz.Colors/Palette.h>

namespace RadazTrovapark::GameOver
{

REGISTER(LeaderboardCard)

namespace
{

constexpr float PLAYER_CARD_SCALE_MULTI = 1.05f;
constexpr glm::vec3 PLAYER_CARD_OFFSET{18, 0, 0};
constexpr float DrawnHeight = 64, DrawnPlateHeight = 44; // of the pictures; their round ends grow with them
constexpr float DrawnFrameHeight = 76, FrameWidth = 6;
constexpr float Margin = 10;
constexpr float OwnNumberSize = 1.25f, DigitHeight = 0.7f; // of the letters' size
constexpr float Room = 16; // between the texts
constexpr float ScoreMargin = 26;
constexpr float LeastBrightness = 0.45f;
const Color Night = Radaz::Colors::Palette::Night;
const Color Back = Color::FromHex(0x2A3173);
const Color Podium[] = {Radaz::Colors::Palette::Amber, Color::White, Radaz::Colors::Palette::Orange};

void SetPillSize(Radaz::Sprites::Plate& plate, glm::vec2 size, float drawnHeight)
{
	// The scale brings the height to size.y but stretches the width too, so the width is divided
	// by it first: 564 by 84 on a picture 64 high gives a scale of 1.3125 and a set width of about
	// 430.
	const float scale = size.y / drawnHeight;
	plate.Owner().SetLocalScale(scale);
	plate.SetSize({size.x / scale, 0});
}

}

void LeaderboardCard::Arrange()
{
	if (std::exchange(m_IsArranged, true)) return;
	for (const auto& pill : {m_Shadow, m_Background, m_Line}) SetPillSize(*pill, {width, height}, DrawnHeight);
	SetPillSize(m_Frame->Need<Radaz::Sprites::Plate>(), glm::vec2(width, height) + 2 * FrameWidth, DrawnFrameHeight);
	SetPillSize(*m_Plate, {PlateWidth(), height - 2 * Margin}, DrawnPlateHeight);
	const float plate = -width / 2 + Margin + PlateWidth() / 2;
	m_Plate->Owner().SetLocalPosition({plate, 0, 0});
	m_Number->Owner().SetLocalPosition({plate, 0, 0});
	m_Score->Owner().SetLocalPosition({width / 2 - ScoreMargin, 0, 0});
}

void LeaderboardCard::Show(const std::string& number, const std::string& name, const std::string& score)
{
	Arrange(); // it may still be hidden and not have woken
	m_Number->text = number;
	m_Score->text = score;
	m_FullName = name;
	// At the default size the name begins at -256 without a number, and at about -174 beside the
	// plate.
	const float begin = number.empty() ? -width / 2 + ScoreMargin : m_Number->Owner().LocalPosition().x + PlateWidth() / 2 + Room;
	m_Name->Owner().SetLocalPosition({begin, 0, 0});
	// The score's position counts as its right end: with a score 100 wide the name has to end at
	// 256 - 100 - 16 = 140.
	const float end = m_Score->Owner().LocalPosition().x - m_Score->SizeOf(score, m_Score->characterSize).x - Room;
	m_Name->Box = {end - begin, height - Margin};
	m_Name->UpdateText(name);
	ColorPlate();
}

Color LeaderboardCard::OnPanel(const Color& game)
{
	const float brightness = 0.3f * game.r + 0.6f * game.g + 0.1f * game.b;
	// Pure blue has a brightness of 0.1 and goes 0.35 of the way to white; from 0.45 on a colour
	// stays as it is.
	return Blend(game, Color::White, std::max(LeastBrightness - brightness, 0.f));
}

void LeaderboardCard::SetColors(const Color& game, bool isOwn)
{
	m_GameColor = OnPanel(game);
	m_IsOwn = isOwn;
	m_Face->SetLocalScale(isOwn ? PLAYER_CARD_SCALE_MULTI : 1);
	m_Face->SetLocalPosition(isOwn ? PLAYER_CARD_OFFSET : glm::vec3(0));
	m_Shadow->Owner().SetActive(isOwn);
	m_Line->Owner().SetActive(isOwn);
	m_Background->SetColor(isOwn ? game : Blend(Back, m_GameColor, 0.42f));
	const Color text = isOwn ? Color::White : Blend(game, Color::White, 0.72f);
	m_Name->SetTextColor(text);
	m_Score->color = text;
	for (TextMesh* mesh : {m_Score.Get(), &m_Name->Need<TextMesh>()})
	{
		mesh->outlineColor = Blend(game, Night, 0.48f);
		mesh->outlineWidth = isOwn ? 4 : 0;
	}
	ColorPlate();
}

void LeaderboardCard::ColorPlate()
{
	const bool hasRank = !m_Number->text.empty();
	m_Plate->Owner().SetActive(hasRank);
	if (!hasRank) return;
	const glm::vec2 digits{m_Number->SizeOf(m_Number->text, 1).x, DigitHeight * m_Number->fontSize}, plate{PlateWidth(), height - 2 * Margin};
	// A diagonal of 1.5, measured against the plate, shrinks the digits to two thirds; short
	// numbers stop at 1, or at 1.25 on the player's own card.
	m_Number->characterSize = std::min(m_IsOwn ? OwnNumberSize : 1, 1 / glm::length(digits / plate)); // the corners of its first and last digit stay on the round plate
	// Text without a leading number gives 0, which is off the podium.
	const int rank = std::atoi(m_Number->text.c_str());
	const bool isOnPodium = rank >= 1 && rank <= 3;
	m_Plate->SetColor(isOnPodium ? Podium[rank - 1] : m_IsOwn ? Color::White : Blend(Back, m_GameColor, 0.9f));
	m_Number->color = isOnPodium || m_IsOwn ? Night : Color::White;
}

}

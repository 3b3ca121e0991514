/*
 * Draws a wall of hexagons with a hole that opens as m_Opened grows, and moves tokens in a loop
 * behind it. The room at the back is built once on waking; the wall is built anew when the
 * opening, the lamp step or the view's height changes. Each late frame sets the camera first, then
 * the wall, then the tokens, all by a clock that starts at 0 on enabling and ignores time scaling.
 */
#include "HexagonRoom.h"
#include "PhoneFace.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Colors/Palette.h>
#include <engine/animation/Ease.h>
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>
#include <game/meta/transitions/SceneTransitionManager.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark::Launch
{

REGISTER(HexagonRoom)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float Width = 128, RowHeight = Width * 0.8660254f; // as in the curtain between views, so that nothing jumps
constexpr int HoleRings = 3;                                 // with the middle
constexpr float LampTime = 0.2f, LampSize = 0.74f;
constexpr float OverHead = 1.2f, BeforeBelly = 0.6f;         // seconds of a token's two ways
constexpr glm::vec2 Hand{190, -95};
constexpr float Top = 241, Belly = -150;
const Color Wall = Color::FromHex(0x3FA3E3), Back = Radaz::Colors::Palette::Indigo, Light = Color::FromHex(0x422C98), Floor = Color::FromHex(0x281961);

void AddHexagon(FlatShapes& shapes, glm::vec2 middle, float size, Color color, float corner = 0)
{
	std::vector<glm::vec2> outline;
	// 0.57735 is 1/√3, the way from the middle to a corner for a hexagon one Width across its flat
	// sides; the first corner points up.
	for (int i = 0; i < 6; ++i) outline.push_back(middle + size * Width * 0.57735f * Direction(glm::pi<float>() * (float(i) / 3 + 0.5f)));
	shapes.Fill(std::move(outline), color, corner);
}

}

void HexagonRoom::OnWake()
{
	const Ref<Material> material = Material::New(Shader::Sprite(), Texture::White());
	m_Mesh = Mesh::New("HexagonWall");
	m_Wall->SetMesh(m_Mesh);
	m_Wall->Get<MeshRenderer>()->SetSharedMaterial(material);

	FlatShapes room(1);
	room.RoundedRectangle({0, 0}, {1000, 1000}, 0, Back);
	room.Disc({0, 60}, 270, Light);
	std::vector<glm::vec2> floor;
	for (int i = 0; i < 48; ++i) floor.push_back(glm::vec2(0, -270) + glm::vec2(330, 64) * Direction(glm::two_pi<float>() * float(i) / 48));
	room.Fill(floor, Floor);
	Mesh* mesh = Mesh::New("HexagonRoom");
	room.WriteTo(*mesh);
	m_Room->SetMesh(mesh);
	m_Room->Get<MeshRenderer>()->SetSharedMaterial(material);
}

// What lies below, and is seen when this goes, shows the same wall.
void HexagonRoom::OnEnable()
{
	m_Time = 0;
	auto& curtain = Transitions::SceneTransitionManager::Instance();
	if (curtain.IsScreenHidden()) curtain.HideScreenImmediate();
	AudioManager::Instance().PlayUIMusic("tunes/loading");
}

void HexagonRoom::OnDisable()
{
	if (!AudioManager::IsInstanceNull()) AudioManager::Instance().StopUIMusic();
}

void HexagonRoom::OnLateFrame()
{
	m_Time += Time::UnscaledFrame();
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f);
	// Tall screens keep ScreenWidth across and gain height; below 1024 units the height is held,
	// and wide screens show more at the sides.
	const float height = std::max(ScreenWidth * screen.y / screen.x, 1024.f);
	m_Camera->orthographicSize = height / 2;
	const int lamp = int(m_Time / LampTime);
	const glm::vec3 wanted(m_Opened, lamp, height);
	// m_Drawn starts at -1, which no real state equals, so the first frame draws. It is replaced
	// before Draw runs, and Draw takes the height from it.
	if (wanted != std::exchange(m_Drawn, wanted)) Draw(lamp);
	Juggle();
}

void HexagonRoom::Draw(int lamp)
{
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f), half(m_Drawn.z * screen.x / screen.y / 2, m_Drawn.z / 2);
	FlatShapes shapes(m_Drawn.z / screen.y);
	const int rows = int(half.y / RowHeight) + 1;
	for (int row = -rows; row <= rows; ++row)
	{
		// Each row is shifted by half a hexagon against the last, so far rows need up to rows / 2
		// more columns to reach both edges.
		const int columns = int(half.x / Width) + 2 + rows / 2;
		for (int column = -columns; column <= columns; ++column)
		{
			const glm::vec2 middle((float(column) + float(row) / 2) * Width, float(row) * RowHeight);
			if (std::abs(middle.x) > half.x + Width / 2) continue;
			// The ring counts steps from the middle: row 2, column 1 gives (2 + 1 + 3) / 2 = 3.
			// Adding 3 before the second remainder keeps the tone from being negative, and
			// touching hexagons never share one.
			const int ring = (std::abs(row) + std::abs(column) + std::abs(row + column)) / 2, tone = ((column - row) % 3 + 3) % 3;
			const Color color = tone == 0 ? Wall : tone == 1 ? Blend(Wall, Color::White, 0.1f) : Blend(Wall, Night, 0.08f);
			// Rings 0 to 2, 19 hexagons, shrink as the hole opens; the others keep their size.
			const float size = ring < HoleRings ? 1 - m_Opened : 1;
			if (size > 0) AddHexagon(shapes, middle, size * 1.01f, color); // a hair larger, or the room shines through between them
			// Lamps sit on the first ring outside the hole, and not before it is fully open.
			if (ring != HoleRings || m_Opened < 1) continue;
			// The added turn keeps the angle positive. The 18 hexagons of this ring then get
			// places of their own, of which every third is lit, moving on by one with each lamp
			// step.
			const float angle = std::atan2(middle.y, middle.x) / glm::two_pi<float>() + 1;
			const int place = int(std::lround(angle * 18));
			AddHexagon(shapes, middle, LampSize, (place + lamp) % 3 == 0 ? Blend(Wall, Color::White, 0.75f) : Blend(Wall, Night, 0.25f), 8);
		}
	}
	shapes.WriteTo(*m_Mesh);
}

// From hand to hand over his head, and back before his belly.
void HexagonRoom::Juggle()
{
	for (size_t i = 0; i < m_Tokens.size(); ++i)
	{
		// The tokens share one loop of 1.8 seconds at equal distances; three of them follow each
		// other by 0.6.
		const float period = OverHead + BeforeBelly, time = std::fmod(m_Time + period * float(i) / float(m_Tokens.size()), period);
		const bool isOver = time < OverHead;
		// The arc is 0 at both hands and 1 halfway, so a token over his head passes x = 0 at the
		// height of Top.
		const float t = isOver ? time / OverHead : (time - OverHead) / BeforeBelly, arc = 1 - (2 * t - 1) * (2 * t - 1);
		const float x = Hand.x * (isOver ? 1 - 2 * t : 2 * t - 1), y = glm::mix(Hand.y, isOver ? Top : Belly, arc);
		m_Tokens[i]->SetLocalPosition({x, y, 0});
		m_Tokens[i]->SetLocalScale(Eased(Ease::OutQuad, std::clamp(m_Opened, 0.001f, 1.f)));
	}
}

}

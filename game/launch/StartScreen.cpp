#include "StartScreen.h"
#include <cmath>
#include <engine/animation/Ease.h>
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/FlatShapes.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark::Launch
{

REGISTER(StartScreen)

namespace
{

constexpr float ScreenWidth = 768;
constexpr float Shown = 683;          // where the design's middle lies, counted from its upper edge
constexpr float RollSpeed = 1.9f;     // smiles a second
constexpr float EyeSpeed = 5;         // a fifth of a second to open
constexpr float OffSpeed = 6;         // a sixth of a second to switch off
constexpr float SinkSpeed = 2;        // half a second until the smile has gone
constexpr float HalfShut = 0.12f;     // on the way to open, which begins fast

// When a module takes its time: the ball rocks where it stands, and later he dozes off again.
constexpr float RocksAfter = 3, DozesAfter = 8; // seconds
constexpr float Rocking = 0.025f;               // of the smile
constexpr float Breathing = 0.12f;

const Color Magenta = Color::FromHex(0xEF20B7), Shell = Color::FromHex(0xE9F6FF), ShellShade = Color::FromHex(0xAFB5C8),
	Night = Color::FromHex(0x1A0F3C), Cyan = Color::FromHex(0x00DFFC), Dark = Color::FromHex(0x462E9F), Amber = Color::FromHex(0xF9B700),
	AmberShade = Color::FromHex(0xBB8811), AmberLight = Color::FromHex(0xFCD773), Glint = Color::FromHex(0x8D879D);

glm::vec2 Place(float x, float y) { return {x - ScreenWidth / 2, Shown - y}; } // of the design

// From one end to the other, bent towards a third point.
struct Arc
{
	glm::vec2 from, towards, to;

	glm::vec2 At(float t) const { return glm::mix(glm::mix(from, towards, t), glm::mix(towards, to, t), t); }

	std::vector<glm::vec2> Until(float end) const
	{
		std::vector<glm::vec2> way;
		for (int i = 0; i <= 40; ++i) way.push_back(At(end * float(i) / 40));
		return way;
	}
};

// Its depth is 1 when he smiles, and 0 when he doesn't.
Arc Smile(float depth) { return {Place(178, 792), Place(384, 792 + 150 * depth), Place(590, 792)}; }

void DrawEye(FlatShapes& shapes, float x, float open)
{
	const float height = glm::mix(28.f, 158.f, open), width = 116;
	const glm::vec2 middle = Place(x, glm::mix(632.f, 601.f, open));
	shapes.RoundedRectangle(middle, {width, height}, std::min(width, height) / 2, Cyan);
	if (open > 0.4f) shapes.Disc(middle + glm::vec2(-20, 35) * open, 17 * std::min(open, 1.f), Color::White);
}

void DrawBall(FlatShapes& shapes, glm::vec2 at, float turned)
{
	constexpr float radius = 38, fifth = glm::two_pi<float>() / 5;
	shapes.Disc(at, radius, AmberShade);
	std::vector<glm::vec2> lit; // all but the lower edge
	for (int i = 0; i < 32; ++i)
	{
		const glm::vec2 way = Direction(glm::two_pi<float>() * float(i) / 32);
		lit.push_back(at + radius * glm::vec2(way.x, way.y < 0 ? 0.75f * way.y : way.y));
	}
	shapes.Fill(lit, Amber);
	for (int ray = 0; ray < 5; ++ray)
	{
		const float angle = turned + glm::half_pi<float>() + fifth * float(ray);
		shapes.Fill({at + 15.f * Direction(angle), at + 8.f * Direction(angle + fifth / 2), at, at + 8.f * Direction(angle - fifth / 2)}, AmberLight);
	}
}

}

void StartScreen::OnWake()
{
	m_IsAppStart = Scenes::Active()->Name() == Scenes::First;
	Scenes::KeepAcrossLoads(Owner()); // it stays up while the next scene loads below it
	m_StartUp = Scenes::FindOne<Radaz::Initialization::AppInitializer>();
	m_Mesh = Mesh::New("StartScreen");
	m_Picture->SetMesh(m_Mesh);
	m_Picture->Get<MeshRenderer>()->SetSharedMaterial(Material::New(Shader::Sprite(), Texture::White()));
	Draw();
}

float StartScreen::Progress() const
{
	if (m_IsEnding || m_StartUp->ModuleCount() == 0) return 1;
	return float(m_StartUp->FinishedModules()) / float(m_StartUp->ModuleCount());
}

void StartScreen::OnFrame()
{
	m_IsEnding |= !m_StartUp; // its scene has gone, so nobody else will hide this
	const bool hasHalted = !m_IsEnding && m_StartUp->HasHalted();
	const float frame = std::min(Time::UnscaledFrame(), 1 / 30.f); // modules may hold frames up; the ball doesn't jump
	if (const float progress = Progress(); progress != std::exchange(m_Progress, progress)) m_Waited = 0;
	m_Waited += Time::UnscaledFrame();

	const bool isDozing = m_Waited > DozesAfter && !m_IsEnding;
	const auto eye = [&](float opensAt) { return hasHalted ? HalfShut : m_Ball >= opensAt && !isDozing ? 1 : 0; };
	m_Ball = MoveTowards(m_Ball, m_Progress, RollSpeed * frame);
	m_RightEye = MoveTowards(m_RightEye, eye(0.5f), EyeSpeed * frame);
	m_LeftEye = MoveTowards(m_LeftEye, eye(0.95f), EyeSpeed * frame);
	m_Smile = MoveTowards(m_Smile, hasHalted ? 0 : 1, SinkSpeed * frame);
	if (m_IsEnding && m_LeftEye == 1) m_Off = MoveTowards(m_Off, 1, OffSpeed * frame);
	Draw();
	if (m_Off == 1) InitializationScreen::Hide();
}

void StartScreen::Hide()
{
	if (m_IsAppStart) m_IsEnding = true;
	else InitializationScreen::Hide();
}

void StartScreen::Draw()
{
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f);
	const float height = ScreenWidth * screen.y / screen.x;
	m_Camera->orthographicSize = height / 2;
	m_Camera->background = Magenta;

	FlatShapes shapes(ScreenWidth / screen.x);
	shapes.RoundedRectangle({0, 0}, {ScreenWidth, height}, 184, ShellShade);
	shapes.RoundedRectangle({0, 10}, {ScreenWidth, height - 20}, 184, Shell);
	shapes.RoundedRectangle({0, 10}, {716, height - 72}, 158, Night);
	const glm::vec2 glint(-ScreenWidth / 2, height / 2);
	shapes.Stroke(Arc{glint + glm::vec2(96, -236), glint + glm::vec2(104, -118), glint + glm::vec2(222, -98)}.Until(1), 22, Glint);
	DrawEye(shapes, 226, Eased(Ease::OutBack, m_LeftEye));
	DrawEye(shapes, 542, Eased(Ease::OutBack, m_RightEye));
	const bool isWaiting = m_Smile == 1 && !m_IsEnding;
	const float breath = isWaiting && m_Waited > DozesAfter ? Breathing * std::sin((m_Waited - DozesAfter) * 2) : 0;
	const float ball = m_Ball + (isWaiting && m_Waited > RocksAfter ? Rocking * std::sin((m_Waited - RocksAfter) * 4) : 0);
	const Arc smile = Smile(m_Smile + breath);
	shapes.Stroke(smile.Until(1), 38, Dark);
	shapes.Stroke(smile.Until(m_Ball), 38, Cyan);
	const glm::vec2 along = glm::normalize(smile.At(ball + 0.01f) - smile.At(ball - 0.01f));
	DrawBall(shapes, smile.At(ball) + glm::vec2(-along.y, along.x) * 57.f, -ball * 11);
	shapes.WriteTo(*m_Mesh);

	// Switched off like an old television: flat first, then gone.
	m_Picture->Owner().SetLocalScale({1, std::max(1 - m_Off, 0.01f), 1});
}

}

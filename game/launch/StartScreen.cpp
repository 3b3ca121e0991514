#include "StartScreen.h"
#include "PhoneFace.h"
#include <cmath>
#include <engine/animation/Ease.h>
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>

namespace RadazTrovapark::Launch
{

REGISTER(StartScreen)

namespace
{

constexpr float ShortestPhone = 1024, LongestPhone = 1366; // as all screens show it, whatever the window
constexpr float RollSpeed = 1.9f;     // smiles a second
constexpr float EyeSpeed = 5;         // a fifth of a second to open
constexpr float SinkSpeed = 2;        // half a second until the smile has gone
constexpr float HalfShut = 0.12f;     // on the way to open, which begins fast

// When a module takes its time: the ball rocks where it stands, and later he dozes off again.
constexpr float RocksAfter = 3, DozesAfter = 8; // seconds
constexpr float Rocking = 0.025f;               // of the smile
constexpr float Breathing = 0.12f;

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
	Texture::LoadLater("Fonts/Main"); // the next screen has texts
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
	Draw();
	if (m_IsEnding && m_LeftEye == 1) InitializationScreen::Hide();
}

void StartScreen::Hide()
{
	if (m_IsAppStart) m_IsEnding = true;
	else InitializationScreen::Hide();
}

void StartScreen::Draw()
{
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f);
	const float seen = std::max(ScreenWidth * screen.y / screen.x, ShortestPhone), height = std::min(seen, LongestPhone);
	m_Camera->orthographicSize = seen / 2;
	FlatShapes shapes(seen / screen.y);
	DrawShell(shapes, height, Night);
	DrawEye(shapes, 226, Eased(Ease::OutBack, m_LeftEye));
	DrawEye(shapes, 542, Eased(Ease::OutBack, m_RightEye));
	const bool isWaiting = m_Smile == 1 && !m_IsEnding;
	const float breath = isWaiting && m_Waited > DozesAfter ? Breathing * std::sin((m_Waited - DozesAfter) * 2) : 0;
	const float ball = m_Ball + (isWaiting && m_Waited > RocksAfter ? Rocking * std::sin((m_Waited - RocksAfter) * 4) : 0);
	const Arc smile = Smile(m_Smile + breath);
	shapes.Stroke(smile.Until(1), 38, Dark);
	shapes.Stroke(smile.Until(m_Ball), 38, Cyan);
	DrawBall(shapes, OnSmile(smile, ball), BallRadius, -ball * 11);
	shapes.WriteTo(*m_Mesh);
}

}

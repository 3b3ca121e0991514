/*
 * Draws a ring of lamps while the app is busy and keeps new touches and the Escape key from
 * everyone else. Show copies a prefab that outlives scene changes; from OnWake on input is taken,
 * while ring and veil wait for the delay to pass. OnFrame then rebuilds the whole mesh each time
 * from the elapsed unscaled time. The box has no end of its own: whoever shows it destroys its
 * object.
 */
#include "BusyBox.h"
#include <Radaz.Colors/Palette.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/FlatShapes.h>
#include <engine/scripts/Script.h>
#include <glm/gtc/constants.hpp>

namespace Radaz::Platforms::Dialogs
{

REGISTER(BusyBox)

namespace
{

constexpr float Delay = 0.3f, LampTime = 0.12f, BusyVeilAlpha = 0.72f;
constexpr int LampCount = 12;
const Color Night = Colors::Palette::Night, Ring = Colors::Palette::Indigo, Shade = Color::FromHex(0x2B1B69), Amber = Colors::Palette::Amber,
	Off = Color::FromHex(0x503768);

void TakeAll()
{
	Keys::Take(Key::Escape);
	// Walks over a copy, so that taking a touch can't disturb the loop.
	for (const Touch& touch : std::vector(Touches::All())) if (touch.phase == TouchPhase::Began) Touches::Take(touch.id);
}

Routine ShowFor(Script&, ScriptLine& line)
{
	// The destruction is set for later and the routine ends at once, so it doesn't itself wait for
	// the box to go.
	Destroy(&BusyBox::Show(true)->Owner(), float(line.Number()));
	co_return;
}
const ScriptCommand s_Busy("busy", "busy 2: shows for so many seconds that the player has to wait", &ShowFor);

}

BusyBox* BusyBox::Show(bool darkens)
{
	BusyBox* box = Copy(Resources::Need<SceneObject>("Prefabs/UI/Busy"))->Get<BusyBox>();
	Scenes::KeepAcrossLoads(box->Owner());
	box->m_Darkens = darkens;
	return box;
}

void BusyBox::OnWake()
{
	Touches::LetRest();
	// Entered under the type BusyBox, by which OnDestroy removes it again.
	FrameLoop::AddAfter(FramePhase::Input, typeid(Touches), typeid(BusyBox), &TakeAll);
	m_Mesh = Mesh::New("BusyBox");
	m_Lamps->SetMesh(m_Mesh);
	m_Lamps->Get<MeshRenderer>()->SetSharedMaterial(Material::New(Shader::Sprite(), Texture::White()));
	m_Ring->SetActive(false);
	m_Veil->OwnMaterial()->SetColor(m_Veil->OwnMaterial()->Color().WithAlpha(0));
}

void BusyBox::OnDestroy() { FrameLoop::Remove<BusyBox>(FramePhase::Input); }

void BusyBox::OnFrame()
{
	m_Time += Time::UnscaledFrame();
	if (m_Time < Delay) return;
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f);
	// At least 768 units fit across and 1024 upwards. On 1080 by 2400 pixels the height is 768 *
	// 2400 / 1080 = 1707 units, so the size, which is half of it, is 853.
	m_Camera->orthographicSize = std::max(768 * screen.y / screen.x, 1024.f) / 2;
	m_Ring->SetActive(true);
	// Fades in over a fifth of a second, from 0.3 to 0.5 seconds.
	if (m_Darkens) m_Veil->OwnMaterial()->SetColor(m_Veil->OwnMaterial()->Color().WithAlpha(BusyVeilAlpha * std::min((m_Time - Delay) * 5, 1.f)));

	FlatShapes shapes(2 * m_Camera->orthographicSize / screen.y);
	shapes.Disc({0, -12}, 150, Shade);
	shapes.Disc({0, 0}, 150, Ring);
	shapes.Disc({0, 0}, 118, Night);
	const int first = int(m_Time / LampTime);
	for (int lamp = 0; lamp < LampCount; ++lamp)
	{
		// In C++ the rest of a negative number is negative, so LampCount is added before the
		// second %. With first 2 and lamp 5, -3 becomes 9.
		const int behind = ((first - lamp) % LampCount + LampCount) % LampCount; // the white one runs on, the others go out behind it
		const Color color = behind == 0 ? Color::White : Blend(Amber, Off, float(behind - 1) / 6);
		// Starts at the top and runs clockwise, with the lamps midway between the radii 118 and
		// 150.
		shapes.Disc(134.f * Direction(glm::half_pi<float>() - glm::two_pi<float>() * float(lamp) / LampCount), behind == 0 ? 13.f : 10.f, color);
	}
	shapes.WriteTo(*m_Mesh);
}

}

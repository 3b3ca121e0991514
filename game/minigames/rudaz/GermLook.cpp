#include "GermLook.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Numbers.h>
#include <engine/core/PerRun.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>
#include <engine/drawing/Renderer.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(GermLook)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float UprightHeading = 90;
constexpr float RowTime = 1.2f, RowAngle = 12;
constexpr float Breath = 0.025f;    // of its size, up and down
constexpr float GreatestLean = 16;  // a head that turned along would soon stand on itself
constexpr float LeanSpeed = 9;      // part of the way in a second
constexpr float Reach = 4;          // of the pupils
const Color Tints[] = {Color::White, Color::FromHex(0xB8FFF0), Color::FromHex(0xFFFFB4), Color::FromHex(0xC8E2FF), Color::FromHex(0xE8FFD0)}; // no two neighbours are quite alike
constexpr float Sizes[] = {1, 0.92f, 1.06f};

}

GermLook* GermLook::New(eVirus skin, SceneObject* parent)
{
	return Copy(Resources::Need<SceneObject>(std::string("Prefabs/rudaz/") + PictureOf(skin)), parent)->Add<GermLook>();
}

void GermLook::OnWake()
{
	Need<DrawnAsOne>().SetEnabled(false); // nobody's arms lie on a neighbour's face
	m_Arms = Owner().Find("arms");
	m_Arms->SetLocalPosition({0, 0, 0.5f});
	m_Head = Owner().Find("head");
	m_Face = m_Head->Find("face")->Add<Mood>();
	m_Pupils = m_Head->Find("face/calm/pupils");
	if (m_Pupils) m_PupilsAhead = m_Pupils->LocalPosition();
	static PerRun<int> s_count;
	const int number = ++*s_count;
	m_Time = RowTime * float(number * 7 % 10) / 10; // neighbours neither row nor blink together
	Owner().SetLocalScale(Sizes[number % std::size(Sizes)]);
	for (const char* part : {"arms", "head/body"}) Owner().Find(part)->Need<RadazSprite>().SetColor(Tints[number % std::size(Tints)]);
	SceneObject* calm = m_Head->Find("face/calm");
	if (!calm->Find("blink")) return;
	auto* eyes = calm->Add<ClipPlayer>();
	eyes->AddClip(&Resources::Need<AnimationClip>("frame/Blink"));
	eyes->speed = 0.75f + 0.05f * float(number * 3 % 10);
	eyes->Play();
}

void GermLook::OnFrame()
{
	m_Time += Time::Frame();
	const float stroke = std::sin(m_Time / RowTime * 2 * glm::pi<float>());
	m_Arms->SetLocalAngles({0, 0, m_Heading - UprightHeading + stroke * RowAngle});
	m_Lean = Blend(m_Lean, -std::cos(glm::radians(m_Heading)) * GreatestLean, LeanSpeed * Time::Frame());
	m_Head->SetLocalAngles({0, 0, m_Lean});
	m_Head->SetLocalScale(1 + (1 + stroke) * Breath);
	if (m_Pupils) m_Pupils->SetLocalPosition(m_PupilsAhead + glm::vec3(m_Gaze * Reach, 0));
}

}

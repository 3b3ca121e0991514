#include "GermLook.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Numbers.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>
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
const Color Tints[] = {Color::White, Color::FromHex(0xB8FFF0), Color::FromHex(0xFFFFB4), Color::FromHex(0xC8E2FF), Color::FromHex(0xE8FFD0)}; // of the first germ: a beginner has no other
constexpr float Smallest = 0.92f, Largest = 1.06f;

}

GermLook* GermLook::New(eVirus skin, SceneObject* parent)
{
	auto* look = Copy(Resources::Need<SceneObject>(std::string("Prefabs/rudaz/") + PictureOf(skin)), parent)->Add<GermLook>();
	if (skin == eVirus{}) look->Tint(Tints[Whims().Other(-1, std::size(Tints))]);
	return look;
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
	m_Time = Whims().Range(0, RowTime); // neighbours neither row nor blink together
	Owner().SetLocalScale(Whims().Range(Smallest, Largest));
	SceneObject* calm = m_Head->Find("face/calm");
	if (!calm->Find("blink")) return;
	auto* eyes = calm->Add<ClipPlayer>();
	eyes->AddClip(&Resources::Need<AnimationClip>("frame/Blink"));
	eyes->speed = Whims().Range(0.75f, 1.2f);
	eyes->Play();
}

void GermLook::Tint(const Color& color)
{
	for (const char* part : {"arms", "head/body"}) Owner().Find(part)->Need<RadazSprite>().SetColor(color);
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

/*
 * Shows a merge as one drawing laid over the surviving ball. Play tilts, sizes and colours it from
 * the line between the two balls, then OnLateFrame slides it from their midpoint to the survivor
 * and hides it when the clip ends.
 */
#include "Melting.h"
#include "SeenTable.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(Melting)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float MostLean = 40; // degrees: nobody lies on his ear
constexpr float HalfWidth = 104; // of the drawing: one of the two balls
const Color Violet[] = {Color::FromHex(0x6A48D6), Color::FromHex(0x8B70DF)}, Amber[] = {Color::FromHex(0xF9B700), Color::FromHex(0xFBCB4B)};

}

void Melting::Play(const VodevIdavBall& ball, glm::vec3 from)
{
	m_Ball = &ball.Owner();
	const glm::vec3 way = from - ball.Owner().Position();
	m_Apart = way / 2.f;
	m_Time = 0;
	Owner().SetActive(true);
	// The arctangent of the slope stays within 90 degrees either way, so the drawing is never
	// upside down. The lower bound on x avoids a division by zero: a way of (0, 0, 1) gives about
	// 89 degrees, clamped to 40.
	const float lean = glm::degrees(std::atan(way.z / (std::abs(way.x) > 0.01f ? way.x : 0.01f)));
	Owner().SetRotation(FacingCamera() * RotationFromAngles({0, 0, std::clamp(lean, -MostLean, MostLean)}));
	Owner().SetLocalScale(std::max(glm::length(way), 1.f) / HalfWidth);
	Paint(ToneOf(ball.BallColor()), ball.BallColor() == eBallColor::BLUE);
	m_Player->Play();
	// Puts it in place now, not a frame late.
	OnLateFrame();
}

void Melting::Paint(const BallTone& tone, bool isBeforeAmber)
{
	for (const char* form : {"balls/touching", "balls/melting"})
	{
		Owner().Find(form)->Find("main")->Need<RadazSprite>().SetColor(tone.color);
		Owner().Find(form)->Find("shade")->Need<RadazSprite>().SetColor(tone.shade);
	}
	const Color* star = isBeforeAmber ? Amber : Violet;
	Owner().Find("star/rim")->Need<RadazSprite>().SetColor(star[0]);
	Owner().Find("star/heart")->Need<RadazSprite>().SetColor(star[1]);
}

void Melting::OnLateFrame()
{
	m_Time += Time::Frame();
	if (!m_Ball) return;
	PutAt(Owner(), glm::vec3(m_Ball->DrawnMatrix()[3]) + m_Apart * std::max(1 - m_Time / Duration, 0.f));
	if (!m_Player->IsPlaying()) Owner().SetActive(false);
}

}

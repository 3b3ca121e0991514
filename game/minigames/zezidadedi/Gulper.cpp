/*
 * Keeps a figure waiting beside and below the disc, sends it under a marble that has left the
 * edge, and plays how the swallowed one comes out again. For the hero it gives way to a big figure
 * in the picture, whose steps run on delays; Reset brings the first one back.
 */
#include "Gulper.h"
#include "Facing.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(Gulper)

namespace
{

constexpr float DiscRadius = 0.8f;
constexpr float Farthest = 1.8f;                    // from the middle; others are on another disc
constexpr glm::vec3 Waiting{0.85f, -1.15f, -0.35f}; // where it can be seen
constexpr float FullHeight = -460, FullBelow = -1150;   // in the picture, and out of it
constexpr float SuckDelay = 0.4f, HiccupDelay = 0.85f;
constexpr float Hurry = 0.08f, Leisure = 0.35f;     // seconds

}

void Gulper::Swallow(std::string_view who)
{
	Tween::PunchScale(&Owner(), {0.12f, -0.1f, 0}, 0.5f, 3);
	SpitOut(who, "Parachute");
}

void Gulper::SpitOut(std::string_view who, std::string_view way)
{
	m_Flier->Show(who);
	m_Flight->Play(way);
}

void Gulper::SwallowHero()
{
	Owner().SetActive(false);
	m_Full->SetActive(true);
	m_Full->SetLocalPosition({m_Full->LocalPosition().x, FullBelow, 0});
	Tween::MoveLocal(m_Full, Axis::Y, FullHeight, 0.4f).Ease(Ease::OutBack);
	// The delays hang on m_Full, since Owner is inactive by now, and Reset kills them there.
	Tween::Delay(m_Full, SuckDelay, {this, [this] { ShowSucking(true); }});
	Tween::Delay(m_Full, HiccupDelay, {this, [this]
	{
		Tween::PunchScale(m_Full, {0.1f, 0.12f, 0}, 0.4f, 3);
		SpitOut("Hero", "SpatOut");
	}});
}

void Gulper::Reset()
{
	// Without this a hiccup still due would spit the hero out after the reset.
	Tweens::Kill(m_Full);
	m_Full->SetActive(false);
	m_Flight->Sample("Parachute", 1); // its end: he has gone
	Owner().SetActive(true);
	ShowSucking(false);
}

void Gulper::ShowSucking(bool isSucking)
{
	m_Gulps->SetActive(!isSucking);
	m_Sucks->SetActive(isSucking);
}

void Gulper::OnLateFrame()
{
	if (!m_Center) return;
	glm::vec3 outermost{0};
	for (const auto& marble : m_Marbles)
	{
		if (!marble->IsActive()) continue;
		glm::vec3 way = marble->Position() - m_Center->Position();
		way.y = 0;
		if (glm::length(way) < Farthest && glm::length(way) > glm::length(outermost)) outermost = way;
	}
	const bool isFalling = glm::length(outermost) > DiscRadius;
	// Between -0.2 and 0.2 the side stays, so that a marble near the middle does not send the
	// figure to and fro.
	if (std::abs(outermost.x) > DiscRadius / 4) m_Side = outermost.x < 0 ? -1.f : 1.f;
	const glm::vec3 wanted = isFalling ? glm::vec3(outermost.x, Waiting.y, outermost.z) : Waiting * glm::vec3(m_Side, 1, 1);
	Owner().SetPosition(SmoothDamp(Owner().Position(), m_Center->Position() + wanted, m_Velocity, isFalling ? Hurry : Leisure, Time::Frame()));
	// After the move, as the turn depends on the new place.
	Owner().SetRotation(FacingCamera(*m_Camera, Owner().Position()));
}

}

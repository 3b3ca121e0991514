/*
 * Turns what happens in the game into animation triggers for the boss, the guests and the host.
 * Lamps work differently: LightUp merely stores a number, and each frame fades them towards it.
 */
#include "GroundCrew.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(GroundCrew)

namespace { constexpr float LampOff = 0.35f, LampOn = 1; }

void GroundCrew::Press()
{
	m_Boss->SetTrigger("Press");
	Tween::PunchMove(m_Pad, {0, -10, 0}, 0.25f, 1, 0);
	m_Smoke->At(m_Smoke->Owner().Position());
}

void GroundCrew::Play(std::string_view clip, std::string_view hostClip)
{
	for (const auto& guest : m_Guests) guest->SetTrigger(clip);
	m_Host->SetTrigger(hostClip);
}

void GroundCrew::Cheer() { Play("Cheer", "Excited"); }

void GroundCrew::Hide()
{
	Play("Hide", "Surprised");
	m_Boss->SetTrigger("Hide");
}

void GroundCrew::Rest()
{
	Play("Idle", "Neutral");
	m_Boss->SetTrigger("Idle");
	LightUp(0);
}

void GroundCrew::LightUp(int quickHits) { m_LitLamps = quickHits; }

void GroundCrew::OnFrame()
{
	for (size_t i = 0; i < m_Lamps.size(); ++i)
	{
		const float wanted = int(i) < m_LitLamps ? LampOn : LampOff, way = wanted - m_Lamps[i]->Alpha();
		// The share of the way is capped at 1, or a long frame would overshoot. Close to the goal
		// it jumps there, so that the difference becomes zero and the lamp is left alone.
		if (way != 0) m_Lamps[i]->SetAlpha(std::abs(way) < 0.02f ? wanted : m_Lamps[i]->Alpha() + way * std::min(10 * Time::Frame(), 1.f));
	}
}

}

/*
 * Lights its owner's children as lamps on a ring round a disc, for as long as RunRound's countdown
 * lasts or while a marble given to Warn has them blinking. A lit blink takes precedence over the
 * run. The place beside a marble is worked out from the disc that RunRound keeps, so RunRound must
 * come before Warn.
 */
#include "RimLights.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(RimLights)

namespace
{

constexpr float RimRadius = 0.81f, Height = -0.065f; // of the ring of lamps
constexpr float Apart = 360 / 28.f;                  // degrees
// 1.2 seconds at 600 degrees a second are 720 degrees: two rounds.
constexpr float RunTime = 1.2f, RunSpeed = 600;
constexpr double Blink = 0.25;

}

void RimLights::RunRound(const SceneObject& disc)
{
	m_Disc = &disc;
	m_Marble = nullptr;
	m_Running = RunTime;
}

void RimLights::OnLateFrame()
{
	m_Running -= Time::Frame();
	const bool isWarning = m_Marble && int(Time::SinceStart() / Blink) % 2 == 0;
	const auto& lamps = Owner().Children();
	for (SceneObject* lamp : lamps) lamp->SetActive(m_Running > 0 || isWarning);
	if (m_Running <= 0 && !isWarning) return;
	float middle = m_Running * RunSpeed;
	if (isWarning)
	{
		const glm::vec3 way = m_Marble->Position() - m_Disc->Position();
		middle = glm::degrees(std::atan2(way.x, way.z));
	}
	for (size_t i = 0; i < lamps.size(); ++i)
	{
		// Rounding keeps the lamps on fixed places, 28 to the ring. With three lamps and a middle
		// of 30 degrees, 30 / 12.86 is 2.33, so they take places 1, 2 and 3.
		const float angle = glm::radians(std::round(middle / Apart + float(i) - float(lamps.size() - 1) / 2) * Apart);
		lamps[i]->SetPosition(m_Disc->Position() + glm::vec3(std::sin(angle) * RimRadius, Height, std::cos(angle) * RimRadius));
	}
}

}

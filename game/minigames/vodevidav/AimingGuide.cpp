/*
 * Spreads its dots evenly along the line of a shot and lets them run towards its end for as long
 * as it is shown.
 */
#include "AimingGuide.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(AimingGuide)

namespace
{

constexpr float StepTime = 0.4f; // from dot to dot
constexpr float FirstDot = 0.9f; // units from the middle of the ball

}

void AimingGuide::OnWake() { for (auto* dot : Owner().GetAllBelow<Radaz::Sprites::RadazSprite>()) m_Dots.push_back(dot); }

void AimingGuide::Show(glm::vec3 from, glm::vec3 to)
{
	Owner().SetActive(true);
	// Both points must differ, as a way of length zero can't be normalized.
	m_From = from + glm::normalize(to - from) * FirstDot;
	m_To = to;
	OnFrame();
}

void AimingGuide::OnFrame()
{
	m_Run = std::fmod(m_Run + Time::Frame() / StepTime, 1.f);
	for (size_t i = 0; i < m_Dots.size(); ++i)
	{
		// With four dots and m_Run at 0.5, dot 1 is at 1.5 / 4 = 0.375. When m_Run wraps, each dot
		// takes over the place of the next, so no jump is seen.
		const float part = (float(i) + m_Run) / float(m_Dots.size());
		m_Dots[i]->Owner().SetPosition(glm::mix(m_From, m_To, part));
		m_Dots[i]->SetAlpha(std::min({1.f, part * 6, (1 - part) * 2.5f}));
	}
}

}

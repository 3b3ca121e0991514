/*
 * Stands between two points, lets dots run up the line and reports once that the ball is past. One
 * gate is used again and again: Place arms it, while Test and Hide disarm it through m_IsPassed.
 * The dots are made once, and later just moved or made invisible.
 */
#include "Gate.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(Gate)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float FADE_ANIMATION_DURATION = 0.3f;
constexpr float Gap = 0.3f;  // between two dots
constexpr float LightSpeed = 2.5f;
constexpr int MostDots = 36;

}

void Gate::OnWake()
{
	m_Line.push_back(&m_Dots->Need<RadazSprite>());
	while (m_Line.size() < MostDots) m_Line.push_back(&Copy(*m_Dots, &Owner())->Need<RadazSprite>());
}

void Gate::Place(glm::vec3 top, glm::vec3 bottom)
{
	// The fade of the last passing would otherwise go on dimming the new line.
	Tweens::Kill(this);
	m_IsPassed = false;
	m_Light = 1;
	m_Length = top.y - bottom.y;
	Owner().SetActive(true);
	Owner().SetPosition(bottom);
	Owner().ShowHereAtOnce();
	m_Top->Owner().SetLocalPosition({0, m_Length, 0});
	m_Top->Rest();
	m_Bottom->Rest();
}

void Gate::Hide()
{
	m_IsPassed = true; // what isn't there can't be passed
	Owner().SetActive(false);
}

void Gate::OnLateFrame()
{
	// After one gap each dot is where the one above it began, so the jump back to 0 isn't seen and
	// the line seems endless.
	const float run = float(std::fmod(Time::SinceStart() * LightSpeed, Gap));
	for (size_t i = 0; i < m_Line.size(); ++i)
	{
		const float height = float(i) * Gap + run;
		m_Line[i]->Owner().SetLocalPosition({0, height, 0});
		m_Line[i]->SetAlpha(height < m_Length ? m_Light : 0);
	}
}

bool Gate::Test(glm::vec2 ball)
{
	// Only x counts, so he passes at whatever height he flies.
	if (m_IsPassed || ball.x < Owner().Position().x) return false;
	m_IsPassed = true;
	m_Top->Show("open");
	m_Bottom->Show("open");
	m_Sparks->At(Owner().Position() + glm::vec3(0, m_Length / 2, 0));
	Tween::Run(this, 1.f, 0.f, FADE_ANIMATION_DURATION, [this](float light) { m_Light = light; });
	Telemetry::IncreaseExtraGameProperty(Telemetry::GATE_CLEARED_TELEMETRY_PROPERTY, 1);
	return true;
}

}

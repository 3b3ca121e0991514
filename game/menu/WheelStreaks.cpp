/*
 * Copies one template sprite 22 times on waking and from then on drives the copies by the wheel's
 * speed alone. Each frame that speed becomes a flight from 0 to 1, which sets how long and how
 * opaque the streaks are, while their angles run against the wheel's motion. Positions go through
 * WheelShape::Put, with a smaller radius inside the rim and a larger one outside.
 */
#include "WheelStreaks.h"
#include "GameScrollController.h"
#include "WheelShape.h"
#include <Radaz.Colors/Palette.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(WheelStreaks)

namespace
{

constexpr int Count = 22;
constexpr float HalfStreaksWidth = 150, StreaksBehind = 78; // units, degrees
constexpr float RadiusInside = 632, RadiusOutside = 648;    // behind the tiles and before them
constexpr float StreaksFrom = 0.3f, StreaksWholeAt = 0.9f;  // parts of the wheel in a second
const Color Colors[] = {Radaz::Colors::Palette::Amber, Radaz::Colors::Palette::Cyan, Radaz::Colors::Palette::Pink, Radaz::Colors::Palette::Mint, Radaz::Colors::Palette::Coral};

}

void WheelStreaks::OnWake()
{
	for (int i = 0; i < Count; ++i)
	{
		const bool isOutside = i % 3 == 0;
		auto* sprite = Copy(*m_Template, &Owner());
		sprite->SetColor(isOutside ? Color::White : Colors[i % std::size(Colors)]);
		const float share = Repeat(float(i) * 0.618f, 1); // spreads them without a pattern
		m_Streaks.push_back({sprite, glm::mix(-HalfStreaksWidth, HalfStreaksWidth, share), float(i) * 47, isOutside ? RadiusOutside : RadiusInside, 0.8f + 0.5f * share});
	}
}

void WheelStreaks::OnFrame()
{
	const float speed = m_Wheel->Speed(), flight = std::clamp((std::abs(speed) - StreaksFrom) / (StreaksWholeAt - StreaksFrom), 0.f, 1.f);
	// One more pass follows the last flight, since m_IsShown is still true, and switches the
	// sprites off; it starts as true, so a resting wheel hides them in its first frame.
	if (flight > 0 || m_IsShown) for (Streak& streak : m_Streaks)
	{
		SceneObject& object = streak.sprite->Owner();
		object.SetActive(flight > 0);
		// Shifted by 78, wrapped at 156 and shifted back, the angle stays between -78 and 78: from
		// -77, a step of 3 leads to 76, at the other end.
		streak.angle = Repeat(streak.angle + StreaksBehind - speed * streak.speed * WheelShape::Arc * Time::Frame(), 2 * StreaksBehind) - StreaksBehind;
		WheelShape::Put(object, streak.x, streak.angle, streak.radius);
		object.SetLocalScale({0.6f, 16 * flight * streak.speed, 1});
		streak.sprite->SetAlpha(flight * 0.85f);
	}
	m_IsShown = flight > 0;
}

}

/*
 * Keeps the host on the top of a ring, or moves him in an arc to another. While m_Ring is set,
 * OnFrame puts him on it anew each frame; FlyTo clears it and places him itself until he lands.
 * Afterwards he stays where he is until StandOn is called. Both ways go through PutAt, which keeps
 * him within the picture.
 */
#include "HoppingHost.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Gallery
{

REGISTER(HoppingHost)

namespace
{

constexpr float HopHeight = 150;
constexpr float Aside = 300;         // he never stands further from the picture's middle
const glm::vec2 Middle(0, 105);      // of him, above his feet
const glm::vec2 TouchMiddle(0, 125); // his head is what one aims at
constexpr float TouchRadius = 85;

glm::vec2 Turned(glm::vec2 way, float degrees)
{
	const float angle = glm::radians(degrees);
	return {way.x * std::cos(angle) - way.y * std::sin(angle), way.x * std::sin(angle) + way.y * std::cos(angle)};
}

}

void HoppingHost::StandOn(MusicalRing& ring, float side)
{
	m_Ring = &ring;
	m_Side = side;
}

void HoppingHost::OnFrame() { if (m_Ring) PutAt(m_Ring->Top(m_Side), 0); }

bool HoppingHost::IsAt(glm::vec2 place) const { return glm::distance(place, glm::vec2(Owner().Position()) + TouchMiddle) < TouchRadius; }

Routine HoppingHost::FlyTo(Ref<MusicalRing> ring, float side, float above, bool turnsOver)
{
	const glm::vec2 aboveTop(0, above);
	// Read from z because the stretching below changes only x and y; a flight that begins while he
	// still springs back finds the right size.
	const float size = Owner().LocalScale().z;
	const glm::vec2 from(Owner().Position()), way = ring->Top(side) + aboveTop - from;
	// A way of 260 takes 0.4 seconds; below 52 the lower limit holds, above 520 the upper one.
	const float seconds = std::clamp(0.3f + glm::length(way) / 2600, 0.32f, 0.5f);
	const float lean = -std::clamp(way.x / 18, -14.f, 14.f), somersault = !turnsOver ? 0.f : way.x < 0 ? 360.f : -360.f;
	// Otherwise OnFrame would put him back on the old ring during the flight.
	m_Ring = nullptr;
	Tween::Scale(&Owner(), {size * 0.86f, size * 1.16f, size}, 0.09f);
	for (float time = 0; time < seconds; time += Time::Frame())
	{
		// The arc is 0 at both ends and 1 half way, so hop and lean vanish at the landing.
		const float part = time / seconds, arc = 4 * part * (1 - part);
		// The ring's top is asked for every frame, so he also meets a ring that moves. The
		// somersault starts and ends gently and comes to one full turn.
		PutAt(glm::mix(from, ring->Top(side) + aboveTop, part) + glm::vec2(0, HopHeight * arc), lean * arc + somersault * part * part * (3 - 2 * part));
		co_await NextFrame();
	}
	// The loop ends before part reaches 1, so the exact place is set here.
	PutAt(ring->Top(side) + aboveTop, 0);
	Owner().SetLocalScale({size * 1.18f, size * 0.82f, size});
	Tween::Scale(&Owner(), glm::vec3(size), 0.35f).Ease(Ease::OutBack);
}

void HoppingHost::PutAt(glm::vec2 feet, float turn)
{
	feet.x = std::clamp(feet.x, -Aside, Aside);
	// Shifts the object so that his middle stays put while he turns: at 180 degrees the object
	// lies 210 above the feet, and his middle still 105 above them.
	Owner().SetPosition({feet + Middle - Turned(Middle, turn), Owner().Position().z});
	if (Owner().LocalAngles().z != turn) Owner().SetLocalAngles({0, 0, turn});
}

}

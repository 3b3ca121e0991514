/*
 * Plays at random with several fingers and the back key, each in an endless routine of its own.
 * All draw from one generator that is seeded at the start, and the first error in the log is kept.
 * A finger either presses a button several times or comes down anywhere allowed, where it may
 * drag.
 */
#include "Monkey.h"
#include "Fingers.h"
#include "LogWatch.h"
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>

namespace Engine
{

namespace
{

constexpr int Fingers = 3;
constexpr float AimedPart = 0.6f, DraggedPart = 0.4f; // of the fingers that come down; of those that aim at nothing
constexpr int MostPresses = 4; // of one button, one after the other
constexpr float LongestPause = 0.3f, LongestHold = 0.3f, LongestDrag = 0.5f; // in seconds
constexpr float BetweenBackKeys = 8;

}

Monkey& Monkey::Start(int seed)
{
	SceneObject* object = SceneObject::New("Monkey");
	Scenes::KeepAcrossLoads(*object);
	Monkey& monkey = *object->Add<Monkey>();
	monkey.m_Random = RandomGenerator(uint64_t(seed));
	// The monkey owns the listener, so its reference isn't used after its end.
	WatchLog(monkey, [&monkey](LogType type, std::string_view text) { if (IsError(type) && monkey.m_Error.empty()) monkey.m_Error = text; });
	for (int finger = 0; finger < Fingers; ++finger) monkey.StartRoutine(monkey.PlayWith(finger));
	monkey.StartRoutine(monkey.PressBackKey());
	return monkey;
}

glm::vec2 Monkey::AnyPlace()
{
	const glm::vec2 size(Drawing::ScreenSize());
	// Drawn in a statement of its own, so x surely takes the first number and y the second.
	const float x = m_Random.Value() * size.x;
	return {x, m_Random.Value() * size.y};
}

std::optional<glm::vec2> Monkey::AnyButton()
{
	if (!buttons || m_Random.Value() >= AimedPart) return {};
	std::vector<glm::vec2> places = buttons();
	std::erase_if(places, [this](glm::vec2 place) { return !IsAllowed(place); });
	if (places.empty()) return {};
	// Counts on Value() staying below 1: of 5 places, 0.99 gives index 4.
	return places[size_t(m_Random.Value() * float(places.size()))];
}

Routine Monkey::PlayWith(int finger)
{
	while (true)
	{
		// Each finger comes more rarely than the one before it, as with people.
		co_await RealSeconds(m_Random.Value() * LongestPause * float(1 + finger * finger * 4));
		if (const auto button = AnyButton())
		{
			// One to four presses: 0.99 gives 1 + 3.
			for (int presses = 1 + int(m_Random.Value() * MostPresses); presses > 0; --presses)
			{
				// With 0 the comparison in Press never holds, so a button is pressed without a
				// drag.
				co_await Press(finger, *button, 0);
				co_await RealSeconds(m_Random.Value() * LongestPause);
			}
			continue;
		}
		glm::vec2 place = AnyPlace();
		while (!IsAllowed(place)) place = AnyPlace();
		co_await Press(finger, place, DraggedPart);
	}
}

Routine Monkey::Press(int finger, glm::vec2 place, float partOfDrags)
{
	Touches::Press(finger, place);
	// Only the start of a drag is checked by IsAllowed; it may end anywhere.
	if (m_Random.Value() < partOfDrags) co_await MoveFinger(finger, place, AnyPlace(), m_Random.Value() * LongestDrag);
	co_await RealSeconds(m_Random.Value() * LongestHold);
	Touches::Release(finger);
}

Routine Monkey::PressBackKey()
{
	while (true)
	{
		// Evenly spread from 0 to 16 seconds, so 8 on average.
		co_await RealSeconds(m_Random.Value() * BetweenBackKeys * 2);
		// Asked after each pause, so it can be switched while the monkey plays.
		if (!pressesBackKey) continue;
		Keys::Press(Key::Escape);
		Keys::Release(Key::Escape);
	}
}

}

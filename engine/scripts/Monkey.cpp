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
constexpr float LongestPause = 0.3f, LongestHold = 0.3f, LongestDrag = 0.5f; // in seconds
constexpr float BetweenBackKeys = 8;

}

Monkey& Monkey::Start(int seed)
{
	SceneObject* object = SceneObject::New("Monkey");
	Scenes::KeepAcrossLoads(*object);
	Monkey& monkey = *object->Add<Monkey>();
	monkey.m_Random = RandomGenerator(uint64_t(seed));
	WatchLog(monkey, [&monkey](LogType type, std::string_view text) { if (IsError(type) && monkey.m_Error.empty()) monkey.m_Error = text; });
	for (int finger = 0; finger < Fingers; ++finger) monkey.StartRoutine(monkey.PlayWith(finger));
	monkey.StartRoutine(monkey.PressBackKey());
	return monkey;
}

glm::vec2 Monkey::AnyPlace()
{
	const glm::vec2 size(Drawing::ScreenSize());
	const float x = m_Random.Value() * size.x;
	return {x, m_Random.Value() * size.y};
}

Routine Monkey::PlayWith(int finger)
{
	while (true)
	{
		// Each finger comes more rarely than the one before it, as with people.
		co_await RealSeconds(m_Random.Value() * LongestPause * float(1 + finger * finger * 4));
		glm::vec2 from = AnyPlace();
		while (keepsOff && keepsOff(from)) from = AnyPlace();
		Touches::Press(finger, from);
		if (m_Random.Value() < 0.4f) co_await MoveFinger(finger, from, AnyPlace(), m_Random.Value() * LongestDrag);
		co_await RealSeconds(m_Random.Value() * LongestHold);
		Touches::Release(finger);
	}
}

Routine Monkey::PressBackKey()
{
	while (true)
	{
		co_await RealSeconds(m_Random.Value() * BetweenBackKeys * 2);
		if (!pressesBackKey) continue;
		Keys::Press(Key::Escape);
		Keys::Release(Key::Escape);
	}
}

}

#include "DovaDivozGameController.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/scripts/Script.h>

// Plays for scripts, by finger as a player does.
namespace RadazTrovapark::DovaDivoz
{

namespace
{

constexpr float BestMoment = 0.62f;   // seconds before a ring arrives: the hopper is above it in time, and comes down as it arrives
constexpr float Tiring = 0.06f;        // with each ring it is more likely to miss the next one
constexpr glm::vec2 Finger{100, 100}; // pixels

class Autopilot : public Component
{
public:
	float skill = 1; // 0 to 1

protected:
	void OnFrame() override
	{
		if (Touches::IsPointerDown()) return Touches::Release(0);
		const auto* game = Scenes::FindOne<DovaDivozGameController>();
		const auto* next = game ? game->NextPlatform() : nullptr;
		if (next && next != m_Next) m_IsAsleep = m_Random.Value() < (1 - skill) * Tiring * next->Owner().Position().y;
		m_Next = next;
		if (next && !m_IsAsleep && next->IsMoving() && next->SecondsToFront() < BestMoment) Touches::Press(0, Finger);
	}

private:
	const void* m_Next = nullptr; // the ring that it waits for
	bool m_IsAsleep = false;
	RandomGenerator m_Random{GlobalRandom::GetState()[0]}; // another game each time, and none of the game's numbers
};

Routine Hop(Script& script, ScriptLine& line)
{
	auto* pilot = script.Get<Autopilot>();
	if (!pilot) pilot = script.Add<Autopilot>();
	pilot->SetEnabled(!line.Take("off"));
	if (pilot->IsEnabled()) pilot->skill = line.Number(1);
	co_return;
}

const ScriptCommand s_Hop("hop", "hop [SKILL] | off: the hopper of Tower Hop jumps by itself, badly (0) or well (1)", &Hop);

}

}

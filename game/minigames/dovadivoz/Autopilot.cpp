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

constexpr float BestMoment = 0.55f;   // seconds before a ring arrives: the hopper comes down just after it
constexpr float WorstMistake = 0.3f;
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
		if (next != m_Next) m_Mistake = m_Random.Range(-1, 1) * WorstMistake * (1 - skill);
		m_Next = next;
		if (next && next->IsMoving() && next->SecondsToFront() < BestMoment + m_Mistake) Touches::Press(0, Finger);
	}

private:
	const void* m_Next = nullptr; // the ring that it waits for
	float m_Mistake = 0;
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

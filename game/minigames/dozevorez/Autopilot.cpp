#include "FishController.h"
#include "MovingObstacleController.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/scripts/Script.h>

// Plays for scripts, by finger as a player does.
namespace RadazTrovapark::DozevOrez
{

namespace
{

constexpr float LowInGap = 30;       // below its middle: each kick lifts the fish by 53
constexpr float WorstMistake = 190;  // units
constexpr float BehindFish = 66;     // where an obstacle can't be touched any more
constexpr glm::vec2 Finger{100, 100}; // pixels

class Autopilot : public Component
{
public:
	float skill = 1; // 0 to 1

protected:
	void OnFrame() override
	{
		if (Touches::IsPointerDown()) return Touches::Release(0);
		const auto* fish = Scenes::FindOne<FishController>();
		if (fish && fish->Owner().Position().y < WantedHeight(fish->Owner().Position().x) - LowInGap) Touches::Press(0, Finger);
	}

private:
	// That of the next gap, or what it takes for it.
	float WantedHeight(float x)
	{
		const SceneObject* next = nullptr;
		for (const auto* each : Scenes::FindAll<MovingObstacleController>())
		{
			const bool isAhead = each->RightSidePosition() > x - BehindFish && !dynamic_cast<const GemMovingObstacleController*>(each);
			if (isAhead && (!next || each->Owner().Position().x < next->Position().x)) next = &each->Owner();
		}
		if (next && next->Position() != m_Next)
		{
			m_Next = next->Position();
			m_Mistake = m_Random.Range(-1, 1) * WorstMistake * (1 - skill);
		}
		return next ? next->Position().y + m_Mistake : 0;
	}

	glm::vec3 m_Next{0};
	float m_Mistake = 0;
	RandomGenerator m_Random{GlobalRandom::GetState()[0]}; // another game each time, and none of the game's numbers
};

Routine Swim(Script& script, ScriptLine& line)
{
	auto* pilot = script.Get<Autopilot>();
	if (!pilot) pilot = script.Add<Autopilot>();
	pilot->SetEnabled(!line.Take("off"));
	if (pilot->IsEnabled()) pilot->skill = line.Number(1);
	co_return;
}

const ScriptCommand s_Swim("swim", "swim [SKILL] | off: the fish of Gem Swimmer finds its way by itself, badly (0) or well (1)", &Swim);

}

}

#include "CrabPlayerController.h"
#include "PopUpObstacleManager.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::ZizoZover
{

namespace
{

constexpr float SeesAhead = 520;  // units: to the picture's right edge
constexpr float LooksAhead = 210; // who has just begun
constexpr int Spare = 3;          // crabs, for holes

// Stacks as many crabs as the highest stack in sight asks for, and some to spare.
class Stacker : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Lead = Scenes::FindOne<CrabPlayerController>();
		m_Course = Scenes::FindOne<PopUpObstacleManager>();
	}

	void Play() override
	{
		const glm::vec3 lead = m_Lead->Owner().Position();
		const float height = (lead.y - GROUND_HEIGHT) / UNIT;
		if (height < float(HighestInSight(lead.x)) + Spare * skill + Mistake()) Tap();
	}

private:
	int HighestInSight(float from) const
	{
		int highest = 0;
		for (const auto& each : m_Course->Obstacles())
		{
			const float end = each->StackBegin() + float(each->CurrentSize().width) * UNIT;
			if (each->Owner().IsActive() && end > from && each->StackBegin() < from + std::lerp(LooksAhead, SeesAhead, skill)) highest = std::max(highest, each->CurrentSize().height);
		}
		return highest;
	}

	Ref<CrabPlayerController> m_Lead;
	Ref<PopUpObstacleManager> m_Course;
};

const AutopilotFor<Stacker> s_Stacker("ZIZO_ZOVER");

}

}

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
		const float place = m_Lead->Owner().Position().x;
		const int highest = m_Course->HighestStack(place, place + std::lerp(LooksAhead, SeesAhead, skill));
		if (m_Lead->Height() < float(highest) + Spare * skill + Mistake()) Tap();
	}

private:
	Ref<CrabPlayerController> m_Lead;
	Ref<PopUpObstacleManager> m_Course;
};

const AutopilotFor<Stacker> s_Stacker("ZIZO_ZOVER");

}

}

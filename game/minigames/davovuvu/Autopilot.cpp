/*
 * Plays DAVO_VUVU by itself: whenever the ball rests, it swipes once, either the way that NextWay
 * gives or a random one.
 */
#include "DavoVuvuGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DavoVuvu
{

namespace
{

constexpr float SwipeLength = 0.1f; // of the picture's width

class Painter : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<DavoVuvuGameController>(); }

	void Play() override
	{
		if (m_Game->Ball().IsMoving()) return;
		// The higher the skill, the more swipes follow NextWay.
		const Direction way = m_Random.Value() < skill ? m_Game->NextWay() : Direction(m_Random.Next() % 4);
		Swipe(Widths(glm::vec2(StepOf(way)) * SwipeLength));
	}

private:
	Ref<DavoVuvuGameController> m_Game;
};

const AutopilotFor<Painter> s_Painter("DAVO_VUVU");

}

}

#include "VevuZuvodoGameController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VevuZuvodo
{

namespace
{

constexpr float Margin = 0.07f; // seconds that a gap shall be open before and after

// Throws whenever there is a gap.
class Thrower : public Autopilot
{
	void Play() override
	{
		if (!m_Game) m_Game = Scenes::FindOne<VevuZuvodoGameController>();
		if (m_Game->CanPress() && m_Game->IsGapComing(Ahead() - Margin) && m_Game->IsGapComing(Ahead() + Margin)) Tap();
	}

	Ref<VevuZuvodoGameController> m_Game;
};

const AutopilotFor<Thrower> s_Thrower("DERE_RIZARU_GAME");

}

}

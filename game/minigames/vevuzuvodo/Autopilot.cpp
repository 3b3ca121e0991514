#include "VevuZuvodoGameController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VevuZuvodo
{

namespace
{

constexpr float Margin = 0.11f;       // seconds that a gap shall be open before and after
constexpr float Misjudgement = 0.3f;  // seconds, of a bad player
constexpr float Hesitation = 0.9f;    // seconds from one throw to the next, of a bad player

// Throws whenever there is a gap. Somebody good makes a chain of it, somebody bad looks for long, and misjudges it all the same.
class Thrower : public Autopilot
{
	void Play() override
	{
		if (!m_Game) m_Game = Scenes::FindOne<VevuZuvodoGameController>();
		const float moment = Ahead() + m_Misjudged;
		if (!m_Game->CanPress() || Time::SinceStart() < m_LooksUntil || !m_Game->IsGapComing(moment - Margin) || !m_Game->IsGapComing(moment + Margin)) return;
		Tap();
		m_Misjudged = Misjudgement * Mistake();
		m_LooksUntil = Time::SinceStart() + Hesitation * (1 - skill);
	}

	Ref<VevuZuvodoGameController> m_Game;
	float m_Misjudged = 0;
	double m_LooksUntil = 0;
};

const AutopilotFor<Thrower> s_Thrower("DERE_RIZARU_GAME");

}

}

#include "VevuZuvodoGameController.h"
#include "VevuZuvodoWheel.h"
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
		if (!m_Wheel) m_Wheel = Scenes::FindOne<VevuZuvodoWheel>();
		m_Turned = m_Game->CanPress() ? m_Turned + std::abs(m_Wheel->RotationSpeed()) * Time::Frame() / 360 : 0;
		if (!m_Game->CanPress() || Time::SinceStart() < m_LooksUntil || !IsGapWideEnough(Ahead() + m_Misjudged)) return;
		Tap();
		m_Turned = 0;
		m_Misjudged = Misjudgement * Mistake();
		m_LooksUntil = Time::SinceStart() + Hesitation * (1 - skill);
	}

	// After a full turn a narrower one will do, and in the end any moment: there may be none.
	bool IsGapWideEnough(float moment) const
	{
		const float margin = Margin * std::min(2 - m_Turned, 1.f);
		return margin < 0 || (m_Game->IsGapComing(moment - margin) && m_Game->IsGapComing(moment + margin));
	}

	Ref<VevuZuvodoGameController> m_Game;
	Ref<VevuZuvodoWheel> m_Wheel;
	float m_Turned = 0; // of the planet's turns, since it could throw
	float m_Misjudged = 0;
	double m_LooksUntil = 0;
};

const AutopilotFor<Thrower> s_Thrower("DERE_RIZARU_GAME");

}

}

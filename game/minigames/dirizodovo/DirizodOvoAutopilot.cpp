#include "PattyManager.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DirizodOvo
{

namespace
{

constexpr float FirstAim = 0.25f;      // units from the tip at which a throw reaches the bun
constexpr float Correction = 0.2f;   // of the aim, for each unit that the last one lay beside
constexpr float MostMisjudged = 0.9f; // units

// Lets a patty slide until it is as far from the tip as it takes, and learns from where the last one has landed.
class Cook : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<PattyManager>(); }

	void Play() override
	{
		const Patty* patty = m_Game->ActivePatty();
		if (!patty)
		{
			Learn();
			if (m_Game->ShouldSpawnPatty()) Tap();
			return;
		}
		if (patty != m_Patty)
		{
			m_Patty = patty;
			m_Misjudged = Mistake() * MostMisjudged;
		}
		if (patty->IsFlying() || patty->WasFlipped() || patty->Position().x > m_Game->PanEndX()) return;
		if (patty->DistanceFromTip() - patty->Velocity().x * Ahead() < m_Aim + m_Misjudged) Tap();
	}

private:
	void Learn()
	{
		if (m_Seen == m_Game->PlacedPatties().size()) return;
		m_Seen = m_Game->PlacedPatties().size();
		if (m_Seen == 0) return;
		const auto& patties = m_Game->PlacedPatties();
		const float goal = m_Seen > 1 ? patties[m_Seen - 2]->Position().x : m_Game->BunX();
		m_Aim += (patties.back()->Position().x - goal) * Correction;
	}

	Ref<PattyManager> m_Game;
	const Patty* m_Patty = nullptr;
	size_t m_Seen = 0;
	float m_Aim = FirstAim, m_Misjudged = 0;
};

const AutopilotFor<Cook> s_Cook("DIRIZOD_OVO");

}

}

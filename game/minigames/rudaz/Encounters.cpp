/*
 * Settles at each physics step of a running game who has met whom. Loose germs inside the gather
 * circle change over to the flock first; then each enemy is held against the swarm and against the
 * loose germs, and a water bear against the other enemies, too. The lists belong to the level and
 * the flock.
 */
#include "Encounters.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(Encounters)

namespace
{

constexpr float LongestUnit = 250;
constexpr float NearMiss = 26;   // units between the two
constexpr float Fright = 130;    // so near, an enemy that moves is frightening
constexpr float CheekyTime = 0.6f, FrightTime = 0.3f, GrinTime = 1.2f;

}

void Encounters::OnPhysicsStep()
{
	if (!m_Flock->HasStarted()) return;
	GatherLoose();
	m_Level->ForEachEnemy([this](ViralEnemy& enemy)
	{
		MeetSwarm(enemy);
		MeetLoose(enemy);
		if (enemy.UnitType() == eUnitType::WATER_BEAR) EatEnemies(enemy);
	});
}

void Encounters::GatherLoose()
{
	const auto& loose = m_Level->LooseViruses();
	// Backwards, so that a germ can leave the list during the loop without another being skipped.
	for (size_t i = loose.size(); i-- > 0;)
	{
		ViralAlliedUnit& virus = *loose[i];
		if (!virus.IsAlive() || virus.Distance(m_Flock->Place()) > m_Flock->GatherRadius()) continue;
		m_Level->OnVirusJoinedFlock(virus);
		m_Flock->AddUnitToFlock(virus);
	}
}

void Encounters::MeetSwarm(ViralEnemy& enemy)
{
	// One test for the whole swarm spares the distances to all its members.
	if (enemy.Distance(m_Flock->Place()) > m_Flock->GatherRadius() + Fright) return;
	const auto& members = m_Flock->Members();
	// Backwards, because OnVirusDestroyed() erases the member from this very list.
	for (size_t i = members.size(); i-- > 0;)
	{
		ViralAlliedUnit& member = *members[i];
		const float distance = enemy.Distance(member);
		// The order counts: Fright reaches farther than NearMiss, so at 20 units a moving enemy
		// startles the germ, and only a STATIC one gets the cheeky look.
		if (distance <= 0)
		{
			enemy.Feel("won", GrinTime);
			m_Flock->OnVirusDestroyed(member);
		}
		else if (enemy.UnitType() != eUnitType::STATIC && distance < Fright) member.Look().Feel("startled", FrightTime);
		else if (distance < NearMiss)
		{
			// Without this, the sound would start again at every step that the two stay close.
			if (member.Look().Feels("cheeky")) continue;
			Radaz::Audio::AudioManager::Instance().PlaySFX("rudaz/germ_cheeky");
			enemy.Feel("startled", CheekyTime);
			member.Look().Feel("cheeky", CheekyTime);
		}
	}
}

void Encounters::MeetLoose(const ViralEnemy& enemy)
{
	for (const auto& virus : m_Level->LooseViruses())
	{
		if (!virus->IsAlive() || enemy.Distance(*virus) > 0) continue;
		virus->DestroyUnit();
		m_LostBurst->At({virus->Place(), m_LostBurst->Owner().Position().z});
	}
}

void Encounters::EatEnemies(const ViralEnemy& bear)
{
	m_Level->ForEachEnemy([&bear](ViralEnemy& enemy)
	{
		// The type test also keeps the bear from eating itself, and the distance of the middles
		// sorts out the far ones before the finer test.
		if (enemy.UnitType() != eUnitType::WATER_BEAR && glm::distance(bear.Place(), enemy.Place()) < LongestUnit && bear.Distance(enemy) <= 0) enemy.DestroyUnit();
	});
}

}

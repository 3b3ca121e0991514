#pragma once
#include "ViralLevelController.h"
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Rudaz
{

// Who meets whom in the drop: loose germs join, those who touch an enemy are lost, water bears eat everybody, and whoever
// gets away with a fright shows it.
class Encounters : public Component
{
protected:
	void OnPhysicsStep() override;

private:
	void GatherLoose();
	void MeetSwarm(ViralEnemy& enemy);
	void MeetLoose(const ViralEnemy& enemy);
	void EatEnemies(const ViralEnemy& bear);

	Ref<ViralFlockController> m_Flock;
	Ref<ViralLevelController> m_Level;
	Ref<Burst> m_LostBurst;

	FIELDS(m_Flock, m_Level, m_LostBurst)
};

}

#pragma once
#include "PlayerController.h"

namespace RadazTrovapark::RiroZArar
{

// Two hands for a new player: one holds where he doesn't, the other lets go before what is too narrow for the open saw.
class HoldHint : public Component
{
public:
	void Begin(); // until the end of the round

protected:
	void OnWake() override { SetEnabled(false); }
	void OnFrame() override;

private:
	Ref<PlayerController> m_Drill;
	Ref<SceneObject> m_Holds, m_LetsGo;

	float m_IdleFor = 0; // seconds

	FIELDS(m_Drill, m_Holds, m_LetsGo)
};

}

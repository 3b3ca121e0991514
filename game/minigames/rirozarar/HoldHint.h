#pragma once
#include "PlayerController.h"

namespace RadazTrovapark::RiroZArar
{

// A hand that holds, for a new player who doesn't: until he has cut for a while. It stays away where he has to let go.
class HoldHint : public Component
{
public:
	void Begin();

protected:
	void OnWake() override { SetEnabled(false); } // until it is needed
	void OnFrame() override;

private:
	Ref<PlayerController> m_Drill;
	Ref<SceneObject> m_Hand;

	float m_HeldFor = 0, m_IdleFor = 0; // seconds

	FIELDS(m_Drill, m_Hand)
};

}

#pragma once
#include "PlayerController.h"
#include <engine/core/Claims.h>

namespace RadazTrovapark::RiroZArar
{

// Who plays for the first time only knows how to hold. As the first thing comes that is too narrow for the open saw, time
// nearly stands still, and a hand lets go until the player does.
class LetGoLesson : public Component
{
public:
	void Begin() { m_IsDue = true; }

protected:
	void OnFrame() override;

private:
	Ref<PlayerController> m_Drill;
	Ref<SceneObject> m_Hand;

	Claim m_SlowTime;
	bool m_IsDue = false;

	FIELDS(m_Drill, m_Hand)
};

}

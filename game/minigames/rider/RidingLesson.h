#pragma once
#include "RiderCarController.h"
#include <engine/core/Claims.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Rider
{

// For who has never come far. A hand holds when the bike stands about. In a flight after which who holds on would land on his
// head, time nearly stands still, and another hand lets go until the player does.
class RidingLesson : public Component
{
public:
	void Begin();
	void End();
	bool SaysLetGo() const { return m_SlowTime.Stands(); }

protected:
	void OnFrame() override;

private:
	bool MustLetGo() const;

	Ref<RiderCarController> m_Car;
	Ref<Hints::TapHint> m_Holds;
	Ref<SceneObject> m_LetsGo;

	Claim m_SlowTime;
	bool m_IsGoingOn = false;
	float m_Idle = 0;   // seconds
	int m_GapsLeft = 0; // at which he is helped

	FIELDS(m_Car, m_Holds, m_LetsGo)
};

}

#pragma once
#include "RiderCarController.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Rider
{

// For who has never come far: a hand holds when the bike stands about.
class RidingLesson : public Component
{
public:
	void Begin(bool isBeginner);
	void End();

protected:
	void OnFrame() override;

private:
	Ref<RiderCarController> m_Car;
	Ref<Hints::TapHint> m_Holds;

	bool m_IsForBeginner = false;
	float m_Idle = 0; // seconds

	FIELDS(m_Car, m_Holds)
};

}

#pragma once
#include "RiderCarController.h"
#include <game/frame/hints/SlowLesson.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Rider
{

// For who has never come far. A hand holds when the bike stands about. In a flight after which who holds on would land on his
// head, time nearly stands still, and another hand lets go until the player does.
class RidingLesson : public Hints::SlowLesson
{
public:
	void Begin(bool isBeginner);
	void End();

protected:
	bool IsNeeded() const override;
	bool HasLearned() const override { return !m_Car->IsButtonPressed(); }
	void OnFrame() override;

private:
	Ref<RiderCarController> m_Car;
	Ref<Hints::TapHint> m_Holds;

	bool m_IsForBeginner = false;
	float m_Idle = 0; // seconds

	FIELDS(m_Car, m_Holds)
};

}

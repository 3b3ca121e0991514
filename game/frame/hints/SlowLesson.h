#pragma once
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Hints
{

// Who plays for the first time is shown what to do when it is time. As a danger comes, time nearly stands still, and a hand does
// it until the player does.
//
//     class LetGoLesson : public Hints::SlowLesson
//     {
//         bool IsNeeded() const override { return m_Drill->IsInDanger(); }
//     };
class SlowLesson : public Component
{
public:
	void Begin(bool isBeginner) { m_TimesLeft = isBeginner ? m_Times : 0; } // with each round
	bool IsOn() const { return m_SlowTime.Stands(); }

protected:
	virtual bool IsNeeded() const = 0;
	virtual bool HasLearned() const { return true; } // when it isn't needed any more; else this time doesn't count
	void OnFrame() override;

private:
	Ref<SceneObject> m_Hand; // moves as much faster as time is slower then
	int m_Times = 1;         // in a round, until it is known
	float m_Slowness = 0.3f; // of time

	Claim m_SlowTime;
	int m_TimesLeft = 0;

	FIELDS(m_Hand, m_Times, m_Slowness)
};

}

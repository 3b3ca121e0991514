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
	void Begin() { m_TimesLeft = m_Times; }
	bool IsOn() const { return m_SlowTime.Stands(); }

protected:
	virtual bool IsNeeded() const = 0;
	void OnFrame() override;

private:
	Ref<SceneObject> m_Hand; // moves three times as fast as it should: time is slow then
	int m_Times = 1;         // until it is known

	Claim m_SlowTime;
	int m_TimesLeft = 0;

	FIELDS(m_Hand, m_Times)
};

}

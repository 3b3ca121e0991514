#pragma once
#include "PlayerController.h"
#include <game/frame/hints/SlowLesson.h>

namespace RadazTrovapark::RiroZArar
{

// For who only knows how to hold: the first thing that is too narrow for the open saw.
class LetGoLesson : public Hints::SlowLesson
{
protected:
	bool IsNeeded() const override { return m_Drill->IsInDanger(); }

private:
	Ref<PlayerController> m_Drill;

	FIELDS(m_Drill)
};

}

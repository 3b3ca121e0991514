#pragma once
#include "PlayerController.h"
#include <game/frame/hints/SlowLesson.h>

namespace RadazTrovapark::RiroZArar
{

// For who comes with a folded saw: the first jelly, which has to be cut.
class CutLesson : public Hints::SlowLesson
{
protected:
	bool IsNeeded() const override;

private:
	Ref<PlayerController> m_Drill;

	FIELDS(m_Drill)
};

}

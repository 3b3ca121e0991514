#pragma once
#include "VozezAzuZizaPlayerController.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::VozezAzuZiza
{

// In the first seconds a hand taps whenever the comet may dash: never into a thorn.
class DashLesson : public Component
{
public:
	void Begin() { m_Hand->Show(); }
	void Leave() { m_Hand->Leave(); }

protected:
	void OnFrame() override;

private:
	bool IsFree(glm::vec3 from, glm::vec3 way) const;
	bool IsOtherWallFree() const;

	Ref<VozezAzuZizaPlayerController> m_Comet;
	Ref<Hints::TapHint> m_Hand;

	FIELDS(m_Comet, m_Hand)
};

}

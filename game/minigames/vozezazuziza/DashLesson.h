#pragma once
#include "VozezAzuZizaPlayerController.h"
#include <game/frame/hints/SlowLesson.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::VozezAzuZiza
{

// At first a hand invites to dash about, but never into a thorn. Then come thorns at the comet's own wall: now it has to go.
class DashLesson : public Hints::SlowLesson
{
public:
	void Begin(bool isBeginner);
	void Leave() { m_Invitation->Leave(); }

protected:
	bool IsNeeded() const override;
	void OnFrame() override;

private:
	bool IsFree(glm::vec3 from, glm::vec3 way) const;
	bool IsOtherWallFree() const;

	Ref<VozezAzuZizaPlayerController> m_Comet;
	Ref<Hints::TapHint> m_Invitation;

	FIELDS(m_Comet, m_Invitation)
};

}

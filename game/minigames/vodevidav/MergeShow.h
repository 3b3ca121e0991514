#pragma once
#include "Melting.h"
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VodevIdav
{

// What is seen and heard when balls merge, and when the largest one bursts.
class MergeShow : public Component
{
protected:
	void OnWake() override;

private:
	void HandleEvent(const MergeBallEvent& event);
	void OnMerged(const MergeBallEvent& event);
	void OnBurst(glm::vec3 place);

	std::vector<Ref<Melting>> m_Meltings;
	Ref<Burst> m_Rays, m_Confetti;
	Ref<SceneObject> m_Wave;

	size_t m_NextMelting = 0;

	FIELDS(m_Meltings, m_Rays, m_Confetti, m_Wave)
};

}

#pragma once
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::DovozOdevo
{

// What becomes of a bee that has fallen off: she hangs in the air for a moment, then a flower gets her. It finds her too
// sticky, and honey runs down over it all.
class BeeCatch : public Component
{
public:
	void PlayFailSequence(glm::vec3 bee); // where she was last, in the game
	float Length() const { return m_FailSequence->Clip()->Length(); } // seconds
	void Reset();

private:
	void PlaySFX(const std::string& name); // for the clip

	Ref<ClipPlayer> m_FailSequence;     // drawn for the left flower, mirrored for the right one
	Ref<SceneObject> m_Bee;             // in it
	std::vector<Ref<SceneObject>> m_Flowers; // that stand there: left, right

	FIELDS(m_FailSequence, m_Bee, m_Flowers)
	METHODS(PlaySFX)
};

}

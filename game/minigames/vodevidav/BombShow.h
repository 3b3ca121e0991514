#pragma once
#include "SootyBall.h"
#include "VodevIdavGameController.h"
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::VodevIdav
{

// What is seen and heard of a bomb: the ring that it will clear, the bang, the smoke, and those who were too near.
class BombShow : public Component
{
public:
	void Reset();

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnDestroy() override;

private:
	void OnBombFalls(VodevIdavBall& bomb);
	void HandleEvent(const MergeBallEvent& event);
	void GoOff(glm::vec3 place);
	void PutOutFuse();

	Ref<VodevIdavGameController> m_Game;
	Ref<SceneObject> m_Ring, m_RingDim, m_RingLit;
	Ref<ClipPlayer> m_Boom;
	Ref<SceneObject> m_SootMark;
	std::vector<Ref<SootyBall>> m_Sooties;
	Ref<AudioClip> m_FuseSound;

	Ref<VodevIdavBall> m_Bomb;
	size_t m_NextSooty = 0;

	FIELDS(m_Game, m_Ring, m_RingDim, m_RingLit, m_Boom, m_SootMark, m_Sooties, m_FuseSound)
};

}

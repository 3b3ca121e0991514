#pragma once
#include "CowHead.h"
#include "FlipperController.h"
#include "Patty.h"

namespace RadazTrovapark::DirizodOvo
{

class PattyManager;

// Drops a patty onto the pan whenever the game wants one and the pan goes up or is held up.
class PattyDropper : public Component
{
public:
	Event<Patty&> OnPattyDropped;

	void AttemptPattyDrop();
	void Reset();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void DropPatty();

	Ref<Patty> m_PattyPrefab;
	Ref<SceneObject> m_PattySpawnPoint, m_FlipperTip;
	Ref<CowHead> m_CowHead;
	Ref<AudioClip> m_DropPatySFX;
	Ref<PattyManager> m_PattyManager;
	Ref<FlipperController> m_Flipper;

	ePattyType m_NextType = ePattyType::MEAT;
	float m_UntilDrop = 0, m_UntilTurnOff = 0; // seconds; 0: nothing is on its way

	FIELDS(m_PattyPrefab, m_PattySpawnPoint, m_FlipperTip, m_CowHead, m_DropPatySFX, m_PattyManager, m_Flipper)
};

}

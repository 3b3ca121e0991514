#pragma once
#include "ViralFlockController.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Rudaz
{

// How the swarm takes what happens to it: newcomers are hugged, and when a ring is full everybody cheers, one after the other.
class Celebrations : public Component
{
protected:
	void OnWake() override;

private:
	void OnJoined(ViralAlliedUnit& newcomer);
	void HugNewcomer(ViralAlliedUnit& newcomer);
	void CheerAround();
	void OnLost(ViralAlliedUnit& virus);
	void FlashEdges();

	Ref<ViralFlockController> m_Flock;
	Ref<Burst> m_JoinedBurst, m_LostBurst;
	Ref<FollowCamera> m_Camera;
	Ref<Mood> m_WhoLooksIn;
	Ref<Radaz::Sprites::RadazSprite> m_DamageOverlay;

	FIELDS(m_Flock, m_JoinedBurst, m_LostBurst, m_Camera, m_WhoLooksIn, m_DamageOverlay)
};

}

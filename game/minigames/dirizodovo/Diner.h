#pragma once
#include "PattyManager.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/Daylight.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::DirizodOvo
{

// Everybody who watches: the bun and the dog hope for the same patty, guests and cook cheer or start. What misses the bun is
// the dog's, who runs to where it comes down. Every eighth layer is praised, and the kitchen gets another light.
class Diner : public Component
{
public:
	void Reset();

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void OnPattyLanded(bool isStraight);
	void OnPattyLost(glm::vec2 place);
	void LeanBun(float angle);
	void Cheer();

	Ref<PattyManager> m_PattyManager;
	Ref<Onlookers> m_Onlookers;
	Ref<SceneObject> m_Patty;      // that all look at
	Ref<Mood> m_Bun, m_DogFace;
	Ref<SceneObject> m_Dog, m_Guests, m_Rays, m_Flames, m_Steam;
	Ref<FlipperController> m_Flipper;
	Ref<Burst> m_Hearts;
	Ref<Daylight> m_Daylight;
	Ref<LocalizedPulseText> m_Praise;
	Ref<AudioClip> m_GulpSound;

	glm::vec3 m_DogStart{0};
	bool m_IsInAir = false;

	FIELDS(m_PattyManager, m_Onlookers, m_Patty, m_Bun, m_DogFace, m_Dog, m_Guests, m_Rays, m_Flames, m_Steam, m_Flipper, m_Hearts, m_Daylight, m_Praise, m_GulpSound)
};

}

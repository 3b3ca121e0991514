#pragma once
#include "Pendulum.h"
#include "ScoreController.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/lines/Line.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VazeReziz
{

// A gem in a ring, to fly through: its middle is worth more than its rim.
class Target : public Component
{
public:
	enum class eTargetType { DEFAULT, ANGLED, SWINGING, MOVING_HORIZ, MOVING_VERT };

	void Initialize(eTargetType type, glm::vec3 position, glm::vec3 anchorPosition); // a swinging one hangs from there
	ScoreController::eScoreType GetHitType(glm::vec2 ball); // each hit is told once
	bool IsWaiting() const { return Owner().IsActive() && !m_HasHitHalo && !m_IsPassed; }

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	void PlayHaloCollectAnimation();

	Ref<SceneObject> m_Target; // what is seen
	Ref<SceneObject> m_Halo;   // round it
	Ref<Radaz::Sprites::RadazSprite> m_Glass, m_Gem, m_HaloColor, m_Ring;
	Ref<Line> m_Rope;
	Ref<Burst> m_Burst; // in the gem's colour

	eTargetType m_TargetType = eTargetType::DEFAULT;
	bool m_HasHitBullseye = false, m_HasHitHalo = false, m_IsPassed = false;
	glm::vec3 m_Middle{0}; // of its way
	Pendulum m_Pendulum;
	float m_Time = 0;

	FIELDS(m_Target, m_Glass, m_Gem, m_Halo, m_HaloColor, m_Ring, m_Rope, m_Burst)
};

}

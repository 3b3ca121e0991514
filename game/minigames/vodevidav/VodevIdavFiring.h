/*
 * Holds the state of the cue between the finger's events, the reload timer and the two balls in
 * waiting. Init must come first, as it supplies the source of balls and listens to the finger;
 * firing is open from OnGameStart to OnGameOver.
 */
#pragma once
#include "AimingGuide.h"
#include "VodevIdavBall.h"
#include "VodevIdavInput.h"
#include <Radaz.Types/MinMax.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VodevIdav
{

// The cue. It aims where the finger says, shoots when that lifts, and has the next ball come up.
class VodevIdavFiring : public Component
{
public:
	Event<VodevIdavBall&> BallFired;

	void Init(std::function<VodevIdavBall&()> getPoolBall);
	void ResetGame(); // without any ball
	void OnGameStart();
	void OnGameOver();
	void AnimateNextBallInPlace();
	VodevIdavBall* BallToLaunch() const { return m_BallToLaunch; }
	// Says nothing of whether a ball is there; see BallToLaunch, which may be null.
	bool CanFire() const { return m_IsPlaying && m_TimeToReload <= 0; }

protected:
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void OnFingerDown(glm::vec2 direction);
	void OnFingerUp();
	void PutCueBack();
	void FireBall();
	void PlaceNextBall();
	float ForceRatio() const;

	Ref<VodevIdavInput> m_Inputs;
	Ref<AimingGuide> m_AimingRenderer;
	Ref<SceneObject> m_LaunchLocation, m_NextBallLocation;
	Ref<Burst> m_LaunchParticles;
	Ref<SceneObject> m_StickRotationAnchor, m_StickVisualAnchor;
	Ref<Radaz::Sprites::RadazSprite> m_Tip;
	float m_AimingGuideMaxLength = 6;
	Radaz::Types::MinMaxFloat m_LaunchForce{5, 10}; // speeds
	Radaz::Types::MinMaxFloat m_MaxAngle{25, 155};  // degrees; 90 is straight ahead

	std::function<VodevIdavBall&()> m_GetPoolBall;
	// Null after ResetGame. m_NextBall is also empty from the moment its ball moves up until
	// PlaceNextBall fills it.
	Ref<VodevIdavBall> m_NextBall, m_BallToLaunch;
	glm::vec3 m_AimingDirection{0, 0, 1};
	// Measured anew at each move of the finger, as the guide's length on the screen.
	float m_CurrentVectorMagnitude = 0, m_MaxAimerMagnitude = 1; // pixels
	bool m_IsPlaying = false, m_IsAiming = false;
	float m_TimeToReload = 0;

	FIELDS(m_Inputs, m_AimingRenderer, m_LaunchLocation, m_NextBallLocation, m_LaunchParticles, m_StickRotationAnchor, m_StickVisualAnchor, m_Tip, m_AimingGuideMaxLength, m_LaunchForce, m_MaxAngle)
};

}

#pragma once
#include "DovozOdevoBeeSFXController.h"
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>
#include <engine/drawing/Camera.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DovozOdevo
{

// What is seen of the bee: a picture that stays upright and faces the camera, wherever her ball has rolled.
class DovozOdevoBeeAnimator : public Component
{
public:
	enum class eBeeState { IDLE, FALLING, FLAILING, DEAD };

	void ResetGame();
	void OnBeeUpdate(glm::vec3 velocity);
	void OnBump(float speed);
	void Cheer();
	void OnBallFell(); // that was it

protected:
	void OnWake() override;
	void OnFrame() override { m_BlinkingTimer.Update(); }
	void OnLateFrame() override;

private:
	void SetState(eBeeState state);
	void ShowState();
	void Blink();
	void LickFingers(bool doesLick);
	void StartWingFlap();
	void StopWingFlap();
	void SetWingAngle(float angle);
	void Squash(glm::vec2 scale, float seconds);

	Ref<SceneObject> m_Body;
	Ref<Camera> m_Camera;
	Ref<SceneObject> m_Figure, m_LeftWing, m_RightWing, m_RightArm;
	Ref<SceneObject> m_LickingArm; // takes the right one's place
	Ref<Mood> m_Face;
	Ref<ClipPlayer> m_Moves;       // of her arms, and of all that is soft
	Ref<DovozOdevoBeeSFXController> m_SFXController;
	Ref<Burst> m_Splash;
	Ref<ParticleSystem> m_Wind;    // of a deep fall

	eBeeState m_State = eBeeState::IDLE;
	float m_CalmFor = 0; // seconds
	int m_Blinks = 0;    // since she was busy
	Radaz::Utilities::Timer m_BlinkingTimer;
	Tween m_FlappingTween;

	FIELDS(m_Body, m_Camera, m_Figure, m_LeftWing, m_RightWing, m_RightArm, m_LickingArm, m_Face, m_Moves, m_SFXController, m_Splash, m_Wind)
};

}

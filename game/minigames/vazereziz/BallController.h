#pragma once
#include "BallMovement.h"
#include "LevelGeneration.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Animator.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::VazeReziz
{

// The explorer, round as a ball: what a finger makes him do, what he flies through, and how it ends.
class BallController : public Component
{
public:
	static constexpr float LowInCave = -0.7f; // below its middle he needs a rope
	static constexpr float BestAngle = 42;    // of the swing, to let go

	void Initialize(const Configurations::GamePlayValues& values);
	void ResetGame();
	void StopGame();
	bool CanPlay() const { return m_View->IsRunning(); } // from the next press on; until then he dangles
	bool HasStarted() const { return m_GameStarted; }
	bool IsOnRope() const { return m_GameStarted && m_Grapple->CanSwing(); }
	float SwingAngle() const; // on the rope: degrees past the lowest point
	const BallGrapple& Grapple() const { return *m_Grapple; }
	const BallMovement& Movement() const { return *m_Movement; }

protected:
	void OnPhysicsStep() override;

private:
	void OnButtonDown();
	void OnButtonUp();
	void StartGame();
	void Shoot();
	void LetGo();
	void PlayAnimation(const char* name, float speed = 1);
	void CheckForTriggers(glm::vec2 ball);
	void CheckForRocks(glm::vec2 ball);
	void CollisionEnter(Obstacle& obstacle, Pillar& pillar, const char* deathAnimation, float fadesAfter);
	void FadeOutCharacter(float delay);
	void SetSpriteAlpha(float alpha);

	Ref<TrovaparkView> m_View;
	Ref<Radaz::UI::Components::UIButton> m_Button;
	Ref<LevelGeneration> m_Level;
	Ref<ScoreController> m_ScoreController;
	Ref<FollowCamera> m_CameraFollow;
	Ref<Animator> m_Animator;
	Ref<Burst> m_Stars;
	Ref<Burst> m_Whee; // lines behind him, when he lets go
	Ref<Animator> m_Host; // who keeps up with him
	float m_FadeOutTime = 0.3f;

	Ref<BallMovement> m_Movement;
	Ref<BallGrapple> m_Grapple;
	bool m_GameStarted = false;

	FIELDS(m_View, m_Button, m_Level, m_ScoreController, m_CameraFollow, m_Animator, m_Stars, m_Whee, m_Host, m_FadeOutTime)
};

}

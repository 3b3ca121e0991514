#pragma once
#include <Radaz.Sprites/Hose.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RodeZerer
{

// How the climber looks: his body hangs below two hands that something else moves, trails behind them and never turns over,
// while his arms reach for them like rubber. On the ground they hang down.
class Climber : public Component
{
public:
	void Play(std::string_view clip) { m_Animator->SetTrigger(clip); }
	void ReachUp(bool doesReach) { m_DoesReach = doesReach; }
	void Hold(const SceneObject& hand, float nodeScale); // of a claw that has shut round a peg
	void Open(const SceneObject& hand);
	void MakeFists();
	void Squash() { m_SinceSquash = 0; }
	void LookAt(SceneObject* thing);
	void ShineLamp(float seconds);
	void ShowSweat(float seconds);
	void Jump(); // he is somewhere else at once

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Arm
	{
		Ref<Radaz::Sprites::Hose> hose;
		Ref<Mood> claw;
		Ref<SceneObject> hand;
		float side = 1;      // -1 is the left one
		glm::vec2 shoulder{0}; // of the right one
		float clawScale = 1;
	};

	Arm& ArmOf(const SceneObject& hand) { return m_Arms[&hand == m_RightHand]; }
	glm::vec3 PlaceBelow(glm::vec3 left, glm::vec3 right) const;
	void Hang(float seconds);
	void Bend(Arm& arm, float side);
	void Kick(float seconds);

	Ref<SceneObject> m_LeftHand, m_RightHand;

	Ref<Animator> m_Animator;
	std::array<Arm, 2> m_Arms;
	Ref<SceneObject> m_LeftLeg, m_RightLeg, m_Sweat;
	Ref<Mood> m_Lamp;
	Ref<Gaze> m_Gaze;

	bool m_DoesReach = false;
	bool m_HoldsRight = true;           // with which hand
	float m_Reach = 0;                  // 0: his arms hang down, 1: they are where the hands are
	float m_SinceSquash = 10;
	glm::vec3 m_Velocity{0};
	float m_Lean = 0, m_LeanSpeed = 0;  // degrees
	float m_Legs = 0, m_LegSpeed = 0;

	FIELDS(m_LeftHand, m_RightHand)
};

}

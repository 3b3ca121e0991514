#pragma once
#include "BallGrapple.h"

namespace RadazTrovapark::VazeReziz
{

// Moves the ball: it circles the ring that holds its rope, at a constant speed, and flies on as it was when it lets go.
class BallMovement : public Component
{
public:
	int CurrentLevel = 1; // each makes it faster

	void Initialize(const Configurations::GamePlayValues& values);
	void ResetGame(Obstacle& startObstacle);
	void Play() { m_IsPlaying = true; } // until then it only dangles
	void Stop() { m_IsStopped = true; }
	glm::vec3 Velocity() const { return m_Velocity; }

protected:
	void OnPhysicsStep() override;

private:
	void Dangle();
	void Swing();
	void Fly();

	float m_RotationAngleStep = 4; // share of the way that it turns in a second
	float m_MaxAngle = 30;         // degrees, of the dangling ball

	Ref<BallGrapple> m_Grapple;
	const Configurations::GamePlayValues* m_Config = nullptr;
	glm::vec3 m_StartPosition{0};
	glm::vec3 m_Velocity{0};
	float m_TargetAngle = 0;
	Pendulum m_Idle;
	bool m_IsPlaying = false, m_IsStopped = false;

	FIELDS(m_RotationAngleStep, m_MaxAngle)
};

}

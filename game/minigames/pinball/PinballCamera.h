#pragma once
#include "PinballBall.h"
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::Pinball
{

// Climbs with the ball, the faster the farther it is away. While it is very far the ball waits in the air.
class PinballCamera : public FollowCamera
{
public:
	void Init();
	void AssignBallToFollow(PinballBall* ball) { m_MainBall = ball; }
	void OnGameOver();
	float LowestSeen() const; // above the desk

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;
	std::optional<glm::vec3> Goal() const override;
	glm::vec3 Next(glm::vec3 place, glm::vec3 goal) override;

private:
	void FitToWindow();

	Ref<Camera> m_Camera;
	Ref<Camera> m_BackgroundCamera; // sees drawings of the tower's walls, in their own units
	Ref<SceneObject> m_SeenBall;     // where the ball is among those drawings

	Ref<PinballBall> m_MainBall;
	bool m_IsInitialized = false, m_IsTimeFrozen = false;

	FIELDS(m_Camera, m_BackgroundCamera, m_SeenBall)
};

}

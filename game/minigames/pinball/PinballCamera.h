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
	void OnGameOver() { m_MainBall = nullptr; }
	void SetLevel(float start, float end) { m_LevelStart = start, m_LevelEnd = end; } // nothing beyond it is shown
	void Dip(); // that was close
	float LowerEdge() const { return Owner().Position().y - m_Camera->orthographicSize; }

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;
	std::optional<glm::vec3> Goal() const override;
	glm::vec3 Next(glm::vec3 place, glm::vec3 goal) override;

private:
	void FitToWindow();
	float HeightInLevel(float wanted) const;
	void Push(float speed);
	glm::vec3 Swing(glm::vec3 place, glm::vec3 goal);

	Ref<Camera> m_Camera;
	Ref<Camera> m_BackgroundCamera; // sees drawings of the tower's walls, in their own units
	Ref<SceneObject> m_SeenBall;     // where the ball is among those drawings
	Ref<SceneObject> m_Foot; // carries what stands at the lower edge

	Ref<PinballBall> m_MainBall;
	bool m_IsInitialized = false, m_IsTimeFrozen = false;
	bool m_IsSwinging = false; // when a new level drops in, and after a dip
	float m_Speed = 0;
	float m_LevelStart = 0, m_LevelEnd = 0;
	float m_UnitSize = 0; // on the screen

	FIELDS(m_Camera, m_BackgroundCamera, m_SeenBall, m_Foot)
};

}

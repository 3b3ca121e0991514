#pragma once
#include "LevelGeneration.h"

namespace RadazTrovapark::VazeReziz
{

// The camera, which goes along with the ball, shows more of what lies ahead, and keeps both floor and ceiling in sight.
class SmoothFollow : public Component
{
public:
	void SetCanFollow(bool canFollow); // no: it jumps back to where it began
	void LookCloser() { m_IsCloser = true; } // at the ball, no longer ahead

protected:
	void OnWake() override { m_StartPosition = Owner().Position(); }
	void OnPhysicsStep() override;

private:
	Ref<SceneObject> m_Target;
	Ref<LevelGeneration> m_Level;
	float m_SmoothTime = 0.15f; // seconds
	float m_Ahead = 2;          // units; at full speed it lags behind by half of that

	glm::vec3 m_StartPosition{0};
	glm::vec3 m_CurrentVelocity{0};
	bool m_CanFollow = false, m_IsCloser = false;

	FIELDS(m_Target, m_Level, m_SmoothTime, m_Ahead)
};

}

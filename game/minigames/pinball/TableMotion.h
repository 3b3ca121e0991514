#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Pinball
{

// Carries pieces of the table to and fro, or turns them round, so that they push the ball.
class TableMotion : public Component
{
protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	glm::vec2 m_Shift{0};  // to each side of where the table has it
	float m_Period = 4;    // seconds, there and back
	float m_Speed = 0;     // degrees a second

	Ref<Body2D> m_Body;
	glm::vec3 m_Rest{0};
	float m_Time = 0;

	FIELDS(m_Shift, m_Period, m_Speed)
};

}

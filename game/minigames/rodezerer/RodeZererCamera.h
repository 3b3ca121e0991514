#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::RodeZerer
{

// Goes to the peg that is held, sideways and upwards but never down again.
class RodeZererCamera : public FollowCamera
{
public:
	void Climb(glm::vec2 node) { m_Goal = glm::vec3(node.x, std::max(node.y, m_Goal ? m_Goal->y : node.y), Owner().Position().z); }
	void LookAt(glm::vec2 place)
	{
		m_Goal.reset();
		JumpTo({place, Owner().Position().z});
	}
	void GoTo(glm::vec2 place) // for who moves it step by step
	{
		m_Goal.reset();
		Move({place - glm::vec2(Owner().Position()), 0});
	}

protected:
	std::optional<glm::vec3> Goal() const override { return m_Goal; }
	glm::vec3 Next(glm::vec3 place, glm::vec3 goal) override;

private:
	float m_Speed = 350; // units a second

	std::optional<glm::vec3> m_Goal;

	FIELDS(m_Speed)
};

}

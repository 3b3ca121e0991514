#include "Arm.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Tangram
{

REGISTER(Arm)

namespace
{

constexpr float Speed = 10;         // part of the way in a second
constexpr float Swing = 5, SwingSpeed = 3; // degrees; it is never quite still
constexpr float ReachingBend = 80;  // degrees
constexpr float OwnSide = -40;      // units from the shoulder, as far as it still reaches over
constexpr glm::vec2 Poses[] = {{78, 75}, {100, 85}, {60, 110}}; // angle and bend of the sleeve

}

void Arm::Grow(const Color& color)
{
	m_Sleeve->color = color;
	if (Owner().IsActive()) return;
	Tween::Appear(&Owner(), 1, 0.35f);
}

void Arm::Vanish()
{
	Tweens::Kill(&Owner());
	m_Balloons->SetActive(false);
	m_Pose = ArmPose::Rests;
	Owner().SetActive(false);
}

void Arm::TakeBalloons()
{
	Tween::Appear(m_Balloons, 1 / std::abs(m_Balloons->Parent()->WorldScale().y), 0.5f); // as large for every figure
}

void Arm::OnFrame()
{
	glm::vec2 wanted = Poses[int(m_Pose)];
	const glm::vec2 way = m_Target ? glm::vec2(Owner().ToLocal(m_Target->Position())) : glm::vec2(0);
	const bool isReaching = m_Target && m_Pose == ArmPose::Rests && way.x > OwnSide;
	if (isReaching) wanted = {glm::degrees(std::atan2(way.x, -way.y)) - ReachingBend / 2, ReachingBend};
	if (std::exchange(m_IsReaching, isReaching) != isReaching) m_Glove->Show(isReaching ? "open" : "fist");
	wanted.x += Swing * std::sin(float(Time::SinceStart()) * SwingSpeed);
	const glm::vec2 now = glm::mix(glm::vec2(m_Sleeve->angle, m_Sleeve->bend), wanted, std::min(Speed * Time::Frame(), 1.f));
	m_Sleeve->angle = now.x;
	m_Sleeve->bend = now.y;
}

}

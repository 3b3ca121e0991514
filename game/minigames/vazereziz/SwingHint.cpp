#include "SwingHint.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(SwingHint)

namespace
{

constexpr float ClipTime = 1.8f;
constexpr float Held = 0.69f; // the moment before the hand lets go

// A child does it up to 0.4 s after the hand.
constexpr float Early = 2.8f;     // units
constexpr float LetsGoEarly = 16; // degrees

}

void SwingHint::OnFrame()
{
	if (!m_Ball->CanPlay()) return Need<Hints::TapHint>().Leave(); // he has crashed
	m_Moment += Time::Frame() / ClipTime;
	if (!m_Ball->HasStarted()) m_Moment -= std::floor(m_Moment); // again and again
	else if (!ShallHold()) m_Moment = std::clamp(m_Moment, Held, 1.f);
	else m_Moment = m_Moment >= 1 ? 0 : std::min(m_Moment, Held);
	m_Hand->Sample({}, m_Moment);
}

bool SwingHint::ShallHold() const
{
	if (m_Ball->IsOnRope()) return m_Ball->SwingAngle() < BallController::BestAngle - LetsGoEarly;
	const glm::vec2 ball = m_Ball->Owner().Position();
	return m_Ball->Movement().Velocity().y < 0 && ball.y < m_Level->HeightAt(ball.x) + BallController::LowInCave + Early;
}

}

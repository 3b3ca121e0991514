#include "BallController.h"
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VazeReziz
{

namespace
{

constexpr float LowInCave = -0.7f;   // below the middle he needs a rope
constexpr float BestAngle = 42;      // degrees past the lowest point, to let go
constexpr float WorstMistake = 40;

class Swinger : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Ball = Scenes::FindOne<BallController>();
		m_Level = Scenes::FindOne<LevelGeneration>();
	}

	void OnFrame() override { Play(); } // his finger stays down

	void Play() override
	{
		if (!m_Ball->CanPlay) return Touches::Release(0);
		const glm::vec3 ball = m_Ball->Owner().Position();
		if (!Touches::IsPointerDown())
		{
			const bool isHighEnough = ball.y - m_Level->HeightAt(ball.x) > LowInCave || m_Ball->Movement().Velocity().y > 0;
			if (m_Ball->HasStarted() && isHighEnough) return;
			m_Angle = BestAngle + Mistake() * WorstMistake;
			return Touches::Press(0, glm::vec2(Screen::Width(), Screen::Height()) / 2.f);
		}
		if (!m_Ball->IsOnRope()) return;
		const glm::vec3 way = ball - m_Ball->Grapple().Anchor();
		if (glm::degrees(std::atan2(way.x, -way.y)) > m_Angle) Touches::Release(0);
	}

private:
	Ref<BallController> m_Ball;
	Ref<LevelGeneration> m_Level;
	float m_Angle = BestAngle;
};

const AutopilotFor<Swinger> s_Swinger("VAZE_REZIZ");

}

}

#include "PinballBallController.h"
#include "PinballLevelController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Pinball
{

namespace
{

constexpr float FlipperHeight = 6.24f;  // in each level
constexpr float Above = 0.75f;          // the flippers' pivots, where the ball is best hit
constexpr float FromMiddle = 1.9f;
constexpr float WorstMistake = 1.5f;
constexpr float Variety = 0.35f;
constexpr float HoldTime = 0.15f;       // seconds

class Player : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Balls = Scenes::FindOne<PinballBallController>();
		m_Levels = Scenes::FindOne<PinballLevelController>();
	}

	void OnFrame() override { Play(); } // his finger stays down for a moment

	void Play() override
	{
		if (Touches::IsPointerDown())
		{
			if ((m_Held += Time::Frame()) > HoldTime) Touches::Release(0);
			return;
		}
		const PinballBall* ball = m_Balls->MainBall();
		if (!ball) return;
		const glm::vec2 place = glm::vec2(ball->Owner().Position()) - glm::vec2(0, m_Levels->LevelStart() + FlipperHeight);
		if (ball->RigidBody().Velocity().y > 0 || std::abs(place.x) > FromMiddle || place.y > Above + m_Mistake) return;
		m_Held = 0;
		m_Mistake = Mistake() * WorstMistake + m_Random.Range(-Variety, Variety); // or the ball flies the same way for ever
		Touches::Press(0, glm::vec2(Screen::Width() * (place.x < 0 ? 0.25f : 0.75f), Screen::Height() * 0.4f));
	}

private:
	Ref<PinballBallController> m_Balls;
	Ref<PinballLevelController> m_Levels;
	float m_Held = 0, m_Mistake = 0;
};

const AutopilotFor<Player> s_Player("PINBALL");

}

}

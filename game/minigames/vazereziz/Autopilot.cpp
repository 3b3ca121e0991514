#include "BallController.h"
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VazeReziz
{

namespace
{

constexpr float WorstMistake = 24;    // degrees
constexpr float WorstDelay = 1.4f;   // units that he falls
constexpr float EnoughRoom = 1.1f;   // from his middle to the nearest rock
constexpr float Foresight = 0.45f;   // seconds

class Swinger : public HoldingAutopilot
{
protected:
	void OnWake() override
	{
		m_Ball = Scenes::FindOne<BallController>();
		m_Level = Scenes::FindOne<LevelGeneration>();
	}

	void Play() override
	{
		if (!m_Ball->CanPlay) return Touches::Release(0);
		const glm::vec2 ball = m_Ball->Owner().Position(), velocity = m_Ball->Movement().Velocity();
		if (!Touches::IsPointerDown())
		{
			const bool isHighEnough = ball.y - m_Level->HeightAt(ball.x) > m_Low || velocity.y > 0;
			if (m_Ball->HasStarted() && isHighEnough && (!IsWatchful() || RoomInFlight(ball, velocity) > EnoughRoom)) return;
			m_Angle = BallController::BestAngle + Mistake() * WorstMistake;
			m_Low = BallController::LowInCave + Mistake() * WorstDelay;
			return Touches::Press(0, Middle());
		}
		if (!m_Ball->IsOnRope()) return;
		const glm::vec2 anchor = m_Ball->Grapple().Anchor(), way = ball - anchor;
		const bool isOver = m_Ball->SwingAngle() > m_Angle;
		const bool isBetterThere = IsWatchful() && RoomOnRope(ball, anchor, glm::length(velocity)) > RoomInFlight(ball, velocity);
		const bool mustLetGo = IsWatchful() && way.x > 0 && RoomOnRope(ball, anchor, glm::length(velocity)) < EnoughRoom;
		if ((isOver || mustLetGo) && !isBetterThere) Touches::Release(0);
	}

private:
	bool IsWatchful() const { return skill > 0.9f; } // sees what comes

	float RoomInFlight(glm::vec2 place, glm::vec2 velocity) const
	{
		return LeastRoom([&](float seconds) { return place + velocity * seconds - glm::vec2(0, Gravity / 2 * seconds * seconds); });
	}

	float RoomOnRope(glm::vec2 place, glm::vec2 anchor, float speed) const
	{
		const glm::vec2 way = place - anchor;
		return LeastRoom([&](float seconds)
		{
			const float turn = speed * seconds / glm::length(way);
			return anchor + glm::vec2(way.x * std::cos(turn) - way.y * std::sin(turn), way.x * std::sin(turn) + way.y * std::cos(turn));
		});
	}

	template <class Way> float LeastRoom(const Way& way) const
	{
		float room = 10;
		for (float seconds = 0; seconds < Foresight; seconds += 0.05f)
			for (const Obstacle* obstacle : m_Level->Obstacles()) room = std::min({room, obstacle->Top().Distance(way(seconds)), obstacle->Bottom().Distance(way(seconds))});
		return room;
	}

	Ref<BallController> m_Ball;
	Ref<LevelGeneration> m_Level;
	float m_Angle = BallController::BestAngle, m_Low = BallController::LowInCave;
};

const AutopilotFor<Swinger> s_Swinger("VAZE_REZIZ");

}

}

/*
 * Plays the game by looking a moment ahead. Off the rope it holds when the ball would be low and
 * sinking, or when a rock would come too near. On the rope it lets go past the best angle or
 * before a rock, but only if the flight leaves at least as much room as swinging on. Both guesses
 * come from LeastRoom, which follows a path through the obstacles.
 */
#include "BallController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VazeReziz
{

namespace
{

constexpr float EnoughRoom = 1.1f;   // from his middle to the nearest rock
constexpr float Foresight = 0.45f;   // seconds

class Swinger : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Ball = Scenes::FindOne<BallController>();
		m_Level = Scenes::FindOne<LevelGeneration>();
	}

	void Play() override
	{
		if (!m_Ball->CanPlay()) return LetGo();
		const glm::vec2 speed = m_Ball->Movement().Velocity();
		if (!IsHolding())
		{
			const glm::vec2 ball = Ahead(glm::vec2(m_Ball->Owner().Position()), speed, {0, -Gravity});
			// Low is fine as long as he will still be rising by then.
			const bool isHighEnough = ball.y - m_Level->HeightAt(ball.x) > BallController::LowInCave || speed.y - Gravity * Ahead() > 0;
			if (!m_Ball->HasStarted() || !isHighEnough || RoomInFlight(ball, speed - glm::vec2(0, Gravity * Ahead())) < EnoughRoom) Hold();
			return;
		}
		if (!m_Ball->IsOnRope()) return;
		const glm::vec2 anchor = m_Ball->Grapple().Anchor();
		// The way along the arc divided by the radius is the angle in radians: at speed 6, 0.1
		// seconds ahead, on a rope of 3 units, it is 0.2.
		const float turn = glm::length(speed) * Ahead() / m_Ball->Grapple().Radius();
		const glm::vec2 ball = Turned(glm::vec2(m_Ball->Owner().Position()) - anchor, turn), velocity = Turned(speed, turn);
		const bool isOver = m_Ball->SwingAngle() + glm::degrees(turn) > BallController::BestAngle;
		const float roomOnRope = RoomOnRope(ball, anchor, glm::length(speed));
		// Here ball is measured from the anchor, so a positive x means that he is past the lowest
		// point.
		const bool mustLetGo = ball.x > 0 && roomOnRope < EnoughRoom;
		if ((isOver || mustLetGo) && roomOnRope <= RoomInFlight(anchor + ball, velocity)) LetGo();
	}

private:
	static glm::vec2 Turned(glm::vec2 way, float by) { return {way.x * std::cos(by) - way.y * std::sin(by), way.x * std::sin(by) + way.y * std::cos(by)}; }

	float RoomInFlight(glm::vec2 place, glm::vec2 velocity) const
	{
		return LeastRoom([&](float seconds) { return place + velocity * seconds - glm::vec2(0, Gravity / 2 * seconds * seconds); });
	}

	float RoomOnRope(glm::vec2 way, glm::vec2 anchor, float speed) const
	{
		return LeastRoom([&](float seconds) { return anchor + Turned(way, speed * seconds / glm::length(way)); });
	}

	template <class Way> float LeastRoom(const Way& way) const
	{
		// Room beyond 10 counts as 10, which is also the answer when there are no obstacles.
		float room = 10;
		for (float seconds = 0; seconds < Foresight; seconds += 0.05f)
			for (const Obstacle* obstacle : m_Level->Obstacles()) room = std::min({room, obstacle->Top().Distance(way(seconds)), obstacle->Bottom().Distance(way(seconds))});
		return room;
	}

	Ref<BallController> m_Ball;
	Ref<LevelGeneration> m_Level;
};

const AutopilotFor<Swinger> s_Swinger("VAZE_REZIZ");

}

}

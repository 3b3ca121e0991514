#include "PinballBallController.h"
#include "PinballLevelController.h"
#include "PinballPickupController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Layers.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Pinball
{

namespace
{

const glm::vec2 Pivot(2.4f, 6.24f);      // of the right flipper, in each level
const glm::vec2 Hatch(0, 15.5f);
constexpr float Length = 1.9f;            // of a flipper
constexpr float GoodReach = 2.3f, Reach = 2.8f; // how far from its pivot it hits the ball well, and at all
constexpr float AtRest = -28, Raised = 32; // degrees
constexpr float SwingTime = 0.05f;
constexpr float BallOnFlipper = 1;       // how high its middle is above the flipper's
constexpr float HitSpeed = 36, ClearOfFlipper = 0.1f;
constexpr float BallRadius = 0.7f;
constexpr float LooksAhead = 0.3f;       // seconds
constexpr float LongestFlight = 0.8f;
constexpr float Step = 1 / 60.f, FlightStep = 1 / 30.f;

// The earlier a flipper meets the ball, and the nearer to its pivot, the more it throws it back to its own side.
float ThrowAngle(float flipperAngle, float fromPivot) { return 98 + 1.1f * flipperAngle + 14 * (1.2f - fromPivot); }

float Distance(glm::vec2 point, glm::vec2 from, glm::vec2 way)
{
	const float part = std::clamp(glm::dot(point - from, way) / glm::dot(way, way), 0.f, 1.f);
	return glm::distance(point, from + way * part);
}

// Watches the ball come down, and presses when that throws it closest to the target or the hatch.
class Player : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Balls = Scenes::FindOne<PinballBallController>();
		m_Levels = Scenes::FindOne<PinballLevelController>();
		m_Targets = Scenes::FindOne<PinballPickupController>();
	}

	void Play() override
	{
		const PinballBall* ball = m_Balls->MainBall();
		if (!ball || !ball->RigidBody().IsSimulated()) return;
		glm::vec2 place = InLevel(ball->Owner()), speed = ball->RigidBody().Velocity();
		for (float ahead = 0; ahead < Ahead(); ahead += Step) Fall(place, speed);
		if (speed.y > 3) return;
		const float side = place.x, now = MissAfter(place, speed);
		if (now == Never) return;
		for (float ahead = Step; ahead < LooksAhead; ahead += Step)
		{
			Fall(place, speed);
			if (MissAfter(place, speed) < now) return;
		}
		Tap({side < 0 ? 0.25f : 0.75f, 0.4f});
	}

private:
	static constexpr float Never = 1e6f, Somewhere = 100;

	glm::vec2 InLevel(const SceneObject& object) const { return glm::vec2(object.Position()) - glm::vec2(0, m_Levels->LevelStart()); }

	// Where it is a moment later, if nobody does anything: in the air, or on its way down a flipper.
	static void Fall(glm::vec2& place, glm::vec2& speed)
	{
		speed.y += Physics2D::Gravity().y * Step;
		place += speed * Step;
		const float side = place.x < 0 ? -1.f : 1.f, turn = glm::radians(AtRest);
		const glm::vec2 way(std::cos(turn) * -side, std::sin(turn)), up(-way.y * -side, way.x * -side);
		const glm::vec2 fromPivot = place - glm::vec2(Pivot.x * side, Pivot.y);
		const float depth = BallOnFlipper - glm::dot(fromPivot, up);
		if (depth <= 0 || glm::dot(fromPivot, way) > Length) return;
		place += up * depth;
		speed -= up * std::min(glm::dot(speed, up), 0.f);
	}

	// How far from what he wants the ball flies by, when he presses now.
	float MissAfter(glm::vec2 place, glm::vec2 speed) const
	{
		const float side = place.x < 0 ? -1.f : 1.f;
		place += speed * SwingTime * 0.7f;
		const glm::vec2 fromPivot((place.x - Pivot.x * side) * -side, place.y - Pivot.y); // as if it were the left one
		const float distance = glm::length(fromPivot);
		if (fromPivot.x < 0.3f || distance > Reach || distance < BallOnFlipper) return Never;
		if (distance > GoodReach) return fromPivot.y < 0.3f ? Somewhere : Never;
		const float meets = glm::degrees(std::atan2(fromPivot.y, fromPivot.x) - std::asin(BallOnFlipper / distance));
		if (meets > Raised - 4) return Never;
		const float angle = glm::radians(ThrowAngle(std::max(meets, AtRest), std::sqrt(distance * distance - BallOnFlipper * BallOnFlipper)));
		glm::vec2 flight = glm::vec2(std::cos(angle) * -side, std::sin(angle)) * HitSpeed;

		const PinballTarget* target = m_Targets->Target();
		const glm::vec2 aim = target ? InLevel(target->Owner()) : Hatch;
		float nearest = Never;
		for (float time = 0; time < LongestFlight; time += FlightStep)
		{
			flight.y += Physics2D::Gravity().y * FlightStep;
			const glm::vec2 way = flight * FlightStep;
			nearest = std::min({nearest, Distance(aim, place, way), Distance(Hatch, place, way)});
			if (time > ClearOfFlipper && MeetsSomething(place, way)) break;
			place += way;
		}
		return nearest;
	}

	bool MeetsSomething(glm::vec2 place, glm::vec2 way) const
	{
		const QueryFilter pieces{.layers = 1u << Layers::Default, .withTriggers = false, .most = 1, .except = &m_Balls->MainBall()->RigidBody()};
		return !Physics2D::CircleCast(place + glm::vec2(0, m_Levels->LevelStart()), BallRadius, way, pieces).empty();
	}

	Ref<PinballBallController> m_Balls;
	Ref<PinballLevelController> m_Levels;
	Ref<PinballPickupController> m_Targets;
};

const AutopilotFor<Player> s_Player("PINBALL");

}

}

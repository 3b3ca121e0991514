#include "RiderCarController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Rider
{

namespace
{

constexpr float TurnTime = 1.3f;       // seconds of flight that a turn needs
constexpr float TurningSpeed = 390;    // degrees a second
constexpr float Coasting = 30;         // degrees that it goes on after he has let go
constexpr float MostMisjudged = 0.25f; // seconds
constexpr float Attention = 0.2f;      // beyond such a mistake there is none

// Holds on the road. Before a gap he decides whether the flight will be long enough for a turn, and lets go when it is done.
class Courier : public Autopilot
{
protected:
	void OnWake() override { m_Car = Scenes::FindOne<RiderCarController>(); }

	void Play() override
	{
		if (!m_Car->IsPlaying()) return LetGo();
		const bool isOnGround = m_Car->IsOnGround();
		if (isOnGround && !IsGapAhead())
		{
			m_Plan = Plan::None;
			return Hold();
		}
		if (m_Plan == Plan::None) m_Plan = NextPlan();
		if (m_Plan == Plan::Turn && !isOnGround && IsTurnOver()) m_Plan = Plan::Glide;
		if (m_Plan == Plan::Glide) LetGo();
		else Hold();
	}

private:
	enum class Plan { None, Turn, Glide, Stare };

	Plan NextPlan()
	{
		if (Mistake() > Attention) return Plan::Stare; // and forgets to let go
		return m_Car->TimeToLanding() + Mistake() * MostMisjudged > TurnTime ? Plan::Turn : Plan::Glide;
	}

	bool IsGapAhead() const
	{
		const glm::vec2 there = Ahead(glm::vec2(m_Car->Owner().Position()), m_Car->CurrentVelocity());
		return Physics2D::RayCast(there + glm::vec2(0, 4), {0, -1}, 10, {.layers = m_Road, .most = 1}).empty();
	}

	bool IsTurnOver() const // he turns counter-clockwise
	{
		const float angle = m_Car->Owner().Angles().z;
		return angle > 180 && m_Car->CurrentSpin() > 0 && angle + TurningSpeed * Ahead() > 360 - Coasting;
	}

	const uint32_t m_Road = Layers::Mask({"Path"});

	Ref<RiderCarController> m_Car;
	Plan m_Plan = Plan::None;
};

const AutopilotFor<Courier> s_Courier("RIDER");

}

}
